#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct GuideComponent : Entity {
    int curId = 0;
    void Saved(SavedMembers& members) { members(*this, curId); }
};

}  // namespace Corvane
