/*
 * Answers questions of distance and overlap for points, circles and rectangles in space. The
 * overlap tests project all corners onto an axis and compare the resulting spans; one axis with a
 * gap is enough to prove two shapes apart. BoxesOverlap tries the three world axes,
 * RectanglesOverlap the directions of the sides.
 */
#include "shell/math_library.h"

#include <algorithm>
#include <array>

namespace Corvane::MathLibrary {

namespace {

// An axis that isn't of length 1 stretches the results, but equally for both shapes, so comparing
// them still holds.
float Along(const Host::Vec3& axis, const Host::Vec3& point) {
    return axis.x * point.x + axis.y * point.y + axis.z * point.z;
}

struct Span {
    float low, high;
};

Span SpanOf(const Rectangle& rectangle, const Host::Vec3& axis) {
    auto [low, high] = std::minmax(
        {Along(axis, rectangle.FL), Along(axis, rectangle.FR), Along(axis, rectangle.BL), Along(axis, rectangle.BR)});
    return {low, high};
}

// Seen from there, a gap lies between them.
bool IsSeparating(const Host::Vec3& axis, const Rectangle& a, const Rectangle& b) {
    Span spanA = SpanOf(a, axis), spanB = SpanOf(b, axis);
    // Touching counts as apart: spans 0 to 2 and 2 to 5 are separated.
    return spanA.high <= spanB.low || spanB.high <= spanA.low;
}

}  // namespace

float Distance(const Host::Vec3& a, const Host::Vec3& b) {
    return (a - b).Length();
}

bool IsInRange(const Host::Vec3& a, const Host::Vec3& b, float range) {
    // The sign is checked first because squaring loses it: a range of -2 would otherwise accept a
    // point 1 away.
    return range >= 0 && (a - b).SquaredLength() <= range * range;
}

bool CirclesIntersect(const Host::Vec3& a, float radiusA, const Host::Vec3& b, float radiusB) {
    return IsInRange(a, b, radiusA + radiusB);
}

Rectangle GetRectangle(const Host::Vec3& middle, const Host::Vec3& forward, const Host::Vec3& right, Host::Vec2 scale) {
    // Halved because the middle is the origin: a scale of {4, 2} reaches 2 to each side and 1 to
    // front and back.
    Host::Vec3 side = right * (scale.x / 2), front = forward * (scale.y / 2);
    return {middle + front - side, middle + front + side, middle - front - side, middle - front + side};
}

bool BoxesOverlap(const Rectangle& a, const Rectangle& b) {
    // Along an axis on which both are flat, they are at the same height or apart.
    auto isApart = [&](const Host::Vec3& axis) {
        Span spanA = SpanOf(a, axis), spanB = SpanOf(b, axis);
        // Two rectangles lying at height 0 both have the span 0 to 0, which IsSeparating would
        // call a gap. The comparison is exact, so the slightest difference in height sets them
        // apart.
        bool areFlat = spanA.low == spanA.high && spanB.low == spanB.high;
        return areFlat ? spanA.low != spanB.low : IsSeparating(axis, a, b);
    };
    return !isApart({1, 0, 0}) && !isApart({0, 1, 0}) && !isApart({0, 0, 1});
}

bool RectanglesOverlap(const Rectangle& a, const Rectangle& b) {
    // Opposite sides are parallel, so two directions for each rectangle are enough. A side of
    // length 0 projects everything to 0, which counts as separated.
    const std::array sides{a.FR - a.FL, a.BL - a.FL, b.FR - b.FL, b.BL - b.FL};
    return std::ranges::none_of(sides, [&](const Host::Vec3& side) { return IsSeparating(side, a, b); });
}

}  // namespace Corvane::MathLibrary
