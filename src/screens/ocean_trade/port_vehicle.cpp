/*
 * Drives the trucks along the parts of the road and empties the one at its end. Update moves a
 * truck towards the end marker of its part unless the one before is too near, then passes it to
 * the next part or, behind the last, to the page. The page's loop calls StartLoadItem, which flies
 * the container to a ship and sends the truck off. As it leaves it clears currentPortVehicle, and
 * that lets the next truck roll on.
 */
#include "screens/ocean_trade/port_vehicle.h"

#include <algorithm>

#include "config/rows/ocean_trade.h"
#include "config/tables.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "host/scene/tween.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "screens/ocean_trade/port_ship.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"
#include "ui/framework/effects.h"

namespace Corvane {

namespace {

constexpr float safeFollowDistance = 1.65f;  // between the middles of two trucks
constexpr int lastPath = UIOceanTrade::roadParts;

UIOceanTrade& PageOf(const ESPortVehicle& self) {
    return *self.GetParent<UIOceanTrade>();
}

float XOf(const GroupElement& marker) {
    return marker.GetNode().WorldPosition().x;
}
float XOf(const ESPortVehicle& truck) {
    return truck.uiTransform.WorldPosition().x;
}

// To its start, with the nose towards its end.
void EnterPath(ESPortVehicle& self, int path) {
    const RoadPart& road = PageOf(self).Road(path);
    self.currentPath = path;
    self.uiTransform.SetWorldPosition(road.start.GetNode().WorldPosition());
    // The picture is mirrored when the end lies left of the start.
    self.uiTransform.SetLocalScale({XOf(road.end) < XOf(road.start) ? -1.f : 1.f, 1});
}

bool ShouldWait(const ESPortVehicle& self) {
    UIOceanTrade& page = PageOf(self);
    // While one truck is unloaded the whole last part stands still, whatever the distances.
    if (self.currentPath == lastPath && page.currentPortVehicle) return true;
    auto place = std::ranges::find(page.vehicleItems, &self, [](const auto& each) { return each.Get(); });
    // The front truck, and one no longer in the queue, has nobody to wait for.
    if (place == page.vehicleItems.end() || place == page.vehicleItems.begin()) return false;
    const ESPortVehicle& before = **std::prev(place);
    // Distance is measured along x alone, so it means something just for two trucks on the same
    // part. At x 4 and 3 the rear one waits, as 1 is less than 1.65; at 5 and 3 it drives.
    return before.currentPath == self.currentPath && std::abs(XOf(before) - XOf(self)) < safeFollowDistance;
}

bool HasSpaceForNextPath(const ESPortVehicle& self, int path) {
    UIOceanTrade& page = PageOf(self);
    // Goes from the back of the queue, so the first truck found on the path is the last that
    // entered it and the nearest to its start.
    for (auto truck = page.vehicleItems.rbegin(); truck != page.vehicleItems.rend(); ++truck) {
        if ((*truck)->currentPath != path) continue;
        return std::abs(XOf(**truck) - XOf(page.Road(path).start)) >= safeFollowDistance;
    }
    return true;
}

void AdvanceToNextPath(ESPortVehicle& self) {
    if (self.currentPath < lastPath) {
        // Without space the truck stays at the end marker and tries again in a later frame.
        if (HasSpaceForNextPath(self, self.currentPath + 1)) EnterPath(self, self.currentPath + 1);
        return;
    }
    // Goes to 4, which is no part of the road. Together with isMoving it takes the truck out of
    // Update for good.
    self.currentPath++;
    self.isMoving = false;
    UIOceanTradeSystem::SetCurVehicle(PageOf(self), self);
}

Host::Task<> Leave(Ref<ESPortVehicle> self) {
    UIOceanTrade& page = PageOf(*self);
    // Leaving the queue and clearing the link come before the drive, so the next truck can move up
    // while this one is still on its way out.
    std::erase_if(page.vehicleItems, [&](const auto& each) { return each.Get() == &*self; });
    page.currentPortVehicle = nullptr;
    Host::Node node = self->uiTransform;
    Host::Vec3 exit = page.EG_VehicleLeveRectTransform.GetNode().WorldPosition();
    float seconds = (exit - node.WorldPosition()).Flat().Length() / Config().TbOceanTradeConfig->VehicleMoveSpeed;
    Host::MoveTo(node, exit, seconds).SetEase(Host::Ease::Linear);
    co_await WaitRealTime(seconds);
    // This wait has no token, so a page closed meanwhile is noticed here, before the data is used.
    if (self->IsDisposed()) co_return;
    PortVehicleSystem::Leave(*self->data);
    self->Dispose();
}

}  // namespace

void ESPortVehicle::Refresh() {
    SetActive(EG_ContainerRectTransform, data->count > 0);
    E_ContainerImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(ContainerPicture(data->color));
}

void ESPortVehicle::Update() {
    if (!isMoving || ShouldWait(*this)) return;
    Host::Vec3 here = uiTransform.WorldPosition();
    float way = XOf(PageOf(*this).Road(currentPath).end) - here.x;
    // Close enough counts as arrived, since a position built from steps need not hit the marker
    // exactly.
    if (std::abs(way) < 0.01f) return AdvanceToNextPath(*this);
    float step = Config().TbOceanTradeConfig->VehicleMoveSpeed * Host::GetClock().frameDelta;
    // The clamp works in both directions and stops at the marker: with a step of 0.05 and 0.03 to
    // go, the truck moves 0.03.
    uiTransform.SetWorldPosition({here.x + std::clamp(way, -step, step), here.y, here.z});
}

namespace ESPortVehicleSystem {

void StartMoveAlongPath(ESPortVehicle& self) {
    self.isMoving = true;
    EnterPath(self, 1);
}

Host::Task<> StartLoadItem(Ref<ESPortVehicle> self, Ref<ESPortShip> ship) {
    // Reduced before the flight, so Refresh hides the container on the truck as its flying picture
    // sets out, and the loop does not hand it out twice.
    PortVehicleSystem::ReduceCount(*self->data);
    self->Refresh();
    co_await UIUtil::FlyObj(ResourcesPathWrap::UIFlyContainer, ContainerPicture(self->data->color),
                            self->EG_ContainerRectTransform.GetNode().WorldPosition(),
                            ship->shipContainerScript.GetNode().WorldPosition(), {},
                            Config().TbOceanTradeConfig->ItemFlyTime);
    if (self->IsDisposed() || ship->IsDisposed()) co_return;  // the player went home meanwhile
    ESPortShipSystem::AddCount(*ship);
    // The truck keeps its place until the container has landed, and this frees it for the next
    // one.
    Leave(self).Forget();
}

}  // namespace ESPortVehicleSystem

}  // namespace Corvane
