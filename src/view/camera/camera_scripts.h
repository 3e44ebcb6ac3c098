#pragma once

#include <functional>
#include <limits>

#include "host/input/input.h"
#include "host/scene/visuals.h"

// The camera stands on a rig: one node that carries CameraMove and CameraControl, with the camera below it.
namespace Corvane {

// Moves the rig by one finger. The rig runs after a target that stays in range, so it glides to a stop, softly also at
// the edges.
class CameraMove : public Host::Script {
public:
    // World directions of a drag to the right and up.
    Host::Vec3 xDirection{-1, 0, 0}, yDirection{0, -1, 0};
    Host::Vec3 offsetMinRange{-10, -10, 0}, offsetMaxRange{10, 10, 0};
    float groundWidth = std::numeric_limits<float>::infinity();  // the screen never shows what lies beside it
    float OffsetDelta = 20;                                      // world units for a way over the whole screen
    float deceleration = 10;                                     // share of the way that is left, per second
    float decelerationDistance = 0.01f;
    float speed = 4;  // the same within that distance

    bool CanMove = true;
    std::function<bool()> isBlocked = [] { return false; };  // by an open window
    Host::Node followTarget;

    void Move(Host::Vec3 position);
    void SetPositionImmediate(Host::Vec3 position) { GetNode().SetWorldPosition(Clamp(position)); }
    bool IsCanMove() const { return CanMove && !isBlocked(); }

    void OnCreated() override { targetPos_ = GetNode().WorldPosition(); }
    void OnStart() override;
    void OnFrame() override;
    void OnDestroyed() override;

    Host::Vec3 Clamp(Host::Vec3 position) const;

private:
    bool IsPanning(const Host::FingerRef& finger) const;
    float OnGround(float x) const;
    void TouchOnFingerDown(const Host::FingerRef& finger);
    void TouchOnFingerMove(const Host::FingerRef& finger);

    Host::Vec3 targetPos_;
    bool isDragged_ = false;
    Host::Vec2 pointDownPos_;  // of the finger
    Host::Vec3 currentPos_;    // of the rig then
    int downListener_ = 0, moveListener_ = 0;
};

// Zooms by two fingers.
class CameraControl : public Host::Script {
public:
    Host::Part<Host::Camera> cam;
    float targetOrthoSize = 0;
    float minOrthoSize = 2, maxOrthoSize = 10;
    float widestView = std::numeric_limits<float>::infinity();  // world units, on screens wider than a phone's
    float orthoZoomSpeed = 20;                                  // world units per second
    float pinchOrthoSensitivity = 0.015f;  // world units for a pixel of a screen as high as the design
    // A quick pinch zooms further than a slow one, in those pixels per second.
    float pinchSlowSpeed = 500, pinchFastSpeed = 2000, pinchMaxSpeedScale = 3, pinchSpeedCurvePower = 1.5f;

    void Zoom(float delta);
    float LargestSize() const;

    void OnCreated() override { targetOrthoSize = cam->orthographicSize; }
    void OnFrame() override;

private:
    float PinchDelta();  // of this frame

    float lastPinchDistance_ = -1;  // none without two fingers
};

}  // namespace Corvane
