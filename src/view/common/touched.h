#pragma once

#include "host/scene/node.h"

// What the last finger came down on.
namespace Corvane {

bool IsTouched(Host::Node branch);  // something that can be pressed there
bool IsWindowTouched();             // of the screen, not on a thing of the world

// Of the screen, but no more than a cover of the world: who taps there taps beside all that is open.
class CoversWorldScript : public Host::Script {};

}  // namespace Corvane
