#pragma once

namespace Brasklo {

// Lets the shop that the game came from ask the player for stars. What goes wrong there is only logged.
struct BKRateMgr {
    static void ShowRate();      // over the game
    static void ShowJumpRate();  // on the game's page in the shop
};

}  // namespace Brasklo
