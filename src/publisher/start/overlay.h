#pragma once

#include <string>

#include "host/ui/widgets.h"

namespace Brasklo {

// What developers see over the game: frames a second, and whom the services take the player for.
class DebugOverlay : public Host::Script {
public:
    static inline std::string fpsText;

    static void Show();
    void OnFrame() override;

private:
    Host::Part<Host::Label> label_;
};

}  // namespace Brasklo
