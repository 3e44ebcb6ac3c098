#pragma once

#include <vector>

#include "host/scene/node.h"

namespace Host {

// A box that notices others. Zones notice visitors and the other way round; two zones or two visitors
// pass through each other unnoticed. Both nodes' scripts get OnTriggerEnter, then OnTriggerStay at every step, and
// OnTriggerExit, also when the other is switched off or destroyed (then the node may be none).
class Trigger : public Script {
public:
    Vec2 center, size{1, 1};  // in local units; a turned box counts as the upright one around it
    bool isZone = false;

    void OnActivated() override;
    void OnDeactivated() override;

private:
    friend void StepTriggers();
    Rect WorldBounds() const;
    void Leave(Part<Trigger> visitor);
    std::vector<Part<Trigger>> inside_;  // of a zone
};

// Moves its node by itself once something pushed it.
class Body : public Script {
public:
    float mass = 1;
    float drag = 0;  // share of its speed that it loses in a second
    Vec2 velocity;
    void Push(Vec2 force);  // for one frame
    void OnFrame() override;
};

// Finds who entered, stays and left. The frame loop calls it once a frame.
void StepTriggers();

}  // namespace Host
