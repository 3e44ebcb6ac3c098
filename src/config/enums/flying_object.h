/*
 * Numbers the flying objects and their quality grades from 1, so a value-initialised field of
 * either type holds 0, which matches no enumerator.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

// SmallAirDrop to LargeAirDrop take 8 to 10.
enum class EFlyingObjectType {
    AllVehiclesSpeedUp = 1,
    PortSpeedIncreased,
    AllFacilitiesSpeedUp,
    AllFacilitiesIncreased,
    PerSecondIncome,
    FreeGem,
    HelicopterResupplyTime,
    SmallAirDrop,
    MediumAirDrop,
    LargeAirDrop,
    OceanTradeTime,
    OceanTradeGem,
    ResearchCost
};
const EnumType& TypeOf(EFlyingObjectType);

enum class FlyingObjectQualityType { Gray = 1, Green, Blue, Golden };
const EnumType& TypeOf(FlyingObjectQualityType);

}  // namespace Corvane
