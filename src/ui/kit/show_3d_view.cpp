/*
 * Finds the camera and the model's place by their names in the template; Load has to run before
 * the camera is switched on or off, since both use the part it stores.
 */
#include "ui/kit/show_3d_view.h"

namespace Corvane::WidgetShow3DViewComponentSystem {

void Load(WidgetShow3DViewComponent& self) {
    self.camera = self.templateObj.Find("Camera").Get<Host::Camera>();
    self.modelPoint = self.templateObj.Find("3DObjPoint");
}

void EnableCamera(WidgetShow3DViewComponent& self) {
    self.camera.GetNode().SetActive(true);
}

void DisableCamera(WidgetShow3DViewComponent& self) {
    self.camera.GetNode().SetActive(false);
}

}  // namespace Corvane::WidgetShow3DViewComponentSystem
