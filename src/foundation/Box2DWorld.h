#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <Box2D/Common/b2Math.h>
#include <functional>
#include <memory>
#include <vector>

class Box2DJoint;
class Box2DShape;
class Box2DWorldContactFilter;
class Box2DWorldContactFilterDelegate;
class Box2DWorldContactListener;
class Box2DWorldContactListenerDelegate;
class Box2DWorldDestructionListener;
class b2Body;
class b2Fixture;
class b2Joint;
class b2Shape;
class b2World;
struct b2BodyDef;
struct b2FixtureDef;
namespace Shapes {
class Shape;
}

using Box2DWorldStepAction = std::function<void()>;

// Told of each fixture on the ray's way; point and normal are in metres. Answers -1 to ignore the
// fixture, 0 to stop, the fraction to shorten the ray to this hit, 1 to go on.
using Box2DRayCastCallback =
    std::function<float(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float fraction)>;

// The physics of one level. It takes shapes and joints in points and radians; Box2D works in
// metres. Only lengths are converted, never angles, forces or speeds.
//
// The user data of a body is its shape, that of a fixture its shape or the group's child, that of
// a joint its Box2DJoint.
class Box2DWorld : public Object {
public:
    explicit Box2DWorld(b2Vec2 gravity);  // in m/s²
    ~Box2DWorld() override;
    void setAllowSleeping(bool allow);

    // False when the shape has a body already or lacks a descriptor.
    bool addShape(Shapes::Shape* shape);
    bool addShape(Shapes::Shape* shape, int index);
    void removeShape(Shapes::Shape* shape);  // the body goes when nobody holds the shape any more
    void detachShape(Box2DShape* shape);     // for dying shapes: destroys the body, drops the descriptors
    void detachChild(Shapes::Shape* child);  // for those that leave their group: the group's body loses its part
    void synchronizeShape(Shapes::Shape* shape);

    // False when a joined shape has no body, for a plain Box2DJoint, or when it is in a world already.
    bool addJoint(Box2DJoint* joint);
    bool addJoint(Box2DJoint* joint, int index);
    void removeJoint(Box2DJoint* joint);  // goes on acting until nobody holds it any more
    void detachJoint(Box2DJoint* joint);
    void synchronizeJoin(Box2DJoint* joint);  // its world anchors

    // Advances by one time step, whatever the frame took, and runs the queued actions, also those
    // that they queue themselves.
    void step();
    void addStepAction(Box2DWorldStepAction action);
    void applyActions();

    Point removeRatioFromPoint(const b2Vec2& metres) const { return {metres.x * ratio, metres.y * ratio}; }
    b2Vec2 addRatioToPoint(Point points) const { return {points.x / ratio, points.y / ratio}; }
    static b2Vec2 pointToBox2DVect(Point point) { return {point.x, point.y}; }
    static Point box2DVectToPoint(const b2Vec2& vector) { return {vector.x, vector.y}; }

    void rayCastWithCallback(const Box2DRayCastCallback& callback, Point from, Point to) const;

    // The conversions themselves. They give null where addShape and addJoint answer false.
    static b2Body* createBodyWithRatio(float ratio, Shapes::Shape* shape, b2World* world);
    static void addFixtureToBody(b2Body* body, float ratio, Shapes::Shape* shape);
    static std::unique_ptr<b2Shape> createShapeWithRatio(float ratio, const Shapes::Shape* shape, bool chain);
    static std::unique_ptr<b2Shape> createShapeWithRatio(float ratio, const Shapes::Shape* shape);
    static b2Joint* createJointWithRatio(float ratio, Box2DJoint* joint, b2World* world);
    static void prepareBodyDef(b2BodyDef* definition, Shapes::Shape* shape, float ratio);
    static void prepareFixtureDef(b2FixtureDef* definition, Shapes::Shape* shape);
    static void copyShapeBox2DProperties(const Box2DShape* from, Shapes::Shape* to);

    std::unique_ptr<b2World> box2DWorld;
    float timeStep = 1 / 60.f;  // in seconds
    int velocityIterations = 8, positionIterations = 3;
    float ratio = 1;  // points per metre; set before anything is added
    RefList<Shapes::Shape> shapes;
    RefList<Box2DJoint> joints;
    std::vector<Box2DWorldStepAction> stepActions;

    UnownedPtr<Box2DWorldContactFilterDelegate> contactFilterDelegate = nullptr;  // without one all collide
    UnownedPtr<Box2DWorldContactListenerDelegate> contactListenerDelegate = nullptr;
    std::function<void(Box2DJoint*)> didAddJoint, willRemoveJoint;
    std::function<void(Shapes::Shape*)> didAddShape, willRemoveShape;

private:
    std::unique_ptr<Box2DWorldContactFilter> contactFilter;
    std::unique_ptr<Box2DWorldContactListener> contactListener;
    std::unique_ptr<Box2DWorldDestructionListener> destructionListener;
};
