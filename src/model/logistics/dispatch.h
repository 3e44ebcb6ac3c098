#pragma once

#include "model/events/dispatch_events.h"
#include "model/logistics/station.h"

namespace Corvane {

struct DispatchComponent;
struct DocDispatch;
struct DocDispatchPoint;
struct World;

namespace TimerInvokeType {
constexpr int DispatchAvailable = 1277;
}  // namespace TimerInvokeType

// A place at a station where one vehicle waits before it drives on to its producer.
struct DispatchPoint : Entity {
    using Station = struct Dispatch;
    using UnlockEvent = DispatchPointUnlockEvent;

    int configId = 0;
    bool isUnlock = false;
    bool isEmpty = true;  // whoever gives the point to a vehicle clears it at once, so no other vehicle gets it
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }

    const DocDispatchPoint& DocData() const;
};
void Awake(DispatchPoint& self, int configId);

namespace DispatchPointSystem {

using namespace StationPointSystem;

}  // namespace DispatchPointSystem

// Where the vehicles of some producers wait for their next load.
struct Dispatch : Entity {
    using Owner = DispatchComponent;
    using Build =
        BuildSteps<TimerInvokeType::DispatchAvailable, DispatchStartAvailableEvent, DispatchFinishAvailableEvent>;
    using ActivateEvent = DispatchActivateEvent;
    using UnlockEvent = DispatchUnlockEvent;

    int configId = 0;
    ConfigIdMap<DispatchPoint> dispatchPointDict;
    void Saved(SavedMembers& members) { members(*this, configId); }

    const DocDispatch& DocData() const;
};
void Awake(Dispatch& self, int configId);
void DispatchAvailableTimer(Dispatch& self);

inline const ConfigIdMap<DispatchPoint>& PointsOf(const Dispatch& dispatch) {
    return dispatch.dispatchPointDict;
}

namespace DispatchSystem {

using namespace StationSystem;

void Complete(Dispatch& self);
void OnDeserialize(Dispatch& self);

Ref<World> GetWorld(const Dispatch& self);

void Activate(Dispatch& self, int producerId, int producerLevel);  // one that costs no money starts at once
bool DoUnlock(Dispatch& self);                                     // without paying; false if it was unlocked already
void ManualAvailable(Dispatch& self);

float GetDispatchTime(const Dispatch& self);                     // seconds
Ref<DispatchPoint> GetEmptyDispatchPoint(const Dispatch& self);  // none if there is none
Ref<DispatchPoint> GetDispatchPoint(const Dispatch& self, int configId);
bool IsDispatchPointMax(const Dispatch& self);

}  // namespace DispatchSystem

// The dispatch stations of a world.
struct DispatchComponent : Entity {
    using Station = Dispatch;

    int firstChildId = 0;
    ConfigIdMap<Dispatch> chidDict;
    ConfigIdMap<DispatchPoint> dispatchPointDict;  // of all stations
    void Saved(SavedMembers& members) { members(*this, firstChildId); }
};
void Awake(DispatchComponent& self, int firstConfigId);

namespace DispatchComponentSystem {

using namespace StationChainSystem;

void Complete(DispatchComponent& self);
void AddDispatchPoint(DispatchComponent& self, const Ref<DispatchPoint>& point);
void Activate(DispatchComponent& self, int producerId, int producerLevel);
bool HasManualDispatch(const DispatchComponent& self);
int GetManualAvailablePathIndex(const DispatchComponent& self, int configId);  // 0 if there is no such station

}  // namespace DispatchComponentSystem

namespace DispatchHelper {

Ref<DispatchComponent> GetComponent(const World& world);
Ref<DispatchPoint> GetEmptyPoint(const World& world, int dispatchId);  // none if all are taken or locked
Ref<DispatchPoint> GetDispatchPoint(const World& world, int dispatchPointId);

}  // namespace DispatchHelper

}  // namespace Corvane
