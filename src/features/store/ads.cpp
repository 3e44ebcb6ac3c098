/*
 * Remembers which kinds of film the player is rid of, and holds the components behind those that
 * come by themselves. Awake goes through Complete, which sets the Instance by which other code
 * reaches this component.
 */
#include "features/store/ads.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "features/store/ad_interstitial.h"
#include "framework/events/publish.h"
#include "model/events/ad_events.h"
#include "model/kit/counters.h"

namespace Corvane {

void Awake(RemoveAdUIAfterInterstitialComponent& self) {
    self.AddComponent<WrapCounter>(Config().TbCommonConfig->AdInterstitialShowUICount, true);
}

bool RemoveAdUIAfterInterstitialComponentSystem::AddCount(RemoveAdUIAfterInterstitialComponent& self) {
    return WrapCounterSystem::AddCount(*self.GetComponent<WrapCounter>(), 1);
}

void Awake(AdComponent& self) {
    AdComponentSystem::Complete(self);
}

namespace AdComponentSystem {

void Complete(AdComponent& self) {
    AdComponent::Instance = self;
    // This component has saved state, so one that is already there is kept; the counting one below
    // saves nothing and is added new.
    self.AddOrGetComponent<AdInterstitialComponent>();
    self.AddComponent<RemoveAdUIAfterInterstitialComponent>();
}

AdInterstitialComponent& GetAdInterstitial(const AdComponent& self) {
    return *self.GetComponent<AdInterstitialComponent>();
}

bool IsRewardAdEnable(const AdComponent& self) {
    return !self.isRemoveReward;
}

bool IsInterstitialAdEnable(const AdComponent& self) {
    return !self.isRemoveInterstitial;
}

void SetRemoveReward(AdComponent& self, bool isRemoved) {
    self.isRemoveReward = isRemoved;
    // Sent after the flag is set, so listeners that ask see the new value. It also goes out when
    // films are switched back on.
    Publish(self, RemoveRewardEvent{});
}

void SetRemoveInterstitial(AdComponent& self, bool isRemoved) {
    self.isRemoveInterstitial = isRemoved;
    Publish(self, RemoveInterstitialEvent{});
}

}  // namespace AdComponentSystem

}  // namespace Corvane
