#pragma once

#include "ui/framework/overlay.h"

namespace Corvane {

void ListLogisticsOverlays(OverlayTable& overlays);

}  // namespace Corvane
