/*
 * Describes the ocean trade settings, the load points and the rules for rows of ships and
 * vehicles. Each schema is a static table made on the first call, with column names tied to
 * members and marks for the allowed range. Speeds and times that must not be zero use Above(0),
 * which still lets fractions such as 0.5 through, while counts use AtLeast(1).
 */
#include "config/rows/ocean_trade.h"

#include "config/schema/describe.h"

namespace Corvane {

// A colour added here also needs its own pair of Deliver and DeliverCoinReward columns in
// DocOceanTradeConfig, because that row spells out the colours one by one.
const EnumType& TypeOf(ColorType) {
    using enum ColorType;
    static const EnumType type{
        "ColorType",
        {{"Red", Red}, {"Blue", Blue}, {"Green", Green}, {"Yellow", Yellow}, {"Purple", Purple}, {"White", White}}};
    return type;
}

// Duration has to be above 15, so 15 itself is refused and 15.5 passes. MaxAddGameTime may be 0,
// but ExtendTime and CoolDownDuration start at 1. The Gem pair stands beside the six colours
// without being a ColorType.
const RowType& DocOceanTradeConfig::Schema() {
    using Row = DocOceanTradeConfig;
    // The Deliver and DeliverCoinReward members are all ints, so a column tied to the wrong colour
    // would compile. Keep the name and the member in step.
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"MaxDailyTimes", &Row::MaxDailyTimes, AtLeast(1)},
            {"GetGemMaxPoint", &Row::GetGemMaxPoint, AtLeast(1)},
            {"RewardGemCount", &Row::RewardGemCount, AtLeast(1)},
            {"CoinRewardAdMul", &Row::CoinRewardAdMul, AtLeast(1)},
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
            {"Duration", &Row::Duration, Above(15)},
            {"MaxAddGameTime", &Row::MaxAddGameTime, AtLeast(0)},
            {"CoolDownDuration", &Row::CoolDownDuration, AtLeast(1)},
            {"ExtendTime", &Row::ExtendTime, AtLeast(1)},
            {"InitPortShipRow", &Row::InitPortShipRow, AtLeast(1)},
            {"InitRowShipCount", &Row::InitRowShipCount, AtLeast(1)},
            {"InitPortVehicleRow", &Row::InitPortVehicleRow, AtLeast(1)},
            {"PortShipStartPos", &Row::PortShipStartPos},
            {"PortShipInterval", &Row::PortShipInterval},
            {"VehicleMoveSpeed", &Row::VehicleMoveSpeed, Above(0)},
            {"ShipMoveSpeed", &Row::ShipMoveSpeed, Above(0)},
            {"ItemFlyTime", &Row::ItemFlyTime, Above(0)},
        },
        "DocOceanTradeConfig");
    return type;
}

// Both links are marked NotRead, so the order of load points isn't meant to be taken from them.
// UnlockCost may be 0, and UnlcokType is both the column name and the member name.
const RowType& DocPortLoadPoint::Schema() {
    using Row = DocPortLoadPoint;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, NotRead()},
            {"UnlcokType", &Row::UnlcokType},
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
        },
        "DocPortLoadPoint");
    return type;
}

// On a list, AtLeast(1) concerns the capacities in it: {4, 6} is fine, {4, 0} is not. NotEmpty is
// still needed, since an empty list has no value that could break the bound.
const RowType& DocPortShipRule::Schema() {
    using Row = DocPortShipRule;
    static const RowType type = Describe<Row>(
        {
            {"RowNum", &Row::RowNum},
            {"ColorList", &Row::ColorList, NotEmpty()},
            {"CapacityList", &Row::CapacityList, NotEmpty(), AtLeast(1)},
        },
        "DocPortShipRule");
    return type;
}

// PercrntList needs at least one share, and MinCombo starts at 1, so a combo of 0 can't be the
// lower end.
const RowType& DocPortVehicleRule::Schema() {
    using Row = DocPortVehicleRule;
    static const RowType type = Describe<Row>(
        {
            {"RowNum", &Row::RowNum},
            {"PercrntList", &Row::PercrntList, NotEmpty()},
            {"MinCombo", &Row::MinCombo, AtLeast(1)},
            {"MaxCombo", &Row::MaxCombo},
        },
        "DocPortVehicleRule");
    return type;
}

}  // namespace Corvane
