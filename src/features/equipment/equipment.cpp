/*
 * Raises a piece of equipment by experience and by quality, and works out what it is worth at each
 * step. AddExp fills the level component and DoLevelUp turns the experience into levels; TargetOf
 * plays the same through without changing the piece. A merge asks CanMerge, then UpgradeQuality
 * moves the piece to its next quality and keeps its level. The level component stores maxLevel and
 * totalExp, which follow from quality and level, so a change of either must renew them.
 */
#include "features/equipment/equipment.h"

#include <algorithm>

#include "config/rows/equipment.h"
#include "config/tables.h"
#include "features/equipment/ceo.h"
#include "framework/events/publish.h"
#include "model/events/equipment_events.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"

namespace Corvane {

void Awake(EquipStat& self, int configId) {
    self.configId = configId;
}

const DocEquipStat& EquipStat::DocData() const {
    return Config().TbEquipStat.Get(configId);
}

namespace EquipStatSystem {

float GetValue(const EquipStat& self, BonusType type) {
    if (!self.isUnlock) return 0;
    const DocEquipStat& row = self.DocData();
    return row.BonusType == type ? row.Value : 0;
}

}  // namespace EquipStatSystem

const DocCeoEquip& Equipment::DocData() const {
    return Config().TbCeoEquip.Get(configId);
}
const DocLevelRevenue& Equipment::DocLevelData() const {
    return Config().TbLevelRevenue.Get(qualityType);
}
const DocCeoMergeRule* Equipment::MergeRule() const {
    return Config().TbCeoMergeRule.GetOrDefault(qualityType);
}

namespace EquipmentSystem {

namespace {

WrapLevelComponent& LevelOf(const Equipment& self) {
    return *self.GetComponent<WrapLevelComponent>();
}

float RevenueOf(const DocLevelRevenue& row, int level) {
    return row.BaseRevenueValue + row.LevelMul * static_cast<float>(level);
}

void CompleteStats(Equipment& self) {
    std::vector<const DocEquipStat*> rows;
    for (int id : self.DocData().StatIds) rows.push_back(&Config().TbEquipStat.Get(id));
    CompleteRows(self, self.stats, rows);
}

// The quality must be listed exactly. Nothing here locks a stat again, so one listed only for
// quality 2 stays open when the piece reaches 3.
void OpenStats(Equipment& self) {
    for (const auto& stat : self.stats) {
        if (std::ranges::count(stat->DocData().UnlockQuality, self.qualityType)) stat->isUnlock = true;
    }
}

void SetQuality(Equipment& self, QualityType quality) {
    self.qualityType = quality;
    WrapLevelComponent& level = LevelOf(self);
    level.maxLevel = self.DocLevelData().MaxLevel;
    level.totalExp = GetTotalExpForLevel(self, level.level);
    OpenStats(self);
}

void DoLevelUp(Equipment& self) {
    WrapLevelComponent& level = LevelOf(self);
    // The need grows with the level, so totalExp is renewed inside the loop; otherwise the next
    // check would use the lower need of the level before. One event covers all the levels gained.
    while (CanUpgrade(self)) {
        WrapLevelComponentSystem::DoLevelUpByExp(level);
        level.totalExp = GetTotalExpForLevel(self, level.level);
    }
    Publish(self, EquipmentLevelUpEvent{self});
}

}  // namespace

void Complete(Equipment& self) {
    if (!HasRows(self)) return;
    CompleteStats(self);
    OpenStats(self);  // those that its row has gained since
}

bool HasRows(const Equipment& self) {
    return Config().TbCeoEquip.GetOrDefault(self.configId) && Config().TbLevelRevenue.GetOrDefault(self.qualityType);
}

void SetNew(Equipment& self, bool isNew) {
    self.isNew = isNew;
    Publish(self, EquipmentNewEvent{self});
}

int GetLevel(const Equipment& self) {
    return LevelOf(self).level;
}

int GetMaxLevel(const Equipment& self) {
    return LevelOf(self).maxLevel;
}

bool IsMaxLevel(const Equipment& self) {
    return WrapLevelComponentSystem::IsMax(LevelOf(self));
}

float GetRevenueValue(const Equipment& self) {
    return GetRevenueValueForLevel(self, GetLevel(self));
}

float GetNextRevenueValue(const Equipment& self) {
    return GetRevenueValueForLevel(self, GetLevel(self) + 1);
}

float GetRevenueValueForLevel(const Equipment& self, int level) {
    return RevenueOf(self.DocLevelData(), level);
}

// Compares at the same level, since a merge keeps it. Without a further quality the present value
// comes back.
float GetNextQualityRevenueValue(const Equipment& self) {
    const auto* rule = self.MergeRule();
    if (!rule) return GetRevenueValue(self);
    return RevenueOf(Config().TbLevelRevenue.Get(rule->NextQuality), GetLevel(self));
}

float GetStatValue(const Equipment& self, BonusType type) {
    float sum = 0;
    for (const auto& stat : self.stats) sum += EquipStatSystem::GetValue(*stat, type);
    return sum;
}

float GetProvideExp(const Equipment& self) {
    return GetRevenueValue(self) * 100;
}

// The need from `level` to the next, not the sum since level 0: a base of 0.05 makes it 5, 10 and
// 15 for levels 0, 1 and 2. A piece at level 0 provides 5 itself, just the first level of another
// of its quality.
float GetTotalExpForLevel(const Equipment& self, int level) {
    return self.DocLevelData().BaseRevenueValue * static_cast<float>(level + 1) * 100;
}

void AddExp(Equipment& self, float exp) {
    if (IsMaxLevel(self)) return;
    WrapLevelComponentSystem::AddExp(LevelOf(self), exp);
    DoLevelUp(self);
}

bool CanUpgrade(const Equipment& self) {
    return WrapLevelComponentSystem::CanLevelUpByExp(LevelOf(self));
}

float GetExpProgress(const Equipment& self) {
    return IsMaxLevel(self) ? 1 : WrapLevelComponentSystem::GetProgress(LevelOf(self));
}

float GetExpProgress(const Equipment& self, float exp) {
    const WrapLevelComponent& level = LevelOf(self);
    return (level.exp + exp) / level.totalExp;
}

namespace {

struct Target {
    int level;
    float rest;  // of the experience, within that level
};

Target TargetOf(const Equipment& self, float exp) {
    const WrapLevelComponent& now = LevelOf(self);
    Target target{now.level, now.exp + exp};
    // From level 0 with a base of 0.05, 12 experience pays 5 for level 1 and leaves 7, less than
    // the 10 for level 2. At maxLevel the loop stops and the surplus stays in `rest`, so
    // GetTargetExpProgress checks for that level before it divides.
    while (target.level < now.maxLevel && target.rest >= GetTotalExpForLevel(self, target.level)) {
        target.rest -= GetTotalExpForLevel(self, target.level++);
    }
    return target;
}

}  // namespace

int GetTargetLevel(const Equipment& self, float exp) {
    return TargetOf(self, exp).level;
}

bool TargetLevelIsMax(const Equipment& self, float exp) {
    return GetTargetLevel(self, exp) >= GetMaxLevel(self);
}

float GetTargetExpProgress(const Equipment& self, float exp) {
    Target target = TargetOf(self, exp);
    if (target.level >= GetMaxLevel(self)) return 1;
    return std::clamp(target.rest / GetTotalExpForLevel(self, target.level), 0.f, 1.f);
}

// The rule is that of the quality of `base`, but the quality it demands of the candidate is a
// field of its own. IsSameEquip narrows the match from the same type to the same configId.
bool IsCondition(const Equipment& candidate, const Equipment& base) {
    const auto* rule = base.MergeRule();
    if (!rule || candidate.qualityType != rule->NeedQualityType) return false;
    if (rule->IsSameEquip) return candidate.configId == base.configId;
    return candidate.DocData().EquipmentType == base.DocData().EquipmentType;
}

bool CanMerge(const Equipment& base, const std::vector<Ref<Equipment>>& candidates) {
    const auto* rule = base.MergeRule();
    // Count is exact: when it is 2, one candidate or three both fail.
    return rule && std::ssize(candidates) == rule->Count &&
           std::ranges::all_of(candidates, [&](const auto& candidate) { return IsCondition(*candidate, base); });
}

void UpgradeQuality(Equipment& self) {
    const auto* rule = self.MergeRule();
    if (!rule) return;
    SetQuality(self, rule->NextQuality);
    Publish(self, EquipmentUpgradeQualityEvent{self});
}

void Remove(Equipment& self) {
    auto owner = self.GetParent<EquipmentComponent>();
    if (!owner) return;
    // Must come before Dispose, since Unequip returns at once for a disposed piece and the slot
    // would keep its id. Unequip empties the slot by type, whichever piece is in it, hence the
    // check of isEquipped.
    if (self.isEquipped) EquipmentComponentSystem::Unequip(*owner, self);
    self.Dispose();
    Publish(*owner, EquipmentChangeEvent{});
}

}  // namespace EquipmentSystem

// The order matters: CompleteStats finds the row by configId, and SetQuality writes to the level
// component and opens the stats, so both must exist by then.
void Awake(Equipment& self, int configId, QualityType quality) {
    self.configId = configId;
    EquipmentSystem::SetNew(self, true);
    self.AddComponent<WrapLevelComponent>()->level = 0;
    EquipmentSystem::CompleteStats(self);
    EquipmentSystem::SetQuality(self, quality);
}

}  // namespace Corvane
