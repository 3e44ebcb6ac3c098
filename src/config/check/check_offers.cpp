/*
 * Looks for offers, ads and pacing values that contradict each other, within a table or between
 * tables. CheckOffers runs the checkers one by one; each reads the loaded tables and adds what it
 * finds to the problems of the Check, so none depends on another. Most checkers know the row types
 * they read, while CheckProducts and CheckEventNames go through the schema and find their fields
 * at run time.
 */
#include <algorithm>
#include <cmath>
#include <cstdio>

#include "config/check/check.h"
#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "config/rows/store.h"
#include "config/schema/row_type.h"

namespace Corvane {

namespace {

// A purchase is granted by every offer of its product.
void CheckProducts(const Check& check) {
    // One set serves all tables, so a product sold in two different tables is found as well; the
    // later row gets the report. Tables are picked by their IapDataId column, which means that a
    // new offer table with that column is covered without a change here. Id 0 means no product and
    // may repeat.
    std::set<int> products;
    for (const ConfigTable* table : check.tables.All()) {
        const FieldType* product = table->Row().Find("IapDataId");
        if (!product) continue;
        for (int row = 0; row < table->Count(); ++row) {
            const int id = IntIn(product->In(table->At(row)));
            if (id != 0 && !products.insert(id).second) {
                check.problems.Add(*table, row, "IapDataId", "expected a product that no other offer sells");
            }
        }
    }
}

void CheckDiscount(const Check& check, const DocOtherPack& pack) {
    const DocIAPData* product = check.tables.TbIAPData.GetOrDefault(pack.IapDataId);
    // Stays 0 when Cost doesn't begin with a dollar sign and a number. The tolerance below is then
    // 0 too, and any price other than 0 is reported.
    double before = 0;
    std::sscanf(pack.Cost.c_str(), "$%lf", &before);
    // Off is a fraction, and one percent of Cost is allowed for rounding. Cost $9.99 with Off 0.5
    // gives 4.995, so a Price of 4.99 passes and one of 4.50 doesn't. A missing product is passed
    // over here.
    if (!product || std::abs(before * (1 - pack.Off) - product->Price) <= before / 100) return;
    check.Fail(check.tables.TbOtherPack, pack, "Off", "expected what the product's Price saves of Cost");
}

void CheckStore(const Check& check) {
    const Tables& tables = check.tables;
    const auto& gems = tables.TbGemStoreItem;
    // The count comes first because front() must not be called on an empty table.
    if (gems.Count() < 1 || gems.Count() > 7 || gems.DataList().front().IapDataId != 0) {
        check.Fail(gems, "expected one to seven rows, the first without a product");
    }
    if (tables.TbAdTicketStoreItem.Count() < 1 || tables.TbAdTicketStoreItem.Count() > 4) {
        check.Fail(tables.TbAdTicketStoreItem, "expected one to four rows");
    }
    if (tables.TbOtherPack.Count() > 2) check.Fail(tables.TbOtherPack, "expected two rows at most");
    for (const DocOtherPack& pack : tables.TbOtherPack.DataList()) {
        if (pack.Rewards.size() < 2) check.Fail(tables.TbOtherPack, pack, "Rewards", "expected at least two rewards");
        CheckDiscount(check, pack);
    }
    if (tables.TbInGameStoreConfig->DoubleRevenueId == tables.TbInGameStoreConfig->HelicopterId) {
        check.Fail(tables.TbInGameStoreConfig, "HelicopterId", "expected another pack than DoubleRevenueId");
    }
}

void CheckRemoveAds(const Check& check) {
    const auto& table = check.tables.TbRemoveAdStoreItem;
    const DocRemoveAdStoreItem* interstitials = table.GetOrDefault(1);
    const DocRemoveAdStoreItem* all = table.GetOrDefault(2);
    // Both rows are read through their pointers below, so nothing more can be checked when one is
    // missing.
    if (table.Count() != 2 || !interstitials || !all) return check.Fail(table, "expected the rows 1 and 2");
    if (!interstitials->RemoveInterstitial || interstitials->RemoveAll) {
        check.Fail(table, *interstitials, "RemoveInterstitial", "expected the offer that removes only interstitials");
    }
    if (!all->RemoveAll) check.Fail(table, *all, "RemoveAll", "expected true");
    if (all->AdCount != 0) check.Fail(table, *all, "AdCount", "expected 0: without ads nobody can spend a ticket");
}

void CheckSideBar(const Check& check) {
    const auto& boosts = check.tables.TbSideBarAd;
    if (boosts.Count() != 4) check.Fail(boosts, "expected one row of each Type");
    for (const DocSideBarAd& boost : boosts.DataList()) {
        // With four rows and no Id twice, this also makes the four Types differ.
        if (boost.Id != static_cast<int>(boost.Type))
            check.Fail(boosts, boost, "Id", "expected the number of its Type");
        // A factor of 1 would change nothing. UnloadSpeed is exempt, so its RewardValue may be 1
        // or less.
        if (boost.Type != ESideBarAdType::UnloadSpeed && boost.RewardValue <= 1) {
            check.Fail(boosts, boost, "RewardValue", "expected a factor above 1");
        }
    }
    if (!check.tables.TbSpecialAd.GetOrDefault(1)) check.Fail(check.tables.TbSpecialAd, "expected row 1, the engineer");

    const auto& offers = check.tables.TbSideBarInformation;
    std::set<ESideBarInformationType> types;
    for (const DocSideBarInformation& offer : offers.DataList()) {
        types.insert(offer.Type);
        const bool isNews = offer.Type == ESideBarInformationType::News;
        // Works both ways: news must have Close, and the other types must not.
        if (isNews != (offer.BtnType == BtnType::Close)) {
            check.Fail(offers, offer, "BtnType",
                       isNews ? "expected Close" : "expected a button: nothing else closes the window");
        }
        const bool pays = offer.Type == ESideBarInformationType::Money || offer.Type == ESideBarInformationType::Gem;
        if (pays && offer.Value < 1) check.Fail(offers, offer, "Value", "expected at least 1");
    }
    // Counts distinct types, so unlike the boosts above, several offers may share one.
    if (types.size() != 4) check.Fail(offers, "expected at least one row of each Type");
}

void CheckPacing(const Check& check) {
    const auto& ads = check.tables.TbAdConfig;
    if (ads->AdInterstitialLoopIdleSpeedUpDuration >= ads->AdInterstitialLoopSpawnDuration) {
        check.Fail(ads, "AdInterstitialLoopIdleSpeedUpDuration", "expected less than AdInterstitialLoopSpawnDuration");
    }
    const auto& offline = check.tables.TbOfflineRevenueConfig;
    // Equal durations pass here, while the ad durations above must differ.
    if (offline->OfflineRevenueMaxDuration < offline->OfflineRevenueCalDuration) {
        check.Fail(offline, "OfflineRevenueMaxDuration", "expected at least OfflineRevenueCalDuration");
    }
}

// Reports could not tell two offers or events of the same name apart.
void CheckEventNames(const Check& check, const ConfigTable& table) {
    // A new set for each call: the two event tables may use the same name, but one table may not
    // use it twice.
    std::set<std::string> names;
    for (const FieldType& field : table.Row().fields) {
        // In gives an untyped address, so each field of the table must be a std::string for this
        // cast to hold. Only row 0 is read, which must exist. Empty names may repeat.
        const auto& name = *static_cast<const std::string*>(field.In(table.At(0)));
        if (!name.empty() && !names.insert(name).second) {
            check.problems.Add(table, 0, field.name, "expected a name that no other field has");
        }
    }
}

}  // namespace

void CheckOffers(const Check& check) {
    CheckProducts(check);
    CheckStore(check);
    CheckRemoveAds(check);
    CheckSideBar(check);
    CheckPacing(check);
    CheckEventNames(check, check.tables.TbAdEventConfig);
    CheckEventNames(check, check.tables.TbDesignEventConfig);
}

}  // namespace Corvane
