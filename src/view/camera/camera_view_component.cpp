/*
 * Connects the game to the rig and lens of the scene's camera. Awake finds both and lets them ask
 * IsWindowOpen whether they are blocked. The window events keep the list behind that answer, in a
 * component of the camera view. The functions of CameraHelper that steer the camera go through Rig
 * and Lens, which take the instance for granted, so Awake has to run first.
 */
#include "view/camera/camera_view_component.h"

#include <algorithm>

#include "host/ui/canvas.h"
#include "shell/effects.h"
#include "shell/global.h"
#include "view/camera/camera_helper.h"

namespace Corvane {

void Awake(CameraViewComponent& self) {
    CameraViewComponent::Instance = self;
    self.mainCamera = Host::Camera::Main();
    self.mainCameraRootCameraMove = self.mainCamera.GetNode().GetInParents<CameraMove>();
    self.cameraControl = self.mainCamera.GetNode().GetInParents<CameraControl>();
    auto canvas =
        Global::Instance ? Global::Instance->uiNormalRoot.GetInParents<Host::Canvas>() : Host::Part<Host::Canvas>();
    if (canvas) self.uiCamera = canvas->Eye();
    self.AddComponent<CameraCanMoveComponent>();
    // A function and not a value, so the answer follows the list as windows open and close.
    self.mainCameraRootCameraMove->isBlocked = self.cameraControl->isBlocked = CameraHelper::IsWindowOpen;
}

namespace CameraCanMoveComponentSystem {

void AddOpenedUI(CameraCanMoveComponent& self, const std::string& window) {
    constexpr const char* filterUIList[] = {"UIMain",  "UIAdInterstitialTip", "UICurrencyBar",
                                            "UIGuide", "UIBeginGuideMask",    "UIIllustrated"};
    auto& opened = self.openedOtherUIList;
    // The windows named above leave the camera free. A window shown twice is listed once.
    if (std::ranges::count(filterUIList, window) || std::ranges::count(opened, window)) return;
    opened.push_back(window);
}

void RemoveOpenedUI(CameraCanMoveComponent& self, const std::string& window) {
    // A name that is not listed changes nothing, so windows that were filtered out need no check
    // here.
    std::erase(self.openedOtherUIList, window);
}

bool CheckHasOpenUI(const CameraCanMoveComponent& self) {
    return !self.openedOtherUIList.empty();
}

}  // namespace CameraCanMoveComponentSystem

namespace {

Ref<CameraCanMoveComponent> OpenWindows() {
    auto& camera = CameraViewComponent::Instance;
    // Without a camera view there is no list: the events are dropped and IsWindowOpen says false.
    return camera ? camera->GetComponent<CameraCanMoveComponent>() : nullptr;
}

}  // namespace

void ShowWindowEventAddUI(EntityScene&, const ShowWindowEvent& event) {
    if (auto windows = OpenWindows()) {
        CameraCanMoveComponentSystem::AddOpenedUI(*windows, std::string(event.window));
    }
}

void HideWindowEventRemoveUI(EntityScene&, const HideWindowEvent& event) {
    if (auto windows = OpenWindows()) {
        CameraCanMoveComponentSystem::RemoveOpenedUI(*windows, std::string(event.window));
    }
}

namespace CameraHelper {

bool IsWindowOpen() {
    auto windows = OpenWindows();
    return windows && CameraCanMoveComponentSystem::CheckHasOpenUI(*windows);
}

namespace {

CameraMove& Rig() {
    return *CameraViewComponent::Instance->mainCameraRootCameraMove;
}
CameraControl& Lens() {
    return *CameraViewComponent::Instance->cameraControl;
}

}  // namespace

void SetPosition(Host::Vec3 position) {
    Rig().Move(position);
    // Move gives the rig its new target, and this puts it there without the glide. With only this
    // call it would still have the old target to run after.
    Rig().SetPositionImmediate(position);
}

void MovePosition(Host::Vec3 position) {
    Rig().Move(position);
}

Host::Task<> SetPositionWithTime(Host::Vec3 position) {
    Rig().Move(position);  // where it stays then
    // The motion works on the node itself, past the rig's own limits, so its end is clamped here.
    return MotionWrap::DoMoveWrap(Rig().GetNode(), Rig().Clamp(position), 0.5f, Host::Ease::Linear);
}

Host::Vec3 GetCurrentPosition() {
    return Rig().GetNode().WorldPosition();
}

bool IsInSight(Host::Vec3 place, float margin) {
    Host::Vec2 point = Host::Camera::Main()->WorldToScreen(place), size = Host::Screen::Size();
    // The margin is a share of the screen on each side. With 0.1 on a width of 1000, x has to lie
    // between 100 and 900, both excluded. From 0.5 on nothing is in sight.
    return point.x > size.x * margin && point.x < size.x * (1 - margin) && point.y > size.y * margin &&
           point.y < size.y * (1 - margin);
}

void SetFollowTarget(Host::Node target) {
    Rig().followTarget = target;
}

void SetSpeed(float speed) {
    Rig().OffsetDelta = speed;
}

void SetSize(float size) {
    // The target goes along, so that no older one is left to zoom to. It keeps the size as given,
    // while the lens gets what WithinGround makes of it.
    MoveSize(size);
    Lens().cam->orthographicSize = Lens().WithinGround(size);
}

void MoveSize(float size) {
    Lens().targetOrthoSize = size;
}

float GetCurSize() {
    return Lens().cam->orthographicSize;
}

bool MoveMinSize() {
    if (GetCurSize() <= Lens().minOrthoSize) return false;
    MoveSize(Lens().minOrthoSize);
    return true;
}

bool MoveMaxSize() {
    // LargestSize and not maxOrthoSize, because the ground may allow a wide screen less than that.
    if (GetCurSize() >= Lens().LargestSize()) return false;
    MoveSize(Lens().LargestSize());
    return true;
}

void RefreshRange(float minX, float maxX, float minY, float maxY, float minSize, float maxSize) {
    // The ranges are a phone's. Wider screens see no more of the ground, which ends there.
    float phoneWidth = 2 * maxSize * Host::kDesignSize.x / Host::kDesignSize.y;
    // The rig's middle goes from minX to maxX, and half a phone's widest view lies beyond each
    // end. A range from -10 to 20 with a phone width of 12 gives a ground of 42 about the middle
    // 5.
    Rig().groundWidth = Lens().widestView = maxX - minX + phoneWidth;
    Rig().groundMiddle = (minX + maxX) / 2;
    Rig().SetRange({minX, minY}, {maxX, maxY});
    Lens().minOrthoSize = minSize;
    Lens().maxOrthoSize = maxSize;
}

void CanMove(bool canMove) {
    Rig().CanMove = canMove;
}

void AddToCameraDisplayObject(Host::Node node) {
    CameraViewComponent::Instance->mainCamera.GetNode().GetOrAdd<CameraDisplayObject>()->Add(node);
}

}  // namespace CameraHelper

}  // namespace Corvane
