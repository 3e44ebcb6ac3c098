#pragma once

#include "config/rows/flying_object.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct FlyingObjectComponent : Entity {
    bool isUnlockHighest = false;
    void Saved(SavedMembers& members) { members(*this, isUnlockHighest); }
};

struct FlyingObjectGroup : Entity {
    int configId = 0;
    std::vector<int> flyingObjectTypes;
    void Saved(SavedMembers& members) { members(*this, configId, flyingObjectTypes); }
};

struct FlyingObject : Entity {
    int configId = 0;
    int docFlyingObjectBonusInfoId = 0;
    float permanentlyValue = 0;
    int bounsTimes = 0;
    void Saved(SavedMembers& members) {
        members(*this, configId, docFlyingObjectBonusInfoId, permanentlyValue, bounsTimes);
    }
};

struct AirDropComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct AirDrop : Entity {
    int configId = 0;
    EFlyingObjectType Type{};
    FlyingObjectQualityType Quality{};
    bool isEmpty = false;
    void Saved(SavedMembers& members) { members(*this, configId, Type, Quality, isEmpty); }
};

}  // namespace Corvane
