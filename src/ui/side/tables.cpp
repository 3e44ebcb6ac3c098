#include "ui/side/tables.h"

#include "ui/side/camera_tips.h"
#include "ui/side/vehicle_speed_up.h"
#include "ui/side/worlds.h"

namespace Corvane {

void ListSideWindows(WindowTable& windows) {
    ListWorldWindow(windows);
    ListSpeedUpWindow(windows);
}

void ListSideOverlays(OverlayTable& overlays) {
    ListWorldButtons(overlays);
    ListCameraTips(overlays);
    ListSpeedUpButtons(overlays);
}

}  // namespace Corvane
