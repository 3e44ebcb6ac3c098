#pragma once

#include "host/window/program.h"

namespace Host {

// Shows the game and hands it the player's mouse, fingers and keys until the window is closed.
int RunWindow(const Program& program);

}  // namespace Host
