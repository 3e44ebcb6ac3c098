/*
 * Builds a camera rig for the view tests and reads its position. Needs the camera view component
 * to exist before the position is read.
 */
#pragma once

#include "host/scene/visuals.h"
#include "view/camera/camera_view_component.h"

namespace Corvane {

inline void AddCameraRig() {
    Host::Node rig = Host::Node::Make("CameraRig");
    rig.SetActive(false);  // until the rig has its lens
    auto camera = Host::Node::Make("Camera", rig).Add<Host::Camera>();
    camera->isMain = true;
    rig.Add<CameraMove>()->deceleration = 10;
    auto lens = rig.Add<CameraControl>();
    lens->cam = camera;
    lens->orthoZoomSpeed = 20;
    lens->pinchOrthoSensitivity = 0.015f;
    rig.SetActive(true);
}

inline Host::Vec3 CameraPosition() {
    // The node that pans is the root of the rig, not the camera below it.
    return CameraViewComponent::Instance->mainCameraRootCameraMove->GetNode().WorldPosition();
}

}  // namespace Corvane
