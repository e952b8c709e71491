/*
 * Checks that a game which loses its GL context while it is away draws exactly the same pixels
 * afterwards. Each case gets a fresh stage and player, opens a screen or a level, and steps some
 * frames. One picture is taken before and one after the context is replaced between
 * didEnterBackground and willEnterForeground. The test steps no frame between the two pictures, so
 * animation gives them no reason to differ.
 */
#include "desktop/ChosenLevel.h"
#include "desktop/DuelRival.h"
#include "desktop/Screens.h"
#include "desktop/StartUp.h"
#include "engine/HeadlessScreen.h"
#include "engine/Renderer.h"
#include "engine/Touch.h"
#include "scenes/GameScene.h"
#include "shell/GameApplication.h"
#include "tests/ads/PartnerFixture.h"
#include "tests/world/Progress.h"
#include "world/LevelDescriptor.h"

#include <doctest/doctest.h>

namespace {

constexpr Size screen{540, 960};

void shoot() {
    std::string error;
    Scenes::push(ChosenLevel("Levels/world0-0.json:3").open(error));
    for (int i = 0; i < 30; ++i) Frame::step();
    // The whole gesture happens with no frame between its parts, so the frames that the case steps
    // afterwards are the first to follow it.
    Input::press(0, {270, 500});
    Input::move(0, {300, 600});
    Input::lift(0, {300, 600});
}

std::vector<engine::ByteColor> picture() {
    Frame::draw();
    int width = 0, height = 0;
    return engine::Renderer::instance().pixels(width, height);
}

}  // namespace

TEST_CASE_FIXTURE(PartnerFixture, "a game that was away looks as before, though its GL context is gone") {
    DuelConnection::use(&DuelRival::instance());
    GameApplication game;
    const struct {
        std::string screen;  // none: a level
        int frames;
    } cases[] = {
        {"hub", 30},
        {"shop", 8},  // on its way in
        {"skins", 40},
        {"chapter-introduction", 60},
        {"", 5},
        {"mission-step", 100},
        {"block-breaker", 60},
        {"duel", 60},
    };
    for (const auto& c : cases) {
        CAPTURE(c.screen);
        const Stage stage(withPictures, screen);
        measureScreen(screen);
        const Progress player;
        Scenes::run(sceneBelowScreens());
        c.screen.empty() ? shoot() : findGameScreen(c.screen)->open();
        for (int i = 0; i < c.frames; ++i) Frame::step();
        const auto before = picture();
        game.didEnterBackground();
        engine::HeadlessScreen::replaceContext();
        game.willEnterForeground();
        CHECK(picture() == before);
    }
    DuelConnection::use(nullptr);
}
