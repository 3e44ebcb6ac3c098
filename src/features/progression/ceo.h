/*
 * Holds plain saved records for equipment, its slots and stats, and suitcases. Saved passes each
 * record's fields to the visitor; the components have none of their own.
 */
#pragma once

#include "config/rows/equipment.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct CEOComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct EquipmentComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct EquipSlot : Entity {
    // The braces start the enum at its zero value; without them a new slot could hold an
    // indeterminate one.
    EquipmentType equipmentType{};
    // This is 64 bits wide, unlike configId in the other records, so it must not pass through an
    // int.
    std::int64_t equipmentId = 0;
    void Saved(SavedMembers& members) { members(*this, equipmentType, equipmentId); }
};

struct Equipment : Entity {
    int configId = 0;
    QualityType qualityType{};
    bool isEquipped = false;
    bool isNew = false;
    void Saved(SavedMembers& members) { members(*this, configId, qualityType, isEquipped, isNew); }
};

struct EquipStat : Entity {
    int configId = 0;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }
};

struct SuitcaseComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct Suitcase : Entity {
    int configId = 0;
    int rewardCount = 0;
    bool notFirstTime = false;
    int dailyTimes = 0;
    void Saved(SavedMembers& members) { members(*this, configId, rewardCount, notFirstTime, dailyTimes); }
};

}  // namespace Corvane
