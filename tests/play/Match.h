/*
 * Provides a small match for tests that follow a game to its end. The constructor puts a shooter
 * and a floor around the given elements and restarts with a fixed number of shots. From then on
 * each call from the view becomes a word in the story, which wait compares with the news a test
 * expects.
 */
#pragma once

#include "play/GameViewDelegate.h"
#include "tests/engine/Story.h"
#include "tests/play/PlayedLevel.h"

#include <doctest/doctest.h>

// A level on a floor, with the shooter at the left; its owner notes what he hears.
struct Match : PlayedLevel, GameViewDelegate {
    Match(const std::string& elements, int shots, const std::string& shooter = R"("ki":true)",
          HeadlessScreen::Kind kind = HeadlessScreen::Kind::None)
        : PlayedLevel(person(-190, 0, shooter) + R"(,{"ce":[0,60],"p":[[-220,-10,-220,10,220,10,220,-10]],"f":true},)" +
                          elements,
                      kind) {
        // The base has already loaded the level, so the new number of shots needs a restart. The
        // delegate is set after it, and told empties the story, so a test begins without old
        // notes.
        view->fixedShots = true;
        view->perfectShots = shots;
        view->doreset();
        view->delegate = this;
        told();
    }

    void gameViewLevelComplete(GameView*) override { note("won"); }
    void gameViewNeedsReset(GameView*) override { note("bar"); }
    void gameViewGameOver(GameView*) override { note("lost"); }
    void gameViewReset(GameView*) override { note("owner restarts"); }
    void gameViewDidReset(GameView*) override { note("restarted"); }
    void gameViewQuit(GameView*) override { note("quit"); }

    void shoot(float x, float y) { tap(stage, at(x, y), at(x, y)); }

    // The frames until there is news, with what it is.
    int wait(const std::string& news, int longest = 1000) {
        // An empty news asks for silence: all the frames pass and the last check holds. If news is
        // expected but none comes, that same check fails.
        for (int frame = 1; frame <= longest; ++frame) {
            stage.step();
            if (story.empty()) continue;
            CHECK(told() == news);
            return frame;
        }
        CHECK(news == "");
        return longest;
    }
};
