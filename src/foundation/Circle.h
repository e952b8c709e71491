#pragma once

#include "foundation/Shape.h"

namespace Shapes {

class Circle : public Shape {
public:
    Circle() : Shape(ShapeTypeCircle) {}
    Circle(const Circle& other) : Shape(other), radius(other.radius), center(other.center) {}
    bool init() override;

    void calculateArea() override;
    void calculateOpenGLVertices() override;  // around the local origin, wherever the centre is
    Rect containingBox() const override;

    float radius = 0;
    Point center;
};

}  // namespace Shapes
