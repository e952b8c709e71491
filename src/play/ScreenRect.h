#pragma once

#include "foundation/Box2DRectangle.h"
#include "play/CuttableCompatible.h"

// Stands for the world where only one end of a joint has a body.
class ScreenRect : public Box2DRectangle, public CuttableCompatible {
public:
    static ScreenRect* create() { return make<ScreenRect>(); }
};
