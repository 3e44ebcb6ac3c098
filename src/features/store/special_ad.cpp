#include "features/store/special_ad.h"

#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/engineer/engineer.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/events/ad_events.h"
#include "model/kit/config_id.h"
#include "model/timer_invoke_type.h"
#include "model/world/world.h"

namespace Corvane {

const DocSpecialAd& SpecialAd::DocData() const {
    return Config().TbSpecialAd.Get(configId);
}

namespace SpecialAdSystem {

namespace {

void Complete(SpecialAd& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    self.actionTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
    self.reappearTimer = self.AddOrGetComponent<WrapRepeatedTimer>();
}

template <auto Change>
void ChangeEngineers(const SpecialAd& self) {
    if (self.DocData().Type != ESpecialAdType::Engineer) return;
    for (const auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(*self.DomainScene()))) {
        Change(*EngineerHelper::GetComponent(*world));
    }
}

void FinishAction(SpecialAd& self) {
    WrapRepeatedTimerSystem::Start(*self.reappearTimer, TimerInvokeType::SpecialAdReappear,
                                   self.DocData().CoolDownDuration * std::int64_t{1000});
    Publish(self, SpecialAdReappearStartEvent{self});
    ChangeEngineers<EngineerComponentSystem::RemoveChild>(self);
    Publish(self, SpecialAdActionStopEvent{self});
}

}  // namespace

void OnDeserialize(SpecialAd& self) {
    self.configId = self.GetComponent<ConfigIdComponent>()->configId;
    Complete(self);
}

bool IsAction(const SpecialAd& self) {
    return self.actionTimer->hasTimer;
}

void StartAction(SpecialAd& self) {
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::SpecialAdStart,
                                                              self.DocData().RewardDuration * std::int64_t{1000},
                                                              self)) {
        ChangeEngineers<EngineerComponentSystem::AddChildToWork>(self);
    }
    Publish(self, SpecialAdActionStartEvent{self});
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
    WrapRepeatedTimerSystem::Stop(*self.reappearTimer);
    Publish(self, SpecialAdReappearFinishEvent{self});
}

void Awake(SpecialAdComponent& self) {
    SpecialAdComponentSystem::Complete(self);
}

namespace SpecialAdComponentSystem {

void Complete(SpecialAdComponent& self) {
    CompleteRows(self, self.childDict, Config().TbSpecialAd.DataList());
}

// The engineers of one that runs came with the save.
void OnDeserialize(SpecialAdComponent& self) {
    Complete(self);
    for (const auto& ad : self.childDict) {
        if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*ad->actionTimer, TimerInvokeType::SpecialAdStart, *ad)) {
            Publish(self, SpecialAdActionStartEvent{ad});
        }
    }
}

}  // namespace SpecialAdComponentSystem

SpecialAd& SpecialAdHelper::GetEngineerAd(const Entity& anything) {
    auto ads = anything.DomainScene()->GetComponent<SpecialAdComponent>();
    return *ads->childDict.Get(static_cast<int>(ESpecialAdType::Engineer));
}

}  // namespace Corvane
