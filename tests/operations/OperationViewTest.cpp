/*
 * Opens the popups around operations on a stage and checks what they show, what a run costs, when
 * its scene opens and how prizes are paid. Tests build an operation from a short JSON text, open a
 * popup for it, tap its buttons and step enough frames for slides and scene changes to finish.
 * They then compare the user's coins and tickets, the operation's counters, the running scene and
 * the input lock. Stage, progress and clock are shared by the cases of one test, so most loops
 * close their popup before the next pass.
 */
#include "operations/OperationView.h"

#include "ads/PexoraSdk.h"
#include "engine/Http.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "operations/OperationMenuButton.h"
#include "operations/OperationRewardView.h"
#include "operations/PastHitlistsView.h"
#include "operations/RewardClaimAnimation.h"
#include "scenes/OperationScene.h"
#include "services/Notifications.h"
#include "tests/scenes/GameStage.h"
#include "tests/scenes/OperationLevels.h"
#include "tests/world/LiveEvents.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/LoadingLayerView.h"
#include "ui/SettingsView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>
#include <cstring>

namespace {

struct OperationPopups : GameStage<OperationScene> {
    OperationPopups() { Store::setBool("OPERATION_TUTORIAL_KEY", true); }

    OperationView* open(OperationDescriptor* operation) {
        // The pool ends with this call, so the returned pointer doesn't own the popup; it is good
        // only as long as something else holds it.
        const engine::ObjectPool pool;
        OperationView* popup = OperationView::create();
        // The operation is set before open(); null leaves it to the popup to find one.
        popup->operation = operation;
        popup->open();
        // Thirty frames are enough for the popup to finish sliding in; after five it still moves.
        stage.step(30);
        return popup;
    }
    void close(PopupView* popup) {
        popup->hideStatic();
        stage.step();
    }
    Node* mainButton(const Node* popup) const {
        // A run with a price has a button with a count, such as "x300, PLAY"; one without has a
        // plain text button. The first is looked for first, and null means that there is nothing
        // to play.
        if (Node* button = part<CountMaskedButtonWithBackground>(popup)) return button;
        return part<TextMaskedButtonWithBackground>(popup);
    }
    Node* videoButton(const Node* popup) const { return part<TitleIconSpriteMaskedButtonWithBackground>(popup); }

    // Back from the scene that has just opened. False: there is none.
    bool leaveScene() {
        // The cast gives null if the running scene is of another kind, which callers use as the
        // answer that no run was entered. On success the fixture's scene now points to the new
        // one.
        scene = dynamic_cast<OperationScene*>(Scenes::running());
        if (!scene) return false;
        scene->quitInternal();
        // Lets the change back to the former scene finish before the popup is looked at again.
        stage.step(45);
        return true;
    }

    EventClock clock;
};

}  // namespace

TEST_CASE_FIXTURE(OperationPopups, "a run is paid with a fee or a video, if it can be played") {
    // The price in c_a is taken in coins if c_c is 2 and in tickets if it is 3; with 9 the run
    // can't be paid. The price grows by c_r_i for a completed run: 300 + 201 = 501, one more than
    // the 500 coins at hand. A video replaces the payment, so "dear, by video" enters and keeps
    // all 500. It also grants one run beyond the limit in r_l_v, but can't help where there are no
    // levels.
    const struct {
        const char *name, *json;
        std::int64_t end;
        bool hasLevels, byVideo;
        int completes;
        const char* buttons;
        bool isEntered;
        int coins, tickets;  // that are left of 500 and 3
    } cases[] = {
        {"free", R"({"e_c":5})", 500, true, false, 0, "PLAY", true, 500, 3},
        {"fee", R"({"e_c":5,"c_c":2,"c_a":300})", 500, true, false, 0, "x300, PLAY | PLAY", true, 200, 3},
        {"dear", R"({"e_c":5,"c_c":2,"c_a":300,"c_r_i":201})", 500, true, false, 1, "x501, PLAY AGAIN | PLAY AGAIN",
         false, 500, 3},
        {"dear, by video", R"({"e_c":5,"c_c":2,"c_a":501})", 500, true, true, 0, "x501, PLAY | PLAY", true, 500, 3},
        {"tickets", R"({"e_c":5,"c_c":3,"c_a":3})", 500, true, false, 0, "x3, PLAY | PLAY", true, 500, 0},
        {"too few tickets", R"({"e_c":5,"c_c":3,"c_a":4})", 500, true, false, 0, "x4, PLAY | PLAY", false, 500, 3},
        {"unknown price", R"({"e_c":5,"c_c":9,"c_a":1})", 500, true, false, 0, "x1, PLAY | PLAY", false, 500, 3},
        {"last run used", R"({"e_c":5,"r_l_v":2})", 500, true, false, 2, "PLAY AGAIN | PLAY AGAIN", false, 500, 3},
        {"one more by video", R"({"e_c":5,"r_l_v":2})", 500, true, true, 2, "PLAY AGAIN | PLAY AGAIN", true, 500, 3},
        {"no level", R"({"e_c":5,"c_c":2,"c_a":300})", 500, false, false, 0, "x300, PLAY | PLAY", false, 500, 3},
        {"no level, by video", R"({"e_c":5,"c_c":2,"c_a":3})", 500, false, true, 0, "x3, PLAY | PLAY", false, 500, 3},
        {"mini game", R"({"t_c":1,"r_l_f":2})", 500, true, false, 0, "PLAY", false, 500, 3},
        {"not begun", R"({"e_c":5})", 1500, true, false, 0, "", false, 500, 3},
        {"over", R"({"e_c":5})", 0, true, false, 0, "", false, 500, 3},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        UserDescriptor& user = *progress.world->user;
        // Purse and tickets are refilled for each case, since an earlier one may have spent them.
        user.coins = 500;
        user.tickets = 3;
        OperationDescriptor* operation = addOperation(c.end, c.json);
        if (c.hasLevels) giveLevels(operation);
        operation->completes = c.completes;
        OperationView* popup = open(operation);
        Node *button = mainButton(popup), *video = videoButton(popup);
        // The texts of the video button follow after a bar, so a missing button and a wrong label
        // both show up in one comparison.
        CHECK((button ? textsOf(button) : "") + (video ? " | " + textsOf(video) : "") == c.buttons);
        if (button) tap(c.byVideo ? video : button);
        stage.step(30);
        CHECK(leaveScene() == c.isEntered);
        // The run is counted on entering, not on finishing: isEntered adds 1 or 0.
        CHECK(operation->completes == c.completes + c.isEntered);
        CHECK(user.coins == c.coins);
        CHECK(user.tickets == c.tickets);
        // Refused runs must give the input back too, or the player would be stuck in the popup.
        CHECK(!isLocked());
        // The scene was left with the run still in progress, so the popup offers to go on with it.
        if (c.isEntered) CHECK(textsOf(mainButton(popup)) == "CONTINUE");
        close(popup);
    }
}

TEST_CASE_FIXTURE(OperationPopups, "the server's time decides what there is to show") {
    addOperation(500, R"({"locs":[{"l":"en","t":"Rush"}]})");
    // At the first time the operation is running; the second lies past its end, so the popup must
    // not trust its own list alone. A failed request gets a text of its own.
    const struct {
        long status;
        const char* time;
        const char* shown;
    } cases[] = {
        {200, "1800000000000", "RUSH"},
        {200, "1900000000000", "NO OPERATION AT THE MOMENT"},
        {500, "", "NO CONNECTION. PLEASE TRY AGAIN LATER."},
    };
    for (const auto& c : cases) {
        CAPTURE(c.shown);
        // Forgets the time known from the case before, so that the popup has to ask again.
        progress.world->lastServerDate = 0;
        // The case is captured by value because the client stays installed after this pass of the
        // loop.
        Network::replaceClient([c](const HttpRequest&) {
            return HttpResponse{c.status, {}, {c.time, c.time + std::strlen(c.time)}};
        });
        // Without an operation given, the popup chooses by the time it receives.
        OperationView* popup = open(nullptr);
        CHECK(textsOf(popup).find(c.shown) != std::string::npos);
        close(popup);
    }
}

TEST_CASE_FIXTURE(OperationPopups, "a run that goes on tells how far it is") {
    // An ordinary run shows its progression, 3 of 5, and its stars. With t_c 1 the restarts count
    // instead, 2 of 7, and the progression of 3 is ignored.
    const struct {
        const char *json, *shown;
    } cases[] = {{R"({"e_c":5})", "3/5, 4"}, {R"({"t_c":1,"r_l_f":7})", "2/7"}};
    for (const auto& c : cases) {
        OperationDescriptor* operation = addOperation(500, c.json);
        operation->playing = operation->inProgress = true;
        operation->progression = 3;
        operation->stars = 4;
        operation->restarts = 2;
        OperationView* popup = open(operation);
        CHECK(textsOf(popup).ends_with(c.shown));
        close(popup);
    }
}

TEST_CASE_FIXTURE(OperationPopups, "a video that answers late opens nothing, but its run counts") {
    OperationDescriptor* operation = addOperation(500, R"({"e_c":5,"c_c":2,"c_a":300})");
    giveLevels(operation);
    // The video needs three seconds, which leaves time to close the popup before it is over.
    Partner::settings().videoSeconds = 3;
    OperationView* popup = open(operation);
    tap(videoButton(popup));
    close(popup);
    // Four seconds take the video past its end, so the answer reaches a popup that is already
    // closed.
    Partner::playVideo(4);
    stage.step(30);
    // No scene may open over what the player does now, but the run he watched a video for is
    // booked and can be continued.
    CHECK(Scenes::running() == stage.scene);
    CHECK(operation->completes == 1);
    CHECK(operation->inProgress);
    CHECK(!isLocked());
}

TEST_CASE_FIXTURE(OperationPopups, "the ad of a popup that has opened meanwhile doesn't follow into the run") {
    // The video stays without an answer until the test sends one, so the settings can open in
    // between.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    for (const int frames : {5, 30}) {  // the popup still slides, or is open
        CAPTURE(frames);
        OperationDescriptor* operation = addOperation(500, R"({"e_c":5,"c_c":2,"c_a":300})");
        giveLevels(operation);
        OperationView* popup = open(operation);
        tap(videoButton(popup));
        // The second popup opens while the video is pending and lies above the one that waits for
        // the answer.
        SettingsView* settings = SettingsView::create();
        settings->open();
        stage.step(frames);
        PexoraSdk::Jni_AdVideoResult("homg_zudo#1");
        stage.step(30);
        // An ad brought along by the settings must be gone once the run starts, while the run
        // itself still opens.
        CHECK(!isAdShown());
        CHECK(leaveScene());
        settings->hideStatic();
        close(popup);
    }
}

TEST_CASE_FIXTURE(OperationPopups, "a finished run is told once, and the next one begins anew") {
    OperationDescriptor* operation = addOperation(500, R"({"e_c":2,"r_l_f":1})");
    giveLevels(operation);
    OperationView* popup = open(operation);
    tap(mainButton(popup));
    stage.step(30);
    // Reading the events also empties the list, so the next check sees only what leaving the scene
    // adds.
    events();
    CHECK(leaveScene());  // with its only restart
    CHECK(events().find("operation_summary") != std::string::npos);
    CHECK(!operation->inProgress);
    CHECK(textsOf(mainButton(popup)) == "PLAY AGAIN");
    // The refresh sees the same finished run again and must not report it a second time.
    popup->refreshOperation();
    CHECK(events().find("operation_summary") == std::string::npos);
}

TEST_CASE_FIXTURE(OperationPopups, "the final place is paid once, in its own screen or in the list of those past") {
    // Only the first two places pay an amount. With 10 stars the player stands between Bob's 12
    // and Ann's 9, so he is second and gets 70, not 1000.
    const std::string json = R"({"c":3,"achs":[{"t":1,"r_c":2,"r_a":1000},{"t":2,"r_c":2,"r_a":70},{"t":3,"r_c":2}]})";
    for (const bool isPast : {false, true}) {
        CAPTURE(isPast);
        OperationDescriptor* operation = addOperation(0, json);
        addOpponent(operation, "Ann", 9);
        addOpponent(operation, "Bob", 12);
        operation->playing = true;
        operation->bestStars = 10;
        // The restart below loads the operation from the store, so the player's result has to be
        // saved first.
        operation->persist();
        // Read anew in each pass, because the pass before has already added 70.
        const int coins = progress.world->user->coins;
        // The first visit pays. The second comes after a restart and proves that the claim was
        // saved along with the coins.
        for (int visit = 0; visit < 2; ++visit) {
            PopupView* popup = nullptr;
            if (isPast) {
                popup = PastHitlistsView::create();
                popup->open();
                stage.step(30);
                Node* claim = part<TextMaskedButtonWithBackground>(popup);
                // In the list of past operations the button itself disappears once the prize is
                // claimed.
                REQUIRE((claim != nullptr) == (visit == 0));
                if (claim) tap(claim);
                // A second tap in haste must not pay again; the sum is checked below.
                if (claim) tap(claim);
            } else {
                popup = open(operation);
                stage.step(200);  // until the leaderboard has come
                const auto prizes = parts<OperationRewardView>(popup);
                // The first two prizes must be told apart by their pictures.
                CHECK(part<Sprite>(prizes[0])->texture() != part<Sprite>(prizes[1])->texture());
            }
            CHECK((part<RewardClaimAnimation>(stage.scene) != nullptr) == (visit == 0));
            // Input is locked just as long as the animation runs, and a visit without a prize
            // doesn't lock it.
            CHECK(isLocked() == (visit == 0));
            stage.step(200);
            CHECK(part<RewardClaimAnimation>(stage.scene) == nullptr);
            CHECK(!isLocked());
            close(popup);
            progress.restart();
            clock.tell();
            // The sum is the same after both visits, so neither the second tap nor the second
            // visit has paid.
            CHECK(progress.world->user->coins == coins + 70);
            // The restart has replaced the operations, so the old pointer must not be used any
            // more.
            operation = EventManager::sharedInstance().operations.front().get();
        }
    }
}

TEST_CASE_FIXTURE(OperationPopups, "long lists open where the player is, and where his prize waits") {
    OperationDescriptor* operation = nullptr;
    // Goes from the oldest to the youngest. Only the last, with age 0, is unclaimed, and operation
    // still points to it after the loop.
    for (int age = 9; age >= 0; --age) {
        operation = addOperation(-100 * age, R"({"c":60,"achs":[{"t":31,"r_c":2,"r_a":70}]})");
        operation->playing = true;
        operation->claimed = age > 0;
    }
    EventManager::sharedInstance().sortOperations();
    // Thirty rivals have 9 stars and 29 have none, so the player's 5 make him 31st of 60, the very
    // place that has a prize.
    for (int i = 1; i < 60; ++i) addOpponent(operation, "Rival", i <= 30 ? 9 : 0);
    operation->bestStars = 5;

    PopupView* past = PastHitlistsView::create();
    past->open();
    stage.step(30);
    // The tap works only if the list has scrolled to the waiting prize by itself; nobody scrolls
    // here.
    tap(part<TextMaskedButtonWithBackground>(past));
    REQUIRE(operation->claimed);
    stage.step(200);
    close(past);
    OperationView* popup = open(operation);
    // The player's row is far down, so it is found only if the leaderboard opened near it.
    CHECK(textsOf(part<ScrollView>(popup)).find("#31, 5, You") != std::string::npos);
}

TEST_CASE_FIXTURE(OperationPopups, "who leaves during a claim can touch the next scene") {
    {
        const engine::ObjectPool pool;
        // As the pool ends here, the animation lives on only through the scene it is shown in.
        RewardClaimAnimation::create()->show();
    }
    stage.step(5);
    CHECK(isLocked());
    // Taking the animation away before its end must release the lock as well, or the next scene
    // would get no touches.
    part<RewardClaimAnimation>(stage.scene)->removeFromParent();
    CHECK(!isLocked());
}

TEST_CASE_FIXTURE(OperationPopups, "who waits for the leaderboard can go on when it has come") {
    open(addOperation(500, R"({"e_c":5})"))->createLoadingLayer();
    // The news of the leaderboard alone must remove the loading layer, without a tap or a further
    // frame.
    Events::post(Notifications::didUpdateLeaderboard);
    CHECK(!part<LoadingLayerView>(stage.scene));
}

TEST_CASE_FIXTURE(OperationPopups, "a damaged number of places is shown as far as anybody looks") {
    // Two thousand million still fits into a signed 32-bit number, but twice as much doesn't, so
    // sums over places can overflow. A negative place is added to the damage.
    OperationDescriptor* operation = addOperation(500, R"({"c":2000000000,"achs":[{"t":2000000000},{"t":-5}]})");
    OperationView* popup = open(operation);
    const auto* list = part<ScrollView>(popup);
    REQUIRE(list);
    CHECK(list->innerSize().height > 20 * list->height());
    // Only the rows near the visible part may exist as nodes, while the scrollable height suggests
    // a long list. Building a row per place would exhaust the memory.
    CHECK(list->inner()->children().size() < 30);
    CHECK(textsOf(list).starts_with("#1, #2, #3"));
}

TEST_CASE_FIXTURE(OperationPopups, "the hub's tile follows the event and the player's place in it") {
    auto* button = OperationMenuButton::create();
    stage.scene->addChild(button);
    button->setFrame({0, 200, 600, 120});
    CHECK(textsOf(button) == "OPERATIONS");
    // It ends in two seconds and lists two places; both matter further down.
    OperationDescriptor* operation = addOperation(2, R"({"c":2,"locs":[{"l":"en","t":"Rush"}]})");
    button->updateLastHitlist();
    stage.step();
    CHECK(textsOf(button).ends_with("RUSH"));
    operation->playing = true;
    operation->bestStars = 4;
    button->updateLastHitlist();
    CHECK(textsOf(button).ends_with("RUSH, #1"));
    // The player has 4 stars. The first rival with 9 makes him second, the next one third, and a
    // place that isn't listed gets no badge.
    for (const char* shown : {"RUSH, #2", "RUSH"}) {  // two places are listed
        addOpponent(operation, "Ann", 9);
        button->updateRankBadge();
        CHECK(textsOf(button).ends_with(shown));
    }
    addOperation(500, R"({"locs":[{"l":"en","t":"Next"}]})");
    EventManager::sharedInstance().sortOperations();
    // Three seconds pass the end of the first event. The tile must then find the next one by
    // itself, as nothing here tells it to update.
    Clock::advance(3);
    stage.step(25);
    CHECK(textsOf(button).ends_with("NEXT"));
}
