/*
 * Names a rectangle type whose only addition is its own create().
 */
#pragma once

#include "foundation/Rectangle.h"

class Box2DRectangle : public Shapes::Rectangle {
public:
    static Box2DRectangle* create() { return make<Box2DRectangle>(); }
};
