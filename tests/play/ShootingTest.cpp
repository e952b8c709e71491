/*
 * Drives the aim with simulated fingers in a real level and checks what a release does. Touches
 * are queued through Input and take effect when the stage steps, so the tests step between a press
 * and its release. They follow a touch from the aim line to the bullet or grenade, then to the
 * counts of shots, and last through a restart.
 */
#include "engine/Touch.h"
#include "foundation/Geometry.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "play/Bullet.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Weapon.h"
#include "tests/play/PlayedLevel.h"

#include <Box2D/Dynamics/b2Body.h>
#include <doctest/doctest.h>
#include <cmath>

namespace {

// Steps after the press and again after the release, so that the view sees an aim before it has to
// fire.
void tap(PlayedLevel& level, Point place, int finger = 0) {
    Input::press(finger, place);
    level.stage.step();
    Input::lift(finger, place);
    level.stage.step();
}

}  // namespace

TEST_CASE("a shot flies along the aim line, through the finger's place") {
    // The shooter stands at (-100, 0). The fingers lie on both sides of him, and the last is just
    // beside his middle, where a small error in the angle's origin shows most.
    const struct {
        const char* flags;
        Point finger;
    } cases[] = {
        {R"("ki":true)", {100, 30}},
        {R"("ki":true)", {-190, -150}},
        {R"("ki":true,"rh":true)", {-200, 100}},
        {R"("ki":true,"rh":true)", {-99, 10}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        CAPTURE(c.finger.x);
        PlayedLevel level(person(-100, 0, c.flags));
        GameView* view = level.view;
        const Point finger = level.at(c.finger.x, c.finger.y);
        const auto distanceFromLine = [&](Point place) {
            // A unit vector along the line makes the cross product the distance from it: with (1,
            // 0) and an offset of (30, 4) it is 4. The rotation is negated because it runs the
            // other way in this function.
            const Point way = Utils::rotatePointAroundCenterRadians({1, 0}, -view->aimLine->rotation);
            return std::abs(Utils::crossProduct(way, place - view->aimLine->position));
        };
        Input::press(0, level.at(0, 0));
        // Moves before the first step, so the line has to go by the finger's latest place and not
        // by where it landed.
        Input::move(0, finger);
        level.stage.step();
        CHECK(distanceFromLine(finger) < 0.01f);
        CHECK(distanceFromLine(view->shootIndicatorTexture->polygon->position) < 0.01f);

        Input::lift(0, finger);
        level.stage.step();
        REQUIRE(view->bullets.size() == 1);
        // Keeps the bullet through the next step, when the list might drop it.
        const ForwardRefPtr<Bullet> bullet = view->bullets.front();
        CHECK(distanceFromLine(bullet->position) < 0.1f);
        const Point place = bullet->position;
        level.stage.step();
        CHECK(distanceFromLine(bullet->position) < 0.1f);
        // It must really move: a bullet standing on the line would pass the other checks too.
        CHECK(place.distance(bullet->position) > 20);

        // A finger on the shoulder points nowhere: the last aim stays.
        const float angle = view->aimLine->rotation;
        tap(level, view->killer->shoulder);
        CHECK(view->aimLine->rotation == angle);
        // The tap still fires, and its bullet has to follow the aim that stayed.
        CHECK(distanceFromLine(view->bullets.back()->position) < 0.1f);
    }
}

TEST_CASE("the farther the finger, the harder the throw") {
    // Up to 80 points the throw has no speed at all. From 250 on it has reached its limit, so 400
    // gives the same 1179.
    const struct {
        float distance, speed;  // in points a second
    } cases[] = {{20, 0}, {80, 0}, {150, 668}, {250, 1179}, {400, 1179}};
    for (const auto& c : cases) {
        CAPTURE(c.distance);
        PlayedLevel level(R"({"ce":[-100,0],"p":[[0,-40,0,40]],"gki":true})");
        // Level with the shoulder, so the whole speed lies in x and the distance is exactly the
        // one given.
        tap(level, level.view->killer->shoulder + Point{c.distance, 0});
        REQUIRE(level.view->grenades.size() == 1);
        // Box2D counts in its own units, and the ratio turns them into points.
        const float speed = level.view->grenades.front()->body->GetLinearVelocity().x * level.view->world->ratio;
        CHECK(std::abs(speed - c.speed) < 2);
    }
}

TEST_CASE("a release costs a shot, unless it fires a power-up's weapon or nothing") {
    PlayedLevel level(person(-100, 0, R"("ki":true)"));
    GameView* view = level.view;
    view->shotsAvailable = 3;
    // Has to follow the new limit, or the shots left would still be those of the level as it was
    // loaded.
    view->resetLives();
    const ForwardRefPtr<Weapon> gun = view->killer->weapon;
    const auto armGoldenGun = [&] {
        Weapon* golden = Weapon::create();
        golden->type = PowerUpTypeGoldenGun;
        // A copy, so that the golden weapon and the gun each have a picture of their own.
        golden->texture = gun->texture->copy();
        view->killer->updateWeaponAndSave(golden);
    };
    const Point target = level.at(100, 0);
    const auto check = [&](int fired, int used, int left) {
        CHECK(view->shotsFired == fired);
        CHECK(view->shotsUsed == used);
        CHECK(view->livesLeft() == left);
        // Also holds after a golden shot: by then the gun has to be back in his hand.
        CHECK(view->killer->weapon == gun);
    };

    tap(level, target);
    check(1, 1, 2);

    // While the first finger aims, a tap of another must neither fire nor end the aim. The shot
    // comes when the first one lifts.
    Input::press(0, target);
    level.stage.step();
    tap(level, target, 1);  // another finger
    check(1, 1, 2);
    Input::lift(0, target);
    level.stage.step();
    check(2, 2, 1);

    // The lock covers both press and release, so nothing is left over to fire once it ends.
    InteractionsManager::sharedInstance().beginIgnoringInteractionEvents();
    tap(level, target);
    InteractionsManager::sharedInstance().endIgnoringInteractionEvents();
    check(2, 2, 1);

    Input::press(0, target);
    level.stage.step();
    Input::cancel(0);  // a call comes
    level.stage.step();
    CHECK(view->touchState == GameView::idle);
    check(2, 2, 1);

    armGoldenGun();
    tap(level, target);
    // The golden shot counts as fired, but the shots used stay at 2 and one is still left.
    check(3, 2, 1);
    CHECK(view->bullets.back()->isGolden);

    tap(level, target);
    tap(level, target);  // there is none left
    // Two taps, but one shot was left: fired goes from 3 to 4, and the second tap changes nothing.
    check(4, 3, 0);

    view->shotsAvailable = 0;  // no limit
    tap(level, target);
    // Without a limit a shot is fired but not counted as used, and the level goes on showing one
    // left.
    check(5, 3, 1);

    view->outcomeReported = true;
    tap(level, target);
    check(5, 3, 1);
}

TEST_CASE("a finger that lands during a restart aims after it, unless it only taps") {
    PlayedLevel level(person(-100, 0, R"("ki":true)"));
    GameView* view = level.view;
    // A finger has to travel more than 13 points to count as aiming, and 14 are enough.
    const struct {
        float way;
        bool aims;
    } cases[] = {{0, false}, {13, false}, {14, true}};
    for (const auto& c : cases) {
        CAPTURE(c.way);
        view->resetAnimated(nullptr);
        // Held still and pressed first, it mustn't be taken for the aiming finger.
        Input::press(1, level.at(0, -300));  // a thumb that holds the phone
        level.stage.step();
        const Point place = level.at(100, 0), end = place + Point{0, c.way};
        Input::press(0, place);
        Input::move(0, end);
        while (view->resetting) {
            CHECK(view->touchState == GameView::idle);
            level.stage.step();
        }
        // The finger was already down when the restart ended, so the view needs one more frame to
        // take it up.
        level.stage.step();
        CHECK((view->touchState == GameView::aiming) == c.aims);
        Input::lift(0, end);
        Input::lift(1, end);
        level.stage.step();
        // One shot if it aimed, none if it only tapped. The restart at the top of each round sets
        // the count back to 0.
        CHECK(view->shotsFired == c.aims);
    }
}
