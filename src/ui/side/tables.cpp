/*
 * Fills the window table and the overlay table for the side of the screen by passing the caller's
 * table on to one list function after another; no state is kept between calls.
 */
#include "ui/side/tables.h"

#include "ui/side/boosts.h"
#include "ui/side/camera_tips.h"
#include "ui/side/information.h"
#include "ui/side/quest_bar.h"
#include "ui/side/turntable_btn.h"
#include "ui/side/vehicle_speed_up.h"
#include "ui/side/worlds.h"

namespace Corvane {

void ListSideWindows(WindowTable& windows) {
    ListWorldWindow(windows);
    ListSpeedUpWindow(windows);
    ListInformationWindows(windows);
}

void ListSideOverlays(OverlayTable& overlays) {
    ListWorldButtons(overlays);
    ListCameraTips(overlays);
    ListSpeedUpButtons(overlays);
    ListQuestBar(overlays);
    ListBoosts(overlays);
    ListInformation(overlays);
    ListTurntableBtn(overlays);
}

}  // namespace Corvane
