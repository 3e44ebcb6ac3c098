#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/producer_events.h"

namespace Corvane {

// Whether the player may raise the producers of a world by watching ads.
struct ProducerUpgradeAdComponent : Entity {
    using ActivateEvent = ProducerUpgradeAdComponentActivateEvent;

    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(ProducerUpgradeAdComponent& self);

}  // namespace Corvane
