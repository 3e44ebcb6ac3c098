/*
 * Declares the rows for the ocean trade game: one wide row of settings, the load points to unlock,
 * and the rules that shape ship and vehicle rows. Both rule types carry a RowNum, and the shares
 * in a vehicle rule refer to ship rows. Numbers start at zero until a row is filled.
 */
#pragma once

#include <vector>

#include "config/enums/ocean_trade.h"
#include "config/enums/station.h"
#include "config/row.h"
#include "config/rows/station.h"
#include "host/scene/math.h"

namespace Corvane {

struct DocOceanTradeConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    int MaxDailyTimes{};
    int GetGemMaxPoint{};
    int RewardGemCount{};
    int CoinRewardAdMul{};
    int RedDeliver{};
    int RedDeliverCoinReward{};
    int BlueDeliver{};
    int BlueDeliverCoinReward{};
    int GreenDeliver{};
    int GreenDeliverCoinReward{};
    int YellowDeliver{};
    int YellowDeliverCoinReward{};
    int PurpleDeliver{};
    int PurpleDeliverCoinReward{};
    int WhiteDeliver{};
    int WhiteDeliverCoinReward{};
    int GemDeliver{};
    int GemDeliverCoinReward{};
    float Duration{};
    float MaxAddGameTime{};
    int CoolDownDuration{};
    int ExtendTime{};
    int InitPortShipRow{};
    int InitRowShipCount{};
    int InitPortVehicleRow{};
    Host::Vec2 PortShipStartPos;
    Host::Vec2 PortShipInterval;
    float VehicleMoveSpeed{};
    float ShipMoveSpeed{};
    float ItemFlyTime{};
};

struct DocPortLoadPoint : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    // Qualified with the namespace because the member has the name of its own type.
    Corvane::UnlcokType UnlcokType{};
    int UnlockCost{};
    // Works together with UnlockCost: a cost of 5 with a unit of 3 is 5000, and a unit of 0 leaves
    // the cost at 5.
    int UnlockCostUnit{};  // power of ten
};

struct DocPortShipRule : ConfigRow {
    static const RowType& Schema();

    int RowNum{};
    std::vector<ColorType> ColorList;
    std::vector<int> CapacityList;
};

struct DocPortVehicleRule : ConfigRow {
    static const RowType& Schema();

    int RowNum{};
    // The index is the distance, so the order matters: in {0.7, 0.3} the second share goes to a
    // ship row one further ahead than the first.
    std::vector<float> PercrntList;  // share served of the ship row this many rows ahead
    int MinCombo{};
    int MaxCombo{};
};

}  // namespace Corvane
