/*
 * Holds a group of shapes and answers for them as a whole: areas are summed, boxes united, and a
 * hit on one child is a hit on the group. The list owns references to the children while each
 * child points back to its group, so adding and removing must change both sides.
 */
#include "foundation/ComposedShape.h"

#include "foundation/Box2DWorld.h"

#include <algorithm>

namespace Shapes {

ComposedShape::~ComposedShape() {
    if (world) world->detachShape(this);  // while the children, whose fixtures go, are there
    // Children that others still hold outlive the group and must not keep a pointer to it.
    for (Shape* child : shapes) child->parentShape = nullptr;
}

void ComposedShape::addShape(Shape* child) {
    if (child->shapeType == ShapeTypeComposed) return;
    // Leaving the old group may drop the last other reference, so this one keeps the child alive
    // until the new list has it. Adding a child again to its own group just moves it to the end.
    const ForwardRefPtr<Shape> held = child;
    if (child->parentShape) child->parentShape->removeShape(child);
    child->parentShape = this;
    shapes.push_back(held);
    child->position = position;
    child->rotation = rotation;
    child->sharedWord = sharedWord;
}

void ComposedShape::removeShape(Shape* child) {
    if (world && child->parentShape == this) world->detachChild(child);
    child->parentShape = nullptr;
    // Comes last because it may release the last reference to the child.
    removeFirst(shapes, child);
}

void ComposedShape::copyFrom(const ComposedShape* other) {
    copyWithoutShapesFrom(other);
    copyShapes(other);
}

void ComposedShape::copyWithoutShapesFrom(const ComposedShape* other) {
    Shape::copyFrom(other);
    area = 0;
}

void ComposedShape::copyShapes(const ComposedShape* other) {
    // The copies join the children already here, and addShape gives them this group's position and
    // rotation.
    for (Shape* child : other->shapes) addShape(child->createCopy());
}

void ComposedShape::calculateArea() {
    area = 0;
    for (Shape* child : shapes) {
        // An area of 0 counts as not yet calculated; any other value is taken as it is, even if
        // the child has changed since.
        if (child->area == 0) child->calculateArea();
        area += child->area;
    }
}

void ComposedShape::calculateOpenGLVertices() {
    for (Shape* child : shapes) child->calculateOpenGLVertices();
}

Rect ComposedShape::containingBox() const {
    if (shapes.empty()) return {};
    // Starting from a real box keeps the origin out: spans 2 to 4 and 6 to 9 unite to 2 to 9, not
    // 0 to 9.
    const Rect first = shapes.front()->containingBox();
    Point low = first.origin(), high = {first.maxX(), first.maxY()};
    for (const Shape* child : shapes) {
        const Rect box = child->containingBox();
        low = {std::min(low.x, box.minX()), std::min(low.y, box.minY())};
        high = {std::max(high.x, box.maxX()), std::max(high.y, box.maxY())};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool ComposedShape::segmentIntersects(Point a, Point b, bool local) const {
    return std::ranges::any_of(shapes, [&](const Shape* child) { return child->segmentIntersects(a, b, local); });
}

bool ComposedShape::pointIsInside(Point point, bool local) const {
    return std::ranges::any_of(shapes, [&](const Shape* child) { return child->pointIsInside(point, local); });
}

}  // namespace Shapes
