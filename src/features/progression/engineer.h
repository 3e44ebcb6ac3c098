/*
 * Holds plain saved records for engineers: Saved passes the entity, and for Engineer its isSenior
 * flag, to the visitor.
 */
#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct EngineerComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct Engineer : Entity {
    bool isSenior = false;
    void Saved(SavedMembers& members) { members(*this, isSenior); }
};

}  // namespace Corvane
