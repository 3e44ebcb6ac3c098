/*
 * Declares the functions that fill the window and overlay tables.
 */
#pragma once

#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

void ListMainWindows(WindowTable& windows);
void ListProducerOverlays(OverlayTable& overlays);

}  // namespace Corvane
