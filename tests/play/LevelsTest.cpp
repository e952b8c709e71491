#include "desktop/Attempt.h"
#include "desktop/LevelScene.h"
#include "desktop/StartUp.h"
#include "play/GameView.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>

TEST_CASE("every level is won once, with three stars, by the shots stored with it") {
    struct Owner : GameViewDelegate {
        void gameViewLevelComplete(GameView*) override { ++wins; }
        int wins = 0;
    };
    constexpr int levels = 16, longestWait = 900;
    for (const Size screen : {Size{540, 960}, Size{1080, 1920}})
        for (int entry = 0; entry < levels; ++entry) {
            CAPTURE(entry);
            CAPTURE(screen.width);
            Stage stage(HeadlessScreen::Kind::None, screen);
            measureScreen(screen);
            std::string error;
            LevelScene* scene = LevelScene::open("Levels/world0-0.json:" + std::to_string(entry), error);
            REQUIRE_MESSAGE(scene, error);
            Scenes::replace(scene);
            Owner owner;
            scene->view->delegate = &owner;

            Attempt attempt(scene->view);
            attempt.wait(longestWait);
            for (const Point shot : scene->winningShots()) {
                attempt.shoot(shot);
                attempt.wait(longestWait);
            }
            stage.step(60);
            CHECK(owner.wins == 1);
            CHECK(scene->view->starCount() == 3);
            scene->view->delegate = nullptr;
        }
}
