/*
 * Describes side bar and special ads, side bar information, the piggy bank and offline revenue to
 * the config layer. Names of enum values come from the TypeOf tables, and rows from the Schema
 * tables, each built on its first call and then shared. The marks set limits on single members,
 * and features are linked by id to TbFeature. Members marked NotRead stay listed beside the ones
 * in use, so check the mark before relying on a column.
 */
#include "config/rows/offer.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(ESideBarAdType) {
    using enum ESideBarAdType;
    static const EnumType type{"ESideBarAdType",
                               {{"DoubleIncome", DoubleIncome},
                                {"DoubleSpeed", DoubleSpeed},
                                {"VehicleSpeed", VehicleSpeed},
                                {"UnloadSpeed", UnloadSpeed}}};
    return type;
}

// Engineer is an enumerator of ESideBarInformationType as well. The using enum line sits inside
// each function, so the same word means the right enum in both. The outer braces are the list and
// the inner ones its single pair.
const EnumType& TypeOf(ESpecialAdType) {
    using enum ESpecialAdType;
    static const EnumType type{"ESpecialAdType", {{"Engineer", Engineer}}};
    return type;
}

const EnumType& TypeOf(ESideBarInformationType) {
    using enum ESideBarInformationType;
    static const EnumType type{"ESideBarInformationType",
                               {{"Money", Money}, {"Gem", Gem}, {"Engineer", Engineer}, {"News", News}}};
    return type;
}

// BtnType is also a member of DocSideBarInformation; here, outside that struct, the name means the
// enum.
const EnumType& TypeOf(BtnType) {
    using enum BtnType;
    static const EnumType type{"BtnType", {{"Close", Close}, {"Get", Get}, {"GetAndAd", GetAndAd}, {"Ad", Ad}}};
    return type;
}

// RewardDuration runs from 1 to 3599 with both ends allowed, so 3600 is refused. DocSpecialAd
// writes out the same limits again, and a change here doesn't carry over to it.
const RowType& DocSideBarAd::Schema() {
    using Row = DocSideBarAd;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Type", &Row::Type},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"CoolDownDuration", &Row::CoolDownDuration, AtLeast(1)},
            {"RewardDuration", &Row::RewardDuration, AtLeast(1), AtMost(3599)},
            {"RewardValue", &Row::RewardValue, Above(0)},
            {"GemCost", &Row::GemCost, NotRead()},
            {"UIInfoSwitcherIndex", &Row::UIInfoSwitcherIndex, NotRead()},
        },
        "DocSideBarAd");
    return type;
}

// Has the same limits on cooldown, duration and reward as DocSideBarAd, but its Type is the
// special ad enum. PreId and NextId are marked NotRead, so the rows aren't meant to be followed as
// a chain.
const RowType& DocSpecialAd::Schema() {
    using Row = DocSpecialAd;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, NotRead()},
            {"Type", &Row::Type},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"CoolDownDuration", &Row::CoolDownDuration, AtLeast(1)},
            {"RewardDuration", &Row::RewardDuration, AtLeast(1), AtMost(3599)},
            {"RewardValue", &Row::RewardValue, Above(0)},
            {"Title", &Row::Title, NotRead()},
            {"Desc", &Row::Desc, NotRead()},
        },
        "DocSpecialAd");
    return type;
}

// &Row::BtnType takes the member, while the enum of that name gives its type. Value may be 0, but
// RewardValue starts at 1, so an entry can't be set up with a reward of 0.
const RowType& DocSideBarInformation::Schema() {
    using Row = DocSideBarInformation;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"WorldId", &Row::WorldId, NotRead()},
            {"Type", &Row::Type},
            {"BtnType", &Row::BtnType},
            {"Value", &Row::Value, AtLeast(0)},
            {"RewardValue", &Row::RewardValue, AtLeast(1)},
            {"Title", &Row::Title, Text()},
            {"Desc", &Row::Desc, Text()},
            {"EsPrefabPath", &Row::EsPrefabPath, Asset()},
            {"SpritePath", &Row::SpritePath, Asset()},
        },
        "DocSideBarInformation");
    return type;
}

// The two intervals have different floors: SideBarInformationInterval must be at least 1, while
// Above(0) would let a tip interval of 0.5 pass and refuses only 0 and below.
const RowType& DocSideBarInformationConfig::Schema() {
    using Row = DocSideBarInformationConfig;
    static const RowType type = Describe<Row>(
        {
            {"SideBarInformationFeatureId", &Row::SideBarInformationFeatureId, RowOf("TbFeature")},
            {"SideBarInformationMaxCount", &Row::SideBarInformationMaxCount, AtLeast(1)},
            {"SideBarInformationInterval", &Row::SideBarInformationInterval, AtLeast(1)},
            {"SideBarTipInformationInterval", &Row::SideBarTipInformationInterval, Above(0)},
        },
        "DocSideBarInformationConfig");
    return type;
}

// The star count, Value and RewardValue start at 1, so none of them can be switched off by writing
// 0. Desc, Path and SpritePath are marked NotRead.
const RowType& DocPiggyBankConfig::Schema() {
    using Row = DocPiggyBankConfig;
    static const RowType type = Describe<Row>(
        {
            {"PiggyBankFeatureId", &Row::PiggyBankFeatureId, RowOf("TbFeature")},
            {"PiggyBankNeedStarCount", &Row::PiggyBankNeedStarCount, AtLeast(1)},
            {"Value", &Row::Value, AtLeast(1)},
            {"RewardValue", &Row::RewardValue, AtLeast(1)},
            {"Desc", &Row::Desc, NotRead()},
            {"Path", &Row::Path, NotRead()},
            {"SpritePath", &Row::SpritePath, NotRead()},
        },
        "DocPiggyBankConfig");
    return type;
}

// Both multipliers start at 1, so neither can shrink an amount it is applied to; a value of 1
// leaves it as it was. OfflineRevenueCalDuration has a floor of 60, with 60 itself allowed. The
// type has no Doc prefix, and the name string at the end has to match that.
const RowType& OfflineRevenueConfig::Schema() {
    using Row = OfflineRevenueConfig;
    static const RowType type = Describe<Row>(
        {
            {"OfflineRevenueCalDuration", &Row::OfflineRevenueCalDuration, AtLeast(60)},
            {"OfflineRevenueMaxDuration", &Row::OfflineRevenueMaxDuration},
            {"OfflineRevenueMul", &Row::OfflineRevenueMul, AtLeast(1)},
            {"OfflineRevenueAdMul", &Row::OfflineRevenueAdMul, AtLeast(1)},
        },
        "OfflineRevenueConfig");
    return type;
}

}  // namespace Corvane
