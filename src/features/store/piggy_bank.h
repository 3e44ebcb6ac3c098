#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct PiggyBankComponent : Entity {
    int nowStarCount = 0;
    void Saved(SavedMembers& members) { members(*this, nowStarCount); }
};

}  // namespace Corvane
