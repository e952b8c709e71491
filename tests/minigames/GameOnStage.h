/*
 * Puts a mini game view on a stage, starts a round and acts as its delegate, so that a test can
 * step frames and read what the game reported through told(). The random seed is fixed before the
 * view is created, which makes its set-up repeatable.
 */
#pragma once

#include "desktop/StartUp.h"
#include "engine/Random.h"
#include "minigames/NoPhysicsGameViewDelegate.h"
#include "play/GameViewDelegate.h"
#include "tests/engine/Story.h"
#include "themes/ThemeManager.h"

// A mini game in play on a screen of its own; always the same one.
template <class View>
struct GameOnStage : NoPhysicsGameViewDelegate, GameViewDelegate {
    explicit GameOnStage(Size screen = {540, 960}, HeadlessScreen::Kind kind = HeadlessScreen::Kind::None)
        : stage(kind, screen) {
        measureScreen(screen);
        Random::seed(1);
        view = View::create();
        view->delegate = this;
        stage.scene->addChild(view);
        view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        view->layout();
        view->newGame();
        // Drops what was noted during the set-up, so that a test reads only its own story.
        told();
    }

    void noPhysicsGameViewQuit(NoPhysicsGameView*) override {}
    void noPhysicsGameViewGameOver(NoPhysicsGameView*) override { note("over"); }
    bool noPhysicsGameViewShouldDisplaySecondChance(NoPhysicsGameView*) override { return false; }
    void gameViewGameOver(GameView*) override { note("over"); }

    // The frames until that is so.
    int wait(auto isSo, int longest = 1000) {
        int frames = 0;
        // The condition is asked before the first step, so 0 means it held already; a result of
        // longest means it may never have come.
        for (; !isSo() && frames < longest; ++frames) stage.step();
        return frames;
    }

    Stage stage;
    View* view = nullptr;
};
