/*
 * Declares the two functions that enter logistics windows and overlays into tables.
 */
#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

void ListLogisticsWindows(WindowTable& windows);
void ListLogisticsOverlays(OverlayTable& overlays);

}  // namespace Corvane
