/*
 * Plays mini games from their opening to the way back to the stage's scene. The fixture's open
 * stores the running scene, and lose and the inherited helpers work on it, so open has to come
 * first. A check of events() sees what was logged since the call before, which is why some calls
 * drop their result.
 */
#include "scenes/MiniGameScene.h"

#include "minigames/FlappyGameView.h"
#include "tests/scenes/GameStage.h"
#include "themes/Theme.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "world/MiniGameDescriptor.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct MiniGameStage : GameStage<MiniGameScene> {
    MiniGameDescriptor* miniGame(MiniGameType type) const { return progress.world->miniGameForType(type); }

    void open(MiniGameType type) {
        const ObjectPool pool;
        MiniGameScene::open(miniGame(type));
        scene = dynamic_cast<MiniGameScene*>(Scenes::running());
        stage.step(30);
    }

    void lose(int score, int coins) {
        scene->game->score = score;
        scene->game->coins = coins;
        // Score and coins are set just before the end, so the game closes with them as its result.
        // The cast limits lose to games derived from NoPhysicsGameView.
        dynamic_cast<NoPhysicsGameView*>(scene->game)->gameOver();
        stage.step(60);
    }
};

}  // namespace

TEST_CASE_FIXTURE(MiniGameStage, "a lost mini game pays its coins, keeps the record and starts again in a new theme") {
    const int coins = progress.world->user->coins;
    events();
    open(MiniGameTypeFlappy);
    CHECK(events() == "MINIGAME_PLAY=0, miniGameStarted=1");
    // The rows build on each other: a record has to be beaten, so the second 7 is none, while 8 is
    // one again.
    const struct {
        int score, coins;
        bool isRecord;
    } games[] = {{0, 0, false}, {7, 15, true}, {7, 5, false}, {8, 0, true}};
    for (const auto& row : games) {
        CAPTURE(row.score);
        CAPTURE(row.coins);
        lose(row.score, row.coins);
        CHECK(scene->successAlertView->newRecord == row.isRecord);
        CHECK(panel().find("GAME OVER") != std::string::npos);
        CHECK((panel().find('+') != std::string::npos) == (row.coins > 0));
        CHECK(events().starts_with("MINIGAME_GAMEOVER=0, self_mini=0, miniGameGameOver="));
        // Taken before the tap, because the restart gives the game another theme.
        const Theme* theme = scene->game->theme;
        tap(buttons().back());
        CHECK(events().starts_with("MINIGAME_PLAY=0, miniGameStarted="));
        stage.step(60);
        CHECK(scene->game->theme != theme);
        CHECK(!isLocked());
    }
    tap(scene->game->quitButton);
    // The opening and the restarts after four lost games make five starts.
    CHECK(events() == "miniGameAbandoned=5");
    stage.step(40);
    CHECK(Scenes::running() == stage.scene);
    CHECK(!isLocked());

    progress.restart();
    CHECK(miniGame(MiniGameTypeFlappy)->bestScore == 8);
    // The four games paid 0 + 15 + 5 + 0 coins.
    CHECK(progress.world->user->coins == coins + 20);
}

TEST_CASE_FIXTURE(MiniGameStage, "each mini game opens, restarts and can be left") {
    for (const MiniGameDescriptor* game : progress.world->miniGames) {
        CAPTURE(game->name);
        open(game->type);
        REQUIRE(scene->game);
        tap(scene->game->resetButton);
        stage.step(60);
        tap(scene->game->quitButton);
        // No step lies between the two taps: the second must not disturb the way out or leave the
        // touches locked.
        tap(scene->game->quitButton);
        stage.step(40);
        CHECK(Scenes::running() == stage.scene);
        CHECK(!isLocked());
    }
}

TEST_CASE_FIXTURE(MiniGameStage, "the only theme of a pool comes again") {
    open(MiniGameTypeFlip);
    scene->themePool = {scene->game->theme};
    // With no other theme to choose, the current one has to be returned instead of being ruled
    // out.
    CHECK(scene->randomTheme(scene->game->theme) == scene->game->theme);
}
