/*
 * Follows the request for a review from the decision to ask through the questions to the store or
 * an e-mail. The manager decides by counters, places and the day, and puts an alert into the
 * running scene. Tests move a manual clock and tap the alert's buttons, then read the events, the
 * Java calls and the stored values.
 */
#include "ui/StoreReviewManager.h"

#include "desktop/StartUp.h"
#include "engine/Clock.h"
#include "engine/Events.h"
#include "engine/Java.h"
#include "foundation/InteractionsManager.h"
#include "services/Notifications.h"
#include "tests/engine/Story.h"
#include "ui/NodeWithTopPadding.h"

#include <doctest/doctest.h>

namespace {

constexpr Size phone{320, 568};
// 1700049600 is 19676 whole days and 43200 seconds, so midday in UTC, and adding a day lands on
// the next midday.
constexpr std::int64_t day = 86400, noon = 1700049600;

struct ReviewFixture {
    // Members are built in this order, so made() opens the store and stops the clock before the
    // manager and the stage exist.
    StoreReviewManager manager = made();
    Stage stage{engine::HeadlessScreen::Kind::None, phone};

    ReviewFixture() { measureScreen(phone); }
    // The clock is shared, so later tests need it running again.
    ~ReviewFixture() { Clock::setAutomatic(); }

    static StoreReviewManager made() {
        Store::open("");
        Clock::setManual(noon);
        StoreReviewManager manager;
        manager.appName = "Quenvar";
        manager.storeIdentifier = "com.vorlan.quenvar";
        return manager;
    }
    // Null when no question is on the scene.
    const StoreReviewManagerAlertView* alert() const {
        for (const auto& child : stage.scene->children())
            if (const auto* found = dynamic_cast<StoreReviewManagerAlertView*>(child.get())) return found;
        return nullptr;
    }
    // Needs an alert on the scene. Any letter but y means no.
    Point answer(char initial) const {
        const RefList<Node>& content = alert()->contentRoot->children()[0]->children();  // question, no, yes
        const Node* button = content.at(initial == 'y' ? 2 : 1);
        return button->toScreen({button->width() / 2, button->height() / 2});
    }
};

}  // namespace

// The third and fifth counted calls ask. A refused second call on the same day mustn't count:
// otherwise day three would end at 4, and day four would already ask. After the last checkpoint
// the counter stays at 5.
TEST_CASE_FIXTURE(ReviewFixture, "the prompt asks at its checkpoints, once a day, and then never again") {
    manager.setDisplayCheckpoints({3, 5});
    std::string asked;
    for (int i = 0; i < 7; ++i) {
        asked += manager.askForReviewWithCounter() ? '+' : '-';
        if (manager.alreadyAskedToday()) CHECK(!manager.askForReviewWithCounter());
        stage.step(20);
        Clock::advance(day);
    }
    CHECK(asked == "--+-+--");
    CHECK(manager.isDisabled());
    CHECK(Store::getInt("APP_STORE_REVIEW_MANAGER_COUNTER_KEY") == 5);
}

TEST_CASE_FIXTURE(ReviewFixture, "the prompt asks once at each place") {
    CHECK(manager.askForReviewWithLocation("shop"));
    // Being refused for the day doesn't use the place up, as the hub is still asked tomorrow.
    CHECK(!manager.askForReviewWithLocation("hub"));  // not today
    Clock::advance(day);
    CHECK(!manager.askForReviewWithLocation("shop"));
    CHECK(manager.askForReviewWithLocation("hub"));
    stage.step(20);
}

// The order of the cases matters: the yes in "yn" is remembered, so the later ones start with
// question 1.
TEST_CASE_FIXTURE(ReviewFixture, "answers lead to the store, to an e-mail or back to the game") {
    const Events::Handle listeners[] = {
        Events::listen(Notifications::reviewDidFinish, [](void*) { note("goes on"); }),
        Events::listen(Notifications::reviewDidFinishAndWillCloseApp, [](void*) { note("leaves"); }),
    };
    const struct {
        const char *answers, *story;
        bool finished;
    } cases[] = {
        {"nn", "asks 0, asks 2, goes on", false},
        {"ny", "asks 0, asks 2, leaves, cpp_openEmail Ideas for Quenvar", true},
        {"yn", "asks 0, asks 1, goes on", false},
        {"n", "asks 1, goes on", false},  // who likes the game isn't asked again
        {"y", "asks 1, leaves, cpp_askReview com.vorlan.quenvar", true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.answers);
        // A true left by "ny" would spoil the check for "yn".
        Store::remove("APP_STORE_REVIEW_MANAGER_DISABLED_KEY");
        Java::calls().clear();
        manager.askForReviewInternal();
        for (const char initial : std::string(c.answers)) {
            stage.step(20);
            // answer() uses the alert without a null check, so the test has to stop here if there
            // is none.
            REQUIRE(alert());
            note("asks " + std::to_string(alert()->alertType));
            // Worked out once, because the alert may be on its way out at the second tap.
            const Point button = answer(initial);
            tap(stage, button, button);
            tap(stage, button, button);  // a second tap answers nothing
        }
        stage.step(20);
        for (const Java::Call& call : Java::calls())
            if (call.method == "cpp_openEmail" || call.method == "cpp_askReview")
                note(call.method + " " + std::get<std::string>(call.arguments.back()));
        CHECK(told() == c.story);
        CHECK(Store::getBool("APP_STORE_REVIEW_MANAGER_DISABLED_KEY") == c.finished);
        CHECK(!alert());
        CHECK(!InteractionsManager::sharedInstance().isIgnoring());
    }
    // Listeners outlive the test unless removed, and would write into later stories.
    for (const Events::Handle listener : listeners) Events::remove(listener);
}

TEST_CASE_FIXTURE(ReviewFixture, "a question that ends with its scene can be asked in the next one") {
    for (int i = 0; i < 2; ++i) {
        const ObjectPool pool;
        // alert() searches stage.scene, so that has to be the new scene too.
        Scenes::replace(stage.scene = Scene::create());
        stage.step(2);
        manager.askForReviewInternal();
        CHECK(alert());
        // Leaves the question unfinished when the next pass replaces its scene. The manager
        // mustn't go on waiting for it.
        stage.step(5);  // in the middle of its slide
    }
}
