#pragma once

#include <vector>

#include "features/equipment/equipment.h"
#include "framework/entity/scene.h"
#include "model/events/equipment_events.h"

namespace Corvane {

// The boss and what he surrounds himself with: one piece of equipment of each type raises the income and more.
struct CEOComponent : Entity {
    using ActivateEvent = CEOFeatureActivateEvent;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(CEOComponent& self);

// The place for a piece of one type.
struct EquipSlot : Entity {
    EquipmentType equipmentType{};
    std::int64_t equipmentId = 0;  // of a piece; 0 and -1 name none
    void Saved(SavedMembers& members) { members(*this, equipmentType, equipmentId); }
};
void Awake(EquipSlot& self, EquipmentType type);

namespace EquipSlotSystem {

Ref<Equipment> GetEquipment(const EquipSlot& self);  // none if it is empty
void Equip(EquipSlot& self, Equipment& piece);
void Unequip(EquipSlot& self);
bool CanFill(const EquipSlot& self);  // it is empty, and there is a piece for it

}  // namespace EquipSlotSystem

// Every piece that the boss owns is its child.
struct EquipmentComponent : Entity {
    std::vector<Link<EquipSlot>> slots;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(EquipmentComponent& self);

enum class EquipSortType { Quality, Equipment, Level };  // best first by that, then by the others

namespace EquipmentComponentSystem {

void Complete(EquipmentComponent& self);

Ref<EquipSlot> Get(const EquipmentComponent& self, EquipmentType type);

// A random one of that quality.
Ref<Equipment> AddEquip(EquipmentComponent& self, QualityType quality);
Ref<Equipment> AddEquip(EquipmentComponent& self, EquipmentType type, QualityType quality);

// The piece that was in its place stays owned.
void Equip(EquipmentComponent& self, Equipment& piece);
void Unequip(EquipmentComponent& self, Equipment& piece);

std::vector<Ref<Equipment>> GetEquipments(const EquipmentComponent& self, EquipSortType sort);
std::vector<Ref<Equipment>> GetEquipmentsByType(const EquipmentComponent& self, EquipmentType type, EquipSortType sort);
// The pieces that may be fed to `target`, best first.
std::vector<Ref<Equipment>> GetExpEquipments(const EquipmentComponent& self, const Equipment& target);

bool HasRedDot(const EquipmentComponent& self);  // a piece is new
bool HasRedDot(const EquipmentComponent& self, EquipmentType type);

// Of the pieces in the slots
float GetTotalRevenue(const EquipmentComponent& self);
float GetStatValue(const EquipmentComponent& self, BonusType type);

}  // namespace EquipmentComponentSystem

namespace CEOComponentSystem {

void Complete(CEOComponent& self);

bool IsActivate(const CEOComponent& self);
bool HasRedDot(const CEOComponent& self);

}  // namespace CEOComponentSystem

// From anything in the scene. Before there is a boss, the bonuses are 0.
namespace CEOHelper {

Ref<CEOComponent> GetComponent(const Entity& anything);
float GetTotalRevenue(const Entity& anything);
float GetStatValue(const Entity& anything, BonusType type);

}  // namespace CEOHelper

namespace EquipmentHelper {

Ref<EquipmentComponent> GetComponent(const Entity& anything);

Ref<Equipment> AddEquip(const Entity& anything, QualityType quality);
Ref<Equipment> AddEquip(const Entity& anything, EquipmentType type, QualityType quality);  // none without such a row
void AddEquip(const Entity& anything);                                                     // of any quality

}  // namespace EquipmentHelper

}  // namespace Corvane
