/*
 * Declares the call that registers the entity types of the features.
 */
#pragma once

#include "framework/systems/types.h"

namespace Corvane {

void RegisterFeatureTypes(Types& types);

}  // namespace Corvane
