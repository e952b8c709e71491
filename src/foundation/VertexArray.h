#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <vector>

// An outline of a level file: points behind a count and a mode.
class VertexArray : public Object {
public:
    static VertexArray* create() { return make<VertexArray>(); }
    virtual bool init() { return true; }

    void addVertex(Point vertex) { vertices.push_back(vertex); }
    Point getVertex(int index) const { return vertices[index]; }
    bool canDrawPath() const { return count > (mode == 1 || mode == 2 ? 1 : 2); }

    int count = 0, mode = 0;
    std::vector<Point> vertices;
};
