/*
 * Holds plain saved records, one with a reward count and one with reward and unlock flags; each
 * Saved passes them to the visitor.
 */
#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct IllustratedComponent : Entity {
    int rewardCount = 0;
    void Saved(SavedMembers& members) { members(*this, rewardCount); }
};

struct Illustrated : Entity {
    bool hasGetReward = false;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, hasGetReward, isUnlock); }
};

}  // namespace Corvane
