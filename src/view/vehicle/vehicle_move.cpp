/*
 * Drives vehicles along the waypoints of their path and hands them to a queue at the end. Start
 * chooses the nearest waypoint and enters the vehicle in the queue's onTheWay list; from then on
 * Update first settles its place in the queue, then asks whether another one goes first, and moves
 * it only if neither holds it back. At the last waypoint CheckEndTransportation stops the drive
 * and enters the vehicle at the producer or for unloading.
 */
#include <algorithm>
#include <utility>

#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "framework/time/time_scale_component.h"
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
    // The flag must agree with what self.queue really is, since it alone decides the cast. It is
    // cleared only on arrival.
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
    // exchange gives the old value, so StartEmj is told once even if the vehicle is added again.
    if (std::exchange(self.inWaitQueue, true)) return;
    Tell(self.esVehicleEmj, OverlayCall::StartEmj);
}

// Whether it stands behind those ahead of it in the queue.
bool TryHandleQueueFollowingRealtime(VehicleView& self) {
    using namespace WaitingQueueSystem;
    if (!self.queue) return false;
    if (!TryGetWaitingIndex(*self.queue, *self.data)) TryEarlyJoinQueue(self);
    // Asked a second time because the vehicle may just have joined, and then it has to keep its
    // distance in this same frame.
    auto index = TryGetWaitingIndex(*self.queue, *self.data);
    return index && IsTooCloseToEarlierWaitingVehicles(*self.queue, *index, self.templateObjTransform.WorldPosition());
}

void SetTarget(VehicleView& self, Host::Node waypoint) {
    self.target = waypoint;
    self.wayAfterTarget = 0;
    // Adds up the legs behind the target: with the next waypoint 3 away and the last one 4
    // further, wayAfterTarget is 7. The path must have an end, for a ring would keep this loop
    // going forever.
    for (Host::Node next; (next = NextWaypoint(self.path, waypoint)); waypoint = next) {
        self.wayAfterTarget += (next.WorldPosition() - waypoint.WorldPosition()).Length();
    }
}

// Roads join on the way. Who has less way left goes first, so there is always one that drives.
bool IsBehindAnother(VehicleView& self) {
    Host::Vec3 position = self.templateObjTransform.WorldPosition();
    // Set before the early return, as the others compare themselves with this value even when this
    // vehicle doesn't wait for anyone.
    self.wayLeft = self.wayAfterTarget + (self.target.WorldPosition() - position).Length();
    if (!self.queue || self.inWaitQueue) return false;
    return std::ranges::any_of(self.queue->onTheWay, [&](const Link<VehicleView>& other) {
        if (!other || other == self || !other->isStart || other->queue != self.queue) return false;
        // The id settles a tie, or two vehicles with equal ways would wait for each other: with 5
        // left for both, number 9 waits and number 8 drives.
        auto place = [](const VehicleView& view) { return std::pair(view.wayLeft, view.InstanceId()); };
        if (place(*other) > place(self)) return false;
        return (other->templateObjTransform.WorldPosition() - position).SquaredLength() < vehicleLength * vehicleLength;
    });
}

// True when it has reached its target.
bool Move(VehicleView& self, float seconds) {
    Host::Vec3 target = self.target.WorldPosition();
    // Taken before the move, since at the target there would be no direction left to turn to.
    Host::Vec3 way = target - self.templateObjTransform.WorldPosition();
    float speed = VehicleSystem::GetSpeed(*self.data) * self.speedMul;
    bool isThere = MoveToward(self.templateObjTransform, target, speed * seconds);
    TurnToward(self.car, way, Config().TbVehicleConfig->RotateSpeed * seconds);
    return isThere;
}

void CheckEndTransportation(VehicleView& self) {
    // An inner waypoint only passes the drive on to the next one; what follows is for the end of
    // the path.
    if (Host::Node next = NextWaypoint(self.path, self.target)) {
        return SetTarget(self, next);
    }
    self.isStart = false;
    self.inWaitQueue = false;
    self.isArrived = true;
    Tell(self.esVehicleEmj, OverlayCall::StopEmj);
    SetActive(self.exhaustTransform, false);
    VehicleViewSystem::ShowHurry(self, false);
    // Reads the flag and clears it in one step, so the next arrival counts as one for unloading
    // unless the flag is set again.
    bool isAtProducer = std::exchange(self.isStartDispatch, false);
    if (!self.queue) return;
    if (isAtProducer) {
        ProducerViewProductionQueueSystem::Enqueue(*self.queue.As<ProducerView>(), *self.data);
    } else {
        VehicleViewSystem::EnqueueForUnload(self);
    }
}

}  // namespace

void Start(VehicleView& self, Ref<WaitingQueue> queue) {
    // Ends a parking that may still be under way, so that it doesn't pull at the vehicle while it
    // drives.
    self.parking.Kill();
    SetTarget(self, NearestWaypoint(self.path, self.templateObjTransform.WorldPosition()));
    self.queue = queue;
    self.isStart = true;
    self.isArrived = false;
    if (!queue) return;
    // Drops vehicles that are gone or have arrived, and this one too, so that it is listed just
    // once after push_back.
    std::erase_if(queue->onTheWay, [&](const auto& other) { return !other || !other->isStart || other == self; });
    queue->onTheWay.push_back(self);
}

void Update(VehicleView& self) {
    if (!self.isStart || !self.target || WorldHelper::IsWorldPaused(*self.DomainScene())) return;
    bool holds = TryHandleQueueFollowingRealtime(self);
    // A speedRoadId of -1 means that it is on no speed road. The exhaust then shows only while the
    // vehicle is sped up, and not while the queue holds it.
    SetActive(self.exhaustTransform, !holds && (self.speedRoadId != -1 || VehicleSystem::IsSpeedUp(*self.data)));
    // IsBehindAnother is skipped while the queue holds the vehicle; wayLeft stays right all the
    // same, because it doesn't move.
    bool drives = !holds && !IsBehindAnother(self);
    VehicleViewSystem::ShowHurry(self, drives);
    if (!drives) return;
    bool isThere = Move(self, TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance));
    if (isThere) CheckEndTransportation(self);
}

}  // namespace Corvane::VehicleViewMoveSystem
