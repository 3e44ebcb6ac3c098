/*
 * Keeps the goals of a world and pays their rewards. Game events are turned into a kind and an
 * amount, which go to the world the player is in and are added to every goal of that kind. A goal
 * that is full can be claimed once; claiming rebuilds the short list of steps to show, which is
 * derived from the goals and has to be renewed whenever a claim or the set of goals changes.
 */
#include "features/progression/achievement.h"

#include <algorithm>

#include "config/currency.h"
#include "config/rows/season.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "model/economy/reward.h"
#include "model/events/cargo_hub_events.h"
#include "model/events/producer_events.h"
#include "model/events/vehicle_events.h"
#include "model/events/wallet_events.h"
#include "model/kit/feature.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(Achievement& self, int configId) {
    self.configId = configId;
}

const DocAchievement& Achievement::DocData() const {
    return Config().TbAchievement.Get(configId);
}

namespace {

std::vector<const DocAchievement*> RowsOf(const DocWorld& world) {
    std::vector<const DocAchievement*> rows;
    for (int id = world.AchievementStartId; id <= world.AchievementEndId; id++) {
        const DocAchievement* row = Config().TbAchievement.GetOrDefault(id);
        // The range includes its end, but the first id without a row cuts it off: with 1 to 5 and
        // no row 3, only 1 and 2 are used.
        if (!row) break;
        rows.push_back(row);
    }
    return rows;
}

void PopulateToUpgradeListByType(AchievementComponent& self) {
    auto& shown = self.childToUpgradeList;
    shown.clear();
    for (const auto& child : self.childDict) {
        AchievementItemType type = child->DocData().Type;
        auto step = std::ranges::find_if(shown, [&](const auto& each) { return each->DocData().Type == type; });
        if (step == shown.end()) {
            // A step gives way to the next of its kind only if it is claimed. With steps 1 and 2
            // claimed and 3 and 4 open, the entry moves from 1 to 2 to 3 and stays there. If all
            // are claimed, the last remains. This relies on childDict giving the steps in rising
            // order.
            shown.push_back(child);
        } else if ((*step)->hasGetReward) {
            *step = child;
        }
    }
}

void AddToCurrentWorld(const EntityScene& scene, AchievementItemType type, double count) {
    // Both the current world and its goals are used untested, so they must exist when one of the
    // events below arrives.
    auto achievements = WorldHelper::GetCurrent(scene)->GetComponent<AchievementComponent>();
    AchievementComponentSystem::AddAchievement(*achievements, type, count);
}

}  // namespace

namespace AchievementSystem {

double GetAchievementPoint(const Achievement& self) {
    const DocAchievement& row = self.DocData();
    return WithPowerOfTen(row.AchievementPoint, row.AchievementPointUnit);
}

void AddPoint(Achievement& self, double count) {
    // A full goal is left alone, so even a negative count can't take it back. Otherwise the sum
    // stays between 0 and the goal: 90 of 100 plus 25 gives 100.
    if (IsMax(self)) return;
    self.totalValue = std::clamp(self.totalValue + count, 0.0, GetAchievementPoint(self));
}

bool IsMax(const Achievement& self) {
    return self.totalValue >= GetAchievementPoint(self);
}

float GetProgress(const Achievement& self) {
    // Also keeps a goal of 0 out of the division, because such a goal is full from the start.
    if (IsMax(self)) return 1;
    return static_cast<float>(self.totalValue / GetAchievementPoint(self));
}

bool HasNext(const Achievement& self) {
    return self.DocData().NextId > 0;
}

bool CanGetReward(const Achievement& self) {
    return !self.hasGetReward && IsMax(self);
}

bool GetReward(Achievement& self) {
    if (!CanGetReward(self)) return false;
    // Set before the grant, so whatever the grant sets off already finds the goal claimed. The
    // list is rebuilt next, so that listeners of the event see the following step.
    self.hasGetReward = true;
    RewardHelper::GetRewards(*self.DomainScene(), self.DocData().Rewards);
    PopulateToUpgradeListByType(*self.GetParent<AchievementComponent>());
    Publish(self, AchievementGetRewardEvent{});
    return true;
}

}  // namespace AchievementSystem

void Awake(AchievementComponent& self) {
    AchievementComponentSystem::Complete(self);
}

namespace AchievementComponentSystem {

void Complete(AchievementComponent& self) {
    // The goals come first because the list is built from them.
    CompleteRows(self, self.childDict, RowsOf(self.GetParent<World>()->DocData()));
    PopulateToUpgradeListByType(self);
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbAchievementConfig->AchievementFeatureId);
}

void AddAchievement(AchievementComponent& self, AchievementItemType type, double count) {
    // Workshops opened before the feature is on would otherwise be missing from their goals later.
    if (type != AchievementItemType::UnlockProducer && !FeatureSystem::IsActivate(self)) return;
    for (const auto& child : self.childDict) {
        // All steps of the kind get the full count: 30 transports fill a goal of 10 and bring
        // goals of 50 and 100 to 30 each.
        if (child->DocData().Type == type) AchievementSystem::AddPoint(*child, count);
    }
    Publish(self, AchievementValueChangeEvent{});
}

bool HasRedDot(const AchievementComponent& self) {
    // Looks at all the goals, not just the steps shown, since several steps of a kind can be full
    // at once.
    return std::ranges::any_of(self.childDict,
                               [](const auto& child) { return AchievementSystem::CanGetReward(*child); });
}

}  // namespace AchievementComponentSystem

void AddMoneyCheckAchievementEventAchievementUnlock(EntityScene& scene, const AddMoneyCheckAchievementEvent& event) {
    AddToCurrentWorld(scene, AchievementItemType::Income, event.data);
}

// Feeds the same goals as the money event above, by the amount of the sale.
void CargoHubClearSaleMoneyEventAchievementAdd(EntityScene& scene, const CargoHubClearSaleMoneyEvent& event) {
    AddToCurrentWorld(scene, AchievementItemType::Income, event.amount);
}

void FinishOnceTransportEventAddAchievementPoint(EntityScene& scene, const FinishOnceTransportEvent&) {
    AddToCurrentWorld(scene, AchievementItemType::Transport, 1);
}

void ProducerManualAvailableEventAddAchievementPoint(EntityScene& scene, const ProducerManualAvailableEvent&) {
    AddToCurrentWorld(scene, AchievementItemType::UnlockProducer, 1);
}

}  // namespace Corvane
