#pragma once

#include "host/scene/math.h"

namespace Corvane {

// Lies anywhere in space. F is its front, B its back, L its left and R its right.
struct Rectangle {
    Host::Vec3 FL, FR, BL, BR;
};

namespace MathLibrary {

float Distance(const Host::Vec3& a, const Host::Vec3& b);
bool IsInRange(const Host::Vec3& a, const Host::Vec3& b, float range);  // also just at the range
bool CirclesIntersect(const Host::Vec3& a, float radiusA, const Host::Vec3& b, float radiusB);

// Around its middle. `forward` and `right` are of length 1; `scale` is its width and its depth.
Rectangle GetRectangle(const Host::Vec3& middle, const Host::Vec3& forward, const Host::Vec3& right, Host::Vec2 scale);

// Whether they share more than an edge. The first takes only the boxes around them, with sides along the axes; the
// second any two that lie in one plane.
bool BoxesOverlap(const Rectangle& a, const Rectangle& b);
bool RectanglesOverlap(const Rectangle& a, const Rectangle& b);

}  // namespace MathLibrary

}  // namespace Corvane
