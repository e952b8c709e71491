/*
 * Names a circle type whose only addition is its own create().
 */
#pragma once

#include "foundation/Circle.h"

class Box2DCircle : public Shapes::Circle {
public:
    static Box2DCircle* create() { return make<Box2DCircle>(); }
};
