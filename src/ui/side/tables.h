/*
 * Declares the functions that add the side's entries to the caller's tables.
 */
#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

void ListSideWindows(WindowTable& windows);
void ListSideOverlays(OverlayTable& overlays);

}  // namespace Corvane
