/*
 * Moves and zooms the camera by targets that input sets and that each frame comes closer to. A
 * finger going down stores where it and the camera were, its moves turn the way since then into a
 * clamped target, and the frame step eases the node there; a follow target takes the place of the
 * finger. A pinch of two fingers shifts the target size or field of view in the same manner. A
 * separate script shows listed nodes only near its own height.
 */
#include "view/camera/camera_scripts.h"

#include <algorithm>
#include <cmath>

#include "host/base/clock.h"
#include "host/ui/canvas.h"

namespace Corvane {

namespace {

constexpr float kNoDistance = 1e-10f;  // squared

// A way too short to divide by gives a zero vector, so no infinite values come out.
Host::Vec3 Direction(const Host::Vec3& way) {
    float length = way.Length();
    return length > 1e-5f ? way * (1 / length) : Host::Vec3();
}

bool IsFinite(const Host::Vec3& v) {
    return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

float WidthByHeight() {
    return Host::Screen::Size().x / Host::Screen::Size().y;
}

// Stops at the target: from 5 with a step of 2, a target of 9 gives 7 and a target of 6 gives 6.
// The step must not be negative, since std::clamp needs its bounds in order.
float MoveToward(float value, float target, float step) {
    return value + std::clamp(target - value, -step, step);
}

}  // namespace

// Turns the range from offsets into world positions. It must run once for each copy, as a second
// run would add the start again; OnCreated therefore calls it on a copy.
void CameraMoveData::Init() {
    offsetMinRange = offsetMinRange + startPosition;
    offsetMaxRange = offsetMaxRange + startPosition;
}

void CameraMove::OnCreated() {
    originInstanceData_ = originCameraMoveData;
    originInstanceData_.Init();
    SetOriginData();
}

void CameraMove::SetData(const CameraMoveData& data) {
    instanceData_ = data;
    targetPos_ = data.startPosition;
    GetNode().SetWorldPosition(data.startPosition);
}

// Clamp compares these with world positions, so they are absolute in spite of the field names. No
// coordinate of least may exceed that of most, as std::clamp requires.
void CameraMove::SetRange(Host::Vec3 least, Host::Vec3 most) {
    instanceData_.offsetMinRange = least;
    instanceData_.offsetMaxRange = most;
}

void CameraMove::OnStart() {
    downListener_ = Host::Input::FingerDown().Add([this](const Host::FingerRef& finger) { TouchOnFingerDown(finger); });
    moveListener_ = Host::Input::FingerMove().Add([this](const Host::FingerRef& finger) { TouchOnFingerMove(finger); });
}

void CameraMove::OnDestroyed() {
    // The listeners hold a bare this, so they must be gone before the component is, else the next
    // touch would call into a dead object.
    Host::Input::FingerDown().Remove(downListener_);
    Host::Input::FingerMove().Remove(moveListener_);
}

Host::Vec3 CameraMove::Clamp(Host::Vec3 position) const {
    const Host::Vec3 &least = instanceData_.offsetMinRange, &most = instanceData_.offsetMaxRange;
    // The ground limit is applied to x last, so it wins over the range.
    return {OnGround(std::clamp(position.x, least.x, most.x)), std::clamp(position.y, least.y, most.y),
            std::clamp(position.z, least.z, most.z)};
}

// Keeps the side edges of the view on the ground. With ground 40 wide and a screen twice as wide
// as high, size 5 shows 10 to each side and leaves 10 of room around the middle. From size 10 on
// the room is 0 and x is held at the middle.
float CameraMove::OnGround(float x) const {
    auto camera = Host::Camera::Main();
    if (!camera) return x;
    float room = std::max(groundWidth / 2 - camera->orthographicSize * WidthByHeight(), 0.0f);
    return std::clamp(x, groundMiddle - room, groundMiddle + room);
}

void CameraMove::Move(Host::Vec3 position) {
    targetPos_ = Clamp(position);
}

void CameraMove::ResetY() {
    // Written to the target as well as the node, else OnFrame would ease back to the old height.
    targetPos_.y = 0;
    GetNode().SetWorldPosition(targetPos_);
}

bool CameraMove::IsPanning(const Host::FingerRef& finger) const {
    if (!IsCanMove() || HasFollowTarget() || finger->index != 0) return false;
    auto camera = Host::Camera::Main();
    return !camera || !InBounds(camera->ScreenToWorld(finger->screenPosition));
}

void CameraMove::TouchOnFingerDown(const Host::FingerRef& finger) {
    isDragged_ = IsPanning(finger);
    if (!isDragged_) return;
    // Both anchors stay fixed for the whole drag, and each move is worked out from them, so
    // rounding does not add up from event to event.
    pointDownPos_ = finger->screenPosition;
    currentPos_ = GetNode().WorldPosition();
}

void CameraMove::TouchOnFingerMove(const Host::FingerRef& finger) {
    if (finger->index != 0) return;
    // A finger that was down before the map could be moved starts its drag here, else the map would jump.
    if (!isDragged_ || !IsPanning(finger)) return TouchOnFingerDown(finger);
    // Only the share of the screen counts: a finger that crosses half the width moves the target
    // by half of OffsetDelta along xDirection, at any resolution.
    Host::Vec2 way = finger->screenPosition - pointDownPos_;
    Host::Vec3 position = currentPos_ +
                          Direction(instanceData_.xDirection) * (OffsetDelta * way.x / Host::Screen::Size().x) +
                          Direction(instanceData_.yDirection) * (OffsetDelta * way.y / Host::Screen::Size().y);
    if (IsFinite(position)) Move(position);
}

void CameraMove::OnFrame() {
    Host::Vec3 position = GetNode().WorldPosition();
    if (followTarget) {
        Host::Vec3 followed = followTarget.WorldPosition();
        Move({followed.x, followed.y, position.z});
    }
    targetPos_.x = OnGround(targetPos_.x);  // a wider view has less room to the sides
    Host::Vec3 way = targetPos_ - position;
    float distance = way.SquaredLength();
    if (!IsCanMove() || !IsFinite(targetPos_) || distance < kNoDistance) return;
    // Compares squares to spare a root. Each frame covers a share of the way that is left: a rate
    // of 5 and a frame of 0.02 seconds make a tenth. The cap at 1 keeps a long frame from
    // overshooting.
    float rate = distance < decelerationDistance * decelerationDistance ? instanceData_.speed : deceleration;
    GetNode().SetWorldPosition(position + way * std::min(1.0f, rate * Host::GetClock().frameDelta));
}

void CameraControl::OnCreated() {
    targetOrthoSize = cam->orthographicSize;
    targetFov = cam->FieldOfView();
}

void CameraControl::Zoom(float delta) {
    // A NaN would pass through std::clamp into the target and from there into the camera.
    if (delta == 0 || std::isnan(delta)) return;
    switch (zoomMode) {
        case ZoomMode::Fov:
            return ZoomFov(delta);
        case ZoomMode::Position:
            return ZoomPosition(delta);
        case ZoomMode::OrthoSize:
            return ZoomOrthoSize(delta);
    }
}

void CameraControl::ZoomFov(float delta) {
    targetFov = std::clamp(cam->FieldOfView() + delta, minFov, maxFov);
}

void CameraControl::ZoomOrthoSize(float delta) {
    targetOrthoSize = std::clamp(cam->orthographicSize + delta, minOrthoSize, LargestSize());
}

float CameraControl::WithinGround(float size) const {
    // Turns the widest view into a size: 30 wide on a screen twice as wide as high gives 7.5. The
    // smallest size wins when that is larger still.
    return std::min(size, std::max(minOrthoSize, widestView / 2 / WidthByHeight()));
}

void CameraControl::OnFrame() {
    // Measured even while zooming is blocked, so that the last distance stays current and the view
    // does not jump when the block ends.
    float pinch = PinchDelta();
    if (!isBlocked()) Zoom(pinch);
    float seconds = Host::GetClock().frameDelta;
    if (zoomMode == ZoomMode::Fov) {
        cam->SetFieldOfView(MoveToward(cam->FieldOfView(), targetFov, fovZoomSpeed * seconds));
    } else if (zoomMode == ZoomMode::OrthoSize) {
        cam->orthographicSize =
            MoveToward(cam->orthographicSize, WithinGround(targetOrthoSize), orthoZoomSpeed * seconds);
    }
}

float CameraControl::PinchDelta() {
    const auto& fingers = Host::Input::ActiveFingers();
    if (fingers.size() < 2) {
        // A negative distance stands for no earlier one, so the first frame of a pinch gives no
        // change.
        lastPinchDistance_ = -1;
        return 0;
    }
    // Scales to the design height, so that the same share of the screen counts alike at any
    // resolution.
    float pixels = Host::kDesignSize.y / Host::Screen::Size().y;
    float distance = (fingers[0]->screenPosition - fingers[1]->screenPosition).Length() * pixels;
    float before = std::exchange(lastPinchDistance_, distance);
    float seconds = Host::GetClock().unscaledFrameDelta;
    if (before < 0 || seconds <= 0) return 0;
    float pinchSpeed = std::abs(before - distance) / seconds;
    // Runs from 0 at the slow speed to 1 at the fast one, which must differ. With 100 and 500, a
    // pinch at 300 gives 0.5; a largest scale of 3 and a power of 1 then make the factor 2.
    float quickness = std::clamp((pinchSpeed - pinchSlowSpeed) / (pinchFastSpeed - pinchSlowSpeed), 0.0f, 1.0f);
    float factor = 1 + (pinchMaxSpeedScale - 1) * std::pow(quickness, pinchSpeedCurvePower);
    return (before - distance) * pinchOrthoSensitivity * factor;
}

void CameraDisplayObject::OnAfterFrame() {
    float height = GetNode().WorldPosition().y;
    for (Host::Node node : transformList) {
        // The limit itself is outside: at height 10 with a range of 5, a node at 6 is shown and
        // one at 5 is hidden.
        if (node) node.SetActive(std::abs(node.WorldPosition().y - height) < yRange);
    }
}

}  // namespace Corvane
