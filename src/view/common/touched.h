#pragma once

#include "host/scene/node.h"

// What the last finger came down on.
namespace Corvane {

bool IsTouched(Host::Node branch);  // something that can be pressed there
bool IsWindowTouched();             // of the screen, not on a thing of the world

}  // namespace Corvane
