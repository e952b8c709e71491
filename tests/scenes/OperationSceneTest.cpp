/*
 * Plays an operation, a run of levels with a limited number of restarts, and checks what it keeps
 * of restarts, progress and stars. The fixture prepares the operation, and enter builds a scene
 * around it, so a test changes the operation's values before it enters. The standing is read from
 * the operation and not from the scene, so it can be checked after the player has left.
 */
#include "scenes/OperationScene.h"

#include "ads/PexoraSdk.h"
#include "overlays/ResetRefillView.h"
#include "tests/scenes/GameStage.h"
#include "tests/scenes/OperationLevels.h"
#include "tests/world/LiveEvents.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"

#include <doctest/doctest.h>

namespace {

// A run of three levels.
struct OperationStage : GameStage<OperationScene> {
    OperationStage() {
        operation = addOperation(500, R"({"e_c":3,"r_l_f":3})");
        // This gives two levels, while the panel counts to three, so the run is longer than its
        // list of levels.
        giveLevels(operation);
        operation->playing = operation->inProgress = true;
        operation->completes = 1;
    }

    void enter() {
        const engine::ObjectPool pool;
        scene = OperationScene::create();
        // The scene needs its operation before createGame builds the game from it.
        scene->operation = operation;
        scene->createGame();
        scene->enter();
        stage.step(30);
    }
    bool isAway() const { return Scenes::running() == stage.scene && !isLocked(); }

    // Restarts used, levels won, stars.
    std::string standing() const {
        return format("%i %i %i", operation->restarts, operation->progression, operation->stars);
    }

    EventClock clock;
    // Owned by the EventManager; after progress.restart() it has to be fetched from there again.
    OperationDescriptor* operation;
};

}  // namespace

TEST_CASE_FIXTURE(OperationStage, "a run leads through its levels and counts their stars") {
    enter();
    CHECK(events() == "levelStarted=0");
    CHECK(scene->gameView->powerUpAllButtonViewCanBeUsed(nullptr));
    scene->gameView->activatePowerup(PowerUpTypeReload);
    events();
    win(1);
    CHECK(panel() == "1/3");
    CHECK(events().starts_with("levelCompleted=0"));
    tap(buttons().back());
    stage.step(60);
    CHECK(events() == "levelStarted=0");
    CHECK(!isLocked());
    win(2);
    CHECK(panel() == "2/3");
    tap(buttons().front());  // out
    stage.step(40);
    CHECK(isAway());
    // Going out between two levels has used a restart, and the wins with one and two shots brought
    // 5 stars together.
    CHECK(standing() == "1 2 5");
    events();

    enter();
    win(3);
    CHECK(panel() == "3/3");
    // After the last level there is no next one, so the way out is the only button.
    CHECK(buttons().size() == 1);
    tap(buttons().front());
    stage.step(40);
    CHECK(isAway());
    CHECK(events().find("levelAbandoned") == std::string::npos);

    progress.restart();
    operation = EventManager::sharedInstance().operations.front().get();
    // The second visit raised the used restarts from 1 to 2 without any reset, and the win with
    // three shots added one star.
    CHECK(standing() == "2 3 6");
    CHECK(operation->bestStars == 6);
}

TEST_CASE_FIXTURE(OperationStage, "restarts are used up by resets and ways out, until a video brings more") {
    enter();
    const GameView* view = scene->gameView;
    events();
    tap(view->resetButton);
    stage.step(60);
    // While restarts are left, a reset goes ahead without asking the phone about an ad.
    CHECK(std::ranges::count(calls, "isAdBeOpenInLevel", &Java::Call::method) == 0);
    CHECK(events().starts_with("levelFailed=0"));
    CHECK(standing() == "1 0 0");
    tap(view->quitButton);
    stage.step(40);
    CHECK(events().starts_with("levelAbandoned=0"));
    CHECK(standing() == "2 0 0");
    CHECK(isAway());

    operation->resetsByVideo = 2;
    enter();
    view = scene->gameView;
    tap(view->resetButton);
    stage.step(60);
    // Two of the three restarts were used before, and this reset took the last.
    CHECK(view->restartsLeft == 0);
    // The offer is first closed, which leaves no restart, then accepted. The video takes 2 off the
    // 3 used restarts and the reset that follows uses one, so 2 are used and 1 is left.
    for (const bool accepted : {false, true}) {
        if (!accepted) scene->gameView->showResetBar();  // a lost level offers them by itself
        tap(view->resetButton);
        stage.step(40);
        auto* offer = part<ResetRefillView>(scene);
        REQUIRE(offer);
        CHECK(textsOf(offer) == "+2, MORE TRIES?");
        const float frames = view->frameCounter;
        tap(accepted ? static_cast<Node*>(part<MaskedButtonWithBackground>(offer)) : offer->closeButton);
        stage.step(60);
        CHECK(part<ResetRefillView>(scene) == nullptr);
        CHECK(view->restartsLeft == accepted);
        // The game has to run on after the offer, whichever way it was closed.
        CHECK(view->frameCounter > frames);
        CHECK(!isLocked());
    }
    CHECK(standing() == "2 0 0");
}

TEST_CASE_FIXTURE(OperationStage, "a video brings its restarts also when the offer has closed before it came") {
    operation->restarts = 3;
    operation->resetsByVideo = 2;
    enter();
    // The video ends without a result, so the test can send one itself after the offer is gone.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    tap(scene->gameView->resetButton);
    stage.step(40);
    auto* offer = part<ResetRefillView>(scene);
    tap(part<MaskedButtonWithBackground>(offer));
    stage.step(120);
    tap(offer->closeButton);
    stage.step(30);
    PexoraSdk::Jni_AdVideoResult("home_zudo#1");
    stage.step(60);
    CHECK(standing() == "2 0 0");
    CHECK(scene->gameView->restartsLeft == 1);
    CHECK(!isLocked());
}
