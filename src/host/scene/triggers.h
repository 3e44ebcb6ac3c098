#pragma once

#include "host/scene/node.h"

namespace Host {

// A box or a circle that notices others. Zones notice visitors and the other way round; two zones or two visitors
// pass through each other unnoticed. Both nodes' scripts get OnTriggerEnter, then OnTriggerStay at every step, and
// OnTriggerExit, also when the other is switched off or destroyed (then the node may be none).
class Trigger : public Script {
public:
    Vec2 center, size{1, 1};  // of the box, in local units; it turns with its node but is tested as upright
    float radius = 0;         // above 0: a circle
    bool isZone = false;

    void OnActivated() override;
    void OnDeactivated() override;
};

// Finds who entered, stays and left. The frame loop calls it once a frame.
void StepTriggers();

}  // namespace Host
