/*
 * Plays the levels of an operation one after the other in a single game view. The operation's
 * progression is the thread through it: createGame loads the level it points to, a completed level
 * moves it on and stores it, and the panel's next button loads from it again. The operation must
 * be set before createGame and is persisted after each change made here, so a run can go on later.
 */
#include "scenes/OperationScene.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Frame.h"
#include "engine/Text.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "scenes/OperationSceneDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/SoundManager.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

namespace {

constexpr float resultDelay = 0.4f;  // seconds

}  // namespace

bool OperationScene::init() {
    if (!PlayScene::init()) return false;
    createSuccessAlertView(this);
    return true;
}

void OperationScene::createGame() {
    if (!operation->isPlayable()) return;
    gameView = GameView::create();
    gameView->delegate = this;
    // Set before updateButtonVisibility, which is to show the buttons that fit them.
    gameView->showPowerUps = gameView->hideSkip = true;
    gameView->updateButtonVisibility();
    if (operation->hasLimitedRestarts()) {
        gameView->restartsLeft = operation->restartsLeft();
        gameView->videoRefillRestarts = operation->resetsByVideo;
        gameView->secondRefillRestarts = operation->secondRefillCount;
    }
    host(gameView);
    gameView->setCurrentTheme(operation->getTheme());
    loadLevel(newLevel());
}

// Progression counts the completed levels and so is also the index of the next: after 3 levels,
// index 3 is the fourth.
LevelDescriptor* OperationScene::newLevel() {
    return operation->levelAtIndex(operation->progression);
}

void OperationScene::loadLevel(LevelDescriptor* level) {
    if (!level) return;
    trackDNAEvent("levelStarted", false);
    gameView->level = level;
    gameView->perfectShots = level->perfectShots;
    gameView->missionMode = false;
    gameView->layout();
    gameView->loadLevel(level->body);
}

void OperationScene::gameViewLevelComplete(GameView*) {
    // Sent before progression moves on, so that it still describes the level just played.
    trackDNAEvent("levelCompleted", true);
    const int stars = gameView->starCount();
    // Stars add up over the run, and the best is a best total: 7 and then 3 make 10, which
    // replaces a best of 9.
    operation->stars += stars;
    operation->bestStars = std::max(operation->bestStars, operation->stars);
    ++operation->progression;
    operation->bestProgression = std::max(operation->bestProgression, operation->progression);
    operation->persist();

    successAlertView->setTheme(gameView->theme);
    successAlertView->setStars(stars);
    successAlertView->largeTitle = true;
    // Progression is already raised, so completing the third of ten levels shows 3/10.
    successAlertView->setTitle(format("%i/%i", operation->progression, operation->endCount()));
    if (operation->progressionIsComplete()) {
        successAlertView->setActions(SuccessAlertViewActionTypeQuit);
    } else {
        successAlertView->setActions(SuccessAlertViewActionTypeNext, SuccessAlertViewActionTypeQuit);
    }
    showSuccessLayer(resultDelay, stars == 3);
}

// The sound waits as long as the panel, so both come together. It runs as an action of the scene,
// which leave stops, so it can't sound after a quick exit.
void OperationScene::showSuccessLayer(float delay, bool threeStars) {
    successAlertView->show(delay);
    run(Actions::sequence({Actions::delay(delay), Actions::call([threeStars] {
                               SoundManager& sounds = SoundManager::sharedInstance();
                               threeStars ? sounds.playVictoryStar() : sounds.playVictory();
                           })}));
}

bool OperationScene::successAlertViewShouldDelayIndex(SuccessAlertView*) {
    return VideoGateway::showGameAd(false);
}

void OperationScene::successAlertViewNext(SuccessAlertView*) {
    gameView->resetMenu();
    SoundManager::sharedInstance().playNext();
    // The level is looked up when the callback runs; gameViewLevelComplete has already moved
    // progression on.
    gameView->changeBehindMask([this] { loadLevel(newLevel()); });
}

void OperationScene::gameViewQuit(GameView*) {
    if (!gameView->isDecided()) trackDNAEvent("levelAbandoned", false);
    quitInternal();
}

// Who leaves a run has used one of its restarts.
void OperationScene::willLeave() {
    // Leave calls this once, however often quitting is asked for, so a run is charged one restart.
    if (operation->inProgress) {
        ++operation->restarts;
        operation->persist();
    }
    if (operationView) operationView->willCloseGameScene();
}

void OperationScene::gameViewDidReset(GameView*) {
    if (!gameView->isDecided()) trackDNAEvent("levelFailed", false);
    // The view counts down and the operation counts up: a limit of 5 with 3 left means 2 used.
    operation->restarts = operation->restartLimitFail() - gameView->restartsLeft;
    operation->persist();
}

// The duration counts from the beginning of the scene.
void OperationScene::trackDNAEvent(const std::string& name, bool withDuration) {
    ValueMap parameters = operation->dnaEventDictionaryWithProgression();
    // Frames times seconds per frame: at 1/60 second, 900 frames are 15 seconds.
    if (withDuration) parameters["completion_duration"] = gameView->frameCounter * Frame::interval;
    VorlanManager::sharedInstance().trackEvent(name, parameters);
}
