#pragma once

#include "host/scene/node.h"

namespace Corvane {

// Names the world that a window serves, once there is more than one: kit/world_name, in the windows of what each world
// has of its own.
class WorldNameScript : public Host::Script {
public:
    void OnActivated() override;
};

}  // namespace Corvane
