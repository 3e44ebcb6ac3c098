#pragma once

#include "framework/entity/entity.h"
#include "host/ui/canvas.h"

namespace Corvane {

// A canvas that stands in the world: what rises from workshops and vehicles hangs below it.
struct CanvasViewComponent : Entity {
    Host::Part<Host::Canvas> threeDCanvas;
    Host::Node threeDCanvasTrans;
};

namespace CanvasViewComponentSystem {

void Load(CanvasViewComponent& self);
void OnDestroy(CanvasViewComponent& self);

}  // namespace CanvasViewComponentSystem

}  // namespace Corvane
