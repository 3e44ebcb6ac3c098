#include "config/rows/flying_object.h"

#include "config/schema/describe.h"

namespace Corvane {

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

const EnumType& TypeOf(FlyingObjectQualityType) {
    using enum FlyingObjectQualityType;
    static const EnumType type{"FlyingObjectQualityType",
                               {{"Gray", Gray}, {"Green", Green}, {"Blue", Blue}, {"Golden", Golden}}};
    return type;
}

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
            {"Weight", &Row::Weight},
            {"Repeatable", &Row::Repeatable},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
        },
        "DocFlyingObject");
    return type;
}

const RowType& DocFlyingObjectBonusInfo::Schema() {
    using Row = DocFlyingObjectBonusInfo;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Type", &Row::Type},
            {"QualityTyp", &Row::QualityTyp},
            {"IsPermanently", &Row::IsPermanently},
            {"Weight", &Row::Weight},
            {"RewardDuration", &Row::RewardDuration},
            {"RewardList", &Row::RewardList},
            {"RewardValue", &Row::RewardValue},
            {"SpritePath", &Row::SpritePath, Asset()},
            {"UITitle", &Row::UITitle, Text()},
            {"UIDesc", &Row::UIDesc, Text(1)},
        },
        "DocFlyingObjectBonusInfo");
    return type;
}

const RowType& DocFlyingObjectGroup::Schema() {
    using Row = DocFlyingObjectGroup;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbFlyingObjectGroup")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"TemplatePath", &Row::TemplatePath},
            {"SpritePath", &Row::SpritePath, NotRead()},
        },
        "DocFlyingObjectGroup");
    return type;
}

const RowType& DocAirDrop::Schema() {
    using Row = DocAirDrop;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, RowOrNone("TbAirDrop")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"TemplatePath", &Row::TemplatePath},
        },
        "DocAirDrop");
    return type;
}

const RowType& DocFlyingObjectConfig::Schema() {
    using Row = DocFlyingObjectConfig;
    static const RowType type = Describe<Row>(
        {
            {"FlyingObjectFeatureId", &Row::FlyingObjectFeatureId, RowOf("TbFeature")},
            {"ResetCount", &Row::ResetCount},
            {"InitCount", &Row::InitCount},
            {"HighestCount", &Row::HighestCount},
            {"InitRewardCount", &Row::InitRewardCount},
            {"HighestRewardCount", &Row::HighestRewardCount},
            {"FlyingObjectSpawnDuration", &Row::FlyingObjectSpawnDuration},
            {"FlyingObjectSpeedMul", &Row::FlyingObjectSpeedMul, NotRead()},
            {"FreeMoneyFirstTimeMul", &Row::FreeMoneyFirstTimeMul, NotRead()},
            {"ProbabilityList", &Row::ProbabilityList, NotRead()},
            {"SBAirDropAppearDuration", &Row::SBAirDropAppearDuration},
            {"SGAirDropAppearDuration", &Row::SGAirDropAppearDuration},
            {"MBAirDropAppearDuration", &Row::MBAirDropAppearDuration},
            {"MGAirDropAppearDuration", &Row::MGAirDropAppearDuration},
            {"LGAirDropAppearDuration", &Row::LGAirDropAppearDuration},
            {"SBAirDropRewards", &Row::SBAirDropRewards},
            {"SGAirDropRewards", &Row::SGAirDropRewards},
            {"MBAirDropRewards", &Row::MBAirDropRewards},
            {"MGAirDropRewards", &Row::MGAirDropRewards},
            {"LGAirDropRewards", &Row::LGAirDropRewards},
            {"SmallSkipAirDropDuration", &Row::SmallSkipAirDropDuration},
            {"MediumSkipAirDropDuration", &Row::MediumSkipAirDropDuration},
            {"LargeSkipAirDropDuration", &Row::LargeSkipAirDropDuration},
        },
        "DocFlyingObjectConfig");
    return type;
}

}  // namespace Corvane
