#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/tween.h"
#include "host/ui/widgets.h"
#include "model/events/ad_events.h"
#include "model/events/bonus_events.h"
#include "model/events/vehicle_events.h"

namespace Corvane {

struct CargoHub;
struct Producer;
struct Vehicle;
struct WaitingQueue;
class SpriteGhostTail;

constexpr float vehicleLength = 0.95f;  // world units

// Where a vehicle is, for one trip: a component of the vehicle, made when it is loaded or given a dispatch point and
// disposed after the delivery.
struct VehicleView : Entity {
    Link<Vehicle> data;
    Host::Node templateObjTransform;  // its position is the vehicle's
    Host::Node car;                   // turns the way it drives
    Host::Node exhaustTransform;
    Host::Part<SpriteGhostTail> rushTail;  // on while it hurries; may be none
    Host::Node wrapCanvas;
    Host::Node esProgressBar;
    Host::Part<Host::Image> progressImage;
    Link<Entity> esVehicleInfo;
    Link<Entity> esVehicleEmj;
    Host::Tween tween;             // of the progress bar
    Host::Tween parking, turning;  // into a bay
    Host::CancelToken token;
    Host::Part<Host::SortingGroup> sortingGroup;
    int originalSortLayer = 0;

    Host::Node path;
    Host::Node target;  // the waypoint ahead; none while parked
    float wayLeft = 0;  // to the end of the path
    float wayAfterTarget = 0;
    Link<WaitingQueue> queue;      // at the end of the path
    bool isStart = false;          // it drives
    bool isStartDispatch = false;  // from the dispatch point to its producer, else to a hub
    bool isStartUnload = false;    // it waits at a dispatch or an unload point
    bool inWaitQueue = false;      // queued before the end of its path
    bool isArrived = false;        // at the end of its path

    std::int64_t speedRoadId = -1;  // instance id of the road's view
    float speedMul = 1;
};

// Where vehicles appear: how they stand there.
class TransformInitScript : public Host::Script {
public:
    Host::Vec3 localPosition;
    float carAngle = 0;
};

namespace VehicleViewSystem {

void Load(VehicleView& self, Host::Node parent);
void OnDestroy(VehicleView& self);
void Refresh(VehicleView& self);

void ShowHurry(VehicleView& self, bool drives);        // with a rush order
void SetParent(VehicleView& self, Host::Node parent);  // parks it there
void SetOrderLayer(VehicleView& self, int order, bool isReset);
void SetSpeedMul(VehicleView& self, std::int64_t speedRoadId, bool enter);

// The ways along `path`: from the producer to a hub, and from a dispatch point to the producer.
void StartTransportation(VehicleView& self);
void StartDispatchTransportationh(VehicleView& self);

void EnqueueForUnload(VehicleView& self);  // it stands at its hub
void FlyMoney(VehicleView& self);          // ends the trip

Ref<CargoHub> GetCargoHub(const VehicleView& self);
Ref<Producer> GetProducer(const VehicleView& self);

// Waits of some seconds, shown by the progress bar. Unloading ends with the sale money at the hub and true; with false
// if it was going on already or the view was disposed before its end.
Host::Task<bool> StartUnload(Ref<VehicleView> self, float seconds);
Host::Task<> StartDispatch(Ref<VehicleView> self, float seconds);

}  // namespace VehicleViewSystem

namespace VehicleViewMoveSystem {

void Start(VehicleView& self, Ref<WaitingQueue> queue);  // along `path` to the queue at its end
void Update(VehicleView& self);

}  // namespace VehicleViewMoveSystem

void VehicleAddViewEventView(EntityScene& scene, const VehicleAddViewEvent& event);
void VehicleStartRushItemChangeEventViewRefresh(EntityScene& scene, const VehicleStartRushItemChangeEvent& event);
void VehicleStopRushItemChangeEventViewRefresh(EntityScene& scene, const VehicleStopRushItemChangeEvent& event);
void VehicleRushItemAddTimeEventViewRefresh(EntityScene& scene, const VehicleRushItemAddTimeEvent& event);
void VehiclePassSpeedRoadEventSetMul(EntityScene& scene, const VehiclePassSpeedRoadEvent& event);
void VehicleSetOrderLayerEventSetOrderLayer(EntityScene& scene, const VehicleSetOrderLayerEvent& event);
void FlyingObjectActionStartEventVehicleViewRefresh(EntityScene& scene, const FlyingObjectActionStartEvent& event);
void FlyingObjectActionStopEventVehicleViewRefresh(EntityScene& scene, const FlyingObjectActionStopEvent& event);
void SideBarAdActionStartEventVehicleViewRefresh(EntityScene& scene, const SideBarAdActionStartEvent& event);
void SideBarAdActionStopEventVehicleViewRefresh(EntityScene& scene, const SideBarAdActionStopEvent& event);

}  // namespace Corvane
