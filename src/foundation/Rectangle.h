/*
 * Describes a box by its size and two values derived from it, which setSize keeps in step.
 */
#pragma once

#include "foundation/Shape.h"

namespace Shapes {

// Centred on its local origin.
class Rectangle : public Shape {
public:
    static Rectangle* create() { return make<Rectangle>(); }
    Rectangle() : Shape(ShapeTypeRectangle) {}
    // The base copies only the shared fields, so the size is set here, which also derives the
    // halves.
    Rectangle(const Rectangle& other) : Shape(other) { setSize(other.size); }

    void setSize(Size newSize);
    void calculateArea() override { area = size.width * size.height; }
    void calculateOpenGLVertices() override;
    Rect containingBox() const override;
    void drawInContext(Utils::UCGContext* context, Point offset, Color color) override;

    Size size, halfSize;
    Point negativeHalfSize;  // the lower-left corner
};

}  // namespace Shapes
