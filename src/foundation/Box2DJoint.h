#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <cstdint>

class Box2DWorld;
class b2Joint;
class b2MouseJoint;
namespace Shapes {
class Shape;
}

// What holds two shapes together, in points and radians. Set the shapes, then add it to their
// world. Copies carry the settings, not the shapes.
class Box2DJoint : public Object {
public:
    static Box2DJoint* create() { return make<Box2DJoint>(); }
    ~Box2DJoint() override;
    virtual bool init() { return true; }
    virtual Box2DJoint* copy() const;
    void copyFrom(const Box2DJoint* other);

    virtual void setLocalAnchorA(Point anchor) { localAnchorA = anchor; }

    std::int32_t type = 0;  // a b2JointType
    bool collideConnected = false;

    // Written by the world.
    UnownedPtr<Box2DWorld> world = nullptr;
    UnownedPtr<b2Joint> box2DJoint = nullptr;  // gone as soon as one of the bodies is

    UnownedPtr<Shapes::Shape> shapeA = nullptr, shapeB = nullptr;
    Point localAnchorA, localAnchorB;  // turn with their bodies
    Point worldAnchorA, worldAnchorB;  // as last synchronised
};

class Box2DRopeJoint : public Box2DJoint {
public:
    static Box2DRopeJoint* create() { return make<Box2DRopeJoint>(); }
    bool init() override;
    Box2DRopeJoint* copy() const override;
    void copyFrom(const Box2DRopeJoint* other);

    float maxLength = 0;
};

class Box2DRevoluteJoint : public Box2DJoint {
public:
    static Box2DRevoluteJoint* create() { return make<Box2DRevoluteJoint>(); }
    bool init() override;
    Box2DRevoluteJoint* copy() const override;
    void copyFrom(const Box2DRevoluteJoint* other);

    void setFixed();  // rigid, at the reference angle

    float referenceAngle = 0, lowerAngle = 0, upperAngle = 0;
    float maxMotorTorque = 0;  // in Nm
    float motorSpeed = 0;      // in radians per second
    bool enableLimit = false, enableMotor = false;
};

class Box2DWeldJoint : public Box2DJoint {
public:
    static Box2DWeldJoint* create() { return make<Box2DWeldJoint>(); }
    bool init() override;
    Box2DWeldJoint* copy() const override;
    void copyFrom(const Box2DWeldJoint* other);

    float referenceAngle = 0;
    float frequencyHz = 0, dampingRatio = 0;
};

// Pulls one shape to a point.
class Box2DMouseJoint : public Box2DJoint {
public:
    static Box2DMouseJoint* create() { return make<Box2DMouseJoint>(); }
    bool init() override;
    Box2DMouseJoint* copy() const override;
    void copyFrom(const Box2DMouseJoint* other);

    b2MouseJoint* mouseJoint() const;
    void setTarget(Point newTarget);  // once it is in a world

    float frequencyHz = 0, dampingRatio = 0;
    float maxForce = 0;  // in N
    UnownedPtr<Shapes::Shape> targetShape = nullptr;
    Point target;  // where it starts
};
