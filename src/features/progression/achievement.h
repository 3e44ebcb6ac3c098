#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct AchievementComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct Achievement : Entity {
    int configId = 0;
    bool hasGetReward = false;
    double totalValue = 0;
    void Saved(SavedMembers& members) { members(*this, configId, hasGetReward, totalValue); }
};

}  // namespace Corvane
