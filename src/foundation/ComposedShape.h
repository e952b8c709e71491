#pragma once

#include "foundation/Shape.h"

namespace Shapes {

// Shapes that move as one body. A child takes the group's position and rotation when it is
// added; nothing keeps them in step later.
class ComposedShape : public Shape {
public:
    static ComposedShape* create() { return make<ComposedShape>(); }
    ComposedShape() : Shape(ShapeTypeComposed) {}
    ComposedShape(const ComposedShape&) = delete;
    ~ComposedShape() override;

    void addShape(Shape* child);  // leaves its old group; a group can't be a child
    void removeShape(Shape* child);

    using Shape::copyFrom;
    virtual void copyFrom(const ComposedShape* other);
    virtual void copyWithoutShapesFrom(const ComposedShape* other);
    virtual void copyShapes(const ComposedShape* other);

    void calculateArea() override;
    void calculateOpenGLVertices() override;
    Rect containingBox() const override;
    bool segmentIntersects(Point a, Point b, bool local) const override;
    bool pointIsInside(Point point, bool local) const override;

    RefList<Shape> shapes;
};

}  // namespace Shapes
