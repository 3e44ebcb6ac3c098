/*
 * Manages the films that research offers, one entity per table row, each with its own feature gate
 * and cooldown timer. ResearchAdComponent makes them and passes activation on to them.
 * StartCooldown sets the timer going, ResearchAdReappearTimer moves it by the clock, and its end
 * publishes an event.
 */
#include "features/research/research_ad.h"

#include <algorithm>

#include "config/rows/research.h"
#include "config/tables.h"

namespace Corvane {

const DocResearchAd& ResearchAd::DocData() const {
    return Config().TbResearchAd.Get(configId);
}

void Awake(ResearchAd& self, int configId) {
    self.configId = configId;
    self.AddComponent<WrapFeatureComponent>(self.DocData().FeatureId);
    self.cooldownTimer = self.AddComponent<WrapRepeatedRestTimer>();
}

void ResearchAdReappearTimer(ResearchAd& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.cooldownTimer)) ResearchAdSystem::FinishCooldown(self);
}

namespace ResearchAdSystem {

void OnDeserialize(ResearchAd& self) {
    // The link is not among the saved members, so it is taken from the component again before
    // anything uses the timer.
    self.cooldownTimer = self.GetComponent<WrapRepeatedRestTimer>();
    if (!WrapRepeatedRestTimerSystem::Continue(*self.cooldownTimer, TimerInvokeType::ResearchAdCooldown)) {
        // Ends the timer without ResearchAdCooldownFinishEvent, which only FinishCooldown
        // publishes.
        WrapRepeatedRestTimerSystem::Finish(*self.cooldownTimer);
    }
}

void StartCooldown(ResearchAd& self) {
    // The row's value times 1000, so 30 becomes 30000.
    auto duration = static_cast<std::int64_t>(self.DocData().CoolDownDuration * 1000);
    WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.cooldownTimer, TimerInvokeType::ResearchAdCooldown,
                                                          duration, self);
}

void FinishCooldown(ResearchAd& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.cooldownTimer);
    Publish(self, ResearchAdCooldownFinishEvent{self});
}

bool IsCooldown(const ResearchAd& self) {
    return self.cooldownTimer->hasTimer;
}

}  // namespace ResearchAdSystem

namespace ResearchAdComponentSystem {

void Complete(ResearchAdComponent& self) {
    CompleteRows(self, self.childDict, Config().TbResearchAd.DataList());
}

Ref<ResearchAd> GetChild(const ResearchAdComponent& self, EResearchAdType type) {
    // The first ad of the type wins; the null for no match is for the caller to check.
    auto ad = std::ranges::find(self.childDict, type, [](const auto& ad) { return ad->DocData().Type; });
    return ad == self.childDict.end() ? nullptr : Ref<ResearchAd>(*ad);
}

void Activate(ResearchAdComponent& self, int producerId, int producerLevel) {
    // Each ad has a gate of its own, so one call may open some and leave others closed.
    for (auto& ad : self.childDict.All()) ResearchAdSystem::Activate(*ad, producerId, producerLevel);
}

}  // namespace ResearchAdComponentSystem

void Awake(ResearchAdComponent& self) {
    ResearchAdComponentSystem::Complete(self);
}

}  // namespace Corvane
