#include "features/store/ad_interstitial.h"

#include <utility>

#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ads.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "model/events/ad_events.h"
#include "model/kit/feature.h"
#include "model/timer_invoke_type.h"

namespace Corvane {

namespace {

constexpr std::int64_t usualSpeed = TimeScaleComponent::milliSecondUnit;

bool CanStart(const AdInterstitialLoopComponent& self) {
    return FeatureSystem::IsActivate(*self.GetParent<AdInterstitialComponent>());
}

}  // namespace

void Awake(AdInterstitialLoopIdleSpeedUpComponent& self) {
    self.idleTimer = self.AddComponent<WrapRepeatedRestTimer>();
}

void AdInterstitialLoopIdleSpeedUpComponentTimer(AdInterstitialLoopIdleSpeedUpComponent& self) {
    if (!WrapRepeatedRestTimerSystem::Run(*self.idleTimer)) return;
    self.GetParent<AdInterstitialLoopComponent>()->dt *= Config().TbAdConfig->SpeedUpMulValue;
}

void Awake(AdInterstitialLoopComponent& self) {
    self.dt = usualSpeed;
    self.AddComponent<AdInterstitialLoopIdleSpeedUpComponent>();
    self.AddComponent<WrapCounter>(Config().TbAdConfig->AdInterstitialCountForShowUIRemoveAd, true);
    self.spawnTimer = self.AddChild<WrapRepeatedRestTimer>();
}

void AdInterstitialSpawnTimer(AdInterstitialLoopComponent& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.spawnTimer, self.dt)) Publish(self, AdInterstitialShowEvent{});
}

namespace AdInterstitialLoopComponentSystem {

void Start(AdInterstitialLoopComponent& self) {
    if (!CanStart(self)) return;
    const auto& config = Config().TbAdConfig;
    WrapRepeatedRestTimerSystem::Start(*self.spawnTimer, TimerInvokeType::AdInterstitialLoopSpawn,
                                       config->AdInterstitialLoopSpawnDuration, self);
    auto idle = self.GetComponent<AdInterstitialLoopIdleSpeedUpComponent>();
    WrapRepeatedRestTimerSystem::Start(*idle->idleTimer, TimerInvokeType::AdInterstitialLoopSpeedUp,
                                       config->AdInterstitialLoopIdleSpeedUpDuration, *idle);
}

void Stop(AdInterstitialLoopComponent& self) {
    WrapRepeatedRestTimerSystem::Stop(*self.spawnTimer);
}

void ReStart(AdInterstitialLoopComponent& self) {
    if (CanStart(self)) WrapRepeatedRestTimerSystem::ReStart(*self.spawnTimer, self);
}

bool AddUICount(AdInterstitialLoopComponent& self) {
    auto& owner = *self.GetParent<AdInterstitialComponent>();
    if (std::exchange(owner.hasShowUIRemoveAd, true))
        return WrapCounterSystem::AddCount(*self.GetComponent<WrapCounter>(), 1);
    Publish(self, AdInterstitialShowUIRemoveAdEvent{});
    return true;
}

}  // namespace AdInterstitialLoopComponentSystem

void Awake(AdInterstitialCounterComponent& self) {
    self.AddComponent<WrapCounter>(Config().TbAdConfig->NoThanksCount, true);
}

void Awake(AdInterstitialComponent& self) {
    AdInterstitialComponentSystem::Complete(self);
}

namespace AdInterstitialComponentSystem {

void Complete(AdInterstitialComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbAdConfig->AdInterstitialFeatureId);
    self.noThanksAdInterCounterComponent = self.AddChild<AdInterstitialCounterComponent>();
    self.AddComponent<AdInterstitialLoopComponent>();
}

void Activate(AdInterstitialComponent& self, int producerId, int producerLevel) {
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    AdInterstitialLoopComponentSystem::Start(GetAdInterstitialLoop(self));
}

AdInterstitialLoopComponent& GetAdInterstitialLoop(const AdInterstitialComponent& self) {
    return *self.GetComponent<AdInterstitialLoopComponent>();
}

}  // namespace AdInterstitialComponentSystem

namespace AdInterstitialCounterComponentSystem {

void Add(AdInterstitialCounterComponent& self) {
    if (!FeatureSystem::IsActivate(*self.GetParent<AdInterstitialComponent>())) return;
    if (!WrapCounterSystem::AddCount(*self.GetComponent<WrapCounter>(), 1)) return;
    if (!AdComponentSystem::IsInterstitialAdEnable(*AdComponent::Instance)) return;
    if (ADSdkWrapper::IsInterstitialADReady()) ADSdkWrapper::ShowInterstitialAD();
}

void Reset(AdInterstitialCounterComponent& self) {
    WrapCounterSystem::ResetCount(*self.GetComponent<WrapCounter>());
}

}  // namespace AdInterstitialCounterComponentSystem

void CountNoThanks() {
    if (!AdComponent::Instance) return;
    AdInterstitialCounterComponentSystem::Add(
        *AdComponentSystem::GetAdInterstitial(*AdComponent::Instance).noThanksAdInterCounterComponent);
}

void TouchFingerDownEventAdInterstitialRefresh(EntityScene&, const TouchFingerDownEvent&) {
    if (!AdComponent::Instance) return;
    auto& loop = AdInterstitialComponentSystem::GetAdInterstitialLoop(
        AdComponentSystem::GetAdInterstitial(*AdComponent::Instance));
    loop.dt = usualSpeed;
    auto idle = loop.GetComponent<AdInterstitialLoopIdleSpeedUpComponent>();
    WrapRepeatedRestTimerSystem::ReStart(*idle->idleTimer, *idle);
}

}  // namespace Corvane
