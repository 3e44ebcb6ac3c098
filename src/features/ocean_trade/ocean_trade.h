#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct OceanTradeComponent : Entity {
    int dailyTimes = 0;
    float addGameTime = 0;
    void Saved(SavedMembers& members) { members(*this, dailyTimes, addGameTime); }
};

struct PortLoadPoint : Entity {
    int configId = 0;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }
};

}  // namespace Corvane
