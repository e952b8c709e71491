#pragma once

#include "foundation/Box2DCircle.h"
#include "foundation/OpenGLDrawable.h"
#include "play/CuttableCompatible.h"

class OpenGLPolygonTexture;
class RibbonTrail;

// Thrown, rolls about and explodes after a while.
class Grenade : public Box2DCircle, public OpenGLDrawable, public CuttableCompatible {
public:
    static Grenade* create() { return make<Grenade>(); }
    Grenade();
    ~Grenade() override;

    void draw() override;

    float explosionFactor = 1;                    // scales the blast
    int graceFrames = 60;                         // of a duel
    ForwardRefPtr<OpenGLPolygonTexture> texture;  // may be null
    ForwardRefPtr<RibbonTrail> trail;             // may be null
};

// Flies straight and explodes on contact. Comes with an empty picture.
class Rocket : public Grenade {
public:
    static Rocket* create() { return make<Rocket>(); }
    Rocket();
    bool init() override;
};
