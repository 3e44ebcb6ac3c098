#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/tween.h"
#include "host/ui/widgets.h"

namespace Corvane {

struct CargoHub;
struct Producer;
struct Vehicle;

// Where a vehicle is, for one trip: a component of the vehicle, made when it is loaded or given a dispatch point and
// disposed after the delivery.
struct VehicleView : Entity {
    Link<Vehicle> data;
    Host::Node templateObjTransform;  // its position is the vehicle's
    Host::Node car;                   // turns the way it drives
    Host::Node exhaustTransform;
    Host::Node wrapCanvas;
    Host::Node esProgressBar;
    Host::Part<Host::Image> progressImage;
    Link<Entity> esVehicleInfo;
    Link<Entity> esVehicleEmj;
    Host::Tween tween;  // of the progress bar
    Host::CancelToken token;
    Host::Part<Host::SortingGroup> sortingGroup;
    int originalSortLayer = 0;

    Host::Node path;
    Host::Node target;             // the waypoint ahead; none while parked
    bool isStart = false;          // it drives
    bool isStartDispatch = false;  // from the dispatch point to its producer, else to a hub
    bool isStartUnload = false;    // it waits at a dispatch or an unload point
    bool inWaitQueue = false;      // queued before the end of its path
    bool isArrived = false;        // at the end of its path

    std::int64_t speedRoadId = -1;  // instance id of the road's view
    float speedMul = 1;
};

namespace VehicleViewSystem {

Host::Task<> Load(Ref<VehicleView> self, Host::Node parent);
void OnDestroy(VehicleView& self);
void Refresh(VehicleView& self);

void SetParent(VehicleView& self, Host::Node parent);  // parks it there
void SetOrderLayer(VehicleView& self, int order, bool isReset);
void SetSpeedMul(VehicleView& self, std::int64_t speedRoadId, bool enter);

// The ways along `path`: from the producer to a hub, and from a dispatch point to the producer.
void StartTransportation(VehicleView& self);
void StartDispatchTransportationh(VehicleView& self);
void EnqueueForUnload(VehicleView& self);

Ref<CargoHub> GetCargoHub(const VehicleView& self);
Ref<Producer> GetProducer(const VehicleView& self);

// Waits of some seconds, shown by the progress bar. Unloading ends with the sale money at the hub and true; with false
// if it was going on already or the view was disposed before its end.
Host::Task<bool> StartUnload(Ref<VehicleView> self, float seconds);
Host::Task<> StartDispatch(Ref<VehicleView> self, float seconds);

void FlyMoney(VehicleView& self);  // the trip is over: disposes the view

}  // namespace VehicleViewSystem

}  // namespace Corvane
