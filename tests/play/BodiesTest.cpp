/*
 * Builds ropes, pins, switches and bodies by hand, without a level, and checks where their
 * pictures end up after a draw. Most tests follow one pattern: set position and rotation, draw,
 * then send a point through the picture's node and compare where it lands. Each test opens an
 * ObjectPool before it creates anything, so the pool outlives the local pointers.
 */
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/Box2DCircle.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DWorld.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/Grenade.h"
#include "play/KillablePart.h"
#include "play/ScreenRect.h"
#include "play/Switch.h"

#include <Box2D/Dynamics/b2Body.h>
#include <doctest/doctest.h>
#include <numbers>

namespace {

constexpr float quarterTurn = std::numbers::pi_v<float> / 2;

// Gives a picture that has a parent but isn't drawn yet; it joins the parent's children when its
// owner draws it.
OpenGLPolygonTexture* pictureIn(Node* parent) {
    OpenGLPolygonTexture* picture = OpenGLPolygonTexture::create();
    picture->createPolygonAndTextureWithSize({20, 20}, false, nullptr);
    picture->parent = parent;
    return picture;
}

// Works for any shape type with create() and addShape(); the box is its single part.
template <class Shape>
Shape* boxOf(Size size) {
    Shape* shape = Shape::create();
    CuttablePolygon* part = CuttablePolygon::create();
    part->setAsBoxOfSize(size);
    shape->addShape(part);
    return shape;
}

}  // namespace

TEST_CASE("a body rests after twenty slow frames, and one fast frame starts them again") {
    ObjectPool pool;
    const auto world = AssignForwardRef(new Box2DWorld({0, 0}));
    auto* shape = boxOf<CuttableComposedShape>({10, 10});
    shape->bodyDescriptor = Box2DBodyDescriptor::dynamicBody();
    shape->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
    REQUIRE(world->addShape(shape));
    // The limit passed below is 0.02, and a speed equal to it already counts as fast. After 19
    // slow frames the body isn't stopped, the 20th stops it, one frame at 0.02 clears the count,
    // and again it takes 19 and 1.
    const struct {
        float speed;
        int frames;
        bool stopped;
    } course[] = {{0.01f, 19, false}, {0.01f, 1, true}, {0.02f, 1, false}, {0, 19, false}, {0, 1, true}};
    for (const auto& c : course) {
        // The world isn't stepped in this test, so the speed set here holds for all frames of the
        // row.
        shape->body->SetLinearVelocity({0, c.speed});
        for (int i = 0; i < c.frames; ++i) shape->updateStopped(0.02f);
        CHECK(shape->stopped == c.stopped);
    }
}

TEST_CASE("a plain body is drawn where it stands, in the node that asked last") {
    ObjectPool pool;
    auto* shape = boxOf<CuttableComposedShape>({10, 4});
    shape->position = {100, 50};
    shape->rotation = quarterTurn;
    Node *picture = Node::create(), *field = Node::create();
    // The second call has to take the drawing away from the first node, or the body would be seen
    // twice.
    shape->drawShapes(picture);
    shape->drawShapes(field);
    CHECK(picture->children().empty());
    REQUIRE(field->children().size() == 1);
    // A quarter turn takes (5, 0) to (0, 5), and the position (100, 50) moves that to (100, 55).
    // The small distance allows for float rounding.
    CHECK((field->children()[0]->transform() * Point{5, 0}).distance({100, 55}) < 0.01f);
}

TEST_CASE("the pictures of bodies, limbs and grenades turn with them") {
    ObjectPool pool;
    Node* field = Node::create();
    // The three types share no helper for this, so the lambda is generic. It sets the body's place
    // only and reads the picture's transform, which shows that draw() carries both position and
    // rotation over.
    const auto turned = [&](auto* shape) {
        shape->texture = pictureIn(field);
        shape->position = {100, 50};
        shape->rotation = quarterTurn;
        shape->draw();
        return shape->texture->node->transform() * Point{5, 0};
    };
    CHECK(turned(TexturedCuttableComposedShape::create()).distance({100, 55}) < 0.01f);
    CHECK(turned(KillablePart::create()).distance({100, 55}) < 0.01f);
    CHECK(turned(Grenade::create()).distance({100, 55}) < 0.01f);
}

TEST_CASE("the count of hits follows the body to its new picture") {
    ObjectPool pool;
    Node* field = Node::create();
    auto* shape = boxOf<TexturedCuttableComposedShape>({40, 40});
    shape->showsHitCount = true;
    shape->hitsLeft = 3;
    shape->texture = pictureIn(field);
    shape->switchedTexture = pictureIn(field);
    shape->draw();
    CHECK(shape->hitCountLabel->text() == "3");

    // The old picture must be taken out of the field before its pointer is replaced. Otherwise the
    // field would hold two pictures at the end, and the label could stay with the wrong one.
    shape->texture->stopDrawing();
    shape->texture = std::move(shape->switchedTexture);
    shape->hitsLeft = 2;
    shape->draw();
    CHECK(shape->hitCountLabel->text() == "2");
    CHECK(shape->hitCountLabel->parent() == shape->texture->node);
    CHECK(field->children().size() == 1);
}

TEST_CASE("a pin's picture turns with its first body") {
    ObjectPool pool;
    Box2DCircle *a = Box2DCircle::create(), *b = Box2DCircle::create();
    a->position = {100, 50};
    a->rotation = quarterTurn;
    CuttablePin* pin = CuttablePin::create();
    pin->parent = Node::create();
    pin->pinImage = OpenGL2TextureImage::create();
    pin->pinImage->width = pin->pinImage->height = 10;
    pin->pinImage->getContextToDrawTexture();
    pin->pinImage->createTexture();
    pin->shapeA = a;
    pin->shapeB = b;
    // The anchor is in the frame of the first body: turned with it, (10, 0) becomes (0, 10), which
    // from (100, 50) gives (100, 60). The second body has no part in this.
    pin->setLocalAnchorA({10, 0});
    pin->draw();
    CHECK((pin->pinNode->transform() * pin->pinSprite->position()).distance({100, 60}) < 0.01f);

    CuttablePin* copy = pin->copy();
    // The copy takes over the anchor's place but needs a polygon of its own, so that moving one
    // pin can't move the other.
    CHECK(copy->pinPolygon->position == Point{10, 0});
    CHECK(copy->pinPolygon != pin->pinPolygon);
}

TEST_CASE("a motor pin sits on the body that isn't the world") {
    ObjectPool pool;
    ScreenRect* world = ScreenRect::create();
    Box2DCircle* wheel = Box2DCircle::create();
    for (const bool worldFirst : {true, false}) {
        MotorCuttablePin* pin = MotorCuttablePin::create();
        // The casts give both branches the type Shape*, since ScreenRect* and Box2DCircle* don't
        // convert to each other.
        pin->shapeA = worldFirst ? static_cast<Shapes::Shape*>(world) : wheel;
        pin->shapeB = worldFirst ? static_cast<Shapes::Shape*>(wheel) : world;
        pin->setLocalAnchorA({1, 1});
        pin->localAnchorB = {2, 2};
        pin->updateReferenceBody(world);
        CHECK(pin->referenceBody == wheel);
        // The pin takes the anchor of the body it sits on: with the world first that is B at (2,
        // 2), else A at (1, 1).
        CHECK(pin->pinPolygon->position == (worldFirst ? Point{2, 2} : Point{1, 1}));
    }
}

TEST_CASE("a rope has a segment for each stretch of its length, and never fewer than five") {
    ObjectPool pool;
    const struct {
        float length;
        std::size_t segments;
    } cases[] = {{332, 42}, {40, 5}, {10, 5}, {0, 5}};
    for (const auto& c : cases) {
        CuttableRope* rope = CuttableRope::create();
        rope->maxLength = c.length;
        rope->createRopeRepresentation({0, 0}, {c.length, 0}, 589, 3, 8, {}, Node::create());
        CHECK(rope->representation->lines.size() == c.segments);
    }
}

TEST_CASE("a switch shows one picture before its flip and the other after it") {
    ObjectPool pool;
    Node* field = Node::create();
    Switch* toggle = Switch::create();
    toggle->offTexture = pictureIn(field);
    toggle->onTexture = pictureIn(field);
    toggle->draw();
    REQUIRE(field->children().size() == 1);
    CHECK(field->children()[0] == toggle->offTexture->node);
    // The second flip must change nothing: a switch goes over once and doesn't come back. A single
    // child each time shows that the former picture was removed.
    for (int touch = 0; touch < 2; ++touch) {
        toggle->flipSwitch();
        toggle->draw();
        REQUIRE(field->children().size() == 1);
        CHECK(field->children()[0] == toggle->onTexture->node);
    }
}
