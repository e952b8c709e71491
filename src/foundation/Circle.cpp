/*
 * Measures a circle and lays out the square around it, with corners at plus and minus the radius,
 * so radius 2 spans -2 to 2 on both axes.
 */
#include "foundation/Circle.h"

#include <numbers>

namespace Shapes {

bool Circle::init() {
    if (!Shape::init()) return false;
    radius = 0;
    center = {};
    return true;
}

void Circle::calculateArea() {
    area = static_cast<float>(radius * (radius * std::numbers::pi));
}

void Circle::calculateOpenGLVertices() {
    clearOpenGLVertices();
    const float r = radius;
    openGLVertices = {-r, -r, -r, r, r, -r, r, r};
    openGLTextureVertices = {0, 1, 0, 0, 1, 1, 1, 0};  // flipped against the rectangle's
}

// Built on center alone; the shape's position plays no part.
Rect Circle::containingBox() const {
    return {center.x - radius, center.y - radius, 2 * radius, 2 * radius};
}

}  // namespace Shapes
