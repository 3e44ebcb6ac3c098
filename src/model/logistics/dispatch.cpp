/*
 * Runs the stations where vehicles wait on their way to a producer. DispatchComponent builds its
 * stations from a chain of rows, each station builds its own chain of points, and the component
 * then gathers all points in one dictionary for lookups by id. A station goes through activation,
 * unlocking, building and manual start, and publishes an event at these steps. The helpers at the
 * end answer for a whole world.
 */
#include "model/logistics/dispatch.h"

#include "config/rows/station.h"
#include "config/tables.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(DispatchPoint& self, int configId) {
    self.configId = configId;
    self.isUnlock = self.DocData().UnlcokType == UnlcokType::Free;
}

const DocDispatchPoint& DispatchPoint::DocData() const {
    return Config().TbDispatchPoint.Get(configId);
}

void Awake(Dispatch& self, int configId) {
    self.configId = configId;
    DispatchSystem::Complete(self);
}

const DocDispatch& Dispatch::DocData() const {
    return Config().TbDispatch.Get(configId);
}

void DispatchAvailableTimer(Dispatch& self) {
    // The timer calls this repeatedly as long as the build runs, and only a true result finishes
    // it.
    if (DispatchSystem::RunAvailable(self)) DispatchSystem::FinishAvailable(self);
}

namespace DispatchSystem {

void Complete(Dispatch& self) {
    AddGates(self);
    // The station's row names its first point and the chain leads on from there, so stations do
    // not share a list.
    CompleteRows(self, self.dispatchPointDict, ChainOf(Config().TbDispatchPoint, self.DocData().DispatchPointId));
}

void OnDeserialize(Dispatch& self) {
    // Only the configId is a saved member of the station itself, so its parts are put together
    // before the build continues.
    Complete(self);
    ContinueAvailable(self);
}

Ref<World> GetWorld(const Dispatch& self) {
    // A station sits two levels below its world, with the component between them.
    return self.GetParent<DispatchComponent>()->GetParent<World>();
}

void Activate(Dispatch& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    // If the gate does not open, nothing below happens, not even the event.
    if (!WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) return;
    // A station without a price is unlocked and started in the same call. Its unlock and manual
    // events therefore come before the activate event, which goes out last in either case.
    if (GetUnlockCost(self).doubleValue <= 0) {
        DoUnlock(self);
        ManualAvailable(self);
    }
    Publish(self, DispatchActivateEvent{self});
}

bool DoUnlock(Dispatch& self) {
    // A station that was unlocked before stops here, so its build is not started twice.
    if (!WrapUnlockComponentSystem::Unlock(*self.GetComponent<WrapUnlockComponent>())) return false;
    StartAvailable(self);
    Publish(self, DispatchUnlockEvent{self});
    return true;
}

void ManualAvailable(Dispatch& self) {
    if (!ManualAvailableComponentSystem::ManualAvailable(*self.GetComponent<ManualAvailableComponent>())) return;
    Publish(self, DispatchManualAvailableEvent{self});
}

float GetDispatchTime(const Dispatch&) {
    return Config().TbDispatchConfig->DispatchTime;
}

Ref<DispatchPoint> GetEmptyDispatchPoint(const Dispatch& self) {
    // This finds a point but does not reserve it: two calls in a row give the same one unless the
    // caller clears isEmpty in between.
    return StationPointSystem::FirstEmpty(self.dispatchPointDict);
}

Ref<DispatchPoint> GetDispatchPoint(const Dispatch& self, int configId) {
    return self.dispatchPointDict.Get(configId);
}

bool IsDispatchPointMax(const Dispatch& self) {
    return StationPointSystem::AreAllUnlocked(self.dispatchPointDict);
}

}  // namespace DispatchSystem

void Awake(DispatchComponent& self, int firstConfigId) {
    self.firstChildId = firstConfigId;
    DispatchComponentSystem::Complete(self);
}

namespace DispatchComponentSystem {

void Complete(DispatchComponent& self) {
    CompleteRows(self, self.chidDict, ChainOf(Config().TbDispatch, self.firstChildId));
    // The dictionary is emptied first, so that completing again leaves no points from an earlier
    // pass. The stations must be complete by now, as their points are read below.
    self.dispatchPointDict = {};
    for (const auto& dispatch : self.chidDict) {
        for (const auto& point : dispatch->dispatchPointDict) AddDispatchPoint(self, point);
    }
}

void AddDispatchPoint(DispatchComponent& self, const Ref<DispatchPoint>& point) {
    // Points of all stations share this dictionary, so their ids have to differ across the whole
    // world.
    self.dispatchPointDict.TryAdd(point->configId, point);
}

void Activate(DispatchComponent& self, int producerId, int producerLevel) {
    for (auto& dispatch : self.chidDict.All()) DispatchSystem::Activate(*dispatch, producerId, producerLevel);
}

bool HasManualDispatch(const DispatchComponent& self) {
    return HasManual(self);
}

int GetManualAvailablePathIndex(const DispatchComponent& self, int configId) {
    return self.chidDict.Contains(configId) ? self.chidDict.IndexOf(configId) : 0;
}

}  // namespace DispatchComponentSystem

namespace DispatchHelper {

Ref<DispatchComponent> GetComponent(const World& world) {
    return world.GetComponent<DispatchComponent>();
}

Ref<DispatchPoint> GetEmptyPoint(const World& world, int dispatchId) {
    // The id must belong to a station of this world, since the station is dereferenced. Only the
    // point may be none.
    return DispatchSystem::GetEmptyDispatchPoint(*GetComponent(world)->chidDict.Get(dispatchId));
}

Ref<DispatchPoint> GetDispatchPoint(const World& world, int dispatchPointId) {
    // The shared dictionary spares the caller from knowing which station the point belongs to.
    return GetComponent(world)->dispatchPointDict.Get(dispatchPointId);
}

}  // namespace DispatchHelper

}  // namespace Corvane
