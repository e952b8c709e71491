/*
 * Does the arithmetic of flat geometry on small value types: Rect holds an origin with a size,
 * Bounds two corners that move apart as points are included, and Transform an affine map applied
 * by multiplication. Points and bounds stand to the right of the transform, and in a chain the
 * outermost transform stands on the left. Comparisons with == are exact, with no allowance for
 * rounding.
 */
#pragma once

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

struct Point {
    float x = 0, y = 0;

    bool operator==(const Point&) const = default;
    Point operator+(Point p) const { return {x + p.x, y + p.y}; }
    Point operator-(Point p) const { return {x - p.x, y - p.y}; }
    Point operator-() const { return {-x, -y}; }
    Point operator*(float f) const { return {x * f, y * f}; }
    Point operator/(float f) const { return {x / f, y / f}; }
    Point& operator+=(Point p) { return *this = *this + p; }
    Point& operator-=(Point p) { return *this = *this - p; }
    Point& operator*=(float f) { return *this = *this * f; }
    float length() const { return std::hypot(x, y); }
    float distance(Point p) const { return (*this - p).length(); }
};

struct Size {
    float width = 0, height = 0;

    bool operator==(const Size&) const = default;
    Size operator*(float f) const { return {width * f, height * f}; }
    Size operator/(float f) const { return {width / f, height / f}; }
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    Rect() = default;
    Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    Rect(Point origin, Size size) : Rect(origin.x, origin.y, size.width, size.height) {}

    bool operator==(const Rect&) const = default;
    Point origin() const { return {x, y}; }
    Size size() const { return {width, height}; }
    Point center() const { return {x + width / 2, y + height / 2}; }
    // Counter-clockwise from the lower-left one.
    std::array<Point, 4> corners() const {
        return {{{minX(), minY()}, {maxX(), minY()}, {maxX(), maxY()}, {minX(), maxY()}}};
    }
    float minX() const { return x; }
    float minY() const { return y; }
    float maxX() const { return x + width; }
    float maxY() const { return y + height; }

    // Edges count as inside.
    bool contains(Point p) const { return p.x >= minX() && p.x <= maxX() && p.y >= minY() && p.y <= maxY(); }
    // Edges count here too: x from 0 to 10 meets x from 10 to 20. Widths and heights are taken to
    // be 0 or more.
    bool intersects(const Rect& r) const {
        return minX() <= r.maxX() && r.minX() <= maxX() && minY() <= r.maxY() && r.minY() <= maxY();
    }
};

// The smallest upright rectangle around what was included; empty at first.
struct Bounds {
    // Turned inside out, so that the first point included sets both corners. Coordinates must stay
    // between -1e9 and 1e9 for that.
    Point low{1e9f, 1e9f}, high{-1e9f, -1e9f};

    Bounds() = default;
    Bounds(Point low, Point high) : low(low), high(high) {}
    explicit Bounds(const Rect& r) : Bounds(r.origin(), {r.maxX(), r.maxY()}) {}

    // A single point or a flat line isn't empty: its corners may be equal, but not crossed.
    bool isEmpty() const { return low.x > high.x || low.y > high.y; }
    void include(Point p) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    // Boxes that lie apart give crossed corners: x from 0 to 4 and x from 6 to 9 give low 6 and
    // high 4, which isEmpty() reports.
    Bounds common(const Bounds& b) const {
        return {{std::max(low.x, b.low.x), std::max(low.y, b.low.y)},
                {std::min(high.x, b.high.x), std::min(high.y, b.high.y)}};
    }
    bool touches(const Bounds& b) const { return !common(b).isEmpty(); }
    Bounds grown(float by) const { return {low - Point{by, by}, high + Point{by, by}}; }
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    bool operator==(const Transform&) const = default;
    Point operator*(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    // All four corners are needed, as a turn can make any of them the outermost. A quarter turn (a
    // 0, b 1, c -1, d 0) takes the box from (0, 0) to (2, 1) into the one from (-1, 0) to (0, 2).
    Bounds operator*(const Bounds& b) const {
        Bounds result;
        for (const Point corner : {b.low, b.high, Point{b.low.x, b.high.y}, Point{b.high.x, b.low.y}})
            result.include(*this * corner);
        return result;
    }

    // The inner transform first, then this one.
    Transform operator*(const Transform& inner) const {
        // A shift by 10 times a doubling takes x = 3 to 6, then to 16; the other way round it
        // would be 26.
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }

    // 0 for a transform that flattens everything. It has no inverse and gives the identity.
    float determinant() const { return a * d - b * c; }
    Transform inverse() const;
};

}  // namespace engine
