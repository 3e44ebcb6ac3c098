/*
 * Declares the rows behind ads, side-bar offers, the piggy bank and offline income as plain data
 * with public fields. Schema() of a row type gives the description that ties its fields to a
 * config table; the structs hold no logic of their own. Numbers and enums start at zero, so a row
 * that was never filled reads as zeros and not as garbage.
 */
#pragma once

#include <string>

#include "config/enums/offer.h"
#include "config/row.h"

namespace Corvane {

struct DocSideBarAd : ConfigRow {
    static const RowType& Schema();

    int Id{};
    ESideBarAdType Type{};
    int FeatureId{};
    int CoolDownDuration{};
    int RewardDuration{};
    float RewardValue{};  // a factor; for UnloadSpeed the unload time itself
    int GemCost{};
    int UIInfoSwitcherIndex{};
};

struct DocSpecialAd : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    ESpecialAdType Type{};
    int FeatureId{};
    int CoolDownDuration{};
    int RewardDuration{};
    float RewardValue{};
    std::string Title;
    std::string Desc;
};

struct DocSideBarInformation : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int WorldId{};
    ESideBarInformationType Type{};
    // The type is written with its namespace because the member has the same name and would hide
    // it inside the struct.
    Corvane::BtnType BtnType{};
    int Value{};  // gems, or seconds of income
    int RewardValue{};
    std::string Title;
    std::string Desc;
    std::string EsPrefabPath;
    std::string SpritePath;
};

struct DocSideBarInformationConfig : ConfigRow {
    static const RowType& Schema();

    int SideBarInformationFeatureId{};
    int SideBarInformationMaxCount{};
    int SideBarInformationInterval{};
    int SideBarTipInformationInterval{};
};

struct DocPiggyBankConfig : ConfigRow {
    static const RowType& Schema();

    int PiggyBankFeatureId{};
    int PiggyBankNeedStarCount{};
    int Value{};  // seconds of income
    int RewardValue{};
    std::string Desc;
    std::string Path;
    std::string SpritePath;
};

struct OfflineRevenueConfig : ConfigRow {
    static const RowType& Schema();

    int OfflineRevenueCalDuration{};
    int OfflineRevenueMaxDuration{};
    // An int, so a factor such as 1.5 can't be held here or in the ad factor below.
    int OfflineRevenueMul{};
    int OfflineRevenueAdMul{};
};

}  // namespace Corvane
