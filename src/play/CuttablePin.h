#pragma once

#include "foundation/Box2DJoint.h"
#include "foundation/OpenGLDrawable.h"

class OpenGL2TextureImage;
namespace Shapes {
class Polygon;
}

// Lets two bodies turn about one point. Its picture sits on body A.
class CuttablePin : public Box2DRevoluteJoint, public OpenGLDrawable {
public:
    static CuttablePin* create() { return make<CuttablePin>(); }
    CuttablePin();
    ~CuttablePin() override;
    bool init() override;
    CuttablePin* copy() const override;  // without the picture's node
    using Box2DRevoluteJoint::copyFrom;
    void copyFrom(const CuttablePin* other);

    void setLocalAnchorA(Point anchor) override;
    void draw() override;

    ForwardRefPtr<OpenGL2TextureImage> pinImage;  // may be null: nothing is drawn
    ForwardRefPtr<Shapes::Polygon> pinPolygon;    // its place on the body and its colour
    ForwardRefPtr<Node> pinNode;
    ForwardRefPtr<Sprite> pinSprite;
    bool isWorldAnchored = false;
};

// Holds two bodies at their angle; invisible.
class FixedCuttablePin : public CuttablePin {
public:
    static FixedCuttablePin* create() { return make<FixedCuttablePin>(); }
    bool init() override;
    FixedCuttablePin* copy() const override;
    void draw() override {}
};

// Turns a body; invisible.
class MotorCuttablePin : public CuttablePin {
public:
    static MotorCuttablePin* create() { return make<MotorCuttablePin>(); }
    MotorCuttablePin* copy() const override;
    void draw() override {}

    void updateReferenceBody(const Shapes::Shape* world);

    UnownedPtr<Shapes::Shape> referenceBody = nullptr;  // the one that turns
};
