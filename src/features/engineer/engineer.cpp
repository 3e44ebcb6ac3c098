/*
 * Runs the engineers of a world, whose vehicles help the producers. The senior engineer exists
 * from the start but helps only while its timer runs; ordinary ones join when the feature is
 * activated and whenever a star is gained. Paid and ad level-ups both end in FinishLevelUp, which
 * counts the level towards the next star. The engineers list mirrors the child entities with the
 * senior in front, so whoever adds or removes a child must update both.
 */
#include "features/engineer/engineer.h"

#include "config/enums/research.h"
#include "config/rows/engineer.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(Engineer& self, bool isSenior) {
    // Must be set before Complete, which chooses the vehicle by it.
    self.isSenior = isSenior;
    EngineerSystem::Complete(self);
}

void EngineerStartTimer(Engineer& self) {
    // The action ends only when Run returns true.
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) EngineerSeniorSystem::FinishAction(self);
}

namespace EngineerSystem {

// Runs for new and for loaded engineers. An existing timer is kept, but a vehicle is added on each
// call, so a second call on the same engineer would add another one.
void Complete(Engineer& self) {
    const DocEngineerConfig& config = *Config().TbEngineerConfig;
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
    self.vehicle = self.AddChild<Vehicle>(self.isSenior ? config.SeniorVehicleId : config.VehicleId);
    self.vehicle->isHelper = true;
}

void OnDeserialize(Engineer& self) {
    Complete(self);
    // Comes after Complete, because it needs actionTimer to be set.
    EngineerSeniorSystem::ContinueActionTimer(self);
}

bool CanHelper(const Engineer& self) {
    // Only the senior depends on the timer; ordinary engineers can help at any time once the
    // feature is active.
    if (self.isSenior && !EngineerSeniorSystem::HasTimer(self)) return false;
    if (!FeatureSystem::IsActivate(*self.GetParent<EngineerComponent>())) return false;
    // A producerId below 1 means that the vehicle is not lent to a producer. It must be both idle
    // and unlent to be offered.
    return !VehicleSystem::IsBusy(*self.vehicle) && self.vehicle->producerId < 1;
}

Ref<World> GetWorld(const Engineer& self) {
    return EngineerComponentSystem::GetWorld(*self.GetParent<EngineerComponent>());
}

}  // namespace EngineerSystem

namespace EngineerSeniorSystem {

bool HasTimer(const Engineer& self) {
    return self.actionTimer->hasTimer;
}

std::int64_t GetActionDuration(const Engineer&) {
    return Config().TbEngineerConfig->SeniorEngineerDuration;
}

void ClaimAdReward(Engineer& self) {
    // A claim while the timer exists is dropped, so durations do not pile up through ads.
    if (!HasTimer(self)) StartAction(self);
}

void StartAction(Engineer& self) {
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::SeniorEngineerStart,
                                                              GetActionDuration(self), self)) {
        Publish(self, SeniorEngineerActionStartEvent{self});
    }
}

void ContinueActionTimer(Engineer& self) {
    // After a load, a timer that goes on sends the same start event as a new one, so listeners
    // need no separate path for loaded games.
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::SeniorEngineerStart,
                                                        self)) {
        Publish(self, SeniorEngineerActionStartEvent{self});
    }
}

void FinishAction(Engineer& self) {
    // The timer is finished before listeners hear of the stop.
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    Publish(self, SeniorEngineerActionStopEvent{self});
}

}  // namespace EngineerSeniorSystem

void Awake(EngineerComponent& self) {
    self.AddComponent<WrapLevelComponent>();
    self.AddComponent<WrapStarComponent>()->starProgress = 1;  // level 1 counts
    // The senior is added before Complete, which finds it among the children, puts it into the
    // list and sets seniorEngineer. Ordinary engineers are appended later, and RemoveChild relies
    // on that order.
    self.AddChild<Engineer>(true);
    EngineerComponentSystem::Complete(self);
}

namespace EngineerComponentSystem {

namespace {

Ref<WrapLevelComponent> LevelOf(const EngineerComponent& self) {
    return self.GetComponent<WrapLevelComponent>();
}

Ref<WrapStarComponent> StarOf(const EngineerComponent& self) {
    return self.GetComponent<WrapStarComponent>();
}

// Expects the level to have been raised already. When a star is gained, the events go out in the
// order level up, engineer added, star up, so the new engineer is at work before the star is
// announced.
void FinishLevelUp(EngineerComponent& self) {
    Publish(self, EngineerLevelUpEvent{self});
    if (!WrapStarComponentSystem::AddStar(*StarOf(self))) return;
    AddChildToWork(self);
    Publish(self, EngineerStarUpEvent{self});
}

// The workshop that has the vehicle must not wait for it.
void EndLoan(const Engineer& engineer) {
    Vehicle& vehicle = *engineer.vehicle;
    // The vehicle knows its borrower only by id. If no producer has that id, there is no loan to
    // end.
    auto producer = ProducerHelper::GetProducerById(*engineer.DomainScene(), vehicle.producerId);
    if (producer) ProducerProductionProcessSystem::LoseVehicle(*producer, vehicle);
}

}  // namespace

void Complete(EngineerComponent& self) {
    const DocEngineerConfig& config = *Config().TbEngineerConfig;
    self.featureComponent = AddOrGetChild<WrapFeatureComponent>(self, config.FeatureId);
    // The maximum level and the star interval are taken from the config on every run.
    self.AddOrGetComponent<WrapLevelComponent>()->maxLevel = config.MaxLevel;
    self.AddOrGetComponent<WrapStarComponent>()->interval = config.StarInterval;
    // The list is rebuilt from the children, so running this again does not enter anyone twice.
    self.engineers.clear();
    for (const auto& engineer : self.Children<Engineer>()) {
        self.engineers.push_back(engineer);
        if (engineer->isSenior) self.seniorEngineer = engineer;
    }
}

Ref<World> GetWorld(const EngineerComponent& self) {
    return self.GetParent<World>();
}

void Activate(EngineerComponent& self, int producerId, int producerLevel) {
    // If the feature component does not activate, nothing changes. Otherwise the first ordinary
    // engineer joins before the activation is published.
    if (!WrapFeatureComponentSystem::Activate(*self.featureComponent, producerId, producerLevel)) return;
    AddChildToWork(self);
    FeatureSystem::PublishActivate(self);
}

Ref<Engineer> AddChildToWork(EngineerComponent& self) {
    auto engineer = self.AddChild<Engineer>(false);
    // The engineer enters the list before the event, so listeners can already find it there.
    self.engineers.push_back(engineer);
    Publish(self, EngineerAddEvent{engineer});
    return engineer;
}

void RemoveChild(EngineerComponent& self) {
    // Removes the engineer added last. A senior at the back means no ordinary one is left, and the
    // senior is never removed.
    if (self.engineers.empty() || self.engineers.back()->isSenior) return;
    // This Ref is taken before pop_back, since the list entry is gone afterwards. The loan must
    // end before Dispose, while the engineer still has its vehicle and scene.
    Ref<Engineer> engineer = self.engineers.back();
    self.engineers.pop_back();
    EndLoan(*engineer);
    engineer->Dispose();
}

CurrencyInfo GetLevelUpCost(const EngineerComponent& self) {
    // The row of the current level holds the price of leaving it: going from level 3 to 4 costs
    // what row 3 says.
    const DocEngineerLevel& row = Config().TbEngineerLevel.Get(GetLevel(self));
    // Any cost type other than Coin is charged in gems.
    return {.type = row.CostType == CurrencyType::Coin ? CurrencyType::Coin : CurrencyType::Gem, .value = row.Cost};
}

bool CanLevelUp(const EngineerComponent& self) {
    return LevelHelper::CanLevelUp(*LevelOf(self), GetLevelUpCost(self));
}

bool LevelUp(EngineerComponent& self) {
    // The cost is worked out before the level rises, so the old level's row is paid. A failed
    // attempt leaves stars and events untouched.
    if (!LevelHelper::LevelUp(*LevelOf(self), GetLevelUpCost(self))) return false;
    FinishLevelUp(self);
    return true;
}

bool AdLevelUp(EngineerComponent& self) {
    // Raises the level directly and takes no currency; false means that the level did not change.
    if (!WrapLevelComponentSystem::LevelUp(*LevelOf(self))) return false;
    FinishLevelUp(self);
    return true;
}

bool IsMaxLevel(const EngineerComponent& self) {
    return WrapLevelComponentSystem::IsMax(*LevelOf(self));
}

int GetLevel(const EngineerComponent& self) {
    return LevelOf(self)->level;
}

float GetStarProgress(const EngineerComponent& self) {
    // At the maximum level the bar is shown full, whatever the progress within the interval.
    return IsMaxLevel(self) ? 1 : WrapStarComponentSystem::GetProgressInInterval(*StarOf(self));
}

bool HasRedDot(const EngineerComponent& self) {
    return CanLevelUp(self);
}

}  // namespace EngineerComponentSystem

namespace EngineerHelper {

Ref<EngineerComponent> GetComponent(const World& world) {
    return world.GetComponent<EngineerComponent>();
}

Ref<EngineerComponent> GetCurrent(const EntityScene& scene) {
    return GetComponent(*WorldHelper::GetCurrent(scene));
}

float GetAddVehicleSpeed(const Engineer& engineer) {
    const DocEngineerConfig& config = *Config().TbEngineerConfig;
    auto engineers = engineer.GetParent<EngineerComponent>();
    float speed = config.PerLevelAddSpeed * static_cast<float>(EngineerComponentSystem::GetLevel(*engineers));
    // SeniorMul is added, not multiplied, and the research bonus then applies to the sum. With 0.1
    // per level at level 5, a SeniorMul of 1 and research of 0.2, the senior gets (0.5 + 1) * 1.2
    // = 1.8 and an ordinary engineer 0.6.
    if (engineer.isSenior) speed += config.SeniorMul;
    Ref<World> world = EngineerComponentSystem::GetWorld(*engineers);
    return speed * (1 + Seams().researchSum(*world, ResearchItemType::EngineerVehicleSpeed, 0));
}

}  // namespace EngineerHelper

}  // namespace Corvane
