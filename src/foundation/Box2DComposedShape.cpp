/*
 * Pairs each base-class copy with copyShapeBox2DProperties(), which brings over the body and
 * fixture descriptors that a world needs.
 */
#include "foundation/Box2DComposedShape.h"

#include "foundation/Box2DWorld.h"

void Box2DComposedShape::copyFrom(const Box2DComposedShape* other) {
    Shapes::ComposedShape::copyFrom(other);
    Box2DWorld::copyShapeBox2DProperties(other, this);
}

void Box2DComposedShape::copyWithoutShapesFrom(const Box2DComposedShape* other) {
    Shapes::ComposedShape::copyWithoutShapesFrom(other);
    Box2DWorld::copyShapeBox2DProperties(other, this);
}
