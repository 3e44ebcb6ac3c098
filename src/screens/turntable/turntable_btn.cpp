/*
 * Offers the wheel's button once it is unlocked and while spins are left, with a red dot while one
 * is free.
 */
#include "screens/turntable/turntable_btn.h"

#include "features/turntable/turntable.h"

namespace Corvane {

bool ESSlewingBtn::IsOffered() const {
    auto wheel = DomainScene()->GetComponent<TurntableComponent>();
    return wheel && wheel->hasUnlock && TurntableComponentSystem::HasTimes(*wheel);
}

bool ESSlewingBtn::HasRedDot() const {
    return TurntableComponentSystem::IsFree(*DomainScene()->GetComponent<TurntableComponent>());
}

}  // namespace Corvane
