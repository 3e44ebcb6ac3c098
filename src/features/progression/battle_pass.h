/*
 * Holds the saved state of the battle pass, its tasks and purchases, and the level purchases, as
 * plain records without logic. Each Saved passes the entity itself and then its own fields to the
 * SavedMembers visitor. A field left out of that call isn't visited, so a new one has to be added
 * there too.
 */
#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct BattlePassComponent : Entity {
    int currentId = 0;
    std::int64_t restTime = 0;
    bool isActivityStart = false;
    void Saved(SavedMembers& members) { members(*this, currentId, restTime, isActivityStart); }
};

struct BattlePass : Entity {
    int configId = 0;
    // The two rewards have a flag each, so taking one leaves the other open.
    bool hasClaimFreeReward = false;
    bool hasClaimPremiumReward = false;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasClaimFreeReward, hasClaimPremiumReward, isUnlock); }
};

struct BattlePassTaskComponent : Entity {
    int currentId = 0;
    void Saved(SavedMembers& members) { members(*this, currentId); }
};

struct BattlePassTask : Entity {
    int configId = 0;
    int count = 0;
    bool hasClaimReward = false;
    void Saved(SavedMembers& members) { members(*this, configId, count, hasClaimReward); }
};

struct BattlePassPurchase : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }
};

struct LevelPurchaseComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct LevelPurchaseItem : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

}  // namespace Corvane
