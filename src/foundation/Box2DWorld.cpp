/*
 * Runs a Box2D world for shapes and joints measured in points, dividing lengths by ratio on the
 * way in and converting back when synchronising. Adding a shape builds its body and fixtures,
 * adding a joint builds its b2Joint, and user data leads from these back to the shape or joint.
 * Removing takes an object off the list, while detaching destroys its Box2D half. A step simulates
 * first and then runs the queued actions.
 */
#include "foundation/Box2DWorld.h"

#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DJoint.h"
#include "foundation/Box2DWorldDelegates.h"
#include "foundation/Circle.h"
#include "foundation/ComposedShape.h"
#include "foundation/Line.h"
#include "foundation/Polygon.h"
#include "foundation/Rectangle.h"

#include <Box2D/Box2D.h>

// Leaves each pair to the delegate, and lets all collide when there is none. This replaces Box2D's
// own test, so categoryBits, maskBits and groupIndex count only as far as the delegate reads them.
class Box2DWorldContactFilter : public b2ContactFilter {
public:
    explicit Box2DWorldContactFilter(Box2DWorld* world) : world(world) {}

    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return !world->contactFilterDelegate || world->contactFilterDelegate->shouldCollide(world, a, b);
    }

private:
    Box2DWorld* world;
};

// Reads the delegate anew for each event, so it can be set or cleared between two of them.
class Box2DWorldContactListener : public b2ContactListener {
public:
    explicit Box2DWorldContactListener(Box2DWorld* world) : world(world) {}

    void BeginContact(b2Contact* contact) override {
        if (auto* delegate = world->contactListenerDelegate) delegate->beginContact(world, contact);
    }
    void EndContact(b2Contact* contact) override {
        if (auto* delegate = world->contactListenerDelegate) delegate->endContact(world, contact);
    }
    void PreSolve(b2Contact* contact, const b2Manifold* old) override {
        if (auto* delegate = world->contactListenerDelegate) delegate->preSolveContact(world, contact, old);
    }
    void PostSolve(b2Contact* contact, const b2ContactImpulse* impulse) override {
        if (auto* delegate = world->contactListenerDelegate) delegate->postSolveContact(world, contact, impulse);
    }

private:
    Box2DWorld* world;
};

// Box2D destroys a body's joints with it.
class Box2DWorldDestructionListener : public b2DestructionListener {
public:
    explicit Box2DWorldDestructionListener(Box2DWorld* world) : world(world) {}

    void SayGoodbye(b2Joint* box2DJoint) override {
        // Holds the joint through the steps below, since removeJoint() may drop the last other
        // reference.
        const ForwardRefPtr<Box2DJoint> joint = static_cast<Box2DJoint*>(box2DJoint->GetUserData());
        if (!joint) return;
        // Has to come before removeJoint(): a detachJoint() called from there would otherwise
        // destroy a b2Joint that Box2D is already destroying.
        joint->box2DJoint = nullptr;  // nothing left to destroy
        world->removeJoint(joint);
        joint->world = nullptr;
    }
    void SayGoodbye(b2Fixture*) override {}

private:
    Box2DWorld* world;
};

namespace {

class Box2DWorldCallback : public b2RayCastCallback {
public:
    explicit Box2DWorldCallback(const Box2DRayCastCallback& callback) : callback(callback) {}

    float32 ReportFixture(b2Fixture* fixture, const b2Vec2& point, const b2Vec2& normal, float32 fraction) override {
        // The result steers the ray: 0 ends it, the fraction cuts it off at this hit, 1 goes on at
        // full length and -1 skips the fixture. An empty callback thus stops at the first report.
        return callback ? callback(fixture, point, normal, fraction) : 0;
    }

private:
    const Box2DRayCastCallback& callback;
};

b2Vec2 toMetres(Point points, float ratio) {
    return {points.x / ratio, points.y / ratio};
}

// A group's child without a descriptor of its own uses the group's.
const Box2DFixtureDescriptor* fixtureDescriptorOf(const Shapes::Shape* shape) {
    if (!shape->fixtureDescriptor && shape->parentShape) return shape->parentShape->fixtureDescriptor;
    return shape->fixtureDescriptor;
}

// Drops the pointers that die with a body. A group owns the body, but its children have the
// fixtures on it, so they are cleared too.
void forgetBody(Box2DShape* shape) {
    shape->body = nullptr;
    shape->fixture = nullptr;
    shape->world = nullptr;
    if (const auto* group = dynamic_cast<Shapes::ComposedShape*>(shape))
        for (Shapes::Shape* child : group->shapes) child->fixture = nullptr;
}

b2Body* bodyOf(const Shapes::Shape* shape) {
    return shape ? shape->body : nullptr;
}

// Null without two different bodies.
b2Joint* createJoint(b2JointDef& definition, b2Body* a, b2Body* b, Box2DJoint* joint, b2World* world) {
    if (!a || !b || a == b) return nullptr;
    definition.bodyA = a;
    definition.bodyB = b;
    definition.collideConnected = joint->collideConnected;
    definition.userData = joint;
    return world->CreateJoint(&definition);
}

// A template because b2JointDef itself has no local anchors; the concrete definitions bring their
// own.
template <class Definition>
b2Joint* createAnchoredJoint(Definition& definition, float ratio, Box2DJoint* joint, b2World* world) {
    definition.localAnchorA = toMetres(joint->localAnchorA, ratio);
    definition.localAnchorB = toMetres(joint->localAnchorB, ratio);
    return createJoint(definition, bodyOf(joint->shapeA), bodyOf(joint->shapeB), joint, world);
}

b2Joint* createRopeJoint(float ratio, Box2DRopeJoint* joint, b2World* world) {
    b2RopeJointDef definition;
    definition.maxLength = joint->maxLength / ratio;
    return createAnchoredJoint(definition, ratio, joint, world);
}

b2Joint* createRevoluteJoint(float ratio, Box2DRevoluteJoint* joint, b2World* world) {
    b2RevoluteJointDef definition;
    definition.referenceAngle = joint->referenceAngle;
    definition.enableLimit = joint->enableLimit;
    definition.lowerAngle = joint->lowerAngle;
    definition.upperAngle = joint->upperAngle;
    definition.enableMotor = joint->enableMotor;
    definition.motorSpeed = joint->motorSpeed;
    definition.maxMotorTorque = joint->maxMotorTorque;
    return createAnchoredJoint(definition, ratio, joint, world);
}

b2Joint* createWeldJoint(float ratio, Box2DWeldJoint* joint, b2World* world) {
    b2WeldJointDef definition;
    definition.referenceAngle = joint->referenceAngle;
    definition.frequencyHz = joint->frequencyHz;
    definition.dampingRatio = joint->dampingRatio;
    return createAnchoredJoint(definition, ratio, joint, world);
}

b2Joint* createMouseJoint(float ratio, Box2DMouseJoint* joint, b2World* world) {
    b2Body* pulled = bodyOf(joint->targetShape);
    // Checked before the ground body is made, so that a refused joint leaves no stray body in the
    // world.
    if (!pulled) return nullptr;
    b2MouseJointDef definition;
    definition.target = toMetres(joint->target, ratio);
    definition.maxForce = joint->maxForce;
    definition.frequencyHz = joint->frequencyHz;
    definition.dampingRatio = joint->dampingRatio;
    const b2BodyDef ground;
    // A mouse joint moves its second body, so the ground, a static body at the origin, goes first.
    return createJoint(definition, world->CreateBody(&ground), pulled, joint, world);
}

}  // namespace

Box2DWorld::Box2DWorld(b2Vec2 gravity)
    : box2DWorld(std::make_unique<b2World>(gravity)),
      contactFilter(std::make_unique<Box2DWorldContactFilter>(this)),
      contactListener(std::make_unique<Box2DWorldContactListener>(this)),
      destructionListener(std::make_unique<Box2DWorldDestructionListener>(this)) {
    box2DWorld->SetAllowSleeping(true);
    box2DWorld->SetContactFilter(contactFilter.get());
    box2DWorld->SetContactListener(contactListener.get());
    box2DWorld->SetDestructionListener(destructionListener.get());
}

// Joints leave before shapes. Who still holds one of them afterwards finds it in no world.
Box2DWorld::~Box2DWorld() {
    // A copy, because removeJoint() shortens the list while the loop runs; the shapes below need
    // the same.
    const RefList<Box2DJoint> leavingJoints = joints;
    for (Box2DJoint* joint : leavingJoints) removeJoint(joint);
    const RefList<Shapes::Shape> leavingShapes = shapes;
    for (Shapes::Shape* shape : leavingShapes) removeShape(shape);
    joints.clear();
    shapes.clear();

    // Joints still in Box2D lose their world here, so that their destructors don't call
    // detachJoint() on one that is gone.
    for (b2Joint* i = box2DWorld->GetJointList(); i; i = i->GetNext()) {
        if (auto* joint = static_cast<Box2DJoint*>(i->GetUserData())) {
            joint->box2DJoint = nullptr;
            joint->world = nullptr;
        }
    }
    for (b2Body* body = box2DWorld->GetBodyList(); body; body = body->GetNext())
        if (auto* shape = static_cast<Shapes::Shape*>(body->GetUserData())) forgetBody(shape);
    // Ends the simulation while the filter and listeners it points to still exist.
    box2DWorld.reset();
}

void Box2DWorld::setAllowSleeping(bool allow) {
    box2DWorld->SetAllowSleeping(allow);
}

bool Box2DWorld::addShape(Shapes::Shape* shape) {
    return addShape(shape, static_cast<int>(shapes.size()));
}

// The index runs from 0 to shapes.size(). The body is built first, so a refused shape leaves the
// list as it was; didAddShape comes last and finds body, world and list entry in place.
bool Box2DWorld::addShape(Shapes::Shape* shape, int index) {
    if (!createBodyWithRatio(ratio, shape, box2DWorld.get())) return false;
    shape->world = this;
    shapes.insert(shapes.begin() + index, shape);
    if (didAddShape) didAddShape(shape);
    return true;
}

// The handler runs while the shape is still listed. This method itself only drops the list entry;
// destroying the body is the work of detachShape().
void Box2DWorld::removeShape(Shapes::Shape* shape) {
    if (willRemoveShape) willRemoveShape(shape);
    removeFirst(shapes, shape);
}

void Box2DWorld::detachShape(Box2DShape* shape) {
    // Box2D destroys the joints on the body with it, which runs SayGoodbye() for each and takes
    // them off the joint list.
    if (shape->body) box2DWorld->DestroyBody(shape->body);
    forgetBody(shape);
    // Without descriptors createBodyWithRatio() refuses the shape, so it needs new ones before it
    // can be added again.
    shape->bodyDescriptor.reset();
    shape->fixtureDescriptor.reset();
}

void Box2DWorld::detachChild(Shapes::Shape* child) {
    // The fixture leads to the group's body, as createBodyWithRatio() sets no body on a child. The
    // other children keep their fixtures.
    if (child->fixture) child->fixture->GetBody()->DestroyFixture(child->fixture);
    child->fixture = nullptr;
}

void Box2DWorld::synchronizeShape(Shapes::Shape* shape) {
    shape->position = removeRatioFromPoint(shape->body->GetPosition());
    shape->rotation = shape->body->GetAngle();
}

bool Box2DWorld::addJoint(Box2DJoint* joint) {
    return addJoint(joint, static_cast<int>(joints.size()));
}

bool Box2DWorld::addJoint(Box2DJoint* joint, int index) {
    // Refuses a joint that is already built or whose shapes have no bodies yet, so shapes must be
    // added before their joints.
    if (joint->box2DJoint || !createJointWithRatio(ratio, joint, box2DWorld.get())) return false;
    joint->world = this;
    joints.insert(joints.begin() + index, joint);
    if (didAddJoint) didAddJoint(joint);
    return true;
}

void Box2DWorld::removeJoint(Box2DJoint* joint) {
    if (willRemoveJoint) willRemoveJoint(joint);
    removeFirst(joints, joint);
}

void Box2DWorld::detachJoint(Box2DJoint* joint) {
    // Null when Box2D has already destroyed the joint along with a body.
    if (joint->box2DJoint) box2DWorld->DestroyJoint(joint->box2DJoint);
    joint->box2DJoint = nullptr;
    joint->world = nullptr;
}

void Box2DWorld::synchronizeJoin(Box2DJoint* joint) {
    joint->worldAnchorA = removeRatioFromPoint(joint->box2DJoint->GetAnchorA());
    joint->worldAnchorB = removeRatioFromPoint(joint->box2DJoint->GetAnchorB());
}

void Box2DWorld::step() {
    const ForwardRefPtr<Box2DWorld> held = this;  // an action may end the level
    box2DWorld->Step(timeStep, velocityIterations, positionIterations);
    // Waits until Step() has returned, because Box2D forbids creating or destroying bodies and
    // joints while it steps.
    applyActions();
}

void Box2DWorld::addStepAction(Box2DWorldStepAction action) {
    stepActions.push_back(std::move(action));
}

void Box2DWorld::applyActions() {
    // Counts by index and reads the size anew, because an action may add others. If the only
    // queued action adds a second, the size grows to 2 and the second runs in the same pass.
    for (std::size_t i = 0; i < stepActions.size(); ++i) {
        // Moved out first: an addition may reallocate the list under the function that is running.
        const Box2DWorldStepAction action = std::move(stepActions[i]);
        action();
    }
    stepActions.clear();
}

void Box2DWorld::rayCastWithCallback(const Box2DRayCastCallback& callback, Point from, Point to) const {
    Box2DWorldCallback reporter(callback);
    box2DWorld->RayCast(&reporter, addRatioToPoint(from), addRatioToPoint(to));
}

b2Body* Box2DWorld::createBodyWithRatio(float ratio, Shapes::Shape* shape, b2World* world) {
    // A shape has at most one body, and needs both descriptors. A group's children can do without,
    // since they borrow the group's fixture settings.
    if (shape->body || !shape->bodyDescriptor || !shape->fixtureDescriptor) return nullptr;
    const auto type = static_cast<b2BodyType>(shape->bodyDescriptor->type);
    b2BodyDef definition = shape->bodyDescriptor->bodyDefWithType(type);
    prepareBodyDef(&definition, shape, ratio);
    shape->body = world->CreateBody(&definition);
    if (const auto* group = dynamic_cast<Shapes::ComposedShape*>(shape)) {
        for (Shapes::Shape* child : group->shapes) addFixtureToBody(shape->body, ratio, child);
    } else {
        addFixtureToBody(shape->body, ratio, shape);
    }
    return shape->body;
}

void Box2DWorld::addFixtureToBody(b2Body* body, float ratio, Shapes::Shape* shape) {
    // CreateFixture() clones the geometry, so it may end with this function.
    const std::unique_ptr<b2Shape> geometry = createShapeWithRatio(ratio, shape);
    b2FixtureDef definition = fixtureDescriptorOf(shape)->fixtureDefWithShape(geometry.get());
    // The user data is the child rather than its group, so a contact can tell which part was
    // touched.
    prepareFixtureDef(&definition, shape);
    shape->fixture = body->CreateFixture(&definition);
}

std::unique_ptr<b2Shape> Box2DWorld::createShapeWithRatio(float ratio, const Shapes::Shape* shape) {
    const Box2DFixtureDescriptor* descriptor = fixtureDescriptorOf(shape);
    return createShapeWithRatio(ratio, shape, descriptor && descriptor->isChain);
}

// Builds geometry in metres, in the body's frame. Circles, lines and solid rectangles return
// early; the others gather an outline that becomes a hollow chain or a solid polygon. Unhandled
// shape types give null.
std::unique_ptr<b2Shape> Box2DWorld::createShapeWithRatio(float ratio, const Shapes::Shape* shape, bool chain) {
    std::vector<b2Vec2> outline;
    bool closed = true;
    switch (shape->shapeType) {
        case Shapes::ShapeTypeCircle: {
            const auto* circle = static_cast<const Shapes::Circle*>(shape);
            auto geometry = std::make_unique<b2CircleShape>();
            geometry->m_p = toMetres(circle->center, ratio);
            geometry->m_radius = circle->radius / ratio;
            return geometry;
        }
        case Shapes::ShapeTypeLine: {
            const auto* line = static_cast<const Shapes::Line*>(shape);
            auto geometry = std::make_unique<b2EdgeShape>();
            geometry->Set(toMetres(line->startPoint, ratio), toMetres(line->endPoint, ratio));
            return geometry;
        }
        case Shapes::ShapeTypeRectangle: {
            const Size half = static_cast<const Shapes::Rectangle*>(shape)->halfSize;
            const float x = half.width / ratio, y = half.height / ratio;
            if (!chain) {
                auto geometry = std::make_unique<b2PolygonShape>();
                // SetAsBox() takes half sizes: 32 by 16 points at ratio 32 gives x = 16 / 32 = 0.5
                // and y = 8 / 32 = 0.25.
                geometry->SetAsBox(x, y);
                return geometry;
            }
            outline = {{-x, -y}, {x, -y}, {x, y}, {-x, y}};
            break;
        }
        case Shapes::ShapeTypePolygon: {
            const auto* polygon = static_cast<const Shapes::Polygon*>(shape);
            for (const Point vertex : polygon->vertices) outline.push_back(toMetres(vertex, ratio));
            // Matters to a chain only; a solid polygon is closed by nature.
            closed = polygon->closed;
            break;
        }
        default:
            return nullptr;
    }

    const auto count = static_cast<int>(outline.size());
    if (chain) {
        auto geometry = std::make_unique<b2ChainShape>();
        closed ? geometry->CreateLoop(outline.data(), count) : geometry->CreateChain(outline.data(), count);
        return geometry;
    }
    auto geometry = std::make_unique<b2PolygonShape>();
    // Set() takes the convex hull, so dents in the outline are filled; a chain keeps them.
    geometry->Set(outline.data(), count);
    return geometry;
}

b2Joint* Box2DWorld::createJointWithRatio(float ratio, Box2DJoint* joint, b2World* world) {
    const auto create = [&]() -> b2Joint* {
        // The type alone decides the casts below, so it has to match the joint's class.
        switch (joint->type) {
            case e_revoluteJoint:
                return createRevoluteJoint(ratio, static_cast<Box2DRevoluteJoint*>(joint), world);
            case e_mouseJoint:
                return createMouseJoint(ratio, static_cast<Box2DMouseJoint*>(joint), world);
            case e_weldJoint:
                return createWeldJoint(ratio, static_cast<Box2DWeldJoint*>(joint), world);
            case e_ropeJoint:
                return createRopeJoint(ratio, static_cast<Box2DRopeJoint*>(joint), world);
            default:
                return nullptr;
        }
    };
    // Stored even when null, so a refused joint stays unbuilt and can be added later.
    return joint->box2DJoint = create();
}

void Box2DWorld::prepareBodyDef(b2BodyDef* definition, Shapes::Shape* shape, float ratio) {
    definition->position = toMetres(shape->position, ratio);
    definition->angle = shape->rotation;
    definition->userData = shape;
}

void Box2DWorld::prepareFixtureDef(b2FixtureDef* definition, Shapes::Shape* shape) {
    definition->userData = shape;
}

void Box2DWorld::copyShapeBox2DProperties(const Box2DShape* from, Shapes::Shape* to) {
    // The qualified call copies the physics settings alone and leaves the geometry as it is.
    to->Box2DShape::copyFrom(from);
}
