#pragma once

#include "host/scene/node.h"

namespace Corvane {

// While this node is seen, the other one is not: the scaffold instead of the house, the meadow instead of the scaffold.
// Let only one node hide another; to hide it for two reasons, put it into one more.
class HidesScript : public Host::Script {
public:
    Host::Node other;

    void OnActivated() override { Show(false); }
    void OnDeactivated() override { Show(true); }

private:
    void Show(bool isShown) const {
        if (other) other.SetActive(isShown);
    }
};

}  // namespace Corvane
