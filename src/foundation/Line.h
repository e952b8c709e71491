/*
 * A shape of two end points. After they change, calculateOpenGLVertices must run again, while
 * containingBox reads them afresh.
 */
#pragma once

#include "foundation/Shape.h"

namespace Shapes {

class Line : public Shape {
public:
    static Line* create() { return make<Line>(); }
    Line() : Shape(ShapeTypeLine) {}
    Line(const Line& other) : Shape(other), startPoint(other.startPoint), endPoint(other.endPoint) {}

    void calculateOpenGLVertices() override;
    Rect containingBox() const override;

    Point startPoint, endPoint;
};

}  // namespace Shapes
