/*
 * Decides when an interstitial film is due and plays one after enough refusals. Once the feature
 * gate opens, the loop starts a spawn timer, and a film counts as due while that timer isn't
 * running. The timer advances by dt, which grows after a spell without touches and falls back at
 * the next touch. CountNoThanks feeds a counter, and when that reports true a film is shown if it
 * is due and the SDK has one ready. The end of the spawn timer itself plays nothing; it publishes
 * an event.
 */
#include "features/store/ad_interstitial.h"

#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ads.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "model/events/ad_events.h"
#include "model/kit/feature.h"

namespace Corvane {

namespace {

constexpr std::int64_t usualSpeed = TimeScaleComponent::milliSecondUnit;

}  // namespace

void Awake(AdInterstitialLoopIdleSpeedUpComponent& self) {
    self.idleTimer = self.AddComponent<WrapRepeatedRestTimer>();
}

void AdInterstitialLoopIdleSpeedUpComponentTimer(AdInterstitialLoopIdleSpeedUpComponent& self) {
    // Runs without dt, so the speed-up of the loop doesn't shorten the idle time itself.
    if (WrapRepeatedRestTimerSystem::Run(*self.idleTimer)) AdInterstitialLoopIdleSpeedUpComponentSystem::Finish(self);
}

namespace AdInterstitialLoopIdleSpeedUpComponentSystem {

void Start(AdInterstitialLoopIdleSpeedUpComponent& self) {
    WrapRepeatedRestTimerSystem::Start(*self.idleTimer, TimerInvokeType::AdInterstitialLoopSpeedUp,
                                       Config().TbAdConfig->AdInterstitialLoopIdleSpeedUpDuration, self);
}

void Finish(AdInterstitialLoopIdleSpeedUpComponent& self) {
    // With a factor of 2 the spawn timer advances twice as fast from here on. OnAction puts dt
    // back before the next idle spell, or a second one would make it four times.
    self.GetParent<AdInterstitialLoopComponent>()->dt *= Config().TbAdConfig->SpeedUpMulValue;
}

void OnAction(AdInterstitialLoopIdleSpeedUpComponent& self) {
    // Back to the usual speed first, then the wait for the next idle spell begins anew.
    self.GetParent<AdInterstitialLoopComponent>()->dt = usualSpeed;
    WrapRepeatedRestTimerSystem::ReStart(*self.idleTimer, self);
}

}  // namespace AdInterstitialLoopIdleSpeedUpComponentSystem

void Awake(AdInterstitialLoopComponent& self) {
    self.dt = usualSpeed;
    self.AddComponent<AdInterstitialLoopIdleSpeedUpComponent>();
    // Counts for AddUICount. The refusals have a counter of their own on
    // AdInterstitialCounterComponent.
    self.AddComponent<WrapCounter>(Config().TbAdConfig->AdInterstitialCountForShowUIRemoveAd, true);
    self.spawnTimer = self.AddChild<WrapRepeatedRestTimer>();
}

void AdInterstitialSpawnTimer(AdInterstitialLoopComponent& self) {
    // The timer moves by dt, so a larger dt brings the end nearer.
    if (WrapRepeatedRestTimerSystem::Run(*self.spawnTimer, self.dt))
        AdInterstitialLoopComponentSystem::FinishSpawn(self);
}

namespace AdInterstitialLoopComponentSystem {

bool CanStart(const AdInterstitialLoopComponent& self) {
    // The gate sits on the parent, not on the loop.
    return FeatureSystem::IsActivate(*self.GetParent<AdInterstitialComponent>());
}

void Start(AdInterstitialLoopComponent& self) {
    if (!CanStart(self)) return;
    WrapRepeatedRestTimerSystem::Start(*self.spawnTimer, TimerInvokeType::AdInterstitialLoopSpawn,
                                       Config().TbAdConfig->AdInterstitialLoopSpawnDuration, self);
    AdInterstitialLoopIdleSpeedUpComponentSystem::Start(*self.GetComponent<AdInterstitialLoopIdleSpeedUpComponent>());
}

void Stop(AdInterstitialLoopComponent& self) {
    // Leaves the idle timer alone, so dt can still change while the spawn timer is stopped.
    WrapRepeatedRestTimerSystem::Stop(*self.spawnTimer);
}

void ReStart(AdInterstitialLoopComponent& self) {
    if (CanStart(self)) WrapRepeatedRestTimerSystem::ReStart(*self.spawnTimer, self);
}

void FinishSpawn(AdInterstitialLoopComponent& self) {
    // Just publishes the event. The spawn timer isn't started again here; that takes a call to
    // ReStart.
    AdInterstitialComponentSystem::Show(*self.GetParent<AdInterstitialComponent>());
}

bool IsDue(const AdInterstitialLoopComponent& self) {
    // Before activation no timer runs either, so the gate has to be asked as well, or a film would
    // be due from the start.
    return CanStart(self) && !self.spawnTimer->hasTimer;
}

bool AddUICount(AdInterstitialLoopComponent& self) {
    auto& owner = *self.GetParent<AdInterstitialComponent>();
    // The first call sets the flag and answers true without counting. From then on the counter
    // decides.
    if (owner.hasShowUIRemoveAd) return WrapCounterSystem::AddCount(*self.GetComponent<WrapCounter>(), 1);
    AdInterstitialComponentSystem::SetHasShowUIRemoveAd(owner, true);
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
    // The counter is a child, so its handle is kept in a field; the loop is a component and is
    // found by its type.
    self.noThanksAdInterCounterComponent = self.AddChild<AdInterstitialCounterComponent>();
    self.AddComponent<AdInterstitialLoopComponent>();
}

void Activate(AdInterstitialComponent& self, int producerId, int producerLevel) {
    // The gate must open before the loop starts, since Start asks it again through CanStart.
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    AdInterstitialLoopComponentSystem::Start(GetAdInterstitialLoop(self));
}

void Show(AdInterstitialComponent& self) {
    Publish(self, AdInterstitialShowEvent{});
}

void SetHasShowUIRemoveAd(AdInterstitialComponent& self, bool hasShow) {
    self.hasShowUIRemoveAd = hasShow;
    // The event carries no value and goes out for false too, so the flag is set first for handlers
    // to read.
    Publish(self, AdInterstitialShowUIRemoveAdEvent{});
}

AdInterstitialLoopComponent& GetAdInterstitialLoop(const AdInterstitialComponent& self) {
    return *self.GetComponent<AdInterstitialLoopComponent>();
}

}  // namespace AdInterstitialComponentSystem

namespace AdInterstitialCounterComponentSystem {

void Add(AdInterstitialCounterComponent& self) {
    // Refusals before activation aren't counted.
    if (!FeatureSystem::IsActivate(*self.GetParent<AdInterstitialComponent>())) return;
    // This Show is the one of the counter, which plays a film, not the one that publishes
    // AdInterstitialShowEvent.
    if (WrapCounterSystem::AddCount(*self.GetComponent<WrapCounter>(), 1)) Show(self);
}

void Show(AdInterstitialCounterComponent&) {
    // A film that isn't due or isn't loaded is skipped, and nothing here tries again later.
    if (!IsFilmDue()) return;
    if (ADSdkWrapper::IsInterstitialADReady()) ADSdkWrapper::ShowInterstitialAD();
}

void Reset(AdInterstitialCounterComponent& self) {
    WrapCounterSystem::ResetCount(*self.GetComponent<WrapCounter>());
}

}  // namespace AdInterstitialCounterComponentSystem

bool IsFilmDue() {
    // Instance must exist here; CountNoThanks checks it before it counts.
    const AdComponent& ads = *AdComponent::Instance;
    return AdComponentSystem::IsInterstitialAdEnable(ads) &&
           AdInterstitialLoopComponentSystem::IsDue(
               AdInterstitialComponentSystem::GetAdInterstitialLoop(AdComponentSystem::GetAdInterstitial(ads)));
}

void CountNoThanks() {
    if (!AdComponent::Instance) return;
    AdInterstitialCounterComponentSystem::Add(
        *AdComponentSystem::GetAdInterstitial(*AdComponent::Instance).noThanksAdInterCounterComponent);
}

void TouchFingerDownEventAdInterstitialRefresh(EntityScene&, const TouchFingerDownEvent&) {
    if (!AdComponent::Instance) return;
    auto& loop = AdInterstitialComponentSystem::GetAdInterstitialLoop(
        AdComponentSystem::GetAdInterstitial(*AdComponent::Instance));
    // A touch counts as activity wherever it lands, as the event's content isn't looked at.
    AdInterstitialLoopIdleSpeedUpComponentSystem::OnAction(
        *loop.GetComponent<AdInterstitialLoopIdleSpeedUpComponent>());
}

}  // namespace Corvane
