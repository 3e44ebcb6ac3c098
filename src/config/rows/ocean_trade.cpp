#include "config/rows/ocean_trade.h"

#include "config/schema/describe.h"

namespace Corvane {

const EnumType& TypeOf(ColorType) {
    using enum ColorType;
    static const EnumType type{
        "ColorType",
        {{"Red", Red}, {"Blue", Blue}, {"Green", Green}, {"Yellow", Yellow}, {"Purple", Purple}, {"White", White}}};
    return type;
}

const RowType& DocOceanTradeConfig::Schema() {
    using Row = DocOceanTradeConfig;
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"MaxDailyTimes", &Row::MaxDailyTimes},
            {"GetGemMaxPoint", &Row::GetGemMaxPoint},
            {"RewardGemCount", &Row::RewardGemCount},
            {"CoinRewardAdMul", &Row::CoinRewardAdMul},
            {"RedDeliver", &Row::RedDeliver},
            {"RedDeliverCoinReward", &Row::RedDeliverCoinReward},
            {"BlueDeliver", &Row::BlueDeliver},
            {"BlueDeliverCoinReward", &Row::BlueDeliverCoinReward},
            {"GreenDeliver", &Row::GreenDeliver},
            {"GreenDeliverCoinReward", &Row::GreenDeliverCoinReward},
            {"YellowDeliver", &Row::YellowDeliver},
            {"YellowDeliverCoinReward", &Row::YellowDeliverCoinReward},
            {"PurpleDeliver", &Row::PurpleDeliver},
            {"PurpleDeliverCoinReward", &Row::PurpleDeliverCoinReward},
            {"WhiteDeliver", &Row::WhiteDeliver},
            {"WhiteDeliverCoinReward", &Row::WhiteDeliverCoinReward},
            {"GemDeliver", &Row::GemDeliver},
            {"GemDeliverCoinReward", &Row::GemDeliverCoinReward},
            {"Duration", &Row::Duration},
            {"MaxAddGameTime", &Row::MaxAddGameTime},
            {"CoolDownDuration", &Row::CoolDownDuration},
            {"ExtendTime", &Row::ExtendTime},
            {"InitPortShipRow", &Row::InitPortShipRow},
            {"InitRowShipCount", &Row::InitRowShipCount},
            {"InitPortVehicleRow", &Row::InitPortVehicleRow},
            {"PortShipStartPos", &Row::PortShipStartPos},
            {"PortShipInterval", &Row::PortShipInterval},
            {"VehicleMoveSpeed", &Row::VehicleMoveSpeed},
            {"ShipMoveSpeed", &Row::ShipMoveSpeed},
            {"ItemFlyTime", &Row::ItemFlyTime},
        },
        "DocOceanTradeConfig");
    return type;
}

const RowType& DocPortLoadPoint::Schema() {
    using Row = DocPortLoadPoint;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, NotRead()},
            {"UnlcokType", &Row::UnlcokType},
            {"UnlockCost", &Row::UnlockCost},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
        },
        "DocPortLoadPoint");
    return type;
}

const RowType& DocPortShipRule::Schema() {
    using Row = DocPortShipRule;
    static const RowType type = Describe<Row>(
        {
            {"RowNum", &Row::RowNum},
            {"ColorList", &Row::ColorList},
            {"CapacityList", &Row::CapacityList},
        },
        "DocPortShipRule");
    return type;
}

const RowType& DocPortVehicleRule::Schema() {
    using Row = DocPortVehicleRule;
    static const RowType type = Describe<Row>(
        {
            {"RowNum", &Row::RowNum},
            {"PercrntList", &Row::PercrntList},
            {"MinCombo", &Row::MinCombo},
            {"MaxCombo", &Row::MaxCombo},
        },
        "DocPortVehicleRule");
    return type;
}

}  // namespace Corvane
