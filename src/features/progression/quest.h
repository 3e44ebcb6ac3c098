#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct QuestComponent : Entity {
    bool isUnlock = false;
    int curQuestId = 0;
    void Saved(SavedMembers& members) { members(*this, isUnlock, curQuestId); }
};

struct Quest : Entity {
    int configId = 0;
    bool isStart = false;
    bool isFinish = false;
    double progress = 0;
    void Saved(SavedMembers& members) { members(*this, configId, isStart, isFinish, progress); }
};

}  // namespace Corvane
