#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// Every player's save begins with one. It holds nothing.
struct DBComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

}  // namespace Corvane
