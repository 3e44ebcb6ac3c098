#pragma once

#include "config/ad_placement.h"
#include "config/enums/offer.h"
#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"
#include "model/events/ad_events.h"
#include "model/events/app_events.h"
#include "model/kit/feature.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocSideBarAd;

namespace TimerInvokeType {
constexpr int SideBarAdStart = 1232;
constexpr int SideBarAdReappear = 1233;
}  // namespace TimerInvokeType

// A boost for a film. It runs for a while, is gone for a while, and is offered again.
struct SideBarAd : Entity {
    using ActivateEvent = SideBarFeatureActivateEvent;

    int configId = 0;  // the number of its type
    Ref<WrapFeatureComponent> featureComponent;
    Ref<WrapRepeatedRestTimer> actionTimer;
    Link<WrapRepeatedTimer> reappearTimer;
    AdPlacement adRewardEvent = nullptr;  // of its film
    void Saved(SavedMembers& members) { members(*this, featureComponent, actionTimer); }

    const DocSideBarAd& DocData() const;
};
void Awake(SideBarAd& self, int configId);
void SideBarAdStartTimer(SideBarAd& self);
void SideBarAdReappearTimer(SideBarAd& self);

namespace SideBarAdSystem {

using FeatureSystem::IsActivate;

void OnDeserialize(SideBarAd& self);

bool IsAction(const SideBarAd& self);
bool IsCoolingDown(const SideBarAd& self);
void StartAction(SideBarAd& self);    // makes a running boost longer
void ClaimAdReward(SideBarAd& self);  // the film was watched
void ContinueActionTimer(SideBarAd& self);
void FinishAction(SideBarAd& self);
void StartReappear(SideBarAd& self);  // the pause until it is offered again
void FinishReappear(SideBarAd& self);
void DailyTimesReset(SideBarAd& self);

}  // namespace SideBarAdSystem

struct SideBarAdComponent : Entity {
    ConfigIdMap<SideBarAd> childDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SideBarAdComponent& self);

namespace SideBarAdComponentSystem {

void Complete(SideBarAdComponent& self);
void SetAdRewardEvent(SideBarAd& boost);  // by its type
void Activate(SideBarAdComponent& self, int producerId, int producerLevel);
void ContinueActionTimer(SideBarAdComponent& self);
Ref<SideBarAd> GetChild(const SideBarAdComponent& self, ESideBarAdType type);  // none if there is no such row

}  // namespace SideBarAdComponentSystem

void DailyMidnightCycleEventSideBarAdReset(EntityScene& scene, const DailyMidnightCycleEvent& event);

}  // namespace Corvane
