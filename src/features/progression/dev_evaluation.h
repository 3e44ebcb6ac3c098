#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DevEvaluationComponent : Entity {
    int currentId = 0;
    int highestId = 0;
    float highestPoints = 0;
    int continueTimes = 0;
    void Saved(SavedMembers& members) { members(*this, currentId, highestId, highestPoints, continueTimes); }
};

struct DevEvaluation : Entity {
    int configId = 0;
    bool isUnlock = false;
    bool hasClaimReward = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, hasClaimReward); }
};

struct DevEvaluationPoint : Entity {
    int configId = 0;
    bool isUnlock = false;
    int times = 0;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, times); }
};

}  // namespace Corvane
