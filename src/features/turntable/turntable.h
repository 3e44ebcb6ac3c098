#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

struct TurntableComponent : Entity {
    bool hasUnlock = false;
    Ref<WrapFeatureComponent> wrapFeatureComponent;
    int dailyTimes = 0;
    void Saved(SavedMembers& members) { members(*this, hasUnlock, wrapFeatureComponent, dailyTimes); }
};

struct LuckyTurntable : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

struct RedoubleTurntable : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

}  // namespace Corvane
