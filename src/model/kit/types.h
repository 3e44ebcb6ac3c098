/*
 * Declares the one call that registers the kit's component types.
 */
#pragma once

#include "framework/systems/types.h"

namespace Corvane {

void RegisterModelKitTypes(Types& types);

}  // namespace Corvane
