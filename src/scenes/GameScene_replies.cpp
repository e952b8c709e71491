/*
 * Answers the play view and the panel after a win: it leaves, tries again or goes on, with ads and
 * reports on the way. A plain level is reset by the view, while a mission is restarted here, since
 * its steps share their shots. An animated change runs behind the view's mask and ends in
 * showLevel or loadLevel. goOnTo also arranges introduction and tutorial, and serves both the Next
 * button and the choice of an unlocked mode.
 */
#include "ads/PexoraSdk.h"
#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Log.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "scenes/WorldIntroductionCinematicView.h"
#include "services/Doors.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "ui/TutorialView.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <utility>

namespace {

constexpr int freeLevels = 10;  // at a player's start: nothing comes between a win and the next level

// What a world teaches to those who come from another one.
constexpr std::pair<int, TutorialType> firstTutorials[] = {
    {WorldPositionClassic, TutorialTypeShoot},
    {WorldPositionGrenades, TutorialTypeGrenade},
    {WorldPositionHostages, TutorialTypeHostage},
    {WorldPositionBackfire, TutorialTypeBackfire},
};

}  // namespace

void GameScene::gameViewQuit(GameView*) {
    // Only an attempt that is still open counts as abandoned.
    if (!gameView->isDecided()) trackDNAEvent("levelAbandoned");
    quitInternal();
}

void GameScene::gameViewDidReset(GameView*) {
    if (!gameView->isDecided()) {
        trackDNAEvent("levelFailed");
        const int freeResets = SettingsManager::sharedInstance().resetAdFreeLevels;
        // The limit is included: with resetAdFreeLevels at 5, positions 0 to 5 of the classic
        // world return here, before both the ad and the event below.
        if (level->world->position == WorldPositionClassic && level->position <= freeResets) return;
        VideoGateway::showResetAd();
    }
    VorlanManager::sharedInstance().trackEvent("RESET_LEVEL", level->eventDictionary());
}

void GameScene::gameViewGameOver(GameView*) {
    log("===gameViewGameOver==");
    eventAccount(0);
}

// A step that was begun can be tried again with the shots that are left.
void GameScene::gameViewReset(GameView*) {
    if (!missionLevel) return;
    SoundManager::sharedInstance().playRestart();
    // At index 2, with a shot fired and 4 left, the step is loaded again and the 4 remain. Without
    // a shot fired, or with none left, the whole mission starts over.
    const bool goesBack = !gameView->hasShot || level->mission->currentLevelIndex() == 0 || gameView->livesLeft() == 0;
    if (goesBack) rewindMission();
    loadCurrentLevel(true);
}

// Changes only the state; the caller has to load the level afterwards to show the first step.
void GameScene::rewindMission() {
    level->mission->reset();
    gameView->resetFixedNumberOfShots();
}

void GameScene::loadCurrentLevel(bool animated) {
    if (!animated) return showLevel();
    changeBehindMask([this] { showLevel(); });
}

void GameScene::changeBehindMask(std::function<void()> change, std::function<void()> done) {
    gameView->resetMenu();
    gameView->changeBehindMask(std::move(change), std::move(done));
}

void GameScene::successAlertViewDidGet3Stars(SuccessAlertView*, LevelDescriptor* wonLevel) {
    // The state is saved anew, so that only the stars added now are paid; those of the win were
    // paid in saveResult. If wonLevel isn't the panel's level, the user gets the coins but the
    // panel's sum stays.
    wonLevel->saveState();
    wonLevel->setStars(3);
    if (wonLevel->didChangeFromSavedState()) {
        addCoinsForStars(wonLevel);
        WorldManager::sharedInstance().persistLevelDescriptor(wonLevel);
    }
    reportScore(wonLevel);
    VorlanManager::sharedInstance().trackEvent("RV 3 stars", wonLevel->eventDictionary());
}

bool GameScene::successAlertViewShouldDelayIndex(SuccessAlertView*) {
    const int world = level->world->position;
    // Positions 0 to 9 of these two worlds go on without an ad, and so does a mission between its
    // steps. Otherwise the gateway's answer decides whether the panel waits.
    const bool isBeginner =
        (world == WorldPositionClassic || world == WorldPositionSinglePlay) && level->position < freeLevels;
    if (isBeginner || (missionLevel && !level->mission->complete())) return false;
    return VideoGateway::showGameAd(gameView->levelForcedComplete);
}

void GameScene::successAlertViewQuit(SuccessAlertView*) {
    quitInternal();
    if (PexoraSdk::isAdBeOpenInLevel("game_win", level->position + 1)) Doors::openAdInHub("game_win");
}

void GameScene::successAlertViewRestart(SuccessAlertView*) {
    // Positions start at 0, so the first level is passed as 1.
    PexoraSdk::openAdInLevel("game_fail", level->position + 1);
    if (!missionLevel) return gameView->resetAnimated(nullptr);
    SoundManager::sharedInstance().playRestart();
    // Goes back to the first step in each case, unlike gameViewReset, which may keep the present
    // one.
    rewindMission();
    loadCurrentLevel(true);
}

void GameScene::successAlertViewNext(SuccessAlertView*) {
    PexoraSdk::openAdInLevel("level_win", level->position + 1);
    if (!missionLevel) {
        if (level->next) goOnTo(level->next);
        return;
    }
    SoundManager::sharedInstance().playNext();
    // gameViewLevelComplete has already moved the mission on, so the current step is the next one
    // to play.
    if (!level->mission->complete()) return loadCurrentLevel(true);
    changeBehindMask([this] { loadLevel(level->next, false); });
}

// Into another world or chapter through its introduction, which shows the tutorial when it ends.
void GameScene::goOnTo(LevelDescriptor* nextLevel) {
    SoundManager::sharedInstance().playNext();
    const bool changesWorld = nextLevel->world != level->world;
    if (changesWorld) {
        // Shows the card even to players who have seen it. The type is set here because a later
        // level, such as position 12 of the grenade world, matches no row in startLevel's table.
        forceTutorial = true;
        for (const auto& [world, tutorial] : firstTutorials)
            if (world == nextLevel->world->position) nextLevel->tutorialType = tutorial;
    }
    const bool isIntroduced = changesWorld || nextLevel->opensChapter();
    if (isIntroduced) createIntroduction()->show(nextLevel);
    // The introduction has been created above, so loadLevel gets false, which keeps it from
    // creating a second one.
    changeBehindMask([=, this] { loadLevel(nextLevel, false); },
                     [=, this] {
                         if (!isIntroduced) showTutorialPopup(0.01f);
                     });
}

// Has to be followed by successAlertViewStartGameView, or the view stays paused and hidden.
void GameScene::successAlertViewStopGameView(SuccessAlertView*) {
    gameView->pauseDisplayStack();
    gameView->setVisible(false);
}

void GameScene::successAlertViewStartGameView(SuccessAlertView*) {
    gameView->resumeDisplayStack();
    gameView->setVisible(true);
}

bool GameScene::successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView*, ContentLockedDescriptor* lock) {
    if (missionLevel) return true;
    const WorldManager& manager = WorldManager::sharedInstance();
    if (manager.contentLockedBelongsToMiniGame(lock) || lock == manager.missionsLock || lock == manager.duelLock)
        return false;

    constexpr int none = -1;
    const struct {
        const ContentLockedDescriptor* lock;
        const char* name;
        int world;
    } modes[] = {
        {manager.grenadesLock, "grenade", WorldPositionGrenades},
        {manager.hostagesLock, "hostage", WorldPositionHostages},
        {manager.backfireLock, "backfire", WorldPositionBackfire},
        {manager.seasonsLock, "seasons", none},
        {lock, "empty", none},
    };
    // The last row holds lock itself, so the search always finds a row and can be dereferenced. It
    // must stay last, or it would hide the names of the others.
    const auto& mode = *std::ranges::find(modes, lock, [](const auto& row) { return row.lock; });
    trackPlayNow(mode.name);
    if (lock == manager.seasonsLock) {
        Events::post(Notifications::gameSceneWillHideForMode, lock);
        quitInternal();
    } else if (const WorldDescriptor* world = manager.worldAtIndex(mode.world); world && !world->levels.empty()) {
        LevelDescriptor* last = world->lastUnlockedLevel();
        // Without an unlocked level the first one is played; the test for empty levels above makes
        // front() valid.
        goOnTo(last ? last : world->levels.front());
    }
    return true;
}
