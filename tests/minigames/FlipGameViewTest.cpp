/*
 * Plays FlipGameView on a stage and checks recoil, scoring, the fall out of the screen, pickups
 * and the tutorial label. Climb shoots through taps but sets the killer's centre and velocity
 * directly, so that a test reaches a border or a height in one frame. The checks then read the
 * view's fields and the note left at game over.
 */
#include "minigames/FlipGameView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "tests/minigames/GameOnStage.h"

#include <doctest/doctest.h>

namespace {

struct Climb : GameOnStage<FlipGameView> {
    using GameOnStage::GameOnStage;
    void shoot() { tap(stage, {100, 100}, {100, 100}); }

    // For one frame.
    void putKiller(Point place, Point velocity = {}) {
        view->killer.center = place;
        view->velocity = velocity;
        stage.step();
    }

    const FlipSensor& pickup(bool isCoin) const {
        // The result isn't compared with the end, so the caller makes sure that a pickup of this
        // kind exists.
        return *std::ranges::find(view->pickups, isCoin, &FlipSensor::isCoin);
    }
};

}  // namespace

TEST_CASE_FIXTURE(Climb, "the recoil throws the shooter up, round the screen, and at last nowhere") {
    const Point start = view->killer.center;
    stage.step(50);
    CHECK(view->killer.center == start);
    CHECK(view->tutorialLabel->isVisible());
    shoot();
    CHECK_FALSE(view->tutorialLabel->isVisible());
    CHECK(view->killer.center.x == doctest::Approx(start.x));
    CHECK(view->killer.center.y > start.y);
    REQUIRE(view->bullets.size() == 1);
    CHECK(view->bullets[0].position.y < start.y);
    CHECK(view->livesLeft() == 9);

    const float margin = view->scoreStep / 2;  // half his height
    // The small velocity carries him past the edge: beyond 540 + margin he comes back at margin,
    // beyond -margin at 540 - margin.
    putKiller({540 + margin, 400}, {1, 0});
    CHECK(view->killer.center.x == margin);
    putKiller({-margin, 400}, {-1, 0});
    CHECK(view->killer.center.x == 540 - margin);

    const float scoring = 0.8f * 960;
    // Counting starts at a height of 768 and gives two points for a full step: 1.1 steps make 2,
    // 4.1 make 8. Falling back to 0.5 keeps the 2.
    for (const auto& [steps, score] : {std::pair{0.9f, 0}, {1.1f, 2}, {0.5f, 2}, {4.1f, 8}}) {
        putKiller({270, scoring + steps * view->scoreStep});
        CHECK(view->score == score);
    }

    const float bottom = -view->worldOffset;
    putKiller({270, bottom - 1.8f * view->scoreStep});
    CHECK(told() == "");
    putKiller({270, bottom - 2 * view->scoreStep});
    stage.step(50);
    CHECK(told() == "over");
    CHECK(view->livesLayer->opacity() == 0);  // the panel lies there
    view->newGame();
    CHECK(view->livesLayer->opacity() == 255);
}

TEST_CASE_FIXTURE(Climb, "whoever leans is turned further by a shot") {
    for (const float lean : {-0.3f, 0.3f}) {
        view->killer.angle = lean;
        stage.step();
        shoot();
        // The quotient exceeds 1 only if the angle kept its sign and grew.
        CHECK(view->killer.angle / lean > 1);
    }
}

TEST_CASE("a tablet shows the bullets above the instruction") {
    const Climb climb({768, 1024});
    const Node *bullet = climb.view->lifeIcons.front(), *text = climb.view->tutorialLabel;
    CHECK(text->position().y + text->height() / 2 < bullet->position().y - bullet->height() / 2);
}

TEST_CASE_FIXTURE(Climb, "coins and up to ten bullets can be picked up on the way") {
    // Ten bullets are loaded, so the last two taps must not push the count below 0.
    for (int i = 0; i < 12; ++i) shoot();
    CHECK(view->livesLeft() == 0);
    const auto take = [this](bool isCoin) { putKiller(pickup(isCoin).sprite->position()); };
    take(true);
    CHECK(view->coins >= 1);  // some lie close together
    // A pickup adds five, but ten is the limit: 0, 5, 10, 10.
    for (const int bullets : {5, 10, 10}) {
        while (std::ranges::count(view->pickups, false, &FlipSensor::isCoin) == 0)
            putKiller(view->killer.center + Point{0, 100});
        take(false);
        CHECK(view->livesLeft() == bullets);
    }
}
