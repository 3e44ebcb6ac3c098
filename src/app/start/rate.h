#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

// Decides when the player is asked to rate the game: once, for good progress.
struct RateComponent : Entity {
    Link<WrapFeatureComponent> featureComponent;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(RateComponent& self);

namespace RateComponentSystem {

void OnDeserialize(RateComponent& self);
void Activate(RateComponent& self, int producerId, int producerLevel);

}  // namespace RateComponentSystem

}  // namespace Corvane
