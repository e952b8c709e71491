#pragma once

#include "foundation/ComposedShape.h"

// One body with a fixture for each child, whose geometry stands in the body's frame.
class Box2DComposedShape : public Shapes::ComposedShape {
public:
    static Box2DComposedShape* create() { return make<Box2DComposedShape>(); }

    // These carry the physics settings too, never the body.
    using Shapes::ComposedShape::copyFrom;
    using Shapes::ComposedShape::copyWithoutShapesFrom;
    virtual void copyFrom(const Box2DComposedShape* other);
    virtual void copyWithoutShapesFrom(const Box2DComposedShape* other);
};
