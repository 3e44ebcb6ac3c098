/*
 * Event types for ads and the side bar. Those without a member say only that something happened;
 * the others carry a Ref to the entity concerned. The entities are merely declared here, so a
 * handler that looks inside one needs its full definition.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct SideBarAd;
struct SideBarInformation;
struct SpecialAd;

struct AdInterstitialShowEvent {};
struct AdInterstitialShowUIRemoveAdEvent {};
struct RemoveInterstitialEvent {};
struct RemoveRewardEvent {};
struct SideBarAdActionStartEvent {
    Ref<SideBarAd> data;
};
struct SideBarAdActionStopEvent {
    Ref<SideBarAd> data;
};
struct SideBarAdDailyTimesResetEvent {
    Ref<SideBarAd> data;
};
struct SideBarAdReappearFinishEvent {
    Ref<SideBarAd> data;
};
struct SideBarFeatureActivateEvent {
    Ref<SideBarAd> data;
};
// Has the same payload as SideBarInformationSpawnEvent, so the type alone tells the two apart.
struct CommonSideBarInformationSpawnEvent {  // of no world
    Ref<SideBarInformation> data;
};
struct SideBarInformationSpawnEvent {
    Ref<SideBarInformation> data;
};
struct SpecialAdActionStartEvent {
    Ref<SpecialAd> data;
};
struct SpecialAdActionStopEvent {
    Ref<SpecialAd> data;
};
struct SpecialAdReappearFinishEvent {
    Ref<SpecialAd> data;
};
struct SpecialAdReappearStartEvent {
    Ref<SpecialAd> data;
};

}  // namespace Corvane
