/*
 * Runs ads whose reward is an extra engineer in every world for a limited time. StartAction puts
 * time on the action timer and adds the engineers when it starts; SpecialAdStartTimer waits for
 * its end, and FinishAction then starts the cool-down, takes the engineers away and publishes.
 * SpecialAdComponent keeps the ads by type and, after a load, rebuilds its children before it
 * resumes their timers. SpecialAdHelper reaches all this from an entity through its scene.
 */
#include "features/store/special_ad.h"

#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/engineer/engineer.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/events/ad_events.h"
#include "model/feature_context.h"
#include "model/kit/config_id.h"

namespace Corvane {

const DocSpecialAd& SpecialAd::DocData() const {
    return Config().TbSpecialAd.Get(configId);
}

namespace SpecialAdSystem {

namespace {

void Complete(SpecialAd& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    // The links are not among the saved members, so they are set again here, to the timers that
    // exist or are added.
    self.actionTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
    self.reappearTimer = self.AddOrGetComponent<WrapRepeatedTimer>();
}

void StartReappear(SpecialAd& self) {
    WrapRepeatedTimerSystem::Start(*self.reappearTimer, TimerInvokeType::SpecialAdReappear,
                                   self.DocData().CoolDownDuration * std::int64_t{1000});
    Publish(self, SpecialAdReappearStartEvent{self});
}

void FinishAction(SpecialAd& self) {
    // The counterpart of a fresh start: the engineers are added once and removed once, however
    // often the time was extended in between.
    StartReappear(self);
    SpecialAdHelper::RemoveEngineerHelper(*self.DomainScene());
    Publish(self, SpecialAdActionStopEvent{self});
}

}  // namespace

void OnDeserialize(SpecialAd& self) {
    self.configId = self.GetComponent<ConfigIdComponent>()->configId;
    // An ad whose row has left the table is not completed, as there is no row to read its feature
    // from.
    if (Config().TbSpecialAd.GetOrDefault(self.configId)) Complete(self);
}

void Activate(SpecialAd& self, int producerId, int producerLevel) {
    // A newly opened ad begins with its cool-down, so the first reappear event comes after
    // CoolDownDuration seconds.
    if (WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) {
        StartReappear(self);
    }
}

bool IsAction(const SpecialAd& self) {
    return self.actionTimer->hasTimer;
}

bool IsCoolingDown(const SpecialAd& self) {
    return WrapRepeatedTimerSystem::HasTimer(*self.reappearTimer);
}

void StartAction(SpecialAd& self) {
    // True for a fresh start alone, since a longer run must not add a second engineer. The event
    // below goes out in both cases.
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::SpecialAdStart,
                                                              self.DocData().RewardDuration * std::int64_t{1000},
                                                              self)) {
        SpecialAdHelper::AddEngineerHelper(*self.DomainScene());
    }
    Publish(self, SpecialAdActionStartEvent{self});
}

void ClaimReward(SpecialAd& self) {
    StartAction(self);
}

}  // namespace SpecialAdSystem

void Awake(SpecialAd& self, int configId) {
    self.configId = configId;
    self.AddComponent<ConfigIdComponent>(configId);
    SpecialAdSystem::Complete(self);
}

void SpecialAdStartTimer(SpecialAd& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) SpecialAdSystem::FinishAction(self);
}

void SpecialAdReappearTimer(SpecialAd& self) {
    // Stopped first, so listeners find the cool-down over.
    WrapRepeatedTimerSystem::Stop(*self.reappearTimer);
    Publish(self, SpecialAdReappearFinishEvent{self});
}

void Awake(SpecialAdComponent& self) {
    SpecialAdComponentSystem::Complete(self);
}

namespace SpecialAdComponentSystem {

void Complete(SpecialAdComponent& self) {
    CompleteFiledRows(self, self.childDict, Config().TbSpecialAd.DataList());
}

void OnDeserialize(SpecialAdComponent& self) {
    Complete(self);
    ContinueChildAction(self);
}

// The engineers of one that runs came with the save.
void ContinueChildAction(SpecialAdComponent& self) {
    for (const auto& ad : self.childDict) {
        if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*ad->actionTimer, TimerInvokeType::SpecialAdStart, *ad)) {
            Publish(self, SpecialAdActionStartEvent{ad});
        }
    }
}

void Activate(SpecialAdComponent& self, int producerId, int producerLevel) {
    for (const auto& ad : self.childDict) SpecialAdSystem::Activate(*ad, producerId, producerLevel);
}

Ref<SpecialAd> GetChild(const SpecialAdComponent& self, ESpecialAdType type) {
    // The number of the type is the key, so the Id of a row has to equal its ESpecialAdType.
    return self.childDict.Get(static_cast<int>(type));
}

}  // namespace SpecialAdComponentSystem

namespace SpecialAdHelper {

Ref<SpecialAdComponent> GetComponent(const Entity& anything) {
    return anything.DomainScene()->GetComponent<SpecialAdComponent>();
}

SpecialAd& GetEngineerAd(const Entity& anything) {
    // Callers rely on the scene having a SpecialAdComponent and on the table having an Engineer
    // row.
    return *SpecialAdComponentSystem::GetChild(*GetComponent(anything), ESpecialAdType::Engineer);
}

void AddEngineerHelper(EntityScene& scene) {
    RunInEveryWorld<EngineerComponentSystem::AddChildToWork, EngineerComponent>(scene);
}

void RemoveEngineerHelper(EntityScene& scene) {
    RunInEveryWorld<EngineerComponentSystem::RemoveChild, EngineerComponent>(scene);
}

}  // namespace SpecialAdHelper

}  // namespace Corvane
