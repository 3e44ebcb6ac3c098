#pragma once

#include "host/scene/node.h"

namespace Corvane {

// Never turns with what it belongs to: goods on a vehicle, a shadow on the ground.
class UprightScript : public Host::Script {
public:
    void OnAfterFrame() override { GetNode().SetWorldAngle(0); }
};

}  // namespace Corvane
