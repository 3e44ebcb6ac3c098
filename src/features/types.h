#pragma once

#include "framework/systems/types.h"
#include "ui/framework/window.h"

namespace Corvane {

void RegisterFeatureTypes(Types& types);
void RegisterFeatureScripts();
void ListFeatureWindows(WindowTable& windows);

}  // namespace Corvane
