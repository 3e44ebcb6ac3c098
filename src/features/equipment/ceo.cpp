/*
 * Keeps the boss's equipment: which pieces he owns, which one sits in each slot, and what the worn
 * ones add to the income. Pieces and slots are both children of EquipmentComponent; a slot holds
 * only the id of its piece while the piece carries isEquipped, so SetEquipment changes the two
 * together. Complete has to run first, because equipping and the bonuses go through the slots it
 * links. The helpers at the end find these components from any entity in the scene and pass the
 * call on.
 */
#include "features/equipment/ceo.h"

#include <algorithm>
#include <array>

#include "config/rows/equipment.h"
#include "config/tables.h"
#include "framework/core/log.h"
#include "framework/core/random.h"
#include "framework/events/publish.h"
#include "model/kit/feature.h"
#include "shell/game_stats.h"

namespace Corvane {

void Awake(EquipSlot& self, EquipmentType type) {
    self.equipmentType = type;
}

namespace EquipSlotSystem {

Ref<Equipment> GetEquipment(const EquipSlot& self) {
    return self.GetParent()->GetChild<Equipment>(self.equipmentId);
}

namespace {

// The old piece is unmarked before the new one is marked. Putting on the piece that is already
// worn thus leaves it marked; the other way round it would end up unmarked while its slot still
// names it. The event goes out last, so listeners see the finished state.
void SetEquipment(EquipSlot& self, const Ref<Equipment>& piece) {
    if (auto before = GetEquipment(self)) before->isEquipped = false;
    if (piece) piece->isEquipped = true;
    self.equipmentId = piece ? piece->Id : -1;
    Publish(self, EquipSlotEquipChangeEvent{});
}

}  // namespace

void Equip(EquipSlot& self, Equipment& piece) {
    SetEquipment(self, piece);
}

void Unequip(EquipSlot& self) {
    SetEquipment(self, nullptr);
}

bool CanFill(const EquipSlot& self) {
    return !GetEquipment(self) &&
           std::ranges::any_of(self.GetParent<EquipmentComponent>()->Children<Equipment>(), [&self](const auto& piece) {
               return piece->DocData().EquipmentType == self.equipmentType;
           });
}

}  // namespace EquipSlotSystem

namespace EquipmentComponentSystem {

namespace {

// The caller sets the quality and only the row is drawn, so each row in `ids` can come in whatever
// quality was asked for. The statistic is set before the event, so a listener finds both it and
// the new piece in place.
Ref<Equipment> AddOneOf(EquipmentComponent& self, const std::vector<int>& ids, QualityType quality) {
    auto piece = self.AddChild<Equipment>(RandomGenerator::RandomArray(ids), quality);
    GameStatsComponentSystem::SetBool(*self.DomainScene()->GetComponent<GameStatsComponent>(),
                                      GameStatsType::HasGotEquip);
    Publish(self, EquipmentChangeEvent{});
    return piece;
}

void Sort(std::vector<Ref<Equipment>>& pieces, EquipSortType sort) {
    // The keys compare from left to right, and quality and type are negated so that higher ones
    // come first. By quality, {-3, -1, 20} comes before {-3, -1, 25}, and both before {-2, -4,
    // 10}. Pieces with equal keys keep the order they had.
    std::ranges::stable_sort(pieces, {}, [sort](const Ref<Equipment>& piece) {
        int quality = -static_cast<int>(piece->qualityType);
        int type = -static_cast<int>(piece->DocData().EquipmentType);
        switch (sort) {
            case EquipSortType::Quality:
                return std::array{quality, type, piece->configId};
            case EquipSortType::Equipment:
                return std::array{type, quality, piece->configId};
            case EquipSortType::Level:
                return std::array{-EquipmentSystem::GetLevel(*piece), quality, piece->configId};
        }
        throw Host::IndexOutOfRange("no such order of equipment");
    });
}

// Bonuses of worn pieces are added, not multiplied: 0.05 and 0.1 give 0.15. An empty slot adds
// nothing.
template <class Value>
float SumOfWorn(const EquipmentComponent& self, Value value) {
    float sum = 0;
    for (const auto& slot : self.slots) {
        if (auto piece = EquipSlotSystem::GetEquipment(*slot)) sum += value(*piece);
    }
    return sum;
}

}  // namespace

void Complete(EquipmentComponent& self) {
    // The links in `slots` are not saved, so they are rebuilt from the children. This must come
    // first: Get searches `slots`, and with an empty list the loop below would add a second slot
    // for each type.
    auto slots = self.Children<EquipSlot>();
    self.slots.assign(slots.begin(), slots.end());
    for (EquipmentType type : {EquipmentType::Office, EquipmentType::Role, EquipmentType::Car}) {
        if (!Get(self, type)) self.slots.push_back(self.AddChild<EquipSlot>(type));
    }
    // A piece without rows goes now, because sorting, filtering and the bonuses take its rows for
    // granted.
    for (auto& piece : self.Children<Equipment>()) {
        if (EquipmentSystem::HasRows(*piece)) continue;
        LogPrinter::Warning("equipment " + std::to_string(piece->configId) + " has no row any more");
        piece->Dispose();
    }
}

Ref<EquipSlot> Get(const EquipmentComponent& self, EquipmentType type) {
    for (const auto& slot : self.slots) {
        if (slot->equipmentType == type) return slot;
    }
    return nullptr;
}

Ref<Equipment> AddEquip(EquipmentComponent& self, QualityType quality) {
    std::vector<int> ids;
    for (const DocCeoEquip& row : Config().TbCeoEquip.DataList()) ids.push_back(row.Id);
    return AddOneOf(self, ids, quality);
}

// Gives null when no row has that type, and then neither the statistic is set nor the event sent.
Ref<Equipment> AddEquip(EquipmentComponent& self, EquipmentType type, QualityType quality) {
    std::vector<int> ids;
    for (const DocCeoEquip& row : Config().TbCeoEquip.DataList()) {
        if (row.EquipmentType == type) ids.push_back(row.Id);
    }
    return ids.empty() ? nullptr : AddOneOf(self, ids, quality);
}

void Equip(EquipmentComponent& self, Equipment& piece) {
    // A window may still show a piece that was merged away.
    if (piece.IsDisposed()) return;
    if (auto slot = Get(self, piece.DocData().EquipmentType)) EquipSlotSystem::Equip(*slot, piece);
}

void Unequip(EquipmentComponent& self, Equipment& piece) {
    if (piece.IsDisposed()) return;
    if (auto slot = Get(self, piece.DocData().EquipmentType)) EquipSlotSystem::Unequip(*slot);
}

std::vector<Ref<Equipment>> GetEquipments(const EquipmentComponent& self, EquipSortType sort) {
    auto pieces = self.Children<Equipment>();
    Sort(pieces, sort);
    return pieces;
}

std::vector<Ref<Equipment>> GetEquipmentsByType(const EquipmentComponent& self, EquipmentType type,
                                                EquipSortType sort) {
    auto pieces = self.Children<Equipment>();
    std::erase_if(pieces, [type](const auto& piece) { return piece->DocData().EquipmentType != type; });
    Sort(pieces, sort);
    return pieces;
}

// Leaves out the target itself, worn pieces and those of higher quality. For a target of quality
// 3, spare pieces of quality 3 and 1 stay, in that order, and one of quality 4 drops out.
std::vector<Ref<Equipment>> GetExpEquipments(const EquipmentComponent& self, const Equipment& target) {
    auto pieces = self.Children<Equipment>();
    std::erase_if(pieces, [&target](const auto& piece) {
        return piece == target || piece->isEquipped || piece->qualityType > target.qualityType;
    });
    Sort(pieces, EquipSortType::Quality);
    return pieces;
}

bool HasRedDot(const EquipmentComponent& self) {
    return std::ranges::any_of(self.Children<Equipment>(), [](const auto& piece) { return piece->isNew; });
}

bool HasRedDot(const EquipmentComponent& self, EquipmentType type) {
    return std::ranges::any_of(self.Children<Equipment>(), [type](const auto& piece) {
        return piece->isNew && piece->DocData().EquipmentType == type;
    });
}

float GetTotalRevenue(const EquipmentComponent& self) {
    return SumOfWorn(self, EquipmentSystem::GetRevenueValue);
}

float GetStatValue(const EquipmentComponent& self, BonusType type) {
    return SumOfWorn(self, [type](const Equipment& piece) { return EquipmentSystem::GetStatValue(piece, type); });
}

}  // namespace EquipmentComponentSystem

void Awake(EquipmentComponent& self) {
    EquipmentComponentSystem::Complete(self);
}

void Awake(CEOComponent& self) {
    CEOComponentSystem::Complete(self);
}

namespace CEOComponentSystem {

void Complete(CEOComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbCeoConfig->FeatureId);
    self.AddOrGetComponent<EquipmentComponent>();
}

bool IsActivate(const CEOComponent& self) {
    return FeatureSystem::IsActivate(self);
}

bool HasRedDot(const CEOComponent& self) {
    return EquipmentComponentSystem::HasRedDot(*self.GetComponent<EquipmentComponent>());
}

}  // namespace CEOComponentSystem

namespace CEOHelper {

Ref<CEOComponent> GetComponent(const Entity& anything) {
    return anything.DomainScene()->GetComponent<CEOComponent>();
}

float GetTotalRevenue(const Entity& anything) {
    auto ceo = GetComponent(anything);
    return ceo ? EquipmentComponentSystem::GetTotalRevenue(*ceo->GetComponent<EquipmentComponent>()) : 0;
}

float GetStatValue(const Entity& anything, BonusType type) {
    auto ceo = GetComponent(anything);
    return ceo ? EquipmentComponentSystem::GetStatValue(*ceo->GetComponent<EquipmentComponent>(), type) : 0;
}

}  // namespace CEOHelper

namespace EquipmentHelper {

// The boss must exist by now, also for the AddEquip calls below; only the bonuses above have an
// answer without him.
Ref<EquipmentComponent> GetComponent(const Entity& anything) {
    return CEOHelper::GetComponent(anything)->GetComponent<EquipmentComponent>();
}

Ref<Equipment> AddEquip(const Entity& anything, QualityType quality) {
    return EquipmentComponentSystem::AddEquip(*GetComponent(anything), quality);
}

Ref<Equipment> AddEquip(const Entity& anything, EquipmentType type, QualityType quality) {
    return EquipmentComponentSystem::AddEquip(*GetComponent(anything), type, quality);
}

void AddEquip(const Entity& anything) {
    constexpr int best = static_cast<int>(QualityType::Myth);
    // Draws from 1 up to Myth; the bound passed is one above it, so that the best quality can come
    // up too. The cast relies on the qualities being numbered from 1 without gaps.
    AddEquip(anything, static_cast<QualityType>(RandomGenerator::RandomNumber(1, best + 1)));
}

}  // namespace EquipmentHelper

}  // namespace Corvane
