#pragma once

#include <algorithm>
#include <utility>

#include "config/currency.h"
#include "model/kit/build_steps.h"
#include "model/kit/config_chain.h"
#include "model/kit/feature.h"

// Cargo hubs and dispatch stations are alike in how a world opens them one after the other, and in their points, each a
// place for one vehicle. The templates below are that likeness; the systems of both take them in.
namespace Corvane {

CurrencyInfo StationPrice(CurrencyType type, int cost, int powerOfTen);

// A station: CargoHub or Dispatch.
namespace StationSystem {

using namespace BuildSystem;
using FeatureSystem::IsActivate;

// The gates that the player opens one by one.
template <class Station>
void AddGates(Station& self) {
    self.template AddOrGetComponent<WrapUnlockComponent>();
    self.template AddOrGetComponent<AvailableComponent>(self.DocData().AvailableId);
    self.template AddOrGetComponent<ManualAvailableComponent>();
    self.template AddOrGetComponent<WrapFeatureComponent>(self.DocData().FeatureId);
}

template <class Station>
void DoActivate(Station& self) {
    WrapFeatureComponentSystem::DoActivate(FeatureSystem::GateOf(self));
    FeatureSystem::PublishActivate(self);
}

template <class Station>
CurrencyInfo GetUnlockCost(const Station& self) {
    const auto& row = self.DocData();
    return StationPrice(row.CostType, row.UnlockCost, row.UnlockCostUnit);
}

template <class Station>
bool CanUnlock(const Station& self) {
    return WrapUnlockComponentSystem::CanUnlock(*self.template GetComponent<WrapUnlockComponent>(),
                                                GetUnlockCost(self));
}

// For its price. False: nothing happened.
template <class Station>
bool Unlock(Station& self) {
    if (!WrapUnlockComponentSystem::Unlock(*self.template GetComponent<WrapUnlockComponent>(), GetUnlockCost(self))) {
        return false;
    }
    StartAvailable(self);
    Publish(self, typename Station::UnlockEvent{self});
    return true;
}

// Whether the station before it in the chain works.
template <class Station>
bool IsPreManual(const Station& self) {
    auto previous = self.template GetParent<typename Station::Owner>()->chidDict.Get(self.DocData().PreId);
    return !previous || IsManualAvailable(*previous);
}

}  // namespace StationSystem

// The stations of a world: CargoHubComponent or DispatchComponent.
namespace StationChainSystem {

template <class Chain>
auto GetChild(const Chain& self, int configId) {
    return self.chidDict.Get(configId);
}

template <class Chain>
auto GetFirstChild(const Chain& self) {
    return GetChild(self, self.firstChildId);
}

// The world's first station costs no waiting for a producer: its gate opens, and it is bought.
template <class Chain>
void ActivateFirstChild(Chain& self) {
    auto first = GetFirstChild(self);
    if (!first) return;
    StationSystem::DoActivate(*first);
    StationSystem::Unlock(*first);
}

template <class Chain>
bool HasManual(const Chain& self) {
    return std::ranges::any_of(self.chidDict,
                               [](const auto& station) { return StationSystem::IsManualAvailable(*station); });
}

// The station after the last one if that works, else the first.
template <class Chain>
int GetNextManualAvailableConfigId(const Chain& self, int lastSelectedConfigId) {
    auto last = GetChild(self, lastSelectedConfigId);
    int nextId = last ? last->DocData().NextId : 0;
    auto next = nextId > 0 ? GetChild(self, nextId) : nullptr;
    return next && StationSystem::IsManualAvailable(*next) ? nextId : self.firstChildId;
}

}  // namespace StationChainSystem

// A point of a station: UnloadPoint or DispatchPoint.
namespace StationPointSystem {

template <class Point>
bool IsUnlock(const Point& self) {
    return self.isUnlock;
}

template <class Point>
bool IsEmpty(const Point& self) {
    return self.isEmpty;
}

// The caller sees to the price. False: it was unlocked already.
template <class Point>
bool Unlock(Point& self) {
    if (std::exchange(self.isUnlock, true)) return false;
    Publish(self, typename Point::UnlockEvent{self});
    return true;
}

// Whether the point that must come first is unlocked.
template <class Point>
bool IsPreUnlock(const Point& self) {
    int previousId = self.DocData().PreId;
    return previousId < 1 || PointsOf(*self.template GetParent<typename Point::Station>()).Get(previousId)->isUnlock;
}

// None if every unlocked point holds a vehicle.
template <class Point>
Ref<Point> FirstEmpty(const ConfigIdMap<Point>& points) {
    auto found = std::ranges::find_if(points, [](const auto& point) { return point->isUnlock && point->isEmpty; });
    return found == points.end() ? Ref<Point>() : Ref<Point>(*found);
}

template <class Point>
bool AreAllUnlocked(const ConfigIdMap<Point>& points) {
    return std::ranges::all_of(points, [](const auto& point) { return point->isUnlock; });
}

}  // namespace StationPointSystem

}  // namespace Corvane
