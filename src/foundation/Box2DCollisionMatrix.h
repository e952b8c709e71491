#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <vector>

// Which groups of fixtures collide; all do at first. Indexes run from 0 to size - 1.
class Box2DCollisionMatrix : public Object {
public:
    using Rows = std::vector<std::vector<bool>>;

    explicit Box2DCollisionMatrix(int size) : size(size), rows(createCollisionMatrix(size)) {}

    bool groupIndex(short a, short b) const { return rows[a][b]; }
    void setShouldCollide(bool value, short a, short b);
    void setShouldCollide(bool value, short group);  // with every group, itself included

    static Rows createCollisionMatrix(int size) { return Rows(size, std::vector<bool>(size, true)); }
    static void clearCollisionMatrix(Rows& rows) { rows.clear(); }

    const int size;

private:
    Rows rows;
};
