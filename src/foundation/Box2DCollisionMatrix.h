#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <vector>

// Which groups of fixtures collide; all do at first. Indexes run from 0 to size - 1.
class Box2DCollisionMatrix : public Object {
public:
    explicit Box2DCollisionMatrix(int size) : size(size), collides(size * size, true) {}

    bool groupIndex(short a, short b) const { return collides[a * size + b]; }
    void setShouldCollide(bool value, short a, short b);
    void setShouldCollide(bool value, short group);  // with every group, itself included

    const int size;

private:
    std::vector<bool> collides;
};
