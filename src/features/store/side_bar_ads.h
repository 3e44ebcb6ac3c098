#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

namespace Corvane {

struct SideBarAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct SideBarAd : Entity {
    Ref<WrapFeatureComponent> featureComponent;
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, featureComponent, actionTimer); }
};

}  // namespace Corvane
