/*
 * Lets the wheel's reminder start only while the scene has an unlocked wheel with turns left; its
 * timer function stops it again.
 */
#include "screens/turntable/turntable_tip.h"

#include "features/turntable/turntable.h"
#include "framework/entity/scene.h"

namespace Corvane {

bool ESTurnTableTipBtn::CanStart() const {
    auto wheel = DomainScene()->GetComponent<TurntableComponent>();
    return wheel && wheel->hasUnlock && TurntableComponentSystem::HasTimes(*wheel);
}

void ESTurnTableTipBtnTimer(ESTurnTableTipBtn& self) {
    TipButtonSystem::Stop(self);
}

}  // namespace Corvane
