#pragma once

#include "foundation/Box2DCircle.h"
#include "foundation/OpenGLDrawable.h"
#include "play/CuttableCompatible.h"

namespace engine {
class DrawNode;
}
class RibbonTrail;
namespace Shapes {
class Polygon;
}

// Flies straight and bounces.
class Bullet : public Box2DCircle, public OpenGLDrawable, public CuttableCompatible {
public:
    static Bullet* create() { return make<Bullet>(); }
    Bullet();
    ~Bullet() override;
    bool init() override;

    void draw() override;

    int bouncesLeft;
    bool hasBounced = false;
    bool isGolden = false;                   // passes through everything
    ForwardRefPtr<Shapes::Polygon> polygon;  // its colour; the dot takes it once
    ForwardRefPtr<DrawNode> dotNode;
    ForwardRefPtr<RibbonTrail> trail;  // may be null
};
