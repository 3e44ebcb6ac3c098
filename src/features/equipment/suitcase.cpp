/*
 * Opens suitcases for equipment in three ways: for gems by Cost, for a stored free opening by
 * GetRewardCount, and for an ad by AdCost within a daily number. Each gets its pieces through
 * SuitcaseHelper, which adds them to the boss's equipment at once, and then publishes
 * SuitcaseRewardEvent with what came out. Ads also raise the level of the suitcase, and the level
 * picks the rewards of later ads.
 */
#include "features/equipment/suitcase.h"

#include <algorithm>

#include "config/rows/equipment.h"
#include "config/tables.h"
#include "features/equipment/ceo.h"
#include "features/store/store.h"
#include "framework/core/random.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/config_chain.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

using Pieces = std::vector<Ref<Equipment>>;

WrapLevelComponent& LevelOf(const Suitcase& self) {
    return *self.GetComponent<WrapLevelComponent>();
}

}  // namespace

const DocSuitcase& Suitcase::DocData() const {
    return Config().TbSuitcase.Get(configId);
}
const DocSuitcaseLevel& Suitcase::DocLevelData() const {
    return Config().TbSuitcaseLevel.Get(LevelOf(*this).level);
}

void Awake(Suitcase& self, int configId) {
    self.configId = configId;
    // The daily number is filled here and not in Complete, so running Complete again gives no ads
    // back.
    self.dailyTimes = Config().TbSuitcaseConfig->DailyMaxTimes;
    SuitcaseSystem::Complete(self);
}

namespace SuitcaseSystem {

// Renews the limits from the config and keeps the level and experience already there. The need is
// one number, whatever the level.
void Complete(Suitcase& self) {
    auto level = self.AddOrGetComponent<WrapLevelComponent>();
    level->maxLevel = Config().TbSuitcaseConfig->MaxLevel;
    level->totalExp = static_cast<float>(Config().TbSuitcaseConfig->LevelMaxExp);
}

CurrencyInfo GetCost(const Suitcase& self) {
    return GemPrice(self.DocData().Cost);
}

bool CanCost(const Suitcase& self) {
    return NumericHelper::CanCurrencyCost(GetCost(self));
}

bool Cost(Suitcase& self) {
    const DocSuitcase& row = self.DocData();
    // Payment comes before the roll, because the roll already hands over the pieces. If it fails,
    // nothing is rolled or published.
    if (!NumericHelper::CostCurrency(GetCost(self))) return false;
    Publish(self, SuitcaseRewardEvent{self, SuitcaseHelper::GetSuitcaseRewards(self, row.Rewards)});
    return true;
}

bool HasRewardCount(const Suitcase& self) {
    return self.rewardCount > 0;
}

bool GetRewardCount(Suitcase& self) {
    if (!HasRewardCount(self)) return false;
    const DocSuitcase& row = self.DocData();
    // Counted down before the event, so a listener that asks HasRewardCount gets the new answer.
    self.rewardCount--;
    Publish(self, SuitcaseRewardEvent{self, SuitcaseHelper::GetSuitcaseRewards(self, row.Rewards)});
    return true;
}

void AddRewardCount(Suitcase& self, int count) {
    self.rewardCount += count;
    GameStatsComponentSystem::SetBool(*self.DomainScene()->GetComponent<GameStatsComponent>(),
                                      GameStatsType::HasGotSuitcaseReward);
    Publish(self, SuitcaseAddRewardCountEvent{});
}

}  // namespace SuitcaseSystem

namespace SuitcaseAdItemSystem {

namespace {

// A person at the first time, so that there is someone to surround.
Pieces RollAd(Suitcase& self, const DocSuitcaseLevel& row) {
    // The first ad passes over the reward rows and their chances.
    if (self.notFirstTime) return SuitcaseHelper::GetSuitcaseRewards(self, row.Rewards);
    return SuitcaseHelper::GetSuitcaseRewards(self, EquipmentType::Role, QualityType::Common, 1);
}

void AddExp(Suitcase& self) {
    if (IsMax(self)) return;
    WrapLevelComponentSystem::AddExp(LevelOf(self), 1);
    WrapLevelComponentSystem::LevelUpByExp(LevelOf(self));
}

}  // namespace

bool HasTimes(const Suitcase& self) {
    return self.dailyTimes > 0;
}

// Does not stop at 0 by itself; AdCost asks HasTimes first.
void ReduceTimes(Suitcase& self) {
    self.dailyTimes--;
}

// The row and the pieces are fixed before AddExp, so the ad that completes a level still pays by
// the old one. notFirstTime is set only after RollAd has read it. When the event goes out, the
// times and the flag are up to date, but the level has not moved yet.
bool AdCost(Suitcase& self) {
    if (!HasTimes(self)) return false;
    const DocSuitcaseLevel& row = self.DocLevelData();
    ReduceTimes(self);
    Pieces pieces = RollAd(self, row);
    self.notFirstTime = true;
    Publish(self, SuitcaseRewardEvent{self, pieces});
    AddExp(self);
    return true;
}

// Sets the number instead of adding to it: with a daily maximum of 3 and 2 left, it becomes 3, not
// 5.
void DailyTimesReset(Suitcase& self) {
    self.dailyTimes = Config().TbSuitcaseConfig->DailyMaxTimes;
    Publish(self, SuitcaseResetDailyTimesEvent{});
}

int GetLevel(const Suitcase& self) {
    return LevelOf(self).level;
}

bool IsMax(const Suitcase& self) {
    return WrapLevelComponentSystem::IsMax(LevelOf(self));
}

float GetCurExp(const Suitcase& self) {
    return LevelOf(self).exp;
}

float GetMaxExp(const Suitcase& self) {
    return LevelOf(self).totalExp;
}

float GetExpProgress(const Suitcase& self) {
    return GetCurExp(self) / GetMaxExp(self);
}

}  // namespace SuitcaseAdItemSystem

void Awake(SuitcaseComponent& self) {
    SuitcaseComponentSystem::Complete(self);
}

namespace SuitcaseComponentSystem {

void Complete(SuitcaseComponent& self) {
    const DocSuitcaseConfig& config = *Config().TbSuitcaseConfig;
    self.AddOrGetComponent<WrapFeatureComponent>(config.FeatureId);
    CompleteRows(self, self.childDict, ChainOf(Config().TbSuitcase, config.SuitcaseStartId));
}

bool IsActivate(const SuitcaseComponent& self) {
    return FeatureSystem::IsActivate(self);
}

Ref<Suitcase> GetChild(const SuitcaseComponent& self, int configId) {
    return self.childDict.Get(configId);
}

void DailyTimesReset(SuitcaseComponent& self) {
    for (auto& suitcase : self.childDict.All()) SuitcaseAdItemSystem::DailyTimesReset(*suitcase);
}

bool HasRedDot(const SuitcaseComponent& self) {
    // An ad suitcase shows the dot only until its first ad, not each day. The others show it while
    // the price can be paid or a free opening waits.
    return IsActivate(self) && std::ranges::any_of(self.childDict, [](const auto& suitcase) {
               if (suitcase->DocData().IsAd) return !suitcase->notFirstTime;
               return SuitcaseSystem::CanCost(*suitcase) || SuitcaseSystem::HasRewardCount(*suitcase);
           });
}

}  // namespace SuitcaseComponentSystem

namespace SuitcaseHelper {

Ref<SuitcaseComponent> GetComponent(const Entity& anything) {
    return anything.DomainScene()->GetComponent<InGameStoreComponent>()->GetComponent<SuitcaseComponent>();
}

Pieces GetSuitcaseReward(const Entity& anything, const DocSuitcaseReward& reward) {
    Pieces pieces;
    for (int i = 0; i < reward.Count; ++i) {
        // Each of the Count tries rolls alone: a Probability of 0.3 gives a piece for a roll of
        // 0.2 and none for 0.3 or more. A Count of 3 thus brings 0 to 3 pieces.
        if (reward.Probability <= RandomGenerator::RandFloat01()) continue;
        // Type picks a quality here: this overload takes a QualityType and draws the piece from
        // all rows.
        pieces.push_back(EquipmentHelper::AddEquip(anything, reward.Type));
    }
    return pieces;
}

Pieces GetSuitcaseRewards(const Entity& anything, const std::vector<DocSuitcaseReward>& rewards) {
    Pieces pieces;
    for (const DocSuitcaseReward& reward : rewards) {
        Pieces more = GetSuitcaseReward(anything, reward);
        pieces.insert(pieces.end(), more.begin(), more.end());
    }
    return pieces;
}

// No chance decides here, but AddEquip gives null without a row of that type; those are left out,
// so the result holds no nulls and may be shorter than `count`.
Pieces GetSuitcaseRewards(const Entity& anything, EquipmentType type, QualityType quality, int count) {
    Pieces pieces;
    for (int i = 0; i < count; ++i) {
        if (auto piece = EquipmentHelper::AddEquip(anything, type, quality)) pieces.push_back(piece);
    }
    return pieces;
}

}  // namespace SuitcaseHelper

}  // namespace Corvane
