#pragma once

#include "framework/systems/types.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

// The widgets that others are made of. Windows and overlays come with their tables.
void RegisterScreenTypes(Types& types);

// The scripts that templates can name.
void RegisterScreenScripts();

void ListScreenWindows(WindowTable& windows);
void ListScreenOverlays(OverlayTable& overlays);

}  // namespace Corvane
