/*
 * Plays through the hub and checks what it opens, what it holds back and what it hides while
 * something covers it. The tests open a main screen scene, then tap, go back, push and pop scenes
 * or post events, step some frames, and look at the hub's children or at the recorded Java calls.
 * Reading those calls through ads() also empties them, so every check sees just what came since
 * the last look and the order of the checks matters. A replaced network client and a manual clock
 * are global, which is why the tests that set them put them back at their end.
 */
#include "ads/VorlanManager.h"
#include "economy/DailyRewardView.h"
#include "engine/Clock.h"
#include "engine/Events.h"
#include "engine/Http.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "mainscreen/MainScreenViewBase.h"
#include "mainscreen/MenuModeView.h"
#include "mainscreen/ModeViewNewBadge.h"
#include "mainscreen/SkinMenuModeView.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "scenes/GameScene.h"
#include "scenes/MiniGameScene.h"
#include "services/Doors.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/shell/HubStage.h"
#include "ui/ExitView.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/SettingsView.h"
#include "ui/StoreReviewManager.h"
#include "world/ContentLockedDescriptor.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"

#include <doctest/doctest.h>

namespace {

// What the partner was asked to open and to close since the last look, but for the popups' own ads.
std::string ads(std::vector<Java::Call>& calls) {
    std::string told;
    for (const Java::Call& call : calls) {
        const bool closes = call.method == "closeAd";
        // Other calls are left out before their first argument is read, since std::get throws if
        // that argument holds no string. Opening a banner and then closing mini_video gives "
        // +banner -mini_video", in the order of the calls.
        if (!closes && call.method != "openAd" && call.method != "openYsAd") continue;
        const std::string& placement = std::get<std::string>(call.arguments[0]);
        if (placement != "load_msg") told += (closes ? " -" : " +") + placement;
    }
    calls.clear();
    return told;
}

template <class T>
int countParts(const Node* node) {
    // Looks at direct children only, so a part nested deeper doesn't count. Types derived from T
    // do count, as dynamic_cast accepts them.
    int count = 0;
    for (const auto& child : node->children()) count += dynamic_cast<T*>(child.get()) != nullptr;
    return count;
}

}  // namespace

TEST_CASE_FIXTURE(HubStage, "a new player comes into the first level, once, whatever they tap") {
    open(MainScreenScene::create());
    for (int i = 0; i < 40; ++i) tap({360, 1060});  // the play button
    // The hub and one level. A second level opened by a later tap would make the stack higher.
    CHECK(Scenes::stack().size() == 2);
    CHECK(player.world->lastLevel == player.world->worlds[0]->levels[0]);
}

TEST_CASE_FIXTURE(HubStage, "the ad among the cards gives way to popups and to other scenes") {
    calls.clear();
    open(MainScreenScene::createQuiet());
    CHECK(ads(calls) == " +banner +banner +mini_video");
    SettingsView *first = SettingsView::create(), *second = SettingsView::create();
    first->open();
    second->open();
    stepSlide();
    second->hide();
    stepSlide();
    // Two closings but no opening: the first popup still covers the hub when the second one has
    // gone, so the ad may not come back yet.
    CHECK(ads(calls) == " -mini_video -mini_video");
    first->hide();
    stepSlide();
    CHECK(ads(calls) == " +mini_video");

    Scenes::push(Scene::create());
    stage.step();
    CHECK(ads(calls) == " -mini_video");
    // A popup that opens and closes in the hub while another scene is running must not bring the
    // ad back, so one more closing is all that may be recorded.
    Doors::openDailyRewards(hub)->hideStatic();  // the server's answer came late
    CHECK(ads(calls) == " -mini_video");
    // Asked for while another scene is running, so it has to wait. The first twenty frames after
    // the return bring back the banner and the card's ad, and game_win follows within the next
    // twenty.
    Doors::openAdInHub("game_win");
    Scenes::pop();
    stage.step(20);
    CHECK(ads(calls) == " +banner +mini_video");
    stage.step(20);
    CHECK(ads(calls) == " +game_win");

    goBack();
    stepSlide();
    Scenes::push(Scene::create());
    stage.step();
    // Called only to forget what came so far, so that the next look starts with the return to the
    // hub.
    ads(calls);
    Scenes::pop();
    stage.step();
    CHECK(ads(calls) == " +banner");  // the question whether to leave still waits
}

TEST_CASE_FIXTURE(HubStage, "the back key asks before it leaves, unless the player is asked already") {
    open(MainScreenScene::createQuiet());
    goBack();
    goBack();  // while the question slides in
    stepSlide();
    goBack();
    // Three presses of the back key in all, before, during and after the slide, must leave a
    // single question.
    CHECK(countParts<ExitView>(hub) == 1);
    part<ExitView>(hub)->hide();
    stepSlide();

    calls.clear();
    StoreReviewManager::sharedInstance().askForReviewInternal();
    stepSlide();
    CHECK(ads(calls) == " -mini_video");  // it would cover the answers
    CHECK(countParts<StoreReviewManagerAlertView>(hub) == 1);
    // Now the key has to dismiss the question about a review. The count of ExitView at the end of
    // the test shows that it didn't ask about leaving as well.
    goBack();
    stepSlide();
    CHECK(countParts<StoreReviewManagerAlertView>(hub) == 0);

    LoadingLayerView* waiting = LoadingLayerView::create();
    waiting->show();
    // On this page the back key must leave the layer where it is. After a cancelable page is
    // pushed, the same key has to remove the layer at once, as no frame is stepped before the
    // check.
    waiting->pushPage(LoadingLayerViewPage::activityOnlyPage());
    goBack();
    CHECK(waiting->parent());
    waiting->pushPage(LoadingLayerViewPage::cancelableLoadingPage("Searching", {}));
    goBack();
    CHECK(!waiting->parent());
    CHECK(countParts<ExitView>(hub) == 0);
}

TEST_CASE_FIXTURE(HubStage, "the hub shows the skin that the player has just put on") {
    open(MainScreenScene::createQuiet());
    // Finds the last sprite of the skin card anew at each call, so the comparison holds even if
    // the card makes new sprites when the skin changes.
    const auto head = [this] { return parts<Sprite>(part<SkinMenuModeView>(hub)).back()->texture(); };
    const Texture* before = head();
    player.world->setCurrentCharacter(player.world->characterForType("killer_santa"));
    CHECK(head() != before);
}

TEST_CASE_FIXTURE(HubStage, "the other modes are new until the player has seen each of them") {
    open(MainScreenScene::createQuiet());
    const MenuModeView* otherModes = part<MenuModeView>(hub);
    const Node* badge = part<ModeViewNewBadge>(otherModes);
    ContentLockedDescriptor *grenades = player.world->grenadesLock, *missions = player.world->missionsLock;
    // The steps build on each other: a lock that was opened stays open and a badge that was seen
    // stays seen. So the badge comes with the grenades, goes once they are seen, and has to come
    // back for the missions alone.
    const struct {
        ContentLockedDescriptor* opens;
        const char* seen;
        bool isNew;
    } steps[] = {
        {nullptr, "", false},
        {grenades, "", true},
        {nullptr, "GRENADE_MODE_BADGE", false},
        {missions, "", true},
        {nullptr, "MISSION_MODE_BADGE", false},
    };
    for (const auto& step : steps) {
        CAPTURE(&step - steps);
        if (step.opens) step.opens->forceUnlocked();
        if (*step.seen) Store::setBool(step.seen, true);
        // Stands for a visit to a level. The badge is looked at only after both events, as if the
        // player had just come back.
        Events::post(Notifications::gameSceneWillBeShown);
        Events::post(Notifications::gameSceneWillBeHidden);
        CHECK(badge->isVisible() == step.isNew);
    }
}

TEST_CASE_FIXTURE(HubStage,
                  "the VIP offer is due after ten visits or launches, and comes when nothing covers the hub") {
    // Fifteen levels with a star match the usual vipLevelRequirement of 15, which
    // RemoteSettingsTest checks.
    for (int i = 0; i < 15; ++i) player.world->worlds[0]->levels[i]->setStars(1);
    open(MainScreenScene::createQuiet());
    MainScreenViewBase* view = part<MainScreenViewBase>(hub);
    view->opensByItself = true;
    SettingsManager& settings = SettingsManager::sharedInstance();
    // Assigns new values to the shared object instead of replacing it, so the reference stays
    // valid and nothing counted earlier is left.
    settings = SettingsManager();
    settings.setDidReceiveVIPRemoteConfig();

    std::string offers;
    // One visit more than twenty, so that an offer coming straight after the second one would show
    // up in the list too.
    for (int visit = 1; visit <= 21; ++visit) {
        Events::post(Notifications::gameSceneWillBeShown);
        Scenes::push(Scene::create());
        stage.step();
        Events::post(Notifications::gameSceneWillBeHidden);
        Scenes::pop();
        stage.step();
        auto* offer = part<VIPInterstitialPopup>(hub);
        if (!offer) continue;
        offers += " " + std::to_string(visit);
        // Removes the offer at once. If it stayed, it would cover the hub and be found again on
        // the next visit.
        offer->hideStatic();
    }
    CHECK(offers == " 10 20");

    // Two offers have come by now and the usual vipMaxPerRun is 2, so the count for the run has to
    // start afresh before a third can come.
    settings.vipRunCount = 0;
    // One short of ten, so that the next opening of the app can make the offer due. That happens
    // first under the settings and then under another scene, and the offer has to outlast both
    // until the hub is uncovered.
    Store::setInt("LAUNCH_COUNT_KEY", 9);
    SettingsView* opened = SettingsView::create();
    opened->open();
    VorlanManager::sharedInstance().appIsOpened();  // back from a video, or from another app
    CHECK(!part<VIPInterstitialPopup>(hub));
    opened->hideStatic();
    Scenes::push(Scene::create());  // a mini game
    stage.step();
    VorlanManager::sharedInstance().appIsOpened();
    CHECK(!part<VIPInterstitialPopup>(hub));
    Scenes::pop();
    stage.step();
    CHECK(part<VIPInterstitialPopup>(hub));
}

TEST_CASE_FIXTURE(HubStage, "what the hub opens by itself waits until a level has slid away") {
    for (LevelDescriptor* level : player.world->worlds[0]->levels) level->setStars(3);
    Network::replaceClient([](const HttpRequest&) {
        // The clock counts seconds and the answer carries milliseconds, hence the factor of 1000.
        const std::string time = std::to_string(1000 * Clock::now());
        return HttpResponse{200, {}, {time.begin(), time.end()}};
    });
    SettingsManager& settings = SettingsManager::sharedInstance();
    for (const bool hasReward : {false, true}) {
        CAPTURE(hasReward);
        open(MainScreenScene::createQuiet());
        part<MainScreenViewBase>(hub)->opensByItself = true;
        settings = SettingsManager();
        settings.setDidReceiveVIPRemoteConfig();
        // Makes the VIP offer due at the next return to the hub. Both rounds start like this, and
        // only the second also has a reward to show.
        settings.vipMainScreenCount = settings.vipMainScreenFrequency;
        ads(calls);
        GameScene::open(player.world->worlds[0]->levels[1]);
        // Three frames are enough to see that the ad closes as the level starts to come in, not
        // when its slide has ended.
        stage.step(3);
        CHECK(ads(calls) == " -mini_video");
        stepSlide();

        static_cast<GameScene*>(Scenes::running())->quitInternal();
        ads(calls);
        // Asks for the reward while the level is still sliding away, when it may not be shown yet.
        if (hasReward) hub->updateWithServerDate();
        // Taps and back presses during the slide must neither open a popup nor start another
        // level; the stack is checked for the latter at the end.
        for (int i = 0; i < 8; ++i) {
            tap({360, 300});
            goBack();
        }
        CHECK(countParts<PopupView>(hub) == 0);
        CHECK(ads(calls) == " +banner");
        stepSlide();
        // Only one of the two may come after the slide. With a reward waiting, the VIP offer has
        // to stand back although it is due.
        CHECK(countParts<DailyRewardView>(hub) == (hasReward ? 1 : 0));
        CHECK(countParts<VIPInterstitialPopup>(hub) == (hasReward ? 0 : 1));
        CHECK(Scenes::stack().size() == 1);
    }
    Network::replaceClient({});
}

TEST_CASE_FIXTURE(HubStage, "the day's reward comes over a level, and after a mini game") {
    for (LevelDescriptor* level : player.world->worlds[0]->levels) level->setStars(3);
    Network::replaceClient([](const HttpRequest&) {
        const std::string time = std::to_string(1000 * Clock::now());
        return HttpResponse{200, {}, {time.begin(), time.end()}};
    });
    // The two kinds of game differ in where the reward appears: a level shows it right away on top
    // of itself, while a mini game keeps it until the hub is back.
    const struct {
        std::function<void()> play;
        bool waits;
    } games[] = {
        {[&] { GameScene::open(player.world->worlds[0]->levels[1]); }, false},
        {[&] { MiniGameScene::open(player.world->miniGameForType(MiniGameTypeFlappy)); }, true},
    };
    for (const auto& game : games) {
        CAPTURE(game.waits);
        open(MainScreenScene::createQuiet());
        game.play();
        stage.step(30);
        hub->updateWithServerDate();
        stepSlide();
        // The running scene is still the game here. After the pop the hub is searched instead, and
        // a reward already shown over the level must not come a second time.
        CHECK(countParts<DailyRewardView>(Scenes::running()) == (game.waits ? 0 : 1));
        Scenes::pop();
        stepSlide();
        CHECK(countParts<DailyRewardView>(hub) == (game.waits ? 1 : 0));
    }
    Network::replaceClient({});
}

TEST_CASE_FIXTURE(HubStage, "a VIP stays one when the phone's clock is ahead of the server's") {
    // The phone's clock stands at 1702592000, which is 2592000 seconds, or thirty days, ahead of
    // the 1700000000 that the server tells.
    constexpr std::int64_t now = 1700000000, month = 30 * 24 * 60 * 60;
    Clock::setManual(now + month);
    Network::replaceClient([](const HttpRequest&) {
        const std::string time = std::to_string(1000 * now);
        return HttpResponse{200, {}, {time.begin(), time.end()}};
    });
    // The server's time is fetched before the purchase, and the step gives the answer a chance to
    // arrive. The purchase then has to survive both a restart and a second answer with the same
    // earlier time.
    player.world->updateLastServerDate([](bool) {});
    stage.step();
    player.world->didPurchaseVIP();
    player.restart();
    open(MainScreenScene::createQuiet());
    hub->updateWithServerDate();
    stage.step();
    CHECK(player.world->vip->enabled);
    Network::replaceClient({});
    Clock::setAutomatic();
}
