#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

// Decides when the player is asked to rate the game: once, for good progress.
struct RateComponent : Entity {
    using ActivateEvent = RateFeatureActivateEvent;

    Link<WrapFeatureComponent> featureComponent;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(RateComponent& self);

namespace RateComponentSystem {

void Complete(RateComponent& self);

}  // namespace RateComponentSystem

}  // namespace Corvane
