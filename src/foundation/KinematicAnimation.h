#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <vector>

class Box2DWorld;
namespace Shapes {
class Shape;
}

// Drives a shape along a path, over and over; from the path's end it jumps back to the start.
class KinematicAnimation : public Object {
public:
    static KinematicAnimation* create() { return make<KinematicAnimation>(); }
    virtual bool init() { return true; }

    void update();  // every frame, after the world's step
    void forceCenter(Point position);

    std::vector<Point> offsets;  // each from the one before; the first, the path's origin, isn't travelled
    UnownedPtr<Shapes::Shape> shape = nullptr;
    UnownedPtr<Box2DWorld> world = nullptr;
    float speed = 0;  // in m/s

private:
    void startSegment();

    std::size_t index = 0;  // of the offset that is travelled; 0 before the start
    Point pathStart, segmentStart;
};
