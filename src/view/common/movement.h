#pragma once

#include "host/scene/node.h"

// How vehicles, decoration and airships move: straight from waypoint to waypoint. A path is a node whose children are
// its waypoints. All of it works on nodes of worlds that are not shown.
namespace Corvane {

// By at most `distance`, and never past the target. True once it is there.
bool MoveToward(Host::Node node, Host::Vec3 target, float distance);

// About z, the short way round, until the node's x axis points along `way`. Nothing happens for no way at all.
void TurnToward(Host::Node node, Host::Vec3 way, float maxDegrees);

Host::Node NearestWaypoint(Host::Node path, Host::Vec3 position);  // throws without any
// The one after `waypoint`; none after the last.
Host::Node NextWaypoint(Host::Node path, Host::Node waypoint);

}  // namespace Corvane
