/*
 * Opens the popup that ends a duel with different results and checks its texts, its portraits and
 * its buttons. The fixture fills in the popup and acts as its delegate: it notes each choice in
 * the story, and its flag decides whether a choice has to wait until the review prompt is done.
 */
#include "engine/Events.h"
#include "minigames/CinematicViewPortrait.h"
#include "minigames/PVPGameOverView.h"
#include "minigames/PVPGameOverViewDelegate.h"
#include "services/Notifications.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedButtonWithBackground.h"

#include <doctest/doctest.h>

namespace {

struct ResultStage : PopupStage, PVPGameOverViewDelegate {
    PVPGameOverView* open(int code, int price = 0, int reward = 0) {
        const ObjectPool pool;
        PVPGameOverView* popup = PVPGameOverView::create();
        popup->gameOverDelegate = this;
        popup->opponentCharacter = ThemeManager::sharedInstance().currentCharacter;
        popup->playerName = "You";
        popup->opponentName = "Kim";
        popup->resultCode = code;
        popup->price = price;
        popup->rewardCoins = reward;
        // Comes after the fields are set, so that the popup opens with the names, result and coins
        // it has to show.
        popup->open();
        stepSlide();
        return popup;
    }

    void pVPGameOverViewQuit(PVPGameOverView*) override { note("quit"); }
    bool pVPGameOverViewReplay(PVPGameOverView*) override {
        note("replay");
        return true;
    }
    bool pVPGameOverViewRematch(PVPGameOverView*) override {
        note("rematch");
        return false;
    }
    // Answers with a flag the test sets, so the same popup can be tried with and without waiting.
    bool pVPGameOverViewShouldDelayAction(PVPGameOverView*, bool) override { return delays; }

    bool delays = false;
};

}  // namespace

TEST_CASE_FIXTURE(ResultStage,
                  "a duel's result names it, dims who lost and tells what was won and what comes next costs") {
    const struct {
        int code, price, reward;
        const char *texts, *dimmed;
    } cases[] = {
        {DuelResultVictory, 50, 100, "x50, PLAY, x50, REMATCH, +100, You, Kim, YOU BEAT KIM!", "Kim"},
        {DuelResultDefeat, 50, 0, "x50, PLAY, x50, REMATCH, You, Kim, KIM BEAT YOU", "You"},
        {DuelResultDraw, 0, 0, "PLAY, REMATCH, You, Kim, A DRAW", "YouKim"},
        {DuelResultForfeit, 0, 0, "PLAY, REMATCH, You, Kim, KIM GAVE UP", "Kim"},
        {DuelResultError, 0, 0, "PLAY, REMATCH, You, Kim, THE MATCH BROKE OFF", "You"},
        {DuelResultRematchCancelled, 0, 0, "PLAY, REMATCH, You, Kim, NO REMATCH THIS TIME", "You"},
        {9, 0, 0, "PLAY, REMATCH, You, Kim", ""},
    };
    for (const auto& c : cases) {
        CAPTURE(c.code);
        PVPGameOverView* popup = open(c.code, c.price, c.reward);
        CHECK(textsOf(popup) == c.texts + std::string(", 0"));  // the wallet
        // The names follow the order of the portraits, so a draw, which dims both, gives "YouKim".
        std::string dimmed;
        for (const CinematicViewPortrait* portrait : parts<CinematicViewPortrait>(popup))
            if (portrait->tinted) dimmed += portrait->name;
        CHECK(dimmed == c.dimmed);
        // Removes the popup before the next case opens its own.
        popup->hideStatic();
    }
}

TEST_CASE_FIXTURE(ResultStage, "a choice may wait for the review prompt, once") {
    PVPGameOverView* popup = open(DuelResultVictory);
    popup->quitAction();
    tap(stage, popup->rematchButton);
    // Without a delay both choices are told at once, one called directly and one tapped.
    CHECK(told() == "quit, rematch");

    delays = true;
    tap(stage, popup->rematchButton);
    // The tapped rematch is now waiting. Its button is disabled before the prompt ends, and then
    // nothing may be told.
    popup->rematchButton->setEnabled(false);
    Events::post(Notifications::reviewDidFinish);
    CHECK(told() == "");
    tap(stage, popup->replayButton);
    // The flag is still set, yet this choice is told without another notification: the popup waits
    // just once.
    CHECK(told() == "replay");
}
