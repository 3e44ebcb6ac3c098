#pragma once

#include "host/ui/widgets.h"

namespace Brasklo {

// What developers see over the game: frames a second, and whom the services take the player for.
class DebugOverlay : public Host::Script {
public:
    static void Show();
    void OnFrame() override;

private:
    Host::Part<Host::Label> label_;
    float seconds_ = 0;
    int frames_ = 0;
};

}  // namespace Brasklo
