#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// Whether the player may raise the producers of a world by watching ads.
struct ProducerUpgradeAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(ProducerUpgradeAdComponent& self);

namespace ProducerUpgradeAdComponentSystem {

void Activate(ProducerUpgradeAdComponent& self, int producerId, int producerLevel);
bool IsActivate(const ProducerUpgradeAdComponent& self);

}  // namespace ProducerUpgradeAdComponentSystem

}  // namespace Corvane
