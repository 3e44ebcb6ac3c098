#pragma once

#include "config/enums/equipment.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/config_id_map.h"

// The pieces of equipment that the boss owns: people, vehicles and offices. A piece grows by being fed others, and is
// merged with others into a higher quality.
namespace Corvane {

struct DocCeoEquip;
struct DocCeoMergeRule;
struct DocEquipStat;
struct DocLevelRevenue;

// What a piece does besides raising the income. It opens with the quality of its piece, and stays open.
struct EquipStat : Entity {
    int configId = 0;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }

    const DocEquipStat& DocData() const;
};
void Awake(EquipStat& self, int configId);

namespace EquipStatSystem {

float GetValue(const EquipStat& self, BonusType type);  // 0 while it is locked and for every other type

}  // namespace EquipStatSystem

struct Equipment : Entity {
    int configId = 0;
    QualityType qualityType{};
    bool isEquipped = false;
    bool isNew = false;
    void Saved(SavedMembers& members) { members(*this, configId, qualityType, isEquipped, isNew); }

    ConfigIdMap<EquipStat> stats;

    const DocCeoEquip& DocData() const;
    const DocLevelRevenue& DocLevelData() const;  // of its quality
    const DocCeoMergeRule* MergeRule() const;     // the same; none for the highest
};
void Awake(Equipment& self, int configId, QualityType quality);

namespace EquipmentSystem {

void Complete(Equipment& self);
bool HasRows(const Equipment& self);  // not when they were taken out of the tables after the game was saved

void SetNew(Equipment& self, bool isNew);

// Levels begin at 0. The bonuses are parts of the income: 0.05 is 5 % more.
int GetLevel(const Equipment& self);
int GetMaxLevel(const Equipment& self);
bool IsMaxLevel(const Equipment& self);
float GetRevenueValue(const Equipment& self);
float GetNextRevenueValue(const Equipment& self);  // of the next level, also where there is none
float GetRevenueValueForLevel(const Equipment& self, int level);
float GetNextQualityRevenueValue(const Equipment& self);
float GetStatValue(const Equipment& self, BonusType type);

float GetProvideExp(const Equipment& self);  // what another piece gets out of it
float GetTotalExpForLevel(const Equipment& self, int level);
void AddExp(Equipment& self, float exp);
bool CanUpgrade(const Equipment& self);       // it has the experience for a level
float GetExpProgress(const Equipment& self);  // to the next level, 0 to 1

// What `exp` more would do.
float GetExpProgress(const Equipment& self, float exp);  // more than 1 for more than one level
int GetTargetLevel(const Equipment& self, float exp);
bool TargetLevelIsMax(const Equipment& self, float exp);
float GetTargetExpProgress(const Equipment& self, float exp);  // within the level it would reach

// Whether `candidate` is one of the pieces that `base` needs for its next quality, and whether these are all of them.
bool IsCondition(const Equipment& candidate, const Equipment& base);
bool CanMerge(const Equipment& base, const std::vector<Ref<Equipment>>& candidates);
void UpgradeQuality(Equipment& self);  // the caller has removed the other pieces

void Remove(Equipment& self);  // from the slot and from the game

}  // namespace EquipmentSystem

}  // namespace Corvane
