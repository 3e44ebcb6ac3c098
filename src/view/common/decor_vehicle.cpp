/*
 * Takes a vehicle's node from the pool, plays its animations and drives it along waypoints. Drive
 * only notes the target and hands out a task; Step, called by Update while there is a target, does
 * the moving and completes that task at the end. LoadTemplate has to come first, End last.
 */
#include "view/common/decor_vehicle.h"

#include <utility>

#include "shell/scene_node_pool.h"
#include "framework/time/time_scale_component.h"

namespace Corvane::DecorVehicleSystem {

namespace {

constexpr float kRotateSpeed = 100;  // degrees per second

}  // namespace

void LoadTemplate(DecorVehicle& self, const std::string& key, Host::Node parent) {
    self.token = Host::CancelToken::Make();
    self.templateObjTransform = SceneNodePoolContainerSystem::Fetch(key, parent);
    SkelViewComponentSystem::Load(*self.AddComponent<SkelViewComponent>(), self.templateObjTransform.Find("Root"));
}

float PlayAnim(DecorVehicle& self, const std::string& name, bool loop) {
    return SkelViewComponentSystem::PlayAnim(*self.GetComponent<SkelViewComponent>(), name, 1, loop);
}

Host::Task<> PlayAnimOnce(Ref<DecorVehicle> self, std::string name) {
    return WaitGameTime(PlayAnim(*self, name), self->token);
}

Host::Task<> Drive(DecorVehicle& self, Host::Node waypoint) {
    self.target = waypoint;
    self.stopsThere = false;
    // One drive at a time: a new one replaces the source of the one before.
    return self.arrival.emplace().Wait();
}

Host::Task<> DriveTo(DecorVehicle& self, Host::Node place) {
    auto arrival = Drive(self, place);
    // Only after Drive, which clears it.
    self.stopsThere = true;
    return arrival;
}

void Step(DecorVehicle& self) {
    float seconds = TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    Host::Vec3 target = self.target.WorldPosition();
    // Taken before the move, since on arrival no way would be left to turn along.
    Host::Vec3 way = target - self.templateObjTransform.WorldPosition();
    bool isThere = MoveToward(self.templateObjTransform, target, self.speed * seconds);
    TurnToward(self.templateObjTransform, way, kRotateSpeed * seconds);
    if (!isThere) return;
    self.target = self.stopsThere ? Host::Node() : NextWaypoint(self.target.Parent(), self.target);
    // The source is taken out before it completes, so a waiter that drives on at once can store a
    // new one.
    if (!self.target) std::exchange(self.arrival, std::nullopt)->Complete();
}

void End(DecorVehicle& self) {
    self.token.Cancel();
    self.arrival.reset();
    SceneNodePoolContainerSystem::Recycle(self.templateObjTransform);
}

}  // namespace Corvane::DecorVehicleSystem
