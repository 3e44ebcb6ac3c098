/*
 * Builds the schemas for flying objects, their bonuses and air drops, plus the name tables for two
 * enums. A call to TypeOf or Schema makes its table the first time and hands back the same object
 * afterwards, so callers may keep the reference. Feature links must name a TbFeature row, while
 * the next links of groups and air drops may be left out to end a chain. Lower bounds keep weights
 * and many of the durations above zero.
 */
#include "config/rows/flying_object.h"

#include "config/schema/describe.h"

namespace Corvane {

// Each string repeats its enumerator by hand, so renaming the enumerator leaves the name in the
// table unchanged.
const EnumType& TypeOf(EFlyingObjectType) {
    using enum EFlyingObjectType;
    static const EnumType type{"EFlyingObjectType",
                               {{"AllVehiclesSpeedUp", AllVehiclesSpeedUp},
                                {"PortSpeedIncreased", PortSpeedIncreased},
                                {"AllFacilitiesSpeedUp", AllFacilitiesSpeedUp},
                                {"AllFacilitiesIncreased", AllFacilitiesIncreased},
                                {"PerSecondIncome", PerSecondIncome},
                                {"FreeGem", FreeGem},
                                {"HelicopterResupplyTime", HelicopterResupplyTime},
                                {"SmallAirDrop", SmallAirDrop},
                                {"MediumAirDrop", MediumAirDrop},
                                {"LargeAirDrop", LargeAirDrop},
                                {"OceanTradeTime", OceanTradeTime},
                                {"OceanTradeGem", OceanTradeGem},
                                {"ResearchCost", ResearchCost}}};
    return type;
}

// Blue and Green are enumerators of ColorType too; with using enum inside the function body the
// two sets stay apart.
const EnumType& TypeOf(FlyingObjectQualityType) {
    using enum FlyingObjectQualityType;
    static const EnumType type{"FlyingObjectQualityType",
                               {{"Gray", Gray}, {"Green", Green}, {"Blue", Blue}, {"Golden", Golden}}};
    return type;
}

// PreId and NextId are both marked NotRead, so unlike DocFlyingObjectGroup these rows aren't meant
// to be walked as a chain. Weight starts at 1, so the sum over one or more rows is above 0:
// weights of 1, 1 and 2 add up to 4, which gives the last row 2 parts in 4 of a draw by weight.
const RowType& DocFlyingObject::Schema() {
    using Row = DocFlyingObject;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, NotRead()},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"Type", &Row::Type},
            {"BounsTimes", &Row::BounsTimes},
            {"Weight", &Row::Weight, AtLeast(1)},
            {"Repeatable", &Row::Repeatable},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
        },
        "DocFlyingObject");
    return type;
}

// RewardList has no NotEmpty mark, so code that takes its first value must first check that there
// is one. RewardDuration and RewardValue may be 0, but Weight may not.
const RowType& DocFlyingObjectBonusInfo::Schema() {
    using Row = DocFlyingObjectBonusInfo;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Type", &Row::Type},
            {"QualityTyp", &Row::QualityTyp},
            {"IsPermanently", &Row::IsPermanently},
            {"Weight", &Row::Weight, AtLeast(1)},
            {"RewardDuration", &Row::RewardDuration, AtLeast(0)},
            {"RewardList", &Row::RewardList},
            {"RewardValue", &Row::RewardValue, AtLeast(0)},
            {"SpritePath", &Row::SpritePath, Asset()},
            {"UITitle", &Row::UITitle, Text()},
            {"UIDesc", &Row::UIDesc, Text(1)},
        },
        "DocFlyingObjectBonusInfo");
    return type;
}

// NextId points back into this same table and may name no row, which is how the last group ends
// the chain.
const RowType& DocFlyingObjectGroup::Schema() {
    using Row = DocFlyingObjectGroup;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbFlyingObjectGroup")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
            {"SpritePath", &Row::SpritePath, NotRead()},
        },
        "DocFlyingObjectGroup");
    return type;
}

// Close to the DocFlyingObjectGroup schema, but NextId has to name TbAirDrop here. The table name
// is only a string, so a wrong one would still compile.
const RowType& DocAirDrop::Schema() {
    using Row = DocAirDrop;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbAirDrop")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
        },
        "DocAirDrop");
    return type;
}

// Bounds include their ends: InitCount may be 1, 2 or 3, and HighestCount may be 5 but not 6.
// FlyingObjectSpawnDuration is in milliseconds, so AtLeast(10000) asks for ten seconds or more,
// and 9999 falls short. The appear and skip durations start at 1, and the five reward maps may not
// be empty.
const RowType& DocFlyingObjectConfig::Schema() {
    using Row = DocFlyingObjectConfig;
    // The reward maps share one type and the appear durations another, so a column tied to the
    // wrong member, such as an SB name with an SG member, would compile. Check both halves of an
    // entry when adding one.
    static const RowType type = Describe<Row>(
        {
            {"FlyingObjectFeatureId", &Row::FlyingObjectFeatureId, RowOf("TbFeature")},
            {"ResetCount", &Row::ResetCount, AtLeast(0)},
            {"InitCount", &Row::InitCount, AtLeast(1), AtMost(3)},
            {"HighestCount", &Row::HighestCount, AtMost(5)},
            {"InitRewardCount", &Row::InitRewardCount, AtLeast(1)},
            {"HighestRewardCount", &Row::HighestRewardCount},
            {"FlyingObjectSpawnDuration", &Row::FlyingObjectSpawnDuration, AtLeast(10000)},
            {"FlyingObjectSpeedMul", &Row::FlyingObjectSpeedMul, NotRead()},
            {"FreeMoneyFirstTimeMul", &Row::FreeMoneyFirstTimeMul, NotRead()},
            {"ProbabilityList", &Row::ProbabilityList, NotRead()},
            {"SBAirDropAppearDuration", &Row::SBAirDropAppearDuration, AtLeast(1)},
            {"SGAirDropAppearDuration", &Row::SGAirDropAppearDuration, AtLeast(1)},
            {"MBAirDropAppearDuration", &Row::MBAirDropAppearDuration, AtLeast(1)},
            {"MGAirDropAppearDuration", &Row::MGAirDropAppearDuration, AtLeast(1)},
            {"LGAirDropAppearDuration", &Row::LGAirDropAppearDuration, AtLeast(1)},
            {"SBAirDropRewards", &Row::SBAirDropRewards, NotEmpty()},
            {"SGAirDropRewards", &Row::SGAirDropRewards, NotEmpty()},
            {"MBAirDropRewards", &Row::MBAirDropRewards, NotEmpty()},
            {"MGAirDropRewards", &Row::MGAirDropRewards, NotEmpty()},
            {"LGAirDropRewards", &Row::LGAirDropRewards, NotEmpty()},
            {"SmallSkipAirDropDuration", &Row::SmallSkipAirDropDuration, AtLeast(1)},
            {"MediumSkipAirDropDuration", &Row::MediumSkipAirDropDuration, AtLeast(1)},
            {"LargeSkipAirDropDuration", &Row::LargeSkipAirDropDuration, AtLeast(1)},
        },
        "DocFlyingObjectConfig");
    return type;
}

}  // namespace Corvane
