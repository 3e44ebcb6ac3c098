#pragma once

#include "host/input/input.h"

namespace Corvane {

// Tells when a finger comes to a button and when it leaves the screen, for what works while it is held.
class UIButton : public Host::PointerScript {
public:
    Host::Notice<> pointDownAction, pointUpAction;

    void OnPointerDown() override { pointDownAction.Tell(); }
    void OnPointerUp() override { pointUpAction.Tell(); }
};

}  // namespace Corvane
