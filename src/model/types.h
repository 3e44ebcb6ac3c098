#pragma once

#include "framework/systems/types.h"

namespace Corvane {

// Every entity type of the economy.
void RegisterModelTypes(Types& types);

}  // namespace Corvane
