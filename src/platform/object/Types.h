/*
 * Small value types whose arithmetic can mostly run at compile time. Products of two vectors or
 * colours work part by part, and comparisons are exact. Sizes and rates are taken as given; only
 * Rect::Intersect keeps its result from going below 0.
 */
#pragma once

#include <algorithm>
#include <cmath>

/// Vectors, colours and rectangles. y grows upward, angles are degrees about z, colours may exceed 1.

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    // Both parts of o must be nonzero for a finite result.
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec2&) const = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float _x, float _y, float _z = 0) : x(_x), y(_y), z(_z) {}
    // A Vec2 converts without a cast and lands at z = 0, so a depth that should survive must be
    // passed along.
    constexpr Vec3(Vec2 v, float _z = 0) : x(v.x), y(v.y), z(_z) {}
    constexpr Vec2 xy() const { return {x, y}; }
    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    constexpr bool operator==(const Vec3&) const = default;
};

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    constexpr bool operator==(const Vec4&) const = default;
};

struct Color {
    // The default is opaque white, which changes nothing when another colour is multiplied by it.
    float r = 1, g = 1, b = 1, a = 1;

    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;
};

/// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr Vec2 Size() const { return {width, height}; }
    // The left and bottom edges belong to the rectangle, the right and top ones do not, so a point
    // on the border of two neighbours is in only one. A width or height of 0 or less contains
    // nothing.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    /// Returns true if the rectangles overlap. Touching edges do not count.
    constexpr bool Overlaps(const Rect& o) const {
        return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top();
    }
    /// Returns the part that both cover, without width or height where they don't overlap.
    constexpr Rect Intersect(const Rect& o) const {
        // For spans 0 to 4 and 6 to 9, left is 6 and the smaller right edge is 4; the width of -2
        // becomes 0.
        const float left = std::max(x, o.x), bottom = std::max(y, o.y);
        return {left, bottom, std::max(0.0f, std::min(Right(), o.Right()) - left),
                std::max(0.0f, std::min(Top(), o.Top()) - bottom)};
    }
    constexpr bool operator==(const Rect&) const = default;
};

// t is not limited to 0 to 1: Lerp(2, 10, 1.5) gives 14.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
// Each axis has its own t: from (0, 0) to (10, 20), t = (0.5, 0.25) gives (5, 5).
constexpr Vec2 Lerp(Vec2 a, Vec2 b, Vec2 t) { return {Lerp(a.x, b.x, t.x), Lerp(a.y, b.y, t.y)}; }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
// Alpha is blended like the other channels and does not weight them.
constexpr Color Lerp(Color a, Color b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

/// Turns a rate that rises steadily from 0 to 1 into one that starts and ends softly.
constexpr float Eased(float rate) { return rate * rate * (3 - 2 * rate); }
