#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"
#include "world/PowerUpType.h"

class OpenGLPolygonTexture;

// What the shooter holds.
class Weapon : public Object {
public:
    static Weapon* create() { return make<Weapon>(); }
    Weapon();
    ~Weapon() override;
    virtual bool init();

    void draw();
    void setVisible(bool visible);
    void stopDrawing();

    Point offset;            // from the arm
    float muzzleOffset = 0;  // from the shoulder along the arm; negative on a shooter facing the other way
    bool isGrenade = false;  // thrown
    PowerUpType type = PowerUpTypeNone;
    ForwardRefPtr<OpenGLPolygonTexture> texture;  // its polygon places it on the arm
};
