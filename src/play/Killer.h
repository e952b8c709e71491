#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

class OpenGLPolygonTexture;
class Weapon;
namespace Shapes {
class Polygon;
}

// The shooter beside the level: a body, an arm that turns about the shoulder, and a weapon.
class Killer : public Object {
public:
    static Killer* create() { return make<Killer>(); }
    Killer();
    ~Killer() override;
    virtual bool init();

    void setShootingArmCenter(Point center);
    void animateArm();
    void cancelArmAnimation() { armSwingFrames = 0; }

    // A power-up's weapon replaces the standard one until it is given back.
    void updateWeaponAndSave(Weapon* armed);
    void revertWeapon();

    // Where shots start, in view coordinates
    Point shootCenter(Point target) const;
    Point shootCenterWithAngle(float angle) const;
    Point handShootCenterWithAngle(float angle) const;
    Point shootFireCenter() const;
    float shootingLineOffset() const;  // from there to the muzzle

    void draw();  // every frame
    void setVisible(bool visible);
    void stopDrawing();

    Point shoulder;
    Point shoulderOffset;       // from the body picture's place
    float bodyScale = 0;        // CharacterTheme::widthPart of its height
    bool facing = false;        // the other way
    bool weaponVisible = true;  // false when there is nothing left to throw
    int armSwingFrames = 0;
    float armSwingStep = 0;
    ForwardRefPtr<Shapes::Polygon> armPolygon;  // the shoulder and the arm's angle
    ForwardRefPtr<OpenGLPolygonTexture> bodyTexture, armTexture;
    ForwardRefPtr<Weapon> weapon;
    ForwardRefPtr<Weapon> savedWeapon;  // the standard weapon while another is armed
};
