/*
 * Offers to unlock a station point for a film or for free, with one template for hub and dispatch
 * points. Where the two kinds differ, small overloads chosen by the point's type give the answer:
 * hub points ask their own state and the world's timer, dispatch points return constants. Refresh
 * decides on showing the offer, and the reward unlocks the point.
 */
#include "ui/logistics/point_unlock_info.h"

#include "config/rows/ad.h"
#include "config/rows/station.h"
#include "framework/entity/scene.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

bool IsActivate(const UnloadPoint& point) {
    return CargoHubUnloadPointSystem::IsActivate(point);
}
// Dispatch points have no such condition, so in Refresh the other two checks alone decide.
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
// Empty on purpose of the template: the shared `countFree` below has to compile for both types,
// and dispatch points are not counted.
void CountFreeReward(const DispatchPoint&) {}

}  // namespace

template <class Point>
void PointUnlockInfo<Point>::RegisterUIEvent() {
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::UnloadPointUnlockReward,
          .event = &DocDesignEventConfig::UnloadPointAd,
          .reward = [](Point& point) { StationPointSystem::Unlock(point); },
          .countFree = [](Point& point) { CountFreeReward(point); }});
}

template <class Point>
void PointUnlockInfo<Point>::Refresh() {
    const Point& point = *this->data;
    // Shown only between the two states: the point is next to be unlocked, but not unlocked yet.
    SetActive(*this, IsActivate(point) && StationPointSystem::IsPreUnlock(point) && !point.isUnlock);
    ShowOffer(film, true, IsPausing(point));
}

// The members are defined in this source file, so both types are instantiated here for others to
// link against.
template struct PointUnlockInfo<UnloadPoint>;
template struct PointUnlockInfo<DispatchPoint>;

}  // namespace Corvane
