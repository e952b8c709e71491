/*
 * Loads levels from JSON and checks the world that comes out: types and densities of bodies, pins,
 * ropes, paths, switches and, at the end, painted pixels. An element's "i" is the number by which
 * pins, ropes, paths and switches name it and by which level.shape() finds it. Expected places are
 * in the field's coordinates with y up, so most y values have the opposite sign to those in the
 * JSON.
 */
#include "foundation/Box2DCircle.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "play/Contacts.h"
#include "play/CutElement.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/ScreenRect.h"
#include "play/Switch.h"
#include "tests/play/PlayedLevel.h"

#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2Fixture.h>
#include <doctest/doctest.h>

namespace {

// A square of 40 with these keys too.
std::string square(const std::string& keys) {
    // The keys come after a comma, so at least one is needed.
    return R"({"p":[[-20,-20,-20,20,20,20,20,-20]],)" + keys + "}";
}

}  // namespace

TEST_CASE("a body is made as its flags say") {
    const struct {
        // "hv" makes a body three times as dense, 6.3 instead of 2.1. "f" makes it kinematic, not
        // static, and takes its own picture away unless "br" or "be" is there too.
        const char* flags;
        b2BodyType type;
        float density;
        int group;
        bool hasPicture;  // of its own
    } cases[] = {
        {R"("i":1)", b2_dynamicBody, 2.1f, CollisionGroupDynamic, true},
        {R"("i":1,"hv":true)", b2_dynamicBody, 6.3f, CollisionGroupDynamic, true},
        {R"("i":1,"f":true)", b2_kinematicBody, 2.1f, CollisionGroupFixed, false},
        {R"("i":1,"f":true,"hv":true)", b2_kinematicBody, 6.3f, CollisionGroupFixed, false},
        {R"("i":1,"f":true,"br":true)", b2_kinematicBody, 2.1f, CollisionGroupFixed, true},
        {R"("i":1,"f":true,"be":true)", b2_kinematicBody, 2.1f, CollisionGroupFixed, true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        const PlayedLevel level(square(c.flags));
        const auto* shape = level.shape(1);
        REQUIRE(shape);
        const b2Fixture* fixture = shape->body->GetFixtureList();
        CHECK(shape->body->GetType() == c.type);
        CHECK(fixture->GetDensity() == doctest::Approx(c.density));
        CHECK(fixture->GetFilterData().groupIndex == c.group);
        // Fixed bodies don't take part in coming to rest; only dynamic ones do.
        CHECK(shape->canStop == (c.type == b2_dynamicBody));
        // The class tells whether a shape has a picture of its own, so the cast has to fail for
        // plain fixed ones.
        CHECK((dynamic_cast<const TexturedCuttableComposedShape*>(shape) != nullptr) == c.hasPicture);
        // The square of 40 is the measure for areas and so has the area 1.
        CHECK(shape->relativeArea == doctest::Approx(1));
    }
}

TEST_CASE("bodies fall down, up or not at all") {
    const struct {
        const char* flags;
        // Up is positive. The 30 frames drawn below are the half second.
        float way;  // in half a second
    } cases[] = {
        {R"("f":true)", 0},
        {R"("hv":true)", -74},
        {R"("ig":true,"lg":true)", 74},
        {R"("rg":true)", 0},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        const PlayedLevel level(square(R"("i":1,)" + std::string(c.flags)));
        for (int i = 0; i < 30; ++i) level.view->drawGame();
        // at() takes y down as the file does, so a way of -74 is looked for at y = 74, below the
        // start. The tolerance of 5 leaves room for the steps of the simulation.
        CHECK(level.shape(1)->position.distance(level.at(0, -c.way)) < 5);
    }
}

TEST_CASE("a damaged element makes nothing") {
    // Parts are missing, have too few points, are flat or far too large, or name bodies that don't
    // exist. None of them may leave a shape or joint behind.
    for (const char* element : {
             R"({"i":1})",
             R"({"i":1,"p":[[0,0,40,0]]})",
             R"({"i":1,"p":[[0,0,0.1,0,0,100]]})",      // as good as a line
             R"({"i":1,"p":[[0,0,40,0,80,0,120,0]]})",  // a line
             R"({"i":1,"p":[[0,0,1e30,0,0,1e30]]})",
             R"({"i":1,"b":true,"p":[[5,5]]})",
             R"({"vi":true})",
             R"({"hki":true,"p":[[0,0,0,2]]})",
             R"({"by":true})",
             R"({"t":2,"v":[0,0,0,0]})",
             R"({"t":3,"v":[0,0,0,0],"pia":-1,"pib":7})",
             R"({"t":5,"v":[0,0,0,0,5,5]})",
             R"({"t":6,"v":[0,0,0,0]})",
             R"({"t":6,"v":[0,0,3,3,3,3]})",
             R"({"t":4})",
             "7",
         }) {
        CAPTURE(element);
        const PlayedLevel level(element);
        CHECK(level.view->world->shapes.size() == 1);  // the screen's frame
        CHECK(level.view->world->joints.empty());
        // Drawing must still work with nothing but the frame in the world.
        level.view->drawGame();
    }
}

TEST_CASE("pins hold two bodies, or one and the world") {
    // The squares lie from -70 to -30 and from 30 to 70, so they don't touch and only the pin
    // links them.
    const std::string bodies = square(R"("i":1,"ce":[-50,0])") + "," + square(R"("i":2,"ce":[50,0])") + ",";
    const struct {
        const char* keys;
        // A missing partner, given as -1 or as an unknown number like 9, is replaced by the world.
        // The world then becomes A whichever side was missing, and both anchors take the remaining
        // body's: with "pib" -1 that is "la", (-10, 0).
        int a, b;                // 0: the world
        Point anchorA, anchorB;  // from the field's centre, y up
        // "f" wins over "m": the fourth row has a motor speed of 3 in the file, but its pin is
        // locked and has no motor. "mcw" only turns the sign, from 3 to -3.
        bool isFixed;
        float motorSpeed;
    } cases[] = {
        {R"("pia":1,"pib":2,"la":[-10,0],"lb":[10,5])", 1, 2, {-10, 0}, {10, -5}, false, 0},
        {R"("pia":1,"pib":-1,"la":[-10,0],"lb":[10,5])", 0, 1, {-10, 0}, {-10, 0}, false, 0},
        {R"("pia":9,"pib":2,"la":[-10,0],"lb":[10,5])", 0, 2, {10, -5}, {10, -5}, false, 0},
        {R"("pia":1,"pib":2,"f":true,"m":true,"ms":3)", 1, 2, {}, {}, true, 0},
        {R"("pia":1,"pib":2,"m":true,"ms":3)", 1, 2, {}, {}, false, 3},
        {R"("pia":1,"pib":2,"m":true,"ms":3,"mcw":true)", 1, 2, {}, {}, false, -3},
    };
    for (const auto& c : cases) {
        CAPTURE(c.keys);
        const PlayedLevel level(bodies + R"({"t":2,"v":[0,0,0,0],)" + c.keys + "}");
        GameView* view = level.view;
        REQUIRE(view->pins.size() == 1);
        CuttablePin* pin = view->pins.front();
        const auto body = [&](int index) -> Shapes::Shape* {
            return index ? static_cast<Shapes::Shape*>(level.shape(index)) : view->screenRect.get();
        };
        CHECK(pin->shapeA == body(c.a));
        CHECK(pin->shapeB == body(c.b));
        CHECK(pin->isWorldAnchored == !c.a);
        // Has to come before the checks, which read the world anchors it brings up to date.
        view->world->synchronizeJoin(pin);
        CHECK(pin->worldAnchorA.distance(view->playFieldCenter + c.anchorA) < 0.01f);
        CHECK(pin->worldAnchorB.distance(view->playFieldCenter + c.anchorB) < 0.01f);
        CHECK(pin->enableLimit == c.isFixed);
        CHECK(pin->enableMotor == (c.motorSpeed != 0));
        CHECK(pin->motorSpeed == c.motorSpeed);
        // A body driven by a motor may not come to rest, or the motor would stand still with it.
        CHECK(level.shape(1)->canStop == !c.motorSpeed);
    }
}

TEST_CASE("a rope is as long as its way and what is added") {
    const PlayedLevel level(square(R"("i":1,"ce":[30,100])") +
                            R"(,{"t":3,"v":[0,0,0,0],"ce":[0,60],"lb":[30,40],"pia":-1,"pib":1,"rl":7})");
    REQUIRE(level.view->ropes.size() == 1);
    const CuttableRope* rope = level.view->ropes.front();
    CHECK(rope->shapeA == level.view->screenRect);
    // The anchors are (0, 0), as "la" is left out, and (30, 40). That is a way of 50, and "rl"
    // adds 7.
    CHECK(rope->maxLength == doctest::Approx(57));
    // 57 units at 8 a segment are 7.1, rounded up to 8.
    CHECK(rope->representation->lines.size() == 8);
}

TEST_CASE("a path drives its body and leads back, or starts again") {
    const struct {
        int mode;
        // Steps from point to point, not places: (5, 5), (15, 5), (15, 25) give 10 to the right
        // and then 20 down. Mode 0 adds the same steps backwards, so the body returns on its way;
        // mode 1 ends after the last point.
        std::vector<Point> offsets;
    } cases[] = {{0, {{0, 0}, {10, 0}, {0, -20}, {0, 20}, {-10, 0}}}, {1, {{0, 0}, {10, 0}, {0, -20}}}};
    for (const auto& c : cases) {
        const PlayedLevel level(square(R"("i":1)") +
                                R"(,{"t":5,"v":[3,0,5,5,15,5,15,25],"pia":1,"pib":-1,"as":30,"at":)" +
                                std::to_string(c.mode) + "}");
        const auto* shape = level.shape(1);
        REQUIRE(shape);
        // The square has no "f"; the path alone makes it kinematic.
        CHECK(shape->body->GetType() == b2_kinematicBody);
        CHECK_FALSE(shape->canStop);
        REQUIRE(shape->kinematicAnimation);
        CHECK(shape->kinematicAnimation->offsets == c.offsets);
        // "as" is 30 a second, which makes 0.5 a frame at 60 frames.
        CHECK(shape->kinematicAnimation->speed == 0.5f);
    }
}

TEST_CASE("a switch stands on its base and knows what it controls") {
    const PlayedLevel level(R"({"t":6,"i":5,"ce":[0,50],"v":[2,0,0,0,11,0],"swi":[1,2]},)" + square(R"("i":1)") + "," +
                            square(R"("i":2,"f":true,"si":true)") + "," + square(R"("i":3,"f":true,"si":true)"));
    GameView* view = level.view;
    REQUIRE(view->switches.size() == 1);
    const Switch* button = view->switches.front();
    // The width 11 is the length of the base from (0, 0) to (11, 0) in the file.
    CHECK(button->containingBox() == Rect(0, 0, 11, 5));
    CHECK(button->position == view->playFieldCenter + Point{0, -50});

    // What comes with the flip waits outside the world and shows the switch's look.
    REQUIRE(button->controlledShapes.size() == 2);
    // The controlled shapes keep the order of "swi", so entry 1 is the shape 2. The cast relies on
    // a waiting shape being a textured one although it is fixed.
    const auto* waiting = static_cast<TexturedCuttableComposedShape*>(button->controlledShapes[1]);
    CHECK(level.shape(1) == button->controlledShapes[0]);
    CHECK_FALSE(level.shape(2));
    // Once only: a second entry would draw it twice.
    CHECK(std::ranges::count(view->drawables, waiting) == 1);
    CHECK(waiting->switchedTexture);
    // The shape 3 has "si" like the shape 2, but nothing could ever bring it in, so it is in the
    // world from the start.
    CHECK(level.shape(3));  // no switch names it
}

TEST_CASE("bodies are painted within their edges") {
    const auto pixelsOf = [](const std::string& elements) {
        PlayedLevel level(elements, withPictures);
        level.view->pauseDisplayStack();  // it is seen before it moves
        level.stage.step();
        std::vector<ByteColor> pixels;
        // One place at the lower left, which each element must cover, and one at the upper right,
        // which it must leave free.
        for (const Point place : {Point{-15, -15}, Point{15, 15}}) {
            const Point pixel = level.view->playFieldCenter + place;
            pixels.push_back(level.stage.pixel(pixel.x, pixel.y));
        }
        return pixels;
    };
    // The field without elements gives the colours to compare with, so the test doesn't depend on
    // a certain theme.
    const auto empty = pixelsOf("");
    // The brace is left open so that rows can add keys. With y up the corners are (-20, 20), (-20,
    // -20) and (20, -20): (-15, -15) is inside, and (15, 15) lies beyond the slanted edge.
    const std::string triangle = R"({"ce":[0,0],"p":[[-20,-20,-20,20,20,20]],"f":true)";
    // The last two elements are centred at (-8, -8) with y up, 9.9 from the first place and 32.5
    // from the second, and reach 20. They are wrapped in std::string because all entries of the
    // list need one type.
    for (const std::string& element : {
             triangle + "}",
             triangle + R"(,"br":true,"tp":{"p":[]}})",
             triangle + R"(,"be":true})",
             std::string(R"({"ce":[-8,8],"f":true,"b":true,"p":[[0,0,20,0]]})"),
             std::string(R"({"ce":[-8,8],"f":true,"br":true,"b":true,"p":[[0,0,20,0]]})"),
         }) {
        CAPTURE(element);
        const auto pixels = pixelsOf(element);
        CHECK(pixels[0] != empty[0]);
        CHECK(pixels[1] == empty[1]);
    }
}
