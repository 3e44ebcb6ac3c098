#include "features/store/ads.h"

#include "framework/events/publish.h"
#include "model/events/ad_events.h"

namespace Corvane {

void Awake(AdComponent& self) {
    AdComponent::Instance = self;
}

namespace AdComponentSystem {

void OnDeserialize(AdComponent& self) {
    AdComponent::Instance = self;
}

bool IsRewardAdEnable(const AdComponent& self) {
    return !self.isRemoveReward;
}

bool IsInterstitialAdEnable(const AdComponent& self) {
    return !self.isRemoveInterstitial;
}

void SetRemoveReward(AdComponent& self, bool isRemoved) {
    self.isRemoveReward = isRemoved;
    Publish(self, RemoveRewardEvent{});
}

void SetRemoveInterstitial(AdComponent& self, bool isRemoved) {
    self.isRemoveInterstitial = isRemoved;
    Publish(self, RemoveInterstitialEvent{});
}

}  // namespace AdComponentSystem

}  // namespace Corvane
