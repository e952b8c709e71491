/*
 * Resets and copies a shape's physics half; a copy gets descriptors of its own, never the body.
 */
#include "foundation/Box2DShape.h"

#include "foundation/Box2DDescriptors.h"

Box2DShape::Box2DShape() = default;
Box2DShape::~Box2DShape() = default;

bool Box2DShape::init() {
    bodyDescriptor.reset();
    fixtureDescriptor.reset();
    body = nullptr;
    fixture = nullptr;
    world = nullptr;
    reservedFlag = false;
    return true;
}

void Box2DShape::copyFrom(const Box2DShape* other) {
    // Where the other shape has no descriptor, the present one stays.
    if (other->bodyDescriptor) bodyDescriptor = other->bodyDescriptor->copy();
    if (other->fixtureDescriptor) fixtureDescriptor = other->fixtureDescriptor->copy();
    reservedFlag = other->reservedFlag;
}
