/*
 * Instantiates the world canvas, keeps it across scene changes and destroys it together with its
 * component.
 */
#include "shell/world_canvas.h"

#include "shell/assets.h"
#include "shell/resources_path_wrap.h"

namespace Corvane::CanvasViewComponentSystem {

void Load(CanvasViewComponent& self) {
    self.threeDCanvasTrans = AssetManagementHelper::Instantiate(ResourcesPathWrap::ThreeDCanvas);
    self.threeDCanvasTrans.KeepAcrossScenes();
    self.threeDCanvas = self.threeDCanvasTrans.Get<Host::Canvas>();
}

void OnDestroy(CanvasViewComponent& self) {
    // The node is empty if Load has never run for this component.
    if (self.threeDCanvasTrans) self.threeDCanvasTrans.Destroy();
}

}  // namespace Corvane::CanvasViewComponentSystem
