#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

class b2Body;
class b2Fixture;
class Box2DBodyDescriptor;
class Box2DFixtureDescriptor;
class Box2DWorld;

// The physics half of every shape: its settings and, while it lives in a world, its body.
class Box2DShape : public Object {
public:
    Box2DShape();
    Box2DShape(const Box2DShape&) = delete;
    Box2DShape& operator=(const Box2DShape&) = delete;
    ~Box2DShape() override;
    virtual bool init();
    virtual bool isValidForBox2D(float /*pointsPerMetre*/) { return true; }

    void copyFrom(const Box2DShape* other);  // the settings: a body belongs to one shape

    ForwardRefPtr<Box2DBodyDescriptor> bodyDescriptor;
    ForwardRefPtr<Box2DFixtureDescriptor> fixtureDescriptor;

    // Written by the world.
    b2Body* body = nullptr;
    b2Fixture* fixture = nullptr;
    UnownedPtr<Box2DWorld> world = nullptr;

    bool reservedFlag = false;  // only copied along
};
