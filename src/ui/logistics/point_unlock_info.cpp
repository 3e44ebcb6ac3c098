#include "ui/logistics/point_unlock_info.h"

#include "framework/entity/scene.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/seams.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

bool IsActivate(const UnloadPoint& point) {
    return CargoHubUnloadPointSystem::IsActivate(point);
}
bool IsActivate(const DispatchPoint&) {
    return true;
}

// Those of hubs are among the rewards that must pause once many were taken without a film.
bool IsPausing(const UnloadPoint& point) {
    return WorldComponentSystem::HasTimer(*WorldHelper::GetComponent(*point.DomainScene()));
}
bool IsPausing(const DispatchPoint&) {
    return false;
}
void CountFreeReward(const UnloadPoint& point) {
    WorldComponentSystem::AddRemoveAdCount(*WorldHelper::GetComponent(*point.DomainScene()));
}
void CountFreeReward(const DispatchPoint&) {}

template <class Point>
void Refresh(PointUnlockInfo<Point>& self) {
    const Point& point = *self.data;
    SetActive(self, IsActivate(point) && StationPointSystem::IsPreUnlock(point) && !point.isUnlock);
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self.esAdBtn, hasAds);
    SetActive(self.esAdBtn->text, false);
    SetActive(self.esGetBtn, !hasAds && !IsPausing(point));
}

template <class Point>
void ShowWindow(PointUnlockInfo<Point>& self, Ref<Point> point) {
    if (!point) return;
    self.data = point;
    Refresh(self);
}

template <class Point>
void Unlock(PointUnlockInfo<Point>& self) {
    StationPointSystem::Unlock(*self.data);
}

template <class Point>
void OnGet(PointUnlockInfo<Point>& self) {
    PlayUpgradeSound();
    Unlock(self);
    CountFreeReward(*self.data);
}

template <class Point>
void OnAd(PointUnlockInfo<Point>& self) {
    PlayUpgradeSound();
    ShowRewarded(self, &DocAdEventConfig::UnloadPointUnlockReward, &DocDesignEventConfig::UnloadPointAd, Unlock<Point>);
}

template <class Point>
void RegisterUIEvent(PointUnlockInfo<Point>& self) {
    OnClick(self.esAdBtn, self, OnAd<Point>);
    OnClick(self.esGetBtn, self, OnGet<Point>);
}

template <class Info, class Point>
void ListOverlayOf(OverlayTable& overlays) {
    overlays.Add<Info>()
        .template Register<RegisterUIEvent<Point>>()
        .template Show<ShowWindow<Point>>()
        .template On<OverlayCall::Refresh, Refresh<Point>>();
}

}  // namespace

void ListPointOverlays(OverlayTable& overlays) {
    ListOverlayOf<ESUnloadPointUnlockInfo, UnloadPoint>(overlays);
    ListOverlayOf<ESDispatchPointUnlockInfo, DispatchPoint>(overlays);
}

}  // namespace Corvane
