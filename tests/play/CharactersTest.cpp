/*
 * Loads small levels from JSON and checks the people made from their flags: who shoots, who counts
 * as victim or hostage, where the limbs are and when they fall. A person is a single upright
 * stroke in the file, and the level turns it into a body with head and limbs. Places are compared
 * relative to playFieldCenter, with y up, while the JSON has y down.
 */
#include "foundation/Box2DJoint.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "play/Killer.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "tests/play/PlayedLevel.h"
#include "themes/CharacterTheme.h"

#include <Box2D/Dynamics/b2Body.h>
#include <doctest/doctest.h>

namespace {

// 100 high, its feet on the field's middle line.
std::string person(const std::string& flags) {
    // The centre is 50 above the middle and the stroke reaches 50 below the centre, which puts the
    // feet at 0. The flags follow a comma, so they can't be empty.
    return R"({"ce":[0,-50],"p":[[0,-50,0,50]],)" + flags + "}";
}
// Its centre is at 20 and its top edge 20 above that, so it lies at 0, right under the feet. The
// comma at the end lets a person follow directly.
const std::string ground = R"({"ce":[0,20],"p":[[-200,-20,-200,20,200,20,200,-20]],"f":true},)";

bool isNear(Point a, Point b) {
    return a.distance(b) < 0.01f;
}

}  // namespace

TEST_CASE("flags say who stands in a level") {
    const struct {
        const char* flags;
        bool shoots, throws;
        int characters, hostages;
    } cases[] = {
        {R"("ki":true)", true, false, 0, 0},  {R"("gki":true)", true, true, 0, 0},
        {R"("hki":true)", true, false, 1, 1}, {R"("hgki":true)", true, true, 1, 1},
        {R"("vi":true)", false, false, 1, 0}, {R"("hs":true)", false, false, 1, 1},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        const PlayedLevel level(person(c.flags));
        const GameView* view = level.view;
        CHECK((view->killer != nullptr) == c.shoots);
        if (c.shoots) CHECK(view->killer->weapon->isGrenade == c.throws);
        CHECK(static_cast<int>(view->victims.size()) == c.characters);
        CHECK(view->requiredHostages == c.hostages);
        CHECK(view->hostageMode == (c.hostages > 0));

        // Someone who shoots and is a character as well can be hit by their own shots. Such a body
        // is kept as ownBody, is fragile and doesn't come to rest.
        const bool backfires = c.shoots && c.characters;
        CHECK((view->ownBody != nullptr) == backfires);
        // Plain shooters aren't in the list of victims, and front() on an empty vector is
        // undefined.
        if (!c.characters) continue;
        const Victim* character = view->victims.front();
        CHECK(character->hostage == (c.hostages > 0));
        CHECK(character->fragile == backfires);
        CHECK(character->canStop == !backfires);
    }
}

TEST_CASE("a victim stands on the ground like a statue until it is woken") {
    const PlayedLevel level(ground + person(R"("vi":true)"));
    const Victim* victim = level.view->victims.front();
    const Point feet = level.view->playFieldCenter;
    // The victim's own position and box are those of the trunk, 39.26 of the 100 high. Head, arms
    // and legs are bodies with places of their own, A on the left and B on the right.
    CHECK(isNear(victim->position, feet + Point{0, 54.63f}));
    CHECK(victim->containingBox().height == doctest::Approx(39.26f));
    CHECK(isNear(victim->head->position, feet + Point{0, 87.13f}));
    CHECK(isNear(victim->upperArmA->position, feet + Point{-18, 62.297f}));
    CHECK(isNear(victim->forearmB->position, feet + Point{18, 42.297f}));
    CHECK(isNear(victim->lowerLegB->position, feet + Point{6.75f, 8.75f}));
    CHECK(isNear(victim->footB->position, feet + Point{13.5f, 2.25f}));

    // Without a touch, 120 frames of gravity may shift the head by less than 1.
    for (int i = 0; i < 120; ++i) level.view->drawGame();
    CHECK(victim->head->position.distance(feet + Point{0, 87.13f}) < 1);
    CHECK_FALSE(victim->awake);

    // Killing wakes the figure, so the joints give way: the head starts 87 above the ground and
    // has to end less than 40 above it.
    level.view->victims.front()->setKilled(true);
    for (int i = 0; i < 120; ++i) level.view->drawGame();
    CHECK(victim->head->position.y < feet.y + 40);
}

TEST_CASE("characters that look the same share their pictures") {
    const PlayedLevel level(person(R"("vi":true)") + "," + person(R"("vi":true)") + "," +
                            person(R"("vi":true,"rh":true)"));
    const auto& victims = level.view->victims;
    REQUIRE(victims.size() == 3);
    // Compares the addresses of the images, not their pixels, so two equal pictures made twice
    // would fail. The third person faces the other way and needs another picture.
    const auto picture = [&](int i) { return victims[i]->thighA->texture->textureImage.get(); };
    CHECK(picture(0) == picture(1));
    CHECK(picture(0) != picture(2));
    CHECK(victims[2]->footA->position.x < victims[2]->lowerLegA->position.x);  // toes point to the left
}

TEST_CASE("the shooter's arm and weapon follow its facing") {
    // "rh" mirrors the shooter: the shoulder goes from -18 to 18, and the muzzle and the height of
    // the offset change sign, while the distance 15.75 along the arm stays. The thrower has its
    // shoulder where the first shooter has it, but its muzzle is at 0.
    const struct {
        const char* flags;
        Point shoulder;
        float muzzle;
        Point offset;
    } cases[] = {
        {R"("ki":true)", {-18, 67.797f}, 6.75f, {15.75f, -6.75f}},
        {R"("ki":true,"rh":true)", {18, 67.797f}, -6.75f, {15.75f, 6.75f}},
        {R"("gki":true)", {-18, 67.797f}, 0, {9, 0}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.flags);
        const PlayedLevel level(person(c.flags));
        const Killer* killer = level.view->killer;
        CHECK(isNear(killer->shoulder, level.view->playFieldCenter + c.shoulder));
        CHECK(killer->weapon->muzzleOffset == doctest::Approx(c.muzzle));
        CHECK(isNear(killer->weapon->offset, c.offset));
        CHECK(level.view->grenadeRadius == doctest::Approx(6.75f));
    }
}
