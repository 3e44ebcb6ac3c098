#pragma once

#include "framework/entity/entity.h"
#include "host/scene/node.h"
#include "host/scene/visuals.h"

namespace Corvane {

// A model seen by a camera of its own, for previews: both stand in one template.
struct WidgetShow3DViewComponent : Entity {
    Host::Node templateObj;
    Host::Part<Host::Camera> camera;
    Host::Node modelPoint;  // where the model goes
};

namespace WidgetShow3DViewComponentSystem {

void Load(WidgetShow3DViewComponent& self);  // finds both in the template
void EnableCamera(WidgetShow3DViewComponent& self);
void DisableCamera(WidgetShow3DViewComponent& self);

}  // namespace WidgetShow3DViewComponentSystem

}  // namespace Corvane
