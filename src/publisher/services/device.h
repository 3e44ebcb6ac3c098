#pragma once

#include <functional>

// What the phone's own system does for the layer.
namespace Brasklo {

// Tells when the phone itself sends the game to the background. Its callbacks come on the main thread, before the phone
// may end the program.
class AppLifecycle {
public:
    virtual ~AppLifecycle() = default;
    virtual void Observe(std::function<void()> paused, std::function<void()> resumed) = 0;
};

// The shop that the game came from.
class GameShop {
public:
    virtual ~GameShop() = default;
    // Both ask the player for stars; nothing comes back.
    virtual void ShowRate() = 0;      // over the game
    virtual void ShowJumpRate() = 0;  // on the game's page in the shop
};

}  // namespace Brasklo
