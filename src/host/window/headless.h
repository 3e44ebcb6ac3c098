#pragma once

#include "host/window/options.h"
#include "host/window/program.h"

namespace Host {

// Plays the game by the commands on standard input, see Options::Help. For end-to-end tests and for a look at the game
// on a machine without a screen.
int RunHeadless(const Program& program, const Options& options);

}  // namespace Host
