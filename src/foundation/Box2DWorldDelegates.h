#pragma once

class Box2DWorld;
class b2Contact;
class b2Fixture;
struct b2ContactImpulse;
struct b2Manifold;

// Called inside the step, where nothing may be added to the world or removed from it: queue a
// step action for that.
class Box2DWorldContactFilterDelegate {
public:
    virtual bool shouldCollide(Box2DWorld* world, b2Fixture* a, b2Fixture* b) = 0;
};

class Box2DWorldContactListenerDelegate {
public:
    virtual void beginContact(Box2DWorld*, b2Contact*) {}
    virtual void endContact(Box2DWorld*, b2Contact*) {}  // also from a dying shape: don't retain it then
    virtual void preSolveContact(Box2DWorld*, b2Contact*, const b2Manifold* /*old*/) {}
    virtual void postSolveContact(Box2DWorld*, b2Contact*, const b2ContactImpulse*) {}
};
