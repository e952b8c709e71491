/*
 * Checks the title bar's wallet and shop, the text for a remaining time and the countdown that
 * shows one. Coins come from the user in the shared WorldManager, and time from its server date
 * together with a manual clock. The cases change these, let the stage run some frames and read
 * positions and labels back. The last two fixture cases put the coins and the clock back for
 * whatever runs next.
 */
#include "engine/Clock.h"
#include "engine/Label.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "ui/ElementCountView.h"
#include "ui/IntervalTimer.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(PopupStage, "the coins follow the wallet, and end every shake at their place") {
    TitleBarView* bar = TitleBarView::create();
    bar->addCoins();
    stage.scene->addChild(bar);
    bar->setFrame({0, 1280, 720, 100});
    const ElementCountView* coins = part<ElementCountView>(bar);
    // The width changes with the number of digits, so it is the centre that must stay at 360, half
    // of the bar's 720.
    const auto middle = [&] { return coins->position().x + coins->width() / 2; };

    bar->shakeCoins();
    stage.step(4);
    CHECK(middle() != doctest::Approx(360));
    // If this shake took the displaced position for its starting place, the coins would end beside
    // their own.
    bar->shakeCoins();  // during the first one
    stage.step(4);
    // No frame passes before the checks: the new count must reach the label and end the shake at
    // once. The text is the bare sum, so the wallet has to be empty before.
    WorldManager::sharedInstance().user->addCoins(1234567);
    CHECK(part<Label>(bar)->text() == "1234567");
    CHECK(middle() == doctest::Approx(360));
    bar->shakeCoins();
    stage.step(30);
    CHECK(middle() == doctest::Approx(360));
}

TEST_CASE_FIXTURE(PopupStage, "wallet and shop fit side by side, whatever the player owns") {
    TitleBarView* bar = TitleBarView::create();
    bar->shopRoom = 600;
    // The shop's right edge is held against shopRoom, not against the bar's width of 430.
    bar->addShopButton();
    bar->addShopButton2();
    bar->addCoins();
    bar->addTickets();
    stage.scene->addChild(bar);
    bar->setFrame({0, 1280, 430, 100});
    UserDescriptor& user = *WorldManager::sharedInstance().user;
    // The last value is the largest int, with ten digits.
    for (const int coins : {0, 500, 1000000, 2147483647}) {
        CAPTURE(coins);
        // The count is written directly, so the bar has to be told.
        user.coins = coins;
        bar->updateCoinCount();
        const Node *wallet = part<MaskedButtonWithBackground>(bar), *shop = part<PictureButton>(bar);
        // A side of 0 is the left edge and 1 the right one. Screen coordinates make nodes with
        // different parents comparable.
        const auto edge = [](const Node* node, float side) { return node->toScreen({side * node->width(), 0}).x; };
        CHECK(edge(wallet, 0) > 0);
        CHECK(edge(wallet, 1) < edge(shop, 0));
        CHECK(edge(shop, 1) < bar->shopRoom);
    }
    user.coins = 0;
}

TEST_CASE("remaining times") {
    constexpr int hour = 3600, day = 24 * hour;
    // Parts of a second are cut off, and from an hour on the seconds are too: 7384 is 2 hours, 3
    // minutes and 4 seconds and gives "2h03".
    const struct {
        double seconds;
        const char* text;
    } cases[] = {
        {0, "0:00"},
        {59.9, "0:59"},
        {hour - 1, "59:59"},
        {hour, "1h00"},
        {7384, "2h03"},
        {day - 1, "23h59"},
        {day, "1d 0h0"},
        {day + 125, "1d 0h2"},
        {day + hour, "1d 1h00"},
        {2 * day + 5 * hour + 7 * 60, "2d 5h07"},
    };
    for (const auto& c : cases) CHECK(IntervalTimer::timeString(c.seconds) == c.text);
}

TEST_CASE_FIXTURE(PopupStage, "a countdown tells when its period begins and ends, not what it finds at a start") {
    WorldManager& world = WorldManager::sharedInstance();
    IntervalTimer* timer = IntervalTimer::create();
    timer->stateChanged = [](IntervalTimer* changed) {
        note(changed->state == IntervalTimer::Finished ? "over" : "on");
    };
    timer->startDate = 1000;
    timer->endDate = 2000;
    stage.scene->addChild(timer);
    timer->fontSize = 20;
    timer->setFrame({0, 100, 100, 100});
    timer->start();
    const Label* time = part<Label>(timer);

    // The period runs from 1000 to 2000. Before it the time left until its start shows, at 940 a
    // minute, and within it the time until its end, at 1000 the 1000 seconds that make 16:40. The
    // last row starts the timer when the period is already over, so nothing is reported and the
    // label is hidden.
    const struct {
        int now;
        bool startsAgain;
        const char *story, *time;
    } steps[] = {
        {0, false, "", " "},  // the server hasn't answered
        {940, false, "", "1:00"}, {1000, false, "on", "16:40"}, {1990, false, "", "0:10"}, {2000, true, "", nullptr},
    };
    for (const auto& step : steps) {
        CAPTURE(&step - steps);
        Clock::setManual(0);  // time goes with the frames, which take less than a second
        world.lastServerDate = step.now;
        world.lastServerDateLocalTime = 0;
        if (step.startsAgain) timer->start();
        stage.step(20);
        CHECK(told() == step.story);
        CHECK(time->isVisible() == (step.time != nullptr));
        if (step.time) CHECK(time->text() == step.time);
    }
    Clock::setAutomatic();
}
