/*
 * Checks that nothing of one round leaks into the next, and that an interruption doesn't change a
 * round. The choose() overloads are simple players that read the game's state and name a place to
 * tap; play() seeds the random numbers, starts a round, lets them play and records a description
 * of each frame. Because seed and player are the same, two rounds can be compared frame by frame.
 */
#include "engine/Events.h"
#include "minigames/BBulletGameView.h"
#include "minigames/FlappyGameView.h"
#include "minigames/FlipGameView.h"
#include "play/Killer.h"
#include "services/Notifications.h"
#include "tests/minigames/GameOnStage.h"
#include "tests/minigames/Seen.h"

#include <doctest/doctest.h>
#include <cmath>
#include <optional>

namespace {

// A player who looks at the game and taps, or doesn't.

std::optional<Point> choose(const FlappyGameView& game) {
    // The next lower pipe that the bullet, with its radius, hasn't fully passed.
    const auto pipe = std::ranges::find_if(game.pipeList, [&](const FlappyPipe& pipe) {
        return pipe.isBottom && pipe.right > game.bulletX - game.hitRadius;
    });
    // The test for the end must stand before pipe->edgeY. With an edge at 300 and a gap of 200 the
    // player taps below 360.
    const bool isLow =
        game.waitingForTouch || pipe == game.pipeList.end() || game.bulletY < pipe->edgeY + 0.3f * game.gapHeight;
    return isLow ? std::optional(Point{100, 100}) : std::nullopt;
}

std::optional<Point> choose(const FlipGameView& game) {
    // The cosine also holds after whole turns; above 0.8 he is within about 37 degrees of upright.
    // Shooting only when he no longer rises saves bullets.
    const bool pushesUp = std::cos(game.killer.angle) > 0.8f;
    return pushesUp && game.velocity.y <= 0 ? std::optional(Point{100, 100}) : std::nullopt;
}

std::optional<Point> choose(const BBulletGameView& game) {
    return game.touchState == game.idle ? std::optional(game.killer->shoulder + Point{-150, 300}) : std::nullopt;
}

// What a player would miss
std::vector<float> progress(const FlappyGameView& game) {
    return {game.bulletX, game.bulletY, static_cast<float>(game.score + game.coins)};
}

std::vector<float> progress(const FlipGameView& game) {
    return {game.killer.center.x, game.killer.center.y, game.killer.angle, static_cast<float>(game.score + game.coins),
            static_cast<float>(game.livesLeft())};
}

// At last the player only watches.
template <class View>
std::vector<std::string> play(GameOnStage<View>& game, int frames) {
    Random::seed(2);
    game.view->newGame();
    std::vector<std::string> seen;
    for (int i = 0; i < frames; ++i) {
        // Taps fall in frames 11 to 499. In a round of 600 the last hundred pass without any,
        // which lets the game end by itself.
        if (const auto place = choose(*game.view); place && i > 10 && i < 500) tapNow(*place);
        seen.push_back(seeNextFrame(game.stage, *game.view) + std::to_string(game.view->coins));
    }
    return seen;
}

}  // namespace

TEST_CASE_TEMPLATE("each round goes like the first, whenever the last one ended", View, FlappyGameView, FlipGameView,
                   BBulletGameView) {
    GameOnStage<View> game;
    const auto first = play(game, 600);
    CHECK(game.view->score > 2);
    CHECK(game.view->coins > 2);
    CHECK(told() == "over");
    // Rounds of 14, 28 and so on up to 588 frames leave the game in many different states for the
    // next newGame().
    for (int frames = 14; frames < 600; frames += 14) {
        const auto round = play(game, frames);
        // The place of the first difference equals frames only if the whole round matches; a
        // difference in frame 12 would give 12.
        CHECK(std::ranges::mismatch(round, first).in1 - round.begin() == frames);
    }
}

TEST_CASE_TEMPLATE("a call at any moment leaves the round as it is, and a touch lets it go on", View, FlappyGameView,
                   FlipGameView) {
    GameOnStage<View> game;
    View& view = *game.view;
    const std::string start = play(game, 1).front();
    for (int frames = 30; frames < 400; frames += 7) {
        CAPTURE(frames);
        CHECK((play(game, frames).front() == start));  // also after a round with a call
        const auto left = progress(view);
        const int lives = view.livesLeft();
        Events::post(Notifications::applicationDidEnterBackground);
        game.stage.step(60);
        CHECK(progress(view) == left);
        CHECK(view.tutorialLabel->isVisible());

        // This touch only resumes the round: things move again, but no life or bullet is spent on
        // it.
        tapNow({100, 100});
        game.stage.step();
        CHECK(progress(view) != left);
        CHECK(view.livesLeft() == lives);
        CHECK_FALSE(view.tutorialLabel->isVisible());
        for (int i = 0; i < 60; ++i) {
            if (const auto place = choose(view)) tapNow(*place);
            game.stage.step();
        }
        // The player must survive these frames, or the interruption has spoilt the round.
        REQUIRE(told() == "");
    }
}
