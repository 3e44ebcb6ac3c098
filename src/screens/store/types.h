/*
 * Declares the three calls that enter the store's widgets, windows and buttons.
 */
#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

void RegisterStoreWidgets(Types& types);
void ListStoreWindows(WindowTable& windows);
void ListStoreButtons(OverlayTable& overlays);

}  // namespace Corvane
