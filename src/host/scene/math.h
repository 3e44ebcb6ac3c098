/*
 * Small value types for points, rectangles, colors and flat transforms, with the arithmetic that
 * the scene and the input build on. An Affine carries points from a node's measures to those
 * around it, products chain such steps, and Inverse leads back.
 */
#pragma once

#include <cmath>

namespace Host {

struct Vec2 {
    float x = 0, y = 0;
    // Compares exactly, without tolerance.
    friend bool operator==(const Vec2&, const Vec2&) = default;
    Vec2 operator+(Vec2 b) const { return {x + b.x, y + b.y}; }
    Vec2 operator-(Vec2 b) const { return {x - b.x, y - b.y}; }
    Vec2 operator*(float k) const { return {x * k, y * k}; }
    Vec2 operator*(Vec2 b) const { return {x * b.x, y * b.y}; }  // each axis by itself
    float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;
    Vec3() = default;
    Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    friend bool operator==(const Vec3&, const Vec3&) = default;
    Vec3 operator+(const Vec3& b) const { return {x + b.x, y + b.y, z + b.z}; }
    Vec3 operator-(const Vec3& b) const { return {x - b.x, y - b.y, z - b.z}; }
    Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
    float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vec2 Flat() const { return {x, y}; }
};

struct Rect {  // x and y are the lower left corner
    float x = 0, y = 0, width = 0, height = 0;
    friend bool operator==(const Rect&, const Rect&) = default;
    // The left and lower edges belong to it, the right and upper ones don't, so a point on the
    // border of two neighbours lies in just one.
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    Vec2 Size() const { return {width, height}; }
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    friend bool operator==(const Color&, const Color&) = default;
};

// Takes a point (x, y) to (a x + c y + x0, b x + d y + y0).
struct Affine {
    // The defaults leave every point where it is.
    float a = 1, b = 0, c = 0, d = 1, x0 = 0, y0 = 0;

    Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + x0, b * p.x + d * p.y + y0}; }
    // Leaves out the offset: for ways and directions, which have no place.
    Vec2 ApplyVector(Vec2 v) const { return {a * v.x + c * v.y, b * v.x + d * v.y}; }
    // First `inner`, then this one.
    Affine operator*(const Affine& inner) const {
        // The axes go through as directions and the origin as a point. Doubling after a shift by
        // (3, 0) gives an offset of (6, 0).
        Vec2 x = ApplyVector({inner.a, inner.b}), y = ApplyVector({inner.c, inner.d});
        Vec2 origin = Apply({inner.x0, inner.y0});
        return {x.x, x.y, y.x, y.y, origin.x, origin.y};
    }
    // Something squeezed to nothing has no way back: every point then comes from the origin.
    Affine Inverse() const {
        float area = a * d - b * c;
        if (area == 0) return {0, 0, 0, 0, 0, 0};
        Affine back{d / area, -b / area, -c / area, a / area};
        // The offset has to be undone in the inner measures. For a scale of 2 and an offset of (6,
        // 0) it becomes (-3, 0), so (6, 0) goes back to 0.5 * 6 - 3 = 0.
        Vec2 origin = back.ApplyVector({x0, y0});
        back.x0 = -origin.x;
        back.y0 = -origin.y;
        return back;
    }
};

inline constexpr float kRadiansPerDegree = 3.14159265f / 180;

inline float Lerp(float from, float to, float t) {
    // t isn't limited, so values outside 0 to 1 go beyond the ends.
    return from + (to - from) * t;
}
inline Vec2 Lerp(Vec2 from, Vec2 to, float t) {
    return from + (to - from) * t;
}
inline Vec3 Lerp(const Vec3& from, const Vec3& to, float t) {
    return from + (to - from) * t;
}
inline Color Lerp(const Color& from, const Color& to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

// The same direction in 0 to 360.
inline float FullTurnAngle(float degrees) {
    // fmod keeps the sign: -450 gives -90 and then 270, while 450 gives 90.
    float angle = std::fmod(degrees, 360.0f);
    return angle < 0 ? angle + 360.0f : angle;
}

}  // namespace Host
