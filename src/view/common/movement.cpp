/*
 * Moves and turns nodes by one step at a time and finds their way among the children of a path.
 * The functions keep no state, so the caller remembers its waypoint.
 */
#include "view/common/movement.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

namespace {

constexpr float kNoLength = 1e-10f;       // squared
constexpr float kSameDirection = 0.162f;  // degrees: a smaller turn is made at once

}  // namespace

bool MoveToward(Host::Node node, Host::Vec3 target, float distance) {
    Host::Vec3 position = node.WorldPosition();
    Host::Vec3 way = target - position;
    float length = way.SquaredLength();
    // Squares are compared, and a length of zero counts as reached, which also keeps it out of the
    // division below.
    bool reaches = length == 0 || (distance >= 0 && length <= distance * distance);
    Host::Vec3 next = reaches ? target : position + way * (distance / std::sqrt(length));
    node.SetWorldPosition(next);
    return (next - target).SquaredLength() < kNoLength;
}

void TurnToward(Host::Node node, Host::Vec3 way, float maxDegrees) {
    if (way.SquaredLength() < kNoLength) return;
    float wanted = std::atan2(way.y, way.x) / Host::kRadiansPerDegree;
    float turn = std::remainder(wanted - node.WorldAngle(), 360.0f);
    // From 170 to a wanted -170 degrees the turn is 20, not -340. With 5 degrees allowed, 15 are
    // taken back: -185, which is 175.
    if (std::abs(turn) > kSameDirection) wanted -= turn * (1 - std::min(1.0f, maxDegrees / std::abs(turn)));
    node.SetWorldAngle(wanted);
}

Host::Node NearestWaypoint(Host::Node path, Host::Vec3 position) {
    Host::Node nearest = path.Child(0);
    auto distance = [&](Host::Node waypoint) { return (waypoint.WorldPosition() - position).SquaredLength(); };
    for (int i = 1; i < path.ChildCount(); ++i) {
        // Of two that are equally near, the earlier one stays.
        if (distance(path.Child(i)) < distance(nearest)) nearest = path.Child(i);
    }
    return nearest;
}

Host::Node NextWaypoint(Host::Node path, Host::Node waypoint) {
    int next = waypoint.SiblingIndex() + 1;
    return next < path.ChildCount() ? path.Child(next) : Host::Node();
}

}  // namespace Corvane
