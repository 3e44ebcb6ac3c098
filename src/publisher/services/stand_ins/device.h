#pragma once

#include "publisher/services/device.h"
#include "publisher/services/stand_ins/stand_in.h"

namespace Brasklo {

class AppLifecycleStandIn : public AppLifecycle {
public:
    void Observe(std::function<void()> paused, std::function<void()> resumed) override;

private:
    StandIn service_{"lifecycle"};
};

// A window that calls itself a simulation takes the stars.
class GameShopStandIn : public GameShop {
public:
    void ShowRate() override { Ask("ShowRate"); }
    void ShowJumpRate() override { Ask("ShowJumpRate"); }

private:
    void Ask(const std::string& call);

    StandIn service_{"shop"};
};

}  // namespace Brasklo
