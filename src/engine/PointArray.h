/*
 * Wraps a vector of points in a reference-counted object, so that its holders see each other's
 * changes.
 */
#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

#include <vector>

namespace engine {

// An ordered list of points that several owners share.
class PointArray : public Object {
public:
    static PointArray* create(int capacity) { return make<PointArray>(capacity); }
    bool init(int capacity) {
        // Only reserves room: count() stays 0, and set() works on appended points alone.
        points.reserve(capacity);
        return true;
    }

    void append(Point point) { points.push_back(point); }
    Point get(int index) const { return points[index]; }
    void set(int index, Point point) { points[index] = point; }
    int count() const { return static_cast<int>(points.size()); }

    std::vector<Point> points;
};

}  // namespace engine
