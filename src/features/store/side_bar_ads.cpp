/*
 * Runs timed boosts that are earned by watching an ad, one SideBarAd per table row. ClaimAdReward
 * starts or lengthens the action timer; when that has run down, FinishAction starts the cool-down,
 * and FinishReappear ends it. Starts and stops are published as events, while IsAction and
 * IsCoolingDown read the two timers, so no separate flag has to be kept in step.
 * SideBarAdComponent holds the boosts by type and passes activation and resumption on to them.
 */
#include "features/store/side_bar_ads.h"

#include <map>

#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/kit/config_id.h"

namespace Corvane {

const DocSideBarAd& SideBarAd::DocData() const {
    return Config().TbSideBarAd.Get(configId);
}

namespace SideBarAdSystem {

namespace {

void Complete(SideBarAd& self) {
    // AddOrGetChild keeps what a save brought back, so a boost with time left does not lose it
    // here.
    self.featureComponent = AddOrGetChild<WrapFeatureComponent>(self, self.DocData().FeatureId);
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
    self.reappearTimer = AddOrGetChild<WrapRepeatedTimer>(self);
}

}  // namespace

void OnDeserialize(SideBarAd& self) {
    // configId is not among the saved members, and Complete needs it to find the row.
    self.configId = self.GetComponent<ConfigIdComponent>()->configId;
    Complete(self);
}

bool IsAction(const SideBarAd& self) {
    return self.actionTimer->hasTimer;
}

bool IsCoolingDown(const SideBarAd& self) {
    return WrapRepeatedTimerSystem::HasTimer(*self.reappearTimer);
}

void ClaimAdReward(SideBarAd& self) {
    StartAction(self);
}

void StartAction(SideBarAd& self) {
    // The duration is in seconds: 300 adds 300000 ms, multiplied in 64 bits. A boost that already
    // runs just gets longer, and its start is not published again.
    bool hasStarted = WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(
        *self.actionTimer, TimerInvokeType::SideBarAdStart, self.DocData().RewardDuration * std::int64_t{1000}, self);
    if (hasStarted) Publish(self, SideBarAdActionStartEvent{self});
}

void ContinueActionTimer(SideBarAd& self) {
    if (!IsActivate(self)) return;
    // Picks up the time that was left and publishes the same event as a fresh start.
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::SideBarAdStart, self)) {
        Publish(self, SideBarAdActionStartEvent{self});
    }
}

void FinishAction(SideBarAd& self) {
    // The timer ends and the cool-down begins before the event, so listeners find the boost
    // already in its pause.
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    StartReappear(self);
    Publish(self, SideBarAdActionStopEvent{self});
}

void StartReappear(SideBarAd& self) {
    WrapRepeatedTimerSystem::Start(*self.reappearTimer, TimerInvokeType::SideBarAdReappear,
                                   self.DocData().CoolDownDuration * std::int64_t{1000});
}

void FinishReappear(SideBarAd& self) {
    WrapRepeatedTimerSystem::Stop(*self.reappearTimer);
    Publish(self, SideBarAdReappearFinishEvent{self});
}

void DailyTimesReset(SideBarAd& self) {
    Publish(self, SideBarAdDailyTimesResetEvent{self});
}

}  // namespace SideBarAdSystem

void Awake(SideBarAd& self, int configId) {
    self.configId = configId;
    self.AddComponent<ConfigIdComponent>(configId);
    SideBarAdSystem::Complete(self);
}

void SideBarAdStartTimer(SideBarAd& self) {
    // Run tells whether the time is used up; until then the boost goes on.
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) SideBarAdSystem::FinishAction(self);
}

void SideBarAdReappearTimer(SideBarAd& self) {
    SideBarAdSystem::FinishReappear(self);
}

void Awake(SideBarAdComponent& self) {
    SideBarAdComponentSystem::Complete(self);
}

namespace SideBarAdComponentSystem {

void Complete(SideBarAdComponent& self) {
    CompleteFiledRows(self, self.childDict, Config().TbSideBarAd.DataList());
    // adRewardEvent is not saved, so it is set again for loaded and new boosts alike.
    for (const auto& boost : self.childDict) SetAdRewardEvent(*boost);
}

void SetAdRewardEvent(SideBarAd& boost) {
    static const std::map<ESideBarAdType, AdPlacement> placements{
        {ESideBarAdType::DoubleIncome, &DocAdEventConfig::SidebarAdDoubleIncomeReward},
        {ESideBarAdType::DoubleSpeed, &DocAdEventConfig::SidebarAdDoubleSpeedReward},
        {ESideBarAdType::VehicleSpeed, &DocAdEventConfig::SidebarAdVehicleSpeedReward},
        {ESideBarAdType::UnloadSpeed, &DocAdEventConfig::SidebarAdUnloadSpeedReward}};
    ESideBarAdType type = boost.DocData().Type;
    auto placement = placements.find(type);
    // A new type in the table needs an entry above, or Complete throws while the boosts are being
    // set up.
    if (placement == placements.end()) {
        throw Host::ArgumentOutOfRange("a boost of type " + std::to_string(static_cast<int>(type)));
    }
    boost.adRewardEvent = placement->second;
}

void Activate(SideBarAdComponent& self, int producerId, int producerLevel) {
    for (const auto& boost : self.childDict) FeatureSystem::Activate(*boost, producerId, producerLevel);
}

void ContinueActionTimer(SideBarAdComponent& self) {
    for (const auto& boost : self.childDict) SideBarAdSystem::ContinueActionTimer(*boost);
}

Ref<SideBarAd> GetChild(const SideBarAdComponent& self, ESideBarAdType type) {
    // The number of the type is the key, so the Id of a row has to equal its type.
    return self.childDict.Get(static_cast<int>(type));
}

}  // namespace SideBarAdComponentSystem

void DailyMidnightCycleEventSideBarAdReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    for (const auto& boost : scene.GetComponent<SideBarAdComponent>()->childDict) {
        SideBarAdSystem::DailyTimesReset(*boost);
    }
}

}  // namespace Corvane
