/*
 * Declares the one call that adds the logistics types.
 */
#pragma once

#include "framework/systems/types.h"

namespace Corvane {

void RegisterLogisticsTypes(Types& types);

}  // namespace Corvane
