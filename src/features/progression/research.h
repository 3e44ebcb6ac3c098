/*
 * Lays out research progress as plain entity records. Their Saved hands the entity and its own
 * fields to SavedMembers, so a field added here is passed on only if it also joins that call.
 */
#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

struct ResearchComponent : Entity {
    int configId = 0;
    int curPageId = 0;
    void Saved(SavedMembers& members) { members(*this, configId, curPageId); }
};

struct ResearchPage : Entity {
    int configId = 0;
    bool isUnlock = false;
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, actionTimer); }
};

struct ResearchItem : Entity {
    int configId = 0;
    bool isUnlock = false;
    Ref<WrapRepeatedRestTimer> actionTimer;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, actionTimer); }
};

struct ResearchAdComponent : Entity {
    // There are no fields of its own, so just the entity itself goes to SavedMembers.
    void Saved(SavedMembers& members) { members(*this); }
};

struct ResearchAd : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

}  // namespace Corvane
