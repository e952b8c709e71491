#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <Box2D/Dynamics/b2Body.h>
#include <cstdint>

struct b2FixtureDef;

// How a shape's body moves. Read once, when the world makes the body.
class Box2DBodyDescriptor : public Object {
public:
    static ForwardRefPtr<Box2DBodyDescriptor> staticBody();
    static ForwardRefPtr<Box2DBodyDescriptor> kinematicBody();
    static ForwardRefPtr<Box2DBodyDescriptor> dynamicBody();
    ForwardRefPtr<Box2DBodyDescriptor> copy() const;

    b2BodyDef bodyDefWithType(b2BodyType type) const;

    std::int32_t type = b2_dynamicBody;
    float angularDamping = 0, linearDamping = 0;
    float gravityScale = 1;
    bool allowSleep = false;
    bool fixedRotation = false;
    bool bullet = false;  // fast: collides along its way too
};

class Box2DContactFilterDescriptor : public Object {
public:
    ForwardRefPtr<Box2DContactFilterDescriptor> copy() const;

    std::int16_t groupIndex = 0;  // the group in the collision matrix
    std::uint16_t categoryBits = 1, maskBits = 0xFFFF;
};

// What a shape's fixtures are made of.
class Box2DFixtureDescriptor : public Object {
public:
    ForwardRefPtr<Box2DFixtureDescriptor> copy() const;  // with a filter of its own

    b2FixtureDef fixtureDefWithShape(b2Shape* shape) const;

    ForwardRefPtr<Box2DContactFilterDescriptor> contactFilter = AssignForwardRef(new Box2DContactFilterDescriptor);
    float density = 0, restitution = 0, friction = 0.2f;
    bool isSensor = false;
    bool isChain = false;  // rectangles and polygons become hollow outlines
};
