#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "host/input/input.h"
#include "host/scene/visuals.h"

// The camera stands on a rig: one node that carries CameraMove and CameraControl, with the camera below it.
namespace Corvane {

// How a rig moves.
struct CameraMoveData {
    Host::Vec3 startPosition;
    float speed = 4;  // share of the way that is left, per second, close to the target
    // World directions of a drag to the right and up.
    Host::Vec3 xDirection{-1, 0, 0}, yDirection{0, -1, 0};
    Host::Vec3 offsetMinRange{-10, -10, 0},
        offsetMaxRange{10, 10, 0};  // from the start; from the world's middle after Init

    void Init();
};

// Moves the rig by one finger. The rig runs after a target that stays in range, so it glides to a stop, softly also at
// the edges.
class CameraMove : public Host::Script {
public:
    CameraMoveData originCameraMoveData;                         // of the scene
    float groundWidth = std::numeric_limits<float>::infinity();  // the screen never shows what lies beside it
    float groundMiddle = 0;
    float OffsetDelta = 20;  // world units for a way over the whole screen
    float deceleration = 5;  // share of the way that is left, per second
    float decelerationDistance = 0.01f;
    Host::Rect bounds;  // a touch there never moves the camera

    bool CanMove = true;
    std::function<bool()> isBlocked = [] { return false; };  // by an open window
    Host::Node followTarget;

    const CameraMoveData& InstanceData() const { return instanceData_; }
    void SetRange(Host::Vec3 least, Host::Vec3 most);
    void SetData(const CameraMoveData& data);  // and goes to its start
    void SetOriginData() { SetData(originInstanceData_); }

    void Move(Host::Vec3 position);
    void ResetY();  // to the world's middle line
    void SetPositionImmediate(Host::Vec3 position) { GetNode().SetWorldPosition(Clamp(position)); }
    bool IsCanMove() const { return CanMove && !isBlocked(); }
    bool HasFollowTarget() const { return static_cast<bool>(followTarget); }
    bool InBounds(Host::Vec3 position) const { return bounds.Contains(position.Flat()); }

    void OnCreated() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroyed() override;

    Host::Vec3 Clamp(Host::Vec3 position) const;

private:
    bool IsPanning(const Host::FingerRef& finger) const;
    float OnGround(float x) const;
    void TouchOnFingerDown(const Host::FingerRef& finger);
    void TouchOnFingerMove(const Host::FingerRef& finger);

    CameraMoveData instanceData_, originInstanceData_;
    Host::Vec3 targetPos_;
    bool isDragged_ = false;
    Host::Vec2 pointDownPos_;  // of the finger
    Host::Vec3 currentPos_;    // of the rig then
    int downListener_ = 0, moveListener_ = 0;
};

// Zooms by two fingers.
class CameraControl : public Host::Script {
public:
    enum class ZoomMode { Fov, Position, OrthoSize };  // by its angle of view, not at all, or by what it sees

    Host::Part<Host::Camera> cam;
    ZoomMode zoomMode = ZoomMode::OrthoSize;
    float targetFov = 0;  // degrees
    float minFov = 30, maxFov = 90;
    float fovZoomSpeed = 10;  // degrees per second
    float targetOrthoSize = 0;
    float minOrthoSize = 2, maxOrthoSize = 10;
    float widestView = std::numeric_limits<float>::infinity();  // world units that there are to see
    float orthoZoomSpeed = 3;                                   // world units per second
    float pinchOrthoSensitivity = 0.04f;  // world units or degrees for a pixel of a screen as high as the design
    // A quick pinch zooms further than a slow one, in those pixels per second.
    float pinchSlowSpeed = 500, pinchFastSpeed = 2000, pinchMaxSpeedScale = 3, pinchSpeedCurvePower = 1.5f;
    std::function<bool()> isBlocked = [] { return false; };  // by an open window

    void Zoom(float delta);
    void ZoomFov(float delta);
    void ZoomOrthoSize(float delta);
    void ZoomPosition(float /*delta*/) {}
    float LargestSize() const { return WithinGround(maxOrthoSize); }
    float WithinGround(float size) const;

    void OnCreated() override;
    void OnFrame() override;

private:
    float PinchDelta();  // of this frame

    float lastPinchDistance_ = -1;  // none without two fingers
};

// Shows things only while the camera is at their height.
class CameraDisplayObject : public Host::Script {
public:
    std::vector<Host::Node> transformList;
    float yRange = 10;

    void Add(Host::Node node) { transformList.push_back(node); }
    void OnAfterFrame() override;
};

}  // namespace Corvane
