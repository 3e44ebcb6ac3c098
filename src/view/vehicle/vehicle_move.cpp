#include "config/tables.h"
#include "features/guide/guide.h"
#include "framework/time/time_scale_component.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "view/common/movement.h"
#include "view/common/stage_nodes.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/seams.h"
#include "view/vehicle/vehicle_view.h"

namespace Corvane::VehicleViewMoveSystem {

namespace {

// Each queue does its own when someone is added.
void AddToQueue(VehicleView& self, int index) {
    if (self.isStartDispatch) {
        ProducerViewProductionQueueSystem::AddVehicleToWaitingQueue(*self.queue.As<ProducerView>(), *self.data, index);
    } else {
        CargoHubViewQueueSyetem::AddVehicleToWaitingQueue(*self.queue.As<CargoHubView>(), *self.data, index);
    }
}

// Near the end of the queue it takes its place there while it is still driving.
void TryEarlyJoinQueue(VehicleView& self) {
    using namespace WaitingQueueSystem;
    Host::Vec3 position = self.templateObjTransform.WorldPosition();
    auto index = TryGetEarlyJoinWaitingQueueIndex(*self.queue, *self.data, position);
    if (!index) return;
    AddToQueue(self, *index);
    if (std::exchange(self.inWaitQueue, true)) return;
    Tell(self.esVehicleEmj, OverlayCall::StartEmj);
}

// Whether it stands behind those ahead of it in the queue.
bool TryHandleQueueFollowingRealtime(VehicleView& self) {
    using namespace WaitingQueueSystem;
    if (!self.queue) return false;
    if (!TryGetWaitingIndex(*self.queue, *self.data)) TryEarlyJoinQueue(self);
    auto index = TryGetWaitingIndex(*self.queue, *self.data);
    return index && IsTooCloseToEarlierWaitingVehicles(*self.queue, *index, self.templateObjTransform.WorldPosition());
}

// True when it has reached its target.
bool Move(VehicleView& self, float seconds) {
    Host::Vec3 target = self.target.WorldPosition();
    Host::Vec3 way = target - self.templateObjTransform.WorldPosition();
    float speed = VehicleSystem::GetSpeed(*self.data) * self.speedMul;
    bool isThere = MoveToward(self.templateObjTransform, target, speed * seconds);
    TurnToward(self.car, way, Config().TbVehicleConfig->RotateSpeed * seconds);
    return isThere;
}

void ArriveAtHub(CargoHubView& hub, Vehicle& vehicle) {
    using namespace CargoHubViewQueueSyetem;
    GuideHelper::CheckGuide(*hub.DomainScene(), GuideType::FollowCar);
    if (TryGetWaitingIndex(hub, vehicle)) return StartVehicleQueue(hub);
    EnqueueForUnload(hub, vehicle);
}

void CheckEndTransportation(VehicleView& self) {
    if (Host::Node next = NextWaypoint(self.path, self.target)) {
        self.target = next;
        return;
    }
    self.isStart = false;
    self.inWaitQueue = false;
    self.isArrived = true;
    Tell(self.esVehicleEmj, OverlayCall::StopEmj);
    SetActive(self.exhaustTransform, false);
    bool isAtProducer = std::exchange(self.isStartDispatch, false);
    if (!self.queue) return;
    if (isAtProducer) {
        ProducerViewProductionQueueSystem::Enqueue(*self.queue.As<ProducerView>(), *self.data);
    } else {
        ArriveAtHub(*self.queue.As<CargoHubView>(), *self.data);
    }
}

}  // namespace

void Update(VehicleView& self) {
    if (!self.isStart || !self.target || WorldHelper::IsWorldPaused(*self.DomainScene())) return;
    bool holds = TryHandleQueueFollowingRealtime(self);
    SetActive(self.exhaustTransform, !holds && (self.speedRoadId > 0 || VehicleSystem::IsSpeedUp(*self.data)));
    if (holds) return;
    bool isThere = Move(self, TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance));
    if (isThere) CheckEndTransportation(self);
}

}  // namespace Corvane::VehicleViewMoveSystem
