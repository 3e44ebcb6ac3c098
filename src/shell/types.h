#pragma once

#include "framework/systems/types.h"

namespace Corvane {

void RegisterShellTypes(Types& types);

// The scripts that templates can name.
void RegisterShellScripts();

}  // namespace Corvane
