/*
 * Numbers the kinds of reward from 0 to 19, so that a value-initialised field holds None rather
 * than a real reward.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class ERewardType {
    None = 0,
    Money,
    Gem,
    Coin,
    PerSecondIncome,
    Research,
    Engineer,
    SpecialOrder,
    FlyObject,
    Achievement,
    Information,
    Illustrated,
    Turntable,
    OceanTrade,
    AdTicket,
    Suitcase,
    GreenEquip,
    BlueEquip,
    PurpleEquip,
    RandomEquip
};
const EnumType& TypeOf(ERewardType);

}  // namespace Corvane
