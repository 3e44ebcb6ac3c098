/*
 * Numbers the steps of the guide from 1 to 20 and declares the overload that gives their names.
 */
#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

// Digits in the names are not the values: Dialogue5 is 8.
enum class GuideType {
    Dialogue1 = 1,
    Dialogue2,
    UnlockProducer,
    Dialogue3,
    Dialogue4,
    ManulProducer,
    WaitUnlockCargoHub,
    Dialogue5,
    Dialogue6,
    UnlockCargoHub,
    ManulCargoHub,
    GetSpeedUp,
    FollowCar,
    WaitSale,
    Dialogue7,
    Sale,
    Dialogue8,
    WaitProducerUpgrade,
    Dialogue9,
    ProducerUpgrade
};
const EnumType& TypeOf(GuideType);

}  // namespace Corvane
