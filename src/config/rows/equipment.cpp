/*
 * Describes the equipment, merge and suitcase rows to the config layer: enum tables tie names to
 * enumerators, and row schemas tie column names to members, with marks on what the values may be.
 * Each table is a function-local static, built once on the first call even with several threads,
 * then returned by reference. A column name and its member are written separately, so renaming the
 * member leaves the column name as it was. Links to other tables are strings such as
 * "TbEquipStat", which the compiler can't check.
 */
#include "config/rows/equipment.h"

#include "config/schema/describe.h"

namespace Corvane {

// The parameter has no name because only its type matters: it picks this overload, and the value
// passed changes nothing. A new enumerator needs its own pair here, since the compiler doesn't
// notice a missing one.
const EnumType& TypeOf(QualityType) {
    using enum QualityType;
    static const EnumType type{"QualityType",
                               {{"Common", Common},
                                {"Uncommon", Uncommon},
                                {"Rare", Rare},
                                {"Epic", Epic},
                                {"Epic1", Epic1},
                                {"Epic2", Epic2},
                                {"Legendary", Legendary},
                                {"Legendary1", Legendary1},
                                {"Legendary2", Legendary2},
                                {"Legendary3", Legendary3},
                                {"Myth", Myth}}};
    return type;
}

const EnumType& TypeOf(EquipmentType) {
    using enum EquipmentType;
    static const EnumType type{"EquipmentType", {{"Role", Role}, {"Car", Car}, {"Office", Office}}};
    return type;
}

// The using enum line brings the enumerators into this body alone, so a name shared with another
// enum can't clash outside it.
const EnumType& TypeOf(BonusType) {
    using enum BonusType;
    static const EnumType type{"BonusType",
                               {{"DoubleRevenue", DoubleRevenue},
                                {"PerfectGoodsProbability", PerfectGoodsProbability},
                                {"PerfectGoodsRevenue", PerfectGoodsRevenue},
                                {"RushOrderProbability", RushOrderProbability},
                                {"RushOrderRevenue", RushOrderRevenue},
                                {"RushOrderTime", RushOrderTime},
                                {"AllFacilitiesSpeed", AllFacilitiesSpeed},
                                {"VehicleLimitForAllFacilities", VehicleLimitForAllFacilities},
                                {"AllVehicleSpeed", AllVehicleSpeed},
                                {"SpeedOfAllPorts", SpeedOfAllPorts},
                                {"InstantCompletionProbability", InstantCompletionProbability},
                                {"HelicopterSpeedUp", HelicopterSpeedUp}}};
    return type;
}

const RowType& DocCeoConfig::Schema() {
    using Row = DocCeoConfig;
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
        },
        "DocCeoConfig");
    return type;
}

// StatIds holds ids of TbEquipStat rows, not the rows themselves. It carries no NotEmpty, so a
// piece without stats is allowed. &Row::EquipmentType means the member, not the enum of the same
// name.
const RowType& DocCeoEquip::Schema() {
    using Row = DocCeoEquip;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Name", &Row::Name, Text()},
            {"IconPath", &Row::IconPath, Asset()},
            {"BigIconPath", &Row::BigIconPath, Asset()},
            {"EquipmentType", &Row::EquipmentType},
            {"StatIds", &Row::StatIds, RowOf("TbEquipStat")},
        },
        "DocCeoEquip");
    return type;
}

// Count may be 0, so code that works through a rule must cope with one that asks for no pieces.
const RowType& DocCeoMergeRule::Schema() {
    using Row = DocCeoMergeRule;
    static const RowType type = Describe<Row>(
        {
            {"Quality", &Row::Quality},
            {"NextQuality", &Row::NextQuality},
            {"IsSameEquip", &Row::IsSameEquip},
            {"NeedQualityType", &Row::NeedQualityType},
            {"Count", &Row::Count, AtLeast(0)},
        },
        "DocCeoMergeRule");
    return type;
}

// The base value has to be above 0, while LevelMul may be exactly 0. MaxLevel starts at 1, so
// there is at least one level for a quality.
const RowType& DocLevelRevenue::Schema() {
    using Row = DocLevelRevenue;
    static const RowType type = Describe<Row>(
        {
            {"Quality", &Row::Quality},
            {"BaseRevenueValue", &Row::BaseRevenueValue, Above(0)},
            {"LevelMul", &Row::LevelMul, AtLeast(0)},
            {"MaxLevel", &Row::MaxLevel, AtLeast(1)},
        },
        "DocLevelRevenue");
    return type;
}

// UnlockQuality is a list that may not be empty: one stat can name several qualities, but not
// none.
const RowType& DocEquipStat::Schema() {
    using Row = DocEquipStat;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"UnlockQuality", &Row::UnlockQuality, NotEmpty()},
            {"BonusType", &Row::BonusType},
            {"Value", &Row::Value, Above(0)},
            {"Desc", &Row::Desc, Text(1)},
        },
        "DocEquipStat");
    return type;
}

// Probability is a fraction: a 25 percent chance is 0.25, and 25 would break AtMost(1). Both ends
// count, so 0 and 1 are legal. Members marked NotRead are still listed, which keeps their columns
// in the schema.
const RowType& DocSuitcaseReward::Schema() {
    using Row = DocSuitcaseReward;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"Type", &Row::Type},
            {"Image", &Row::Image, NotRead()},
            {"Desc", &Row::Desc, NotRead()},
            {"Probability", &Row::Probability, AtLeast(0), AtMost(1)},
            {"Count", &Row::Count, AtLeast(1)},
            {"Param", &Row::Param, NotRead()},
        },
        "DocSuitcaseReward");
    return type;
}

// SuitcaseStartId uses RowOf, not RowOrNone, so it has to name a suitcase that exists.
const RowType& DocSuitcaseConfig::Schema() {
    using Row = DocSuitcaseConfig;
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"SuitcaseStartId", &Row::SuitcaseStartId, RowOf("TbSuitcase")},
            {"SuitcaseAdId", &Row::SuitcaseAdId, NotRead()},
            {"DailyMaxTimes", &Row::DailyMaxTimes, AtLeast(1)},
            {"MaxLevel", &Row::MaxLevel, AtLeast(1)},
            {"LevelMaxExp", &Row::LevelMaxExp, AtLeast(1)},
        },
        "DocSuitcaseConfig");
    return type;
}

// NextId uses RowOrNone so that the last suitcase can end the chain; if each row had to name a
// next one, following the links would end in a loop. PreId is marked NotRead, so the way through
// the chain is forward. Cost may be 0, but Rewards may not be empty.
const RowType& DocSuitcase::Schema() {
    using Row = DocSuitcase;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbSuitcase")},
            {"IsAd", &Row::IsAd},
            {"Title", &Row::Title, Text()},
            {"SpritePath", &Row::SpritePath, Asset()},
            {"SkinPath", &Row::SkinPath, NotEmpty()},
            {"Cost", &Row::Cost, AtLeast(0)},
            {"Rewards", &Row::Rewards, NotEmpty()},
        },
        "DocSuitcase");
    return type;
}

// Rewards has the same row type as in DocSuitcase, so a new bound or column in DocSuitcaseReward
// touches both tables.
const RowType& DocSuitcaseLevel::Schema() {
    using Row = DocSuitcaseLevel;
    static const RowType type = Describe<Row>(
        {
            {"Level", &Row::Level},
            {"Rewards", &Row::Rewards, NotEmpty()},
        },
        "DocSuitcaseLevel");
    return type;
}

}  // namespace Corvane
