/*
 * Plain value structs for the store settings, purchase records, items and packs. An item reaches
 * its purchase through IapDataId, which is an id to look up and not an index into a list. The
 * limits on the values stand in store.cpp, not in the types.
 */
#pragma once

#include <string>
#include <vector>

#include "config/enums/store.h"
#include "config/row.h"
#include "config/rows/reward.h"

namespace Corvane {

struct DocInGameStoreConfig : ConfigRow {
    static const RowType& Schema();

    int InGameStoreFeatureId{};
    int DailyGemReward{};
    int DailyGemRewardCoolDuration{};
    int FreeGemCooldown{};
    int BusSpeedUpId{};
    int DoubleRevenueId{};
    int HelicopterId{};
};

struct DocIAPData : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string ProductId;
    // Qualified because the member hides the enum of the same name inside the struct.
    Corvane::ProductType ProductType{};
    float Price{};
    std::string Desc;
    std::string RewardType;
    int RewardNum{};
    std::string IconStr;
};

struct DocGemStoreItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int GemCount{};
    bool CanDouble{};
    int DayTimes{};
    // 0 means that no purchase belongs to this item; the other item structs need a real id.
    int IapDataId{};
};

struct DocAdTicketStoreItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int AdTicketCount{};
    int DayTimes{};
    int IapDataId{};
};

struct DocRemoveAdStoreItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    bool RemoveInterstitial{};
    bool RemoveAll{};
    int AdCount{};
    int GemCount{};
    int IapDataId{};
};

struct DocOtherPack : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Cost;  // price before the discount, as text
    float Off{};       // fraction
    int IapDataId{};
    // Owned by value, so copying a pack copies its rewards.
    std::vector<DocReward> Rewards;
};

struct DocSpecialPack : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int IapDataId{};
};

struct DocLevelPurchaseItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int Level{};
    int IapDataId{};
};

}  // namespace Corvane
