/*
 * Walks through the popups that several screens share: quitting, loading, settings, links and
 * announcements. Each case opens a view on the fixture's stage, taps or calls it, and compares the
 * notes in told(), the recorded calls or the shared settings with what is expected. A popup slides
 * in, so most taps on its contents wait for stepSlide() first. Cases that loop over a table close
 * their view statically, so that the next row starts without it.
 */
#include "engine/Application.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "ui/ConnectView.h"
#include "ui/ExitView.h"
#include "ui/GameModePopupView.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/SettingsONOFFItem.h"
#include "ui/SettingsView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/ContentLockedDescriptor.h"

#include <doctest/doctest.h>

namespace {

// The text must match as a whole. The result is null if no label has it, which the callers use to
// test for absence.
const Label* labelOf(const Node* node, const std::string& text) {
    for (const Label* label : parts<Label>(node))
        if (label->text() == text) return label;
    return nullptr;
}

}  // namespace

TEST_CASE_FIXTURE(PopupStage, "nothing under the quit popup reacts") {
    // Covers the whole stage, so a tap that gets past the popup would leave a note.
    stage.scene->addChild(button({0, 0, 720, 1280}, "below"));
    ExitView::create()->open();
    // The first round taps before the popup has slid in, the second when it is in place.
    for (int slide = 0; slide < 2; ++slide) {
        // On the card, in the corner below it, beside it and above it
        for (const Point place : {Point(360, 1000), {20, 20}, {700, 700}, {360, 1270}}) tap(stage, place, place);
        stepSlide();
    }
    CHECK(told() == "");
}

TEST_CASE_FIXTURE(PopupStage, "whoever waits can cancel, also when that frees the layer") {
    const int before = Object::liveCount<Widget>();
    {
        // Once this pool ends, nothing in the test keeps the layer alive. Hiding it from its own
        // page's callback may thus free it while that callback still runs.
        const ObjectPool pool;
        LoadingLayerView* layer = LoadingLayerView::create();
        layer->show();
        layer->pushPage(LoadingLayerViewPage::activityOnlyPage());
        layer->pushPage(LoadingLayerViewPage::cancelableLoadingPage("Searching", [layer] {
            layer->hide();
            note("cancelled");
        }));
    }
    // A tap in the middle of the screen doesn't cancel, one near the upper right corner does.
    tap(stage, {360, 640}, {360, 640});
    CHECK(told() == "");
    tap(stage, {700, 1260}, {700, 1260});
    CHECK(told() == "cancelled");
    CHECK(Object::liveCount<Widget>() == before);
}

TEST_CASE_FIXTURE(PopupStage, "the way to the publisher's links depends on the channel") {
    // The name vivo counts anywhere within the channel, so "xvivo2" has its link, while oppo must
    // be the whole channel and "oppo2" has none.
    const struct {
        const char *channel, *way;
    } cases[] = {
        {"", ""}, {"vivo", "FOLLOW US"}, {"xvivo2", "FOLLOW US"}, {"oppo", "JOIN OUR GROUP"}, {"oppo2", ""},
    };
    for (const auto& c : cases) {
        CAPTURE(c.channel);
        Java::handle("com/dravik/game/AndroidBridge", "getChannel", "()Ljava/lang/String;",
                     [&](const auto&) { return std::string(c.channel); });
        SettingsView* view = SettingsView::create();
        view->open();
        // Both labels are looked for in each row, so a row also shows that the other way is
        // missing. An empty way expects neither.
        for (const std::string way : {"FOLLOW US", "JOIN OUR GROUP"})
            CHECK((labelOf(view, way) != nullptr) == (way == c.way));
        view->hideStatic();
    }
}

TEST_CASE_FIXTURE(PopupStage, "the settings lead to the publisher's pages") {
    // The application is what records the opened address, so one must exist before the link is
    // tapped.
    struct Game : Application {
        bool didFinishLaunching() override { return true; }
    } game;
    Java::handle("com/dravik/game/AndroidBridge", "getChannel", "()Ljava/lang/String;",
                 [](const auto&) { return std::string("vivo"); });
    // Waits for the slide before it looks for the row, as the tap goes to the place where the row
    // is then. A missing label ends the test here instead of being used as null.
    const auto tapRow = [&](const PopupView* view, const char* text) {
        stepSlide();
        const Node* row = labelOf(view, text);
        REQUIRE(row);
        tap(stage, row);
    };
    SettingsView* settings = SettingsView::create();
    settings->open();
    tapRow(settings, "FOLLOW US");
    // Opened by the tap and not by the test, so it has to be looked up in the scene.
    ConnectView* links = part<ConnectView>(stage.scene);
    REQUIRE(links);
    CHECK(links->theme == settings->theme);
    tapRow(links, "VORLAN STUDIOS");
    CHECK(game.lastOpenedUrl == "https://vorlan.example");
}

TEST_CASE_FIXTURE(PopupStage, "a switch shows what it did and reports it") {
    SettingsView* view = SettingsView::create();
    view->open();
    stepSlide();
    // Drops what opening the view has reported, so that the count of one below belongs to the tap.
    calls.clear();
    const auto* music = part<SettingsONOFFItem>(view);
    const Point place = music->toScreen({20, 20});
    // The music starts switched on, so the first tap turns it off and the second restores it.
    for (const bool on : {false, true}) {
        tap(stage, place, place);
        CHECK(music->isOn() == on);
        CHECK(SettingsManager::sharedInstance().musicDisabled == !on);
        REQUIRE(calls.size() == 1);
        const ValueMap event = std::get<ValueMap>(calls[0].arguments[1]);
        CHECK(event.at("optionName").asString() == "music");
        // The event carries the stored value, which is inverted: switching the music off reports
        // true.
        CHECK(event.at("changeValue").asBool() == !on);
        calls.clear();
    }
}

TEST_CASE_FIXTURE(PopupStage, "an announcement lets the player start what is open, if the settings want that") {
    ContentLockedDescriptor open, closed;
    for (ContentLockedDescriptor* lock : {&open, &closed}) lock->setUnlockType(ContentLockedUnlockTypeStars);
    closed.required = 1000;
    // The offer takes three things at once: a mode of 1, playNow and a lock that is open. The
    // other rows break one of them each, and no lock at all counts as not open.
    const struct {
        int mode;
        bool playNow;
        ContentLockedDescriptor* lock;
        bool offered;
    } cases[] = {
        {1, true, &open, true},    {0, true, &open, false},   {1, false, &open, false},
        {1, true, &closed, false}, {1, true, nullptr, false},
    };
    // A reference into the shared settings, hence the reset after the loop.
    int& mode = SettingsManager::sharedInstance().playNowMode;
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        mode = c.mode;
        GameModePopupView* view = GameModePopupView::create();
        view->picture = "grenade_mode.png";
        view->playNow = c.playNow;
        view->lock = c.lock;
        view->open();
        CHECK((part<TextMaskedButtonWithBackground>(view) != nullptr) == c.offered);
        if (c.offered) {
            const Events::Handle listener = Events::listen(Notifications::didPlayNowOnModeUnlock,
                                                           [&](void* lock) { note(lock == &open ? "play" : "?"); });
            // Called directly rather than tapped. The event must carry the very lock that the view
            // was given, which the listener tells by its address.
            view->PlayNow();
            CHECK(told() == "play");
            // The listener refers to a local lock and must not stay registered beyond this test.
            Events::remove(listener);
        }
        view->hideStatic();
    }
    mode = 0;
}
