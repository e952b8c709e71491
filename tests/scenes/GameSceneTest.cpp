/*
 * Plays levels in the real game scene and checks what a player gets from them: the panel, its
 * buttons, stars, coins and the way on. A test takes a level from the stored progress, opens it,
 * wins or skips it, and reads the result with panel() and buttons(). Calls to the Java side are
 * collected in calls, which tests clear before the part they examine. Leaving takes some frames,
 * so the tests step the stage after quitting and then no longer touch the scene. Several tests
 * lean on saved state, so their cases reset it or depend on their order.
 */
#include "scenes/GameScene.h"

#include "ads/PexoraSdk.h"
#include "desktop/Attempt.h"
#include "engine/Events.h"
#include "engine/Text.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "overlays/SlotMachineView.h"
#include "scenes/WorldIntroductionCinematicView.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "tests/engine/Story.h"
#include "tests/play/PlayedLevel.h"
#include "tests/scenes/LevelStage.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TutorialView.h"
#include "world/Economy.h"
#include "world/MissionDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>

namespace {

// Each step has one villain, whom a shot from the left hits at once.
void makeMission(LevelDescriptor* level, int steps) {
    // The new mission replaces the level's former one and frees it, so no scene may be playing it.
    // With 0 steps the mission exists but has nothing to play.
    level->mission = std::make_unique<MissionDescriptor>(level->world->position, level->position);
    for (int i = 0; i < steps; ++i) {
        level->mission->levels.push_back(std::make_unique<LevelDescriptor>());
        level->mission->levels.back()->readEntry(ApplicationUtils::documentFromJsonString(
            R"({"tr":1,"j":{"poly":[)" + person(-160, 0, R"("ki":true)") + "," + person(160, 0, R"("vi":true)") + "," +
            box(160, 70, R"("f":true)") + "]}}"));
        // Raised by one for each step, matching the single shot that its "tr" grants.
        ++level->mission->totalShots;
    }
}

// What the panel tells first of them.
std::string coinsFor(int newStars) {
    // No new stars give no coin text at all, not a "+0". For 2 stars it is a plus, twice
    // coinsPerStar and the separator before the panel's next text.
    return newStars ? engine::format("+%d, ", Economy::coinsPerStar * newStars) : "";
}

}  // namespace

TEST_CASE_FIXTURE(LevelStage, "nothing can be tapped while a chapter introduces itself") {
    using Introduction = WorldIntroductionCinematicView;
    // Both ways of showing must take the lock at once and give it back by themselves, or the game
    // would stay deaf to touches.
    for (const auto show : {&Introduction::show, &Introduction::showNotModal}) {
        auto* introduction = Introduction::create();
        stage.scene->addChild(introduction);
        (introduction->*show)(level(WorldPositionClassic, 0));
        CHECK(isLocked());
        stage.step(300);
        CHECK(!isLocked());
    }
}

TEST_CASE_FIXTURE(LevelStage, "a win is stored, paid and told, and leads on") {
    const int lastLevel = progress.world->worldAtIndex(WorldPositionClassic)->numberOfLevels() - 1;
    // Only stars beyond the best result pay: going from 2 to 3 pays one, and a worse win pays none
    // and leaves the 2 stored. starsBefore -1 is a level never finished. The panel has two buttons
    // when there is no level to go on to, as at the end of a world or before a VIP level that
    // stays locked.
    const struct {
        std::string name;
        int world, position, starsBefore;
        bool skippedBefore, nextIsOpen;
        int shots;  // 0: the player skips the level
        int stars;  // stored
        bool skipped;
        int newStars;
        std::string texts;
        int buttons;
        std::string event;
    } cases[] = {
        {"first win", WorldPositionClassic, 2, -1, false, false, 2, 2, false, 2, "GREAT", 3, "levelCompleted"},
        {"better", WorldPositionClassic, 2, 2, false, true, 1, 3, false, 1, "PERFECT", 3, "levelCompleted"},
        {"worse", WorldPositionClassic, 2, 2, false, true, 3, 2, false, 0, "GOOD", 3, "levelCompleted"},
        {"skip", WorldPositionClassic, 2, -1, false, false, 0, 0, true, 0, "DONE", 3, "skipUsed"},
        {"no star after a skip", WorldPositionClassic, 2, 0, true, true, 4, 0, false, 0, "DONE", 3, "levelCompleted"},
        {"last level", WorldPositionClassic, lastLevel, -1, false, false, 1, 3, false, 3, "PERFECT", 2,
         "levelCompleted"},
        {"VIP, to be continued", WorldPositionVIP, 2, -1, false, false, 1, 3, false, 3, "PERFECT", 2, "levelCompleted"},
        {"VIP", WorldPositionVIP, 2, -1, false, true, 1, 3, false, 3, "PERFECT", 3, "levelCompleted"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        LevelDescriptor* played = level(c.world, c.position);
        played->stars = c.starsBefore;
        played->skipped = c.skippedBefore;
        // Stored before playing, so that the restart below also shows what a worse win left
        // untouched.
        progress.world->persistLevelDescriptor(played);
        // The last level has no next one to lock.
        if (played->next) played->next->locked = !c.nextIsOpen;
        const int coins = progress.world->user->coins;
        open(played);
        // Fixes the scale for the table: 1 shot earns 3 stars, 2 earn 2, 3 earn 1, and 4 none.
        scene->gameView->perfectShots = 1;
        calls.clear();
        // A skip is reported in two parts, first the skip itself and then the closing of its
        // store.
        if (c.shots == 0) {
            scene->gameView->skipViewDidSkip(nullptr);
            scene->gameView->skipViewDidHideStore(nullptr);
        }
        win(c.shots);
        CHECK_FALSE(part<TextMaskedButtonWithBackground>(scene->gameView->skipView)->isEnabled());
        CHECK(panel() == coinsFor(c.newStars) + c.texts);
        CHECK(buttons().size() == c.buttons);
        // The Java side must hear of the end exactly once, skipped or won.
        CHECK(std::ranges::count(calls, "finishLevel", &Java::Call::method) == 1);
        CHECK(events().find(c.event) != std::string::npos);
        // The way out comes first among three buttons but second among two.
        tap(c.buttons == 3 ? buttons()[0] : buttons()[1]);  // out
        stage.step(20);
        CHECK(Scenes::running() == stage.scene);

        // The level is fetched anew after the restart, since the checks are about what was stored
        // and not about the object just played.
        progress.restart();
        played = level(c.world, c.position);
        CHECK(played->stars == c.stars);
        CHECK(played->skipped == c.skipped);
        CHECK(progress.world->user->coins == coins + Economy::coinsPerStar * c.newStars);
    }
}

TEST_CASE_FIXTURE(LevelStage, "the steps of a mission share their shots") {
    // x is a shot that wins the step, a dot one into the air; r restarts, q does while such a shot still flies;
    // n takes the panel's last button.
    const struct {
        std::string moves, panel;
        int step, shotsLeft, stars;
    } cases[] = {
        {"", "", 0, 6, -1},
        {"x", "1/3", 1, 5, -1},
        {"xnxn", "", 2, 4, -1},
        {"xnxnx", coinsFor(3) + "PERFECT", 3, 3, 3},
        {"...xnxnx", "DONE", 3, 0, 0},
        {"..r", "", 0, 6, -1},
        {"xnr", "", 0, 6, -1},
        {"xn.r", "", 1, 4, -1},
        {"......r", "", 0, 6, -1},
        {"q", "", 0, 6, -1},
        {"xn....x", "OUT OF SHOTS", 2, 0, -1},
        {"xn....xn", "", 0, 6, -1},
        {"xnxnxn", "", 0, 6, 3},  // on to the next mission
    };
    for (const auto& c : cases) {
        CAPTURE(c.moves);
        LevelDescriptor* first = level(WorldPositionMissions, 0);
        // The second mission is needed too, because the last n of "xnxnxn" moves on to it.
        for (LevelDescriptor* mission : {first, first->next}) makeMission(mission, 3);
        first->stars = -1;
        // No tutorial card may lie over the level and take the shots and taps.
        first->tutorialType = TutorialTypeNone;
        open(first);
        // Used until the end of the case, also after restarts and in the next mission, so the
        // scene has to keep this one view.
        GameView* view = scene->gameView;
        for (const char move : c.moves) {
            if (move == 'x' || move == '.' || move == 'q')
                Attempt(view).shoot(move == '.' ? Point{-140, -200} : Point{160, 0});
            // Six frames put the shot in the air without letting it arrive, so the restart meets a
            // moving one.
            if (move == 'q') stage.step(6);
            if (move == 'r' || move == 'q') tap(view->resetButton);
            if (move == 'n') tap(buttons().back());
            // A miss needs only one frame before the next move; a win needs time for its panel,
            // and a button for the change it starts.
            stage.step(move == '.' ? 1 : 120);
        }
        CHECK(panel() == c.panel);
        // Asked of the scene's level and not of first, which is no longer played after the move to
        // the next mission.
        CHECK(scene->level->mission->currentLevelIndex() == c.step);
        CHECK(view->livesLeft() == c.shotsLeft);
        CHECK(first->stars == c.stars);
        CHECK(!isLocked());
        scene->quitInternal();
        stage.step(20);
    }
}

TEST_CASE_FIXTURE(LevelStage, "a chapter is introduced, and the first card comes once") {
    const struct {
        int position, introduction;  // which takes so many frames
        // The order of the cases matters. The first teaches the card, so the second and third
        // don't show it; the fourth opens the store anew, after which the card is due again.
        // Levels 0 and 16 begin chapters, and only they have an introduction.
        bool isTaught, isNew;
    } cases[] = {{0, 165, true, true}, {1, 0, false, false}, {16, 165, false, false}, {1, 0, true, true}};
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        if (c.isNew) Store::open("");
        open(level(WorldPositionClassic, c.position));
        CHECK(isLocked() == (c.introduction > 0));
        // The card waits for the introduction, so 50 more frames are given for it to appear.
        stage.step(c.introduction + 50);
        CHECK(Object::liveCount<TutorialView>() == c.isTaught);
        CHECK(!isLocked());
        scene->quitInternal();
        stage.step(20);
    }

    open(level(WorldPositionClassic, 1));
    stage.step(50);
    tap(scene->gameView->tutorialButton);
    CHECK(Object::liveCount<TutorialView>() == 1);  // again, for whoever asks
    scene->quitInternal();
    stage.step(20);

    // Here the player leaves before the delayed card is due. It must not turn up later over the
    // scene below.
    Store::open("");
    open(level(WorldPositionClassic, 1));
    scene->quitInternal();  // what was still to come doesn't follow the player
    stage.step(60);
    CHECK(Object::liveCount<TutorialView>() == 0);
}

TEST_CASE_FIXTURE(LevelStage, "a finger that lands while a page leaves the level aims once it has gone") {
    // The finger presses and moves while the page is still leaving, so the view stays idle. After
    // 40 more frames it has to aim without any new movement. The cancel ends this touch, so that
    // the next round can press with finger 0 again.
    const auto aims = [&] {
        stage.step(3);
        Input::press(0, {100, 600});
        Input::move(0, {150, 600});
        stage.step();
        CHECK(scene->gameView->touchState == GameView::idle);
        stage.step(40);
        Input::cancel(0);
        return scene->gameView->touchState == GameView::aiming;
    };
    open(level(WorldPositionClassic, 16));
    // The introduction lasts 165 frames. The press comes at about 138, still inside it, and the
    // final look at about 179, after it.
    stage.step(135);  // the chapter's introduction fades
    CHECK(aims());
    TutorialView::teach(TutorialTypeShoot, scene->gameView->theme);
    stage.step(30);
    part<TutorialView>(scene)->hide();
    CHECK(aims());
    // The third page is the result panel, which leaves when its last button leads on to the next
    // level.
    win(1);
    tap(buttons().back());
    CHECK(aims());
}

TEST_CASE_FIXTURE(LevelStage, "a level without content can be left") {
    // One level has an empty body, the other a mission without steps. Neither may be won or lost:
    // shooting and restarting bring up no panel in 300 frames, and the quit button still works.
    LevelDescriptor* levels[] = {level(WorldPositionClassic, 2), level(WorldPositionMissions, 1)};
    levels[0]->body.SetObject();
    makeMission(levels[1], 0);
    for (LevelDescriptor* empty : levels) {
        CAPTURE(empty->getLevelStringKey());
        open(empty);
        Attempt(scene->gameView).shoot({100, 0});
        tap(scene->gameView->resetButton);
        stage.step(300);
        CHECK(panel().empty());
        tap(scene->gameView->quitButton);
        stage.step(20);
        CHECK(Scenes::running() == stage.scene);
    }
}

TEST_CASE_FIXTURE(LevelStage, "a level is left once, for the scene that it came from") {
    // A scene between the stage's and the game's, so that the test can tell a return to the right
    // place from a return to the bottom.
    struct Hub : Scene {
        static Hub* create() { return make<Hub>(); }
        void onEnter() override { note("hub enters"); }
    };
    {
        const ObjectPool pool;
        Scenes::push(Hub::create());
    }
    stage.step();
    const Events::Handle leaving = Events::listen(Notifications::gameSceneWillBeHidden, [](void*) { note("leaves"); });
    open(level(WorldPositionClassic, 2));
    // Drops the note of the hub's first entry; only the return should be counted.
    told();
    const Scene* hub = Scenes::belowRunning();
    // Three attempts to leave, and only the first may count. A second would announce the leaving
    // twice or take the hub off the stack as well.
    tap(scene->gameView->quitButton);
    tap(scene->gameView->quitButton);
    scene->quitInternal();
    CHECK(isLocked());
    stage.step(20);
    CHECK(told() == "leaves, hub enters");
    CHECK(Scenes::running() == hub);
    CHECK(Scenes::stack().size() == 2);
    CHECK(Object::liveCount<GameScene>() == 0);
    // The exact count is checked, so that each lock taken on the way out has been given back.
    CHECK(InteractionsManager::sharedInstance().ignoreCount == 0);
    // Listeners are registered globally, so this one would otherwise go on writing notes in later
    // tests.
    Events::remove(leaving);
}

TEST_CASE_FIXTURE(LevelStage, "three stars for a video go to the level that it was watched for") {
    // The offer belongs to the level won, whatever is played when the answer arrives. A panel on
    // the screen changes only if it is that level's own; the next level's panel keeps its "+1
    // star" text.
    const struct {
        std::string answered, panel;
    } cases[] = {{"at once", coinsFor(3) + "PERFECT"},
                 {"in the next level", ""},
                 {"after the next win", coinsFor(1) + "GOOD"},
                 {"too late", ""}};
    for (const auto& c : cases) {
        CAPTURE(c.answered);
        LevelDescriptor* won = level(WorldPositionClassic, 2);
        // Earlier cases have stored stars for both levels, and old stars would lower the coins
        // paid now.
        won->stars = won->next->stars = -1;
        const int coins = progress.world->user->coins;
        open(won);
        win(4);  // without a star, so the count of coins has no place yet
        // The partner stays silent, so the test itself decides when the video's result arrives.
        Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
        tap(part<SpriteMaskedButtonWithBackground>(scene->successAlertView));
        if (c.answered != "at once") stage.step(120);  // no button answers before
        if (c.answered == "too late") {
            tap(buttons()[0]);
            stage.step(20);
            // The scene has been left; the null pointer keeps the checks at the end of the loop
            // away from it.
            scene = nullptr;
        } else if (c.answered != "at once") {
            tap(buttons()[2]);
            stage.step(60);
            if (c.answered == "after the next win") win(3);
        }
        calls.clear();
        PexoraSdk::Jni_AdVideoResult("mission_zudo#1");
        stage.step(5);
        CHECK(std::ranges::count(calls, "openYsAd", &Java::Call::method) == (c.answered == "at once"));
        CHECK(won->stars == 3);
        CHECK(won->next->stars == (c.answered == "after the next win" ? 1 : -1));
        // The video pays 3 stars. Only where the next level was won too is its single star added,
        // which makes 4.
        CHECK(progress.world->user->coins ==
              coins + Economy::coinsPerStar * (c.answered == "after the next win" ? 4 : 3));
        if (scene) {
            CHECK(panel() == c.panel);
            scene->quitInternal();
            stage.step(20);
        }
        CHECK(Object::liveCount<GameScene>() == 0);
    }
}

TEST_CASE_FIXTURE(LevelStage, "the slot machine that was paid opens wherever the player is by then") {
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    for (const bool leaves : {false, true}) {
        CAPTURE(leaves);
        open(level(WorldPositionClassic, 2));
        // A win with 3 stars leaves none to offer, so the slot machine takes the place where the
        // extra stars would be offered.
        win(1);
        tap(part<SpriteMaskedButtonWithBackground>(scene->successAlertView));  // both offers have one place
        if (leaves) {
            scene->quitInternal();
            stage.step(30);
        }
        PexoraSdk::Jni_AdVideoResult("box_zudo#1");
        stage.step(30);
        // Looked up in whichever scene is running, since the machine opens over the game or, once
        // it is left, over the scene below.
        auto* machine = part<SlotMachineView>(Scenes::running());
        REQUIRE(machine);
        if (!leaves) CHECK_FALSE(scene->gameView->isVisible());
        machine->hide();
        stepSlide();
        // In this round the game scene is gone, so the checks on its view have to be skipped.
        if (leaves) continue;
        CHECK(scene->gameView->isVisible());
        const float frames = scene->gameView->frameCounter;
        stage.step();
        CHECK(scene->gameView->frameCounter == frames + 1);  // the next level isn't frozen
        scene->quitInternal();
        stage.step(30);
    }
}

TEST_CASE_FIXTURE(LevelStage, "the ad below a result leaves with it, whichever button is tapped") {
    for (const int button : {0, 1, 2}) {
        CAPTURE(button);
        open(level(WorldPositionClassic, 2));
        win(1);
        CHECK(isAdShown());
        tap(buttons()[button]);
        CHECK(!isAdShown());
        stage.step(60);
        // The pointer is only compared first, because one of the buttons has already led out and
        // the scene may no longer exist.
        if (Scenes::running() == scene) scene->quitInternal();
        stage.step(20);
    }
}

TEST_CASE_FIXTURE(LevelStage, "an offer in a level can be declined, and the level goes on") {
    open(level(WorldPositionClassic, 8));
    const GameView* view = scene->gameView;
    // Level 8 offers both power-ups and the skip, so one level covers all three offers.
    const Node* const buttons[] = {view->powerUpAllView->buttonForType(PowerUpTypeRocketLauncher),
                                   view->powerUpAllView->buttonForType(PowerUpTypeReload),
                                   part<TextMaskedButtonWithBackground>(view->skipView)};
    for (const Node* button : buttons) {
        CAPTURE(&button - buttons);
        tap(button);
        stage.step(220);  // the cross may come late
        const auto* offer = part<PopupView>(scene);
        REQUIRE(offer);
        // The counter is read while the offer is up. It must stand still for 5 frames and move
        // again once the offer is closed, which shows that the level was paused and not ended.
        const float frames = view->frameCounter;
        stage.step(5);
        CHECK(view->frameCounter == frames);
        tap(offer->closeButton);
        stage.step(30);
        CHECK(view->frameCounter > frames);
    }
}

TEST_CASE_FIXTURE(LevelStage, "a mode that a win has opened can be played at once") {
    // Each row names a lock as a member of WorldManager, so the descriptor is taken from the
    // current progress only when it is posted. Grenades and backfire lead straight into a level of
    // their own, seasons lead out of the game scene, and for missions the panel simply stays.
    const struct {
        int wonWorld;
        ContentLockedDescriptor* WorldManager::*lock;
        int world;  // of the level that is played afterwards; -1: the player is out
        bool panelStays;
        std::string mode;
    } cases[] = {
        {WorldPositionClassic, &WorldManager::grenadesLock, WorldPositionGrenades, false, "grenade"},
        {WorldPositionVIP, &WorldManager::backfireLock, WorldPositionBackfire, false, "backfire"},
        {WorldPositionClassic, &WorldManager::seasonsLock, -1, false, "seasons"},
        {WorldPositionClassic, &WorldManager::missionsLock, WorldPositionClassic, true, ""},
    };
    const Events::Handle hiding = Events::listen(Notifications::gameSceneWillHideForMode, [](void*) { note("hides"); });
    for (const auto& c : cases) {
        CAPTURE(c.mode);
        open(level(c.wonWorld, 2));
        win(1);
        told();
        calls.clear();
        Events::post(Notifications::didPlayNowOnModeUnlock, progress.world->*c.lock);
        // Eleven frames are enough for the panel to vanish, but the new level isn't awaited yet.
        stage.step(11);
        CHECK(scene->successAlertView->isVisible() == c.panelStays);
        std::string mode;
        for (const Java::Call& call : calls) {
            // The method is compared first, because the arguments are known to begin with a string
            // only for this call. If no such event was sent, mode stays empty, as the missions row
            // expects.
            if (call.method != "TJCustomEvent" || std::get<std::string>(call.arguments[0]) != "play_now_clicked")
                continue;
            mode = std::get<ValueMap>(call.arguments[1]).at("resource_name").asString();
        }
        CHECK(mode == c.mode);
        CHECK(told() == (c.world < 0 ? "hides" : ""));
        stage.step(250);
        CHECK((Scenes::running() == stage.scene) == (c.world < 0));
        // The player is out, so scene may not be used below.
        if (c.world < 0) continue;
        CHECK(scene->level->world->position == c.world);
        CHECK(Object::liveCount<TutorialView>() == (c.world != WorldPositionClassic));  // also when it was seen before
        const GameView* view = scene->gameView;  // VIPs have no skip button: help lies in its place
        CHECK(view->tutorialButton->position().x < view->skipView->buttonMinX());
        scene->quitInternal();
        stage.step(20);
    }
    Events::remove(hiding);
}
