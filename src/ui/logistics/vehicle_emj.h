#pragma once

#include "host/base/task.h"
#include "ui/framework/widget.h"

namespace Corvane {

// What the driver thinks of standing in a queue: now and then a bubble with a face.
struct ESVehicleEmj : Widget {
    ImageElement E_IconImage{this, "BG/E_Icon"};
    Host::CancelToken token;  // of the faces, while they come

    void ShowWindow(const Ref<Entity>& vehicle) override;
    void Hear(OverlayCall call) override;
};

}  // namespace Corvane
