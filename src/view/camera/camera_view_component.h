#pragma once

#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "model/events/app_events.h"
#include "view/camera/camera_scripts.h"

namespace Corvane {

// How the game reaches the camera of its scene.
struct CameraViewComponent : Entity {
    static inline Link<CameraViewComponent> Instance;

    Host::Part<CameraMove> mainCameraRootCameraMove;
    Host::Part<CameraControl> cameraControl;
    Host::Part<Host::Camera> mainCamera;
    Host::Part<Host::Camera> uiCamera;  // none: windows need no camera to be drawn
};
void Awake(CameraViewComponent& self);

// Under most windows the world stands still.
struct CameraCanMoveComponent : Entity {
    std::vector<std::string> openedOtherUIList;
};

namespace CameraCanMoveComponentSystem {

void AddOpenedUI(CameraCanMoveComponent& self, const std::string& window);
void RemoveOpenedUI(CameraCanMoveComponent& self, const std::string& window);
bool CheckHasOpenUI(const CameraCanMoveComponent& self);

}  // namespace CameraCanMoveComponentSystem

void ShowWindowEventAddUI(EntityScene& scene, const ShowWindowEvent& event);
void HideWindowEventRemoveUI(EntityScene& scene, const HideWindowEvent& event);

}  // namespace Corvane
