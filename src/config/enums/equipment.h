/*
 * Numbers the qualities, kinds and bonuses of equipment, and pairs each enumeration with a TypeOf
 * overload, picked by argument type, that gives access to its value names.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

// The values run from 1 to 11, so Epic1 is 5, not 1.
enum class QualityType {
    Common = 1,
    Uncommon,
    Rare,
    Epic,
    Epic1,
    Epic2,
    Legendary,
    Legendary1,
    Legendary2,
    Legendary3,
    Myth
};
const EnumType& TypeOf(QualityType);

enum class EquipmentType { Role = 1, Car, Office };
const EnumType& TypeOf(EquipmentType);

enum class BonusType {
    DoubleRevenue = 1,
    PerfectGoodsProbability,
    PerfectGoodsRevenue,
    RushOrderProbability,
    RushOrderRevenue,
    RushOrderTime,
    AllFacilitiesSpeed,
    VehicleLimitForAllFacilities,
    AllVehicleSpeed,
    SpeedOfAllPorts,
    InstantCompletionProbability,
    HelicopterSpeedUp
};
const EnumType& TypeOf(BonusType);

}  // namespace Corvane
