#pragma once

#include "host/scene/node.h"

// For switches and held buttons, which a test works without a finger: it fails on hidden ones, as a button's click
// does.
template <class Part>
Part& InSight(Part& part) {
    if (!part->IsActive()) throw Host::Failure("out of sight: " + part->GetNode().Path());
    return part;
}
