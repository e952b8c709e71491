/*
 * Lets things collide in small levels and checks what each contact does: bullets kill, bounce or
 * break, falling boxes wake or kill, and switches exchange shapes. A test places its bodies, gives
 * one a speed, steps the stage a fixed number of frames and reads the outcome from the view. The
 * frame counts depend on speeds and distances, so they must change together.
 */
#include "foundation/Polygon.h"
#include "foundation/TessikAnimation.h"
#include "play/Bullet.h"
#include "play/Grenade.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "tests/play/PlayedLevel.h"

#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2World.h>
#include <doctest/doctest.h>
#include <cmath>

namespace {

const std::string ground = box(0, 70, R"("f":true)");

// A bullet that flies to the right.
Bullet* shoot(const PlayedLevel& level, float x, float y) {
    // The speed is set directly on the body, in metres per second. At 20 a bullet covers 20 units
    // a frame, as the tests below count on.
    Bullet* bullet = level.view->createBulletAtCenter(level.at(x, y), false);
    bullet->body->SetLinearVelocity({20, 0});
    return bullet;
}

}  // namespace

TEST_CASE("bullets fly through people and kill whom they may") {
    const struct {
        // Golden bullets spare hostages but not victims. The shooter who is a hostage too can be
        // killed only by a bullet that has bounced, so a shot doesn't kill the one who fires it.
        const char* flags;
        bool golden, bounced;
        int kills;
    } cases[] = {
        {R"("vi":true)", false, false, 1}, {R"("vi":true)", true, false, 1},   {R"("hs":true)", false, false, 1},
        {R"("hs":true)", true, false, 0},  {R"("hki":true)", false, false, 0}, {R"("hki":true)", false, true, 1},
    };
    // The file has y down, so -40 is at the head and 0 at the trunk.
    for (const float height : {-40.f, 0.f}) {
        for (const auto& c : cases) {
            CAPTURE(c.flags);
            CAPTURE(c.golden);
            CAPTURE(c.bounced);
            PlayedLevel level(person(0, 0, c.flags));
            const Victim* target = level.view->victims.front();
            Bullet* bullet = shoot(level, -60, height);
            bullet->isGolden = c.golden;
            bullet->hasBounced = c.bounced;
            level.stage.step(6);
            CHECK(level.view->kills == c.kills);
            CHECK(level.view->headshots == (height < 0 ? c.kills : 0));
            CHECK(target->killed == (c.kills > 0));
            // Only the part that was struck is marked as hit, while killed holds for the whole
            // person.
            CHECK(target->head->hit == (height < 0 && c.kills > 0));
            CHECK(target->hit == (height == 0 && c.kills > 0));
            const float angle = height < 0 ? target->head->hitAngle : target->hitAngle;
            if (c.kills > 0) CHECK(std::cos(angle) < -0.9f);  // blood flies back to the shooter
            // From -60 to 60 are 120 units, which is 6 frames at 20 each: the person must neither
            // slow the bullet down nor turn it aside.
            CHECK(bullet->position.distance(level.at(60, height)) < 0.1f);
        }
    }
}

TEST_CASE("what falls on people wakes them, and kills from its speed on") {
    const struct {
        const char* flags;
        // The speeds stand close on both sides of each limit. A victim wakes between 1.4 and 1.6
        // and dies between 4.8 and 5.2; a shooter who is a hostage dies already between 1.7 and
        // 1.8.
        float speed;  // in m/s
        bool awake, killed;
    } cases[] = {
        {R"("vi":true)", 1.4f, false, false}, {R"("vi":true)", 1.6f, true, false},  {R"("vi":true)", 4.8f, true, false},
        {R"("vi":true)", 5.2f, true, true},   {R"("hki":true)", 1.7f, true, false}, {R"("hki":true)", 1.8f, true, true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        CAPTURE(c.speed);
        // "rg" keeps the box from falling, so it reaches the person from the side with the speed
        // it was given.
        PlayedLevel level(ground + "," + person(0, 0, c.flags) + "," + box(-50, 0, R"("i":1,"rg":true)"));
        level.shape(1)->body->SetLinearVelocity({c.speed, 0});
        level.stage.step(8);
        const Victim* victim = level.view->victims.front();
        CHECK(victim->awake == c.awake);
        CHECK(victim->killed == c.killed);
        CHECK(level.view->kills == c.killed);
    }
}

TEST_CASE("whatever moves presses a switch, and what it controls comes and goes") {
    // The switch 9 controls two boxes: 1 is in the world and goes with the flip, 2 has "si" and
    // waits until the flip brings it.
    const std::string level = person(-200, 0, R"("gki":true)") + R"(,{"t":6,"i":9,"v":[0,0,-20,0,20,0],"swi":[1,2]},)" +
                              box(0, 150, R"("i":1,"f":true)") + "," + box(0, -150, R"("i":2,"si":true)");
    const struct {
        std::string presser;
        const char* shot;
        bool isPressed;
    } cases[] = {
        {"," + box(0, 0, R"("i":3)"), "", true},
        {"," + person(0, 0, R"("vi":true)"), "", true},
        {"", "bullet", true},
        {"", "grenade", true},
        {"," + box(0, 0, R"("i":3,"f":true)"), "", false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.presser);
        CAPTURE(c.shot);
        PlayedLevel played(level + c.presser);
        GameView* view = played.view;
        // Compared as a std::string, since == on two char pointers would compare addresses.
        if (c.shot == std::string("bullet")) shoot(played, -30, -5);
        if (c.shot == std::string("grenade")) view->createGrenadeAtCenter(played.at(0, 0), true);
        // Counted after the shot is made, so the bullet or grenade is in both numbers and only the
        // exchange could change them.
        const int bodies = view->world->box2DWorld->GetBodyCount();

        played.stage.step(3);
        CHECK(view->switches.front()->isFlipped == c.isPressed);
        CHECK((played.shape(1) == nullptr) == c.isPressed);
        CHECK((played.shape(2) != nullptr) == c.isPressed);
        CHECK(view->world->box2DWorld->GetBodyCount() == bodies);  // one came, one went
        // A flip starts one animation, none otherwise; the bool stands for 1 or 0. Ten frames
        // later it must be gone from the list.
        CHECK(view->tessikAnimations.size() == c.isPressed);
        played.stage.step(10);
        CHECK(view->tessikAnimations.empty());
        if (c.isPressed) CHECK(played.shape(2)->position.y < played.at(0, -150).y);  // it falls
    }
}

TEST_CASE("pass-through shapes stop at fixed shapes and bullets only") {
    const struct {
        const char* flags;
        bool stops;
    } cases[] = {{R"("f":true)", true},
                 {R"("f":true,"be":true)", true},
                 {R"("rg":true)", false},
                 {R"("rg":true,"be":true)", false}};
    for (const auto& c : cases) {
        // Either shape may come first in a contact, so both orders in the file are tried.
        for (const bool isFirst : {true, false}) {
            CAPTURE(c.flags);
            CAPTURE(isFirst);
            const std::string falling = box(0, -45, R"("i":1,"be":true)"), obstacle = box(0, 0, c.flags);
            PlayedLevel level(isFirst ? falling + "," + obstacle : obstacle + "," + falling);
            level.stage.step(60);
            // The shape starts 45 above the obstacle's centre. If it is stopped it rests more than
            // 30 above it, and otherwise it has long fallen past within 60 frames.
            CHECK((level.shape(1)->position.y > level.at(0, -30).y) == c.stops);
        }
    }
    PlayedLevel level(box(0, 0, R"("be":true)"));
    Bullet* bullet = shoot(level, -50, 0);
    level.stage.step(5);
    // The wall isn't fixed here, yet the bullet has to turn back: a pass-through shape lets other
    // shapes by, but not bullets.
    CHECK(bullet->body->GetLinearVelocity().x < 0);
}

TEST_CASE("a bullet ends with its twentieth bounce") {
    PlayedLevel level(box(-50, 0, R"("f":true)") + "," + box(50, 0, R"("f":true)"));
    Bullet* bullet = shoot(level, 0, 0);
    // The bullet flies to and fro between the two walls. Ahead of each step it must have a bounce
    // left, so it can't outlive its last one.
    while (!level.view->bullets.empty() && bullet->hitsLeft > 0) {
        CHECK(bullet->bouncesLeft > 0);
        level.stage.step();
    }
    CHECK(bullet->bouncesLeft == 0);
    CHECK(std::abs(bullet->position.y - level.at(0, 0).y) < 0.1f);
}

TEST_CASE("a golden bullet flies through walls and breaks what it can") {
    PlayedLevel level(box(0, 0, R"("i":1,"f":true)") + "," + box(50, 0, R"("i":2,"f":true,"br":true)"));
    Bullet* bullet = shoot(level, -50, 0);
    bullet->isGolden = true;
    level.stage.step(7);
    // From -50 to 90 are 140 units, or 7 frames at 20 each, so neither box has held the bullet up.
    CHECK(bullet->position.distance(level.at(90, 0)) < 0.1f);
    // Flying through costs a bounce as well: of the 20 at the start, two boxes take 2. Of the
    // boxes only the one with "br" breaks.
    CHECK(bullet->bouncesLeft == 18);
    CHECK(level.shape(1));
    CHECK_FALSE(level.shape(2));
}
