/*
 * Runs Box2DWorld on real Box2D bodies and checks ownership, units, joints, contacts and rays. The
 * tests describe shapes, add them to a world, step it, and call synchronizeShape before they read
 * positions, which bring the state of the bodies back to the shapes. Shapes and joints are counted
 * references, and the body of a removed shape lives for as long as somebody holds the shape. That
 * is why many tests release a pointer on purpose and then count what is left. Lengths are in
 * points on the shapes and in metres in Box2D.
 */
#include "foundation/Box2DWorld.h"

#include "foundation/Box2DCircle.h"
#include "foundation/Box2DComposedShape.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DJoint.h"
#include "foundation/Box2DPolygon.h"
#include "foundation/Box2DRectangle.h"
#include "foundation/Box2DWorldDelegates.h"
#include "foundation/Line.h"

#include <Box2D/Box2D.h>
#include <doctest/doctest.h>
#include <string>

namespace {

using Descriptor = ForwardRefPtr<Box2DBodyDescriptor>;

ForwardRefPtr<Box2DWorld> makeWorld() {
    auto world = AssignForwardRef(new Box2DWorld({0, -10}));
    // 50 points are a metre, so a ball of radius 10 measures 0.2 m in Box2D.
    world->ratio = 50;
    return world;
}

void describe(Shapes::Shape* shape, const Descriptor& body, float density = 1) {
    shape->bodyDescriptor = body;
    // A fixture descriptor of its own for each shape, so a test can change one without touching
    // another.
    shape->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
    shape->fixtureDescriptor->density = density;
}

ForwardRefPtr<Box2DCircle> makeBall(Point position, const Descriptor& body = Box2DBodyDescriptor::dynamicBody()) {
    // The pool ends with the function, so the pointer returned is the only reference. The tests
    // that release a ball and expect its body to go depend on this.
    ObjectPool pool;
    ForwardRefPtr<Box2DCircle> ball = Box2DCircle::create();
    ball->radius = 10;
    ball->position = position;
    describe(ball, body);
    return ball;
}

// Only connects the two shapes; the joint does nothing until it is added to a world, so anchors
// and limits can still be set.
template <class Joint>
ForwardRefPtr<Joint> join(Shapes::Shape* a, Shapes::Shape* b) {
    ObjectPool pool;
    ForwardRefPtr<Joint> joint = Joint::create();
    joint->shapeA = a;
    joint->shapeB = b;
    return joint;
}

}  // namespace

TEST_CASE("what somebody holds outlives its world") {
    auto world = makeWorld();
    const auto listed = makeBall({0, 0}), removed = makeBall({50, 0}), anchor = makeBall({100, 0});
    auto doomed = makeBall({150, 0});
    auto floor = AssignForwardRef(new Shapes::Line);  // a plain shape, too, takes its body along
    floor->endPoint = {10, 0};
    describe(floor, Box2DBodyDescriptor::staticBody());
    for (Shapes::Shape* shape : RefList<Shapes::Shape>{listed, removed, anchor, doomed, floor})
        REQUIRE(world->addShape(shape));

    const auto listedJoint = join<Box2DRevoluteJoint>(listed, anchor);
    const auto removedJoint = join<Box2DRopeJoint>(removed, anchor);
    const auto brokenJoint = join<Box2DWeldJoint>(doomed, anchor);
    const RefList<Box2DJoint> joints{listedJoint, removedJoint, brokenJoint};
    for (Box2DJoint* joint : joints) REQUIRE(world->addJoint(joint));

    world->removeJoint(removedJoint);
    world->removeShape(removed);
    for (Shapes::Shape* shape : {static_cast<Shapes::Shape*>(floor), static_cast<Shapes::Shape*>(doomed)})
        world->removeShape(shape);
    floor.reset();
    doomed.reset();
    // Five bodies less the two whose shapes were let go. The shape called removed keeps its body
    // because it is still held here.
    CHECK(world->box2DWorld->GetBodyCount() == 3);
    // The weld went with the body of doomed. The rope was removed but is still held, so it counts.
    CHECK(world->box2DWorld->GetJointCount() == 2);

    std::string order;
    world->willRemoveJoint = [&](Box2DJoint*) { order += 'j'; };
    world->willRemoveShape = [&](Shapes::Shape*) { order += 's'; };
    world.reset();
    // One joint and two shapes are still listed, and joints go first. What was removed earlier
    // isn't reported a second time.
    CHECK(order == "jss");
    // The world clears the pointers of everything still held, including what had left its lists,
    // so none points to a destroyed body or joint.
    for (const Box2DJoint* joint : joints) {
        CHECK(joint->world == nullptr);
        CHECK(joint->box2DJoint == nullptr);
    }
    for (const Shapes::Shape* shape : {listed, removed, anchor}) {
        CHECK(shape->world == nullptr);
        CHECK(shape->body == nullptr);
        CHECK(shape->fixture == nullptr);
    }
    // A shape that outlived one world can be added to another.
    CHECK(makeWorld()->addShape(listed));
}

TEST_CASE("a child that leaves its group leaves the group's body too") {
    const auto world = makeWorld();
    auto group = AssignForwardRef(new Box2DComposedShape);
    auto left = makeBall({0, 0}), right = makeBall({0, 0});
    for (Box2DCircle* ball : {left.get(), right.get()}) group->addShape(ball);
    left->center = {-50, 0};
    right->center = {50, 0};
    describe(group, Box2DBodyDescriptor::staticBody());
    REQUIRE(world->addShape(group));
    // Leaving the group isn't enough by itself: the pointer is released as well, and then nobody
    // holds the child.
    group->removeShape(left);
    left.reset();
    const auto hits = [&](Point from, Point to) {
        int count = 0;
        // The answer 1 lets the ray go on at full length, so it meets everything on its way.
        world->rayCastWithCallback(
            [&](b2Fixture* fixture, const b2Vec2&, const b2Vec2&, float) {
                CHECK(fixture->GetUserData() == right.get());
                ++count;
                return 1.f;
            },
            from, to);
        return count;
    };
    // The left ball reached from -60 to -40 and must be gone; the right one, from 40 to 60, must
    // still be hit, and once.
    CHECK(hits({-100, 0}, {0, 0}) == 0);
    CHECK(hits({100, 0}, {0, 0}) == 1);
}

TEST_CASE("a joint needs two bodies") {
    const auto world = makeWorld();
    const auto ball = makeBall({0, 0}), outsider = makeBall({50, 0});
    REQUIRE(world->addShape(ball));
    int added = 0;
    world->didAddJoint = [&](Box2DJoint*) { ++added; };

    ObjectPool pool;
    Box2DMouseJoint* pull = Box2DMouseJoint::create();
    pull->targetShape = outsider;
    // Refused are a shape outside the world on either side, a missing one, the same shape twice,
    // the base class, which is no particular joint, and a mouse joint whose target is outside.
    const RefList<Box2DJoint> refused{
        join<Box2DRopeJoint>(ball, outsider), join<Box2DRevoluteJoint>(outsider, ball),
        join<Box2DWeldJoint>(ball, nullptr),  join<Box2DRevoluteJoint>(ball, ball),
        join<Box2DJoint>(ball, outsider),     pull,
    };
    for (Box2DJoint* joint : refused) CHECK_FALSE(world->addJoint(joint));
    // A refusal leaves no trace: no call to the delegate, no entry in the list and no additional
    // body.
    CHECK(added == 0);
    CHECK(world->joints.empty());
    CHECK(world->box2DWorld->GetBodyCount() == 1);

    // The same joint is accepted once its target has a body, so the refusal hasn't spoilt it.
    pull->targetShape = ball;
    pull->maxForce = 100;
    pull->frequencyHz = 5;
    pull->dampingRatio = 1;
    REQUIRE(world->addJoint(pull));
    pull->setTarget({200, 100});
    // A step is 1/60 s, so the ball has three seconds to reach the target and come to rest there.
    for (int i = 0; i < 180; ++i) world->step();
    world->synchronizeShape(ball);
    CHECK(ball->position.x == doctest::Approx(200).epsilon(0.02));
}

TEST_CASE("a destroyed body takes its joint off the list, once") {
    const auto world = makeWorld();
    auto ball = makeBall({0, 0});
    const auto anchor = makeBall({100, 0}, Box2DBodyDescriptor::staticBody());
    world->addShape(ball);
    world->addShape(anchor);
    RefList<Box2DJoint> owners{join<Box2DRevoluteJoint>(ball, anchor)};
    world->addJoint(owners[0]);
    int removals = 0;
    // Drops the outside reference in the middle of the removal. The joint must last until the
    // callback has returned, and must be reported once.
    world->willRemoveJoint = [&](Box2DJoint*) { ++removals, owners.clear(); };

    world->removeShape(ball);
    CHECK(removals == 0);  // simulated as long as somebody holds it
    ball.reset();
    CHECK(removals == 1);
    CHECK(world->joints.empty());
    CHECK(world->box2DWorld->GetJointCount() == 0);
}

TEST_CASE("a group is one body with a fixture for each child") {
    ObjectPool pool;
    const auto world = makeWorld();
    Box2DComposedShape* group = Box2DComposedShape::create();
    group->position = {100, 200};
    describe(group, Box2DBodyDescriptor::dynamicBody(), 2);
    for (int i = 0; i < 3; ++i) {
        Box2DPolygon* child = Box2DPolygon::create();
        child->setAsBoxOfSizeAtCenter({20, 20}, {i * 30.f, 0});
        group->addShape(child);
    }
    // Only the middle child gets a descriptor of its own; the others take the group's. Hence the
    // densities 2, 5 and 2.
    group->shapes[1]->fixtureDescriptor = group->fixtureDescriptor->copy();
    group->shapes[1]->fixtureDescriptor->density = 5;

    REQUIRE(world->addShape(group));
    // Adding a group twice is refused and must not double its body or its fixtures.
    CHECK_FALSE(world->addShape(group));
    CHECK(world->shapes.size() == 1);
    CHECK(world->box2DWorld->GetBodyCount() == 1);
    // User data is an untyped pointer, so the group is first converted to the base type under
    // which it was stored.
    CHECK(group->body->GetUserData() == static_cast<Shapes::Shape*>(group));
    int fixtures = 0;
    for (const b2Fixture* i = group->body->GetFixtureList(); i; i = i->GetNext()) ++fixtures;
    CHECK(fixtures == 3);
    const float densities[] = {2, 5, 2};
    for (int i = 0; i < 3; ++i) {
        const Shapes::Shape* child = group->shapes[i];
        CHECK(child->fixture->GetUserData() == child);
        CHECK(child->fixture->GetDensity() == densities[i]);
        // The children lie 30 points apart and the group at x = 100: (100 + 30 i) / 50 = 2 + 0.6 i
        // metres.
        CHECK(child->fixture->GetAABB(0).GetCenter().x == doctest::Approx(2 + i * 0.6f));
    }
}

TEST_CASE("step actions run once, right after the step, and die with the world") {
    auto world = makeWorld();
    const auto ball = makeBall({0, 0});
    std::string order;
    world->addStepAction([&] {
        order += 'a';
        // Bodies can't be made while Box2D is stepping, so this works because the action runs
        // after the step.
        world->addShape(ball);
        world->addStepAction([&] { order += 'b'; });
    });
    world->step();
    world->step();
    // The action added by another has run by the second step, and neither has run twice.
    CHECK(order == "ab");

    // The action holds the ball and never runs. With the world it has to go, as has the list of
    // shapes, so the test's own reference is the last.
    world->addStepAction([ball] {});
    world.reset();
    CHECK(ball->referenceCount() == 1);
}

TEST_CASE("shapes become Box2D geometry in metres") {
    ObjectPool pool;
    Box2DRectangle* rectangle = Box2DRectangle::create();
    rectangle->setSize({100, 50});
    Box2DPolygon* outline = Box2DPolygon::create();
    for (const Point vertex : {Point{0, 0}, {100, 0}, {100, 50}}) outline->addVertex(vertex);
    Box2DPolygon* openOutline = Box2DPolygon::create();
    openOutline->copyVertices(outline);
    openOutline->closed = false;
    Box2DCircle* circle = Box2DCircle::create();
    circle->radius = 25;
    circle->center = {50, 0};
    Shapes::Line* line = Shapes::Line::create();
    line->endPoint = {50, 50};

    // Expected boxes are in metres at 50 points each: 100 x 50 becomes 2 x 1, around the middle
    // for the rectangle. As a chain the outline has three edges, or two if it isn't closed, and a
    // circle stays a circle.
    const struct {
        Shapes::Shape* shape;
        bool chain;
        b2Shape::Type type;
        int edges;
        b2Vec2 low, high;
    } cases[] = {
        {rectangle, false, b2Shape::e_polygon, 1, {-1, -0.5f}, {1, 0.5f}},
        {rectangle, true, b2Shape::e_chain, 4, {-1, -0.5f}, {1, 0.5f}},
        {outline, false, b2Shape::e_polygon, 1, {0, 0}, {2, 1}},
        {outline, true, b2Shape::e_chain, 3, {0, 0}, {2, 1}},
        {openOutline, true, b2Shape::e_chain, 2, {0, 0}, {2, 1}},
        {circle, true, b2Shape::e_circle, 1, {0.5f, -0.5f}, {1.5f, 0.5f}},
        {line, false, b2Shape::e_edge, 1, {0, 0}, {1, 1}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.shape->shapeType);
        CAPTURE(c.chain);
        const auto geometry = Box2DWorld::createShapeWithRatio(50, c.shape, c.chain);
        CHECK(geometry->GetType() == c.type);
        CHECK(geometry->GetChildCount() == c.edges);
        b2Transform unmoved;
        unmoved.SetIdentity();
        b2AABB box;
        geometry->ComputeAABB(&box, unmoved, 0);
        // Each edge of a chain is a child with a box of its own; together they must span the whole
        // outline.
        for (int edge = 1; edge < c.edges; ++edge) {
            b2AABB more;
            geometry->ComputeAABB(&more, unmoved, edge);
            box.Combine(more);
        }
        // Box2D may widen a box by b2_polygonRadius on each side. That moves a corner by about
        // 1.41 times the radius, so twice the radius is enough.
        const float skin = 2 * b2_polygonRadius;
        CHECK(b2Distance(box.lowerBound, c.low) <= skin);
        CHECK(b2Distance(box.upperBound, c.high) <= skin);
    }
}

TEST_CASE("joints hold in points and radians") {
    const auto world = makeWorld();
    const auto anchor = makeBall({0, 500}, Box2DBodyDescriptor::staticBody());
    const auto hanging = makeBall({0, 480}), fixed = makeBall({100, 500}), turning = makeBall({0, 300});
    for (Shapes::Shape* shape : {anchor, hanging, fixed, turning}) world->addShape(shape);

    const auto rope = join<Box2DRopeJoint>(anchor, hanging);
    rope->maxLength = 120;
    // Local anchors count from the middle of the shape: (5, 0) on the ball at (0, 500) is (5, 500)
    // in the world.
    rope->localAnchorA = {5, 0};
    const auto pin = join<Box2DRevoluteJoint>(anchor, fixed);
    pin->localAnchorA = {100, 0};
    pin->setFixed();
    // Both angles are in radians, and the pin must hold the ball at 0.5 against its weight.
    fixed->rotation = pin->referenceAngle = 0.5f;
    const auto motor = join<Box2DRevoluteJoint>(anchor, turning);
    motor->localAnchorA = {0, -200};
    motor->enableMotor = true;
    // Two radians a second for 60 steps, which are one second, turn the ball by about 2.
    motor->motorSpeed = 2;
    motor->maxMotorTorque = 100;
    for (Box2DJoint* joint : RefList<Box2DJoint>{rope, pin, motor}) REQUIRE(world->addJoint(joint));

    for (int i = 0; i < 60; ++i) world->step();
    for (Shapes::Shape* shape : {hanging, fixed, turning}) world->synchronizeShape(shape);
    // Fills in the world anchors, which the checks below read. The ball starts 20 points under the
    // anchor and falls until the rope of 120 is taut.
    world->synchronizeJoin(rope);
    CHECK(rope->worldAnchorA.distance({5, 500}) < 0.01f);
    CHECK(rope->worldAnchorA.distance(rope->worldAnchorB) == doctest::Approx(120).epsilon(0.02));
    CHECK(fixed->position.distance({100, 500}) < 1);
    CHECK(std::abs(fixed->rotation - 0.5f) < 0.01f);
    CHECK(turning->rotation == doctest::Approx(2).epsilon(0.05));
}

TEST_CASE("a body that rests stays awake unless it may sleep") {
    const auto world = makeWorld();
    const auto floor = makeBall({0, 0}, Box2DBodyDescriptor::staticBody());
    // The top lies at y = 1000, so a ball of radius 10 at 1010 touches it from the start and has
    // nowhere to fall.
    floor->radius = 1000;
    world->addShape(floor);
    for (const bool maySleep : {false, true}) {
        const auto ball = makeBall({0, 1010});
        if (maySleep) ball->bodyDescriptor->allowSleep = true;
        world->addShape(ball);
        // Two seconds, well beyond the half second of rest after which Box2D puts a body to sleep.
        for (int i = 0; i < 120; ++i) world->step();
        CHECK(ball->body->IsAwake() == !maySleep);
        world->removeShape(ball);
    }
}

TEST_CASE("the delegates decide on contacts and hear about them") {
    struct Delegate : Box2DWorldContactFilterDelegate, Box2DWorldContactListenerDelegate {
        bool shouldCollide(Box2DWorld*, b2Fixture*, b2Fixture*) override { return solid; }
        void beginContact(Box2DWorld*, b2Contact*) override { ++begun; }
        void endContact(Box2DWorld*, b2Contact*) override { ++ended; }
        bool solid = true;
        int begun = 0, ended = 0;
    };
    for (const bool solid : {true, false}) {
        CAPTURE(solid);
        // Declared before the world, which keeps a bare pointer to it, so that it is destroyed
        // after the world.
        Delegate delegate;
        delegate.solid = solid;
        const auto world = makeWorld();
        world->contactFilterDelegate = &delegate;
        world->contactListenerDelegate = &delegate;
        const auto floor = makeBall({0, 0}, Box2DBodyDescriptor::staticBody());
        // Two balls of radius 10 touch at a distance of 20, so this one has 2 points to fall. If
        // nothing stops it, half a second takes it down about 62 points, well below 0.
        auto ball = makeBall({0, 22});
        ball->fixtureDescriptor->contactFilter->maskBits = 0;  // counts for nothing
        world->addShape(floor);
        world->addShape(ball);
        for (int i = 0; i < 30; ++i) world->step();
        world->synchronizeShape(ball);
        CHECK((ball->position.y > 0) == solid);
        CHECK(delegate.begun == solid);
        world->removeShape(ball);
        ball.reset();
        // Releasing the ball destroys its body, and the contact that had begun must be reported as
        // ended; without a contact neither call comes.
        CHECK(delegate.ended == solid);
    }
}

TEST_CASE("a ray reports what lies on its way") {
    const auto world = makeWorld();
    const auto near = makeBall({100, 0}), far = makeBall({200, 0});
    world->addShape(near);
    world->addShape(far);
    int hits = 0;
    const auto cast = [&](float answer) {
        hits = 0;
        // The answer steers the ray: 1 lets it go on to the second ball, 0 ends it at the first
        // one reported, whichever that is.
        world->rayCastWithCallback([&](b2Fixture*, const b2Vec2&, const b2Vec2&, float) { return ++hits, answer; },
                                   {0, 0}, {300, 0});
        return hits;
    };
    CHECK(cast(1) == 2);
    CHECK(cast(0) == 1);
}

TEST_CASE("Box2D takes outlines of 3 to 20 vertices, counter-clockwise and not thin") {
    ObjectPool pool;
    const auto regular = [](int count) {
        Box2DPolygon* polygon = Box2DPolygon::create();
        polygon->setAsPolygonOfRadius(100, count, 0);
        return polygon;
    };
    const auto box = [](Size size) {
        Box2DPolygon* polygon = Box2DPolygon::create();
        polygon->setAsBoxOfSize(size);
        return polygon;
    };
    // Four corners whose top edge is only tip points long; between 0.03 and 0.04 it becomes long
    // enough at 60 points a metre.
    const auto spike = [](float tip) {
        Box2DPolygon* polygon = Box2DPolygon::create();
        for (const Point vertex : {Point(0, 0), Point(10, 0), Point(5 + tip, 10), Point(5, 10)})
            polygon->addVertex(vertex);
        return polygon;
    };
    Box2DPolygon* clockwise = regular(5);
    // The same five corners are accepted in one direction only, so turning the order round makes
    // the outline invalid.
    clockwise->reverseVerticesOrder();
    const struct {
        Box2DPolygon* polygon;
        bool valid;
    } cases[] = {
        {regular(2), false},   {regular(3), true},   {regular(20), true}, {regular(21), false},    {clockwise, false},
        {spike(0.03f), false}, {spike(0.04f), true}, {box({5, 2}), true}, {box({5, 0.1f}), false},
    };
    for (const auto& c : cases) {
        // The cases have no names; the number of vertices and the width tell which one failed.
        CAPTURE(c.polygon->vertices.size());
        CAPTURE(c.polygon->containingBox().width);
        CHECK(c.polygon->isValidForBox2D(60) == c.valid);
    }
}
