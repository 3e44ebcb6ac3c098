#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

// Counters of a feature's progress. They publish nothing: their owners do.
namespace Corvane {

struct WrapLevelComponent : Entity {
    float exp = 0;
    int level = 1;
    float totalExp = 100;  // for one level
    int maxLevel = 100;
    void Saved(SavedMembers& members) { members(*this, exp, level, totalExp, maxLevel); }
};

// The functions named `Do...` do not ask whether the level may rise.
namespace WrapLevelComponentSystem {

bool IsMax(const WrapLevelComponent& self);
bool CanLevelUp(const WrapLevelComponent& self);
bool LevelUp(WrapLevelComponent& self);
void DoLevelUp(WrapLevelComponent& self);
void Reset(WrapLevelComponent& self);  // leaves the cap

bool CanAddExp(const WrapLevelComponent& self);
void AddExp(WrapLevelComponent& self, float exp);  // the level rises by LevelUpByExp only
bool CanLevelUpByExp(const WrapLevelComponent& self);
bool CanLevelUpByAddExp(const WrapLevelComponent& self, float addExp);
bool LevelUpByExp(WrapLevelComponent& self);  // by one level; the rest of `exp` stays
void DoLevelUpByExp(WrapLevelComponent& self);
float GetProgress(const WrapLevelComponent& self);  // to the next level, 0 to 1

}  // namespace WrapLevelComponentSystem

// How often its parent was reset. That needs a full level, where the parent has one.
struct WrapResetComponent : Entity {
    int reset = 0;
    int maxReset = 0;  // below 1: no limit. Its owner sets it, also after loading
    void Saved(SavedMembers& members) { members(*this, reset); }
};

namespace WrapResetComponentSystem {

bool IsRequiredReset(const WrapResetComponent& self);
bool CanReset(const WrapResetComponent& self);
bool Reset(WrapResetComponent& self);
void DoReset(WrapResetComponent& self);  // only counts
void DoResetWithLevel(WrapResetComponent& self);
bool IsMax(const WrapResetComponent& self);
bool IsNeverReset(const WrapResetComponent& self);

}  // namespace WrapResetComponentSystem

// The same for a price. False: nothing was paid and nothing happened.
namespace LevelHelper {
bool CanLevelUp(const WrapLevelComponent& level, const CurrencyInfo& price);
bool LevelUp(WrapLevelComponent& level, const CurrencyInfo& price);
}  // namespace LevelHelper

namespace ResetHelper {
bool CanReset(const WrapResetComponent& reset, const CurrencyInfo& price);
bool Reset(WrapResetComponent& reset, const CurrencyInfo& price);
}  // namespace ResetHelper

// A star for every `interval` steps.
struct WrapStarComponent : Entity {
    int star = 0;
    int starProgress = 0;
    int maxStar = 0;
    int interval = 0;  // its owner sets it, also after loading
    void Saved(SavedMembers& members) { members(*this, star, starProgress); }
};

namespace WrapStarComponentSystem {

bool AddStar(WrapStarComponent& self);  // a step; true when it makes a star
float GetProgressInInterval(const WrapStarComponent& self);
void Reset(WrapStarComponent& self);  // to one step, where producers begin
void DoReset(WrapStarComponent& self);

}  // namespace WrapStarComponentSystem

struct WrapProgressComponent : Entity {
    int progress = 0;
    int endProgress = 0;
    void Saved(SavedMembers& members) { members(*this, progress, endProgress); }
};

namespace WrapProgressComponentSystem {

bool IsMax(const WrapProgressComponent& self);
bool CanAddProgress(const WrapProgressComponent& self);
bool AddProgress(WrapProgressComponent& self);
float GetProgressPercentage(const WrapProgressComponent& self);

}  // namespace WrapProgressComponentSystem

}  // namespace Corvane
