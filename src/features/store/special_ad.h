#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct SpecialAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct SpecialAd : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

}  // namespace Corvane
