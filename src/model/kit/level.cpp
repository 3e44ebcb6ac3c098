/*
 * Moves levels, resets, stars and plain progress forward, and tells the caller whether a step was
 * made. The checked functions ask first and then change the numbers, often through a `Do...`
 * function that does not ask again. A reset finds the level beside it through their common parent,
 * needs it full and puts it back to 1. The helpers with a price test both the price and the state
 * before they pay, so a refused step costs nothing.
 */
#include "model/kit/level.h"

#include <algorithm>

#include "model/economy/numeric_helper.h"

namespace Corvane {

namespace WrapLevelComponentSystem {

bool IsMax(const WrapLevelComponent& self) {
    return self.level >= self.maxLevel;
}

bool CanLevelUp(const WrapLevelComponent& self) {
    return !IsMax(self);
}

bool LevelUp(WrapLevelComponent& self) {
    if (!CanLevelUp(self)) return false;
    DoLevelUp(self);
    return true;
}

// Leaves exp alone, unlike DoLevelUpByExp, which pays for the level with it.
void DoLevelUp(WrapLevelComponent& self) {
    self.level++;
}

void Reset(WrapLevelComponent& self) {
    self.exp = 0;
    self.level = 1;
}

bool CanAddExp(const WrapLevelComponent& self) {
    return !IsMax(self);
}

// At the top level the exp is dropped. Below it, exp may grow past totalExp and waits there for
// LevelUpByExp.
void AddExp(WrapLevelComponent& self, float exp) {
    if (CanAddExp(self)) self.exp += exp;
}

bool CanLevelUpByExp(const WrapLevelComponent& self) {
    return CanLevelUpByAddExp(self, 0);
}

// A trial: addExp is counted in but not stored. CanLevelUpByExp passes 0 to ask about the exp at
// hand.
bool CanLevelUpByAddExp(const WrapLevelComponent& self, float addExp) {
    return self.exp + addExp >= self.totalExp && !IsMax(self);
}

bool LevelUpByExp(WrapLevelComponent& self) {
    if (!CanLevelUpByExp(self)) return false;
    DoLevelUpByExp(self);
    return true;
}

// The surplus carries over. With 250 exp and a totalExp of 100, one call leaves 150 and the next
// 50, so a caller that wants all the levels repeats LevelUpByExp until it is false.
void DoLevelUpByExp(WrapLevelComponent& self) {
    self.exp -= self.totalExp;
    self.level++;
}

// Clamped because exp can stand above totalExp while a level-up waits: 250 of 100 gives 1.
float GetProgress(const WrapLevelComponent& self) {
    return std::clamp(self.exp / self.totalExp, 0.f, 1.f);
}

}  // namespace WrapLevelComponentSystem

namespace WrapResetComponentSystem {

namespace {

Ref<WrapLevelComponent> LevelOf(const WrapResetComponent& self) {
    return self.GetParent()->GetComponent<WrapLevelComponent>();
}

}  // namespace

// A parent without a level counts as full, so there only maxReset can refuse.
bool IsRequiredReset(const WrapResetComponent& self) {
    auto level = LevelOf(self);
    bool isLevelFull = !level || WrapLevelComponentSystem::IsMax(*level);
    return isLevelFull && !IsMax(self);
}

bool CanReset(const WrapResetComponent& self) {
    return IsRequiredReset(self);
}

bool Reset(WrapResetComponent& self) {
    if (!IsRequiredReset(self)) return false;
    DoResetWithLevel(self);
    return true;
}

void DoReset(WrapResetComponent& self) {
    self.reset++;
}

// Without a level beside it, this only counts the reset.
void DoResetWithLevel(WrapResetComponent& self) {
    DoReset(self);
    if (auto level = LevelOf(self)) WrapLevelComponentSystem::Reset(*level);
}

// With a maxReset of 3 the third reset makes it full; with 0 it is never full.
bool IsMax(const WrapResetComponent& self) {
    return self.maxReset >= 1 && self.reset >= self.maxReset;
}

bool IsNeverReset(const WrapResetComponent& self) {
    return self.reset < 1;
}

}  // namespace WrapResetComponentSystem

namespace LevelHelper {

bool CanLevelUp(const WrapLevelComponent& level, const CurrencyInfo& price) {
    return NumericHelper::CanCurrencyCost(price) && WrapLevelComponentSystem::CanLevelUp(level);
}

// CanLevelUp must come before the payment, as DoLevelUp would raise even a full level.
bool LevelUp(WrapLevelComponent& level, const CurrencyInfo& price) {
    if (!CanLevelUp(level, price)) return false;
    NumericHelper::CostCurrency(price);
    WrapLevelComponentSystem::DoLevelUp(level);
    return true;
}

}  // namespace LevelHelper

namespace ResetHelper {

bool CanReset(const WrapResetComponent& reset, const CurrencyInfo& price) {
    return NumericHelper::CanCurrencyCost(price) && WrapResetComponentSystem::IsRequiredReset(reset);
}

bool Reset(WrapResetComponent& reset, const CurrencyInfo& price) {
    if (!CanReset(reset, price)) return false;
    NumericHelper::CostCurrency(price);
    WrapResetComponentSystem::DoResetWithLevel(reset);
    return true;
}

}  // namespace ResetHelper

namespace WrapStarComponentSystem {

// With an interval of 3, three steps from 0 answer false, false, true. After Reset, which starts
// at 1, two steps are enough for the first star. The interval must be set before, since at 0 every
// step would make a star.
bool AddStar(WrapStarComponent& self) {
    if (++self.starProgress < self.interval) return false;
    self.star++;
    self.starProgress = 0;
    return true;
}

// Divides by the interval, so that must not be 0.
float GetProgressInInterval(const WrapStarComponent& self) {
    return static_cast<float>(self.starProgress) / static_cast<float>(self.interval);
}

void Reset(WrapStarComponent& self) {
    self.star = 0;
    self.starProgress = 1;
}

void DoReset(WrapStarComponent& self) {
    self.star = 0;
    self.starProgress = 0;
}

}  // namespace WrapStarComponentSystem

namespace WrapProgressComponentSystem {

bool IsMax(const WrapProgressComponent& self) {
    return self.progress >= self.endProgress;
}

bool CanAddProgress(const WrapProgressComponent& self) {
    return !IsMax(self);
}

// Stops at endProgress, which is 0 until it is set; until then no step is taken.
bool AddProgress(WrapProgressComponent& self) {
    if (!CanAddProgress(self)) return false;
    self.progress++;
    return true;
}

float GetProgressPercentage(const WrapProgressComponent& self) {
    return static_cast<float>(self.progress) / static_cast<float>(self.endProgress);
}

}  // namespace WrapProgressComponentSystem

}  // namespace Corvane
