/*
 * Plays rounds of the game with the winged bullet, partly by taps and partly by setting the
 * bullet's height and speed directly. The first test follows a round from waiting through scoring
 * to the crash and a new game; the others check a pause and the first flap near a pipe. The
 * fixture supplies the stage and the view, and the end of a round is told in the story once the
 * crash's shake is over.
 */
#include "minigames/FlappyGameView.h"

#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "services/Notifications.h"
#include "tests/minigames/GameOnStage.h"
#include "tests/minigames/Seen.h"
#include "world/Economy.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(GameOnStage<FlappyGameView>, "the winged bullet flies through gaps until it touches something") {
    const float start = view->bulletY;
    stage.step(100);
    // Until the first touch the bullet keeps its height.
    CHECK(view->bulletY == start);
    REQUIRE(view->pipeList.size() == 8);
    for (const FlappyPipe& pipe : view->pipeList) {
        // A bottom pipe's edge is the lower end of the gap, a top pipe's the upper end, so the
        // gap's height is taken off there.
        const float bottom = pipe.edgeY - (pipe.isBottom ? 0 : view->gapHeight);
        // Gaps lie on sixteen even levels, 0 to 15: halfway between the lowest and the highest
        // would be 7.5 and fail.
        const float place = (bottom - view->lowestGap) / (view->highestGap - view->lowestGap) * 15;
        CHECK(place == doctest::Approx(std::round(place)).epsilon(0.001));
        CHECK(place > -0.01f);
        CHECK(place < 15.01f);
    }

    tap(stage, {100, 100}, {100, 100});
    CHECK(view->bulletY > start);
    while (view->score < 5) {  // a player who takes every coin
        // A pipe or coin remains the target until its right end is 30 behind the bullet, so the
        // height is not changed while still passing it.
        const auto isAhead = [&](const auto& thing) { return thing.right > view->bulletX - 30; };
        const auto pipe = std::ranges::find_if(view->pipeList, isAhead);
        const auto coin = std::ranges::find_if(view->coinList, isAhead);
        const bool isCoinNext = coin != view->coinList.end() && coin->right < pipe->right;
        // Half a gap above the edge is the middle only for a bottom pipe, so this relies on the
        // bottom one coming first in the list.
        view->bulletY = isCoinNext ? coin->sprite->position().y : pipe->edgeY + view->gapHeight / 2;
        // Falling speed would otherwise build up from frame to frame.
        view->verticalSpeed = 0;
        stage.step();
        REQUIRE(!view->crashed);
    }
    CHECK(view->coins == 4 * Economy::flappyCoin);

    // Nobody steers any more, so the bullet hits something. The end is not told yet in that frame.
    wait([this] { return view->crashed; });
    CHECK(told() == "");
    Events::post(Notifications::applicationDidEnterBackground);  // too late to go on
    CHECK(wait([] { return !story.empty(); }) == 14);            // the shake's first frame was that of the crash
    stage.step(100);
    CHECK(told() == "over");
    CHECK(view->score == 5);
    CHECK_FALSE(view->tutorialLabel->isVisible());

    view->newGame();
    stage.step(10);
    CHECK(view->bulletY == start);
    CHECK(view->score == 0);

    tap(stage, {100, 100}, {100, 100});
    wait([this] { return view->crashed; });
    view->resetAnimated(nullptr);  // before the shake ends
    // Longer than the shake, whose end must not finish the new round.
    stage.step(60);
    CHECK(told() == "");
}

TEST_CASE_FIXTURE(GameOnStage<FlappyGameView>, "the round waits under the player's consents") {
    tap(stage, {100, 100}, {100, 100});
    VorlanManager::sharedInstance().showGDPRSettings();  // as the banner above the game does
    const float x = view->bulletX;
    stage.step(100);
    // The bullet no longer advances, and the round needs a touch to go on.
    CHECK(view->bulletX == x);
    CHECK(view->waitingForTouch);
}

TEST_CASE_FIXTURE(GameOnStage<FlappyGameView>, "the first flap passes below the next pipe, and rises where it can") {
    const struct {
        float before, above;  // the pipe's lower corner, in units
        // The first case puts the bullet's front 36 units before the corner and its top 10 above
        // it; -20 means that the front is already 20 units past the corner. The last case is
        // falling, and there the tap must not make it rise.
        float speed;          // until then
    } cases[] = {{36, 10, 0}, {18, 0, 0}, {0, -10, 0}, {-20, -5, 0}, {8, 10, -4}};
    for (const auto& c : cases) {
        const bool rises = c.speed == 0;
        CAPTURE(c.before);
        view->newGame();
        stage.step();
        // The second in the list is a top pipe, so its edge is the upper end of the gap.
        const FlappyPipe& pipe = view->pipeList[1];
        view->bulletX = pipe.x - view->hitRadius - c.before * view->unitLength;
        view->bulletY = pipe.edgeY - view->hitRadius + c.above * view->unitLength;
        view->verticalSpeed = c.speed;
        tapNow({100, 100});
        stage.step();
        CHECK((view->verticalSpeed > 1) == rises);
        stage.step(rises ? 15 : 10);
        CHECK_FALSE(view->crashed);
    }
}
