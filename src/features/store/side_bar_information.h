#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct SideBarInformationComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

}  // namespace Corvane
