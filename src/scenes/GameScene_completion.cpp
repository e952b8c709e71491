/*
 * Turns a win into stars, coins, counters, reports and the panel that offers the next move.
 * gameViewLevelComplete first moves a mission on; while steps remain, only the step's panel, a
 * sound and the counters follow, otherwise completeLevel runs for missions and plain levels alike.
 * There saveResult finds the coins by comparing the level with its saved state and fills the panel
 * before showResult displays it. saveCounters empties the view's frame counter, so a report of the
 * playing time has to read it earlier.
 */
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Text.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr float resultDelay = 0.4f;  // seconds

}  // namespace

void GameScene::gameViewLevelComplete(GameView*) {
    if (missionLevel) level->mission->nextLevel();
    // Asked after the move above, so that the step just won is included.
    if (!missionLevel || level->mission->complete()) return completeLevel();
    showMissionStep(resultDelay);
    run(Actions::sequence(
        {Actions::delay(resultDelay), Actions::call([] { SoundManager::sharedInstance().playVictory(); })}));
    saveCounters();
}

// A skipped level goes the same way with 0 stars, and sends skipUsed in place of levelCompleted.
// saveResult comes before the reports, as it yields the coins and sets the level's stars, which
// eventAccount reads at the end.
void GameScene::completeLevel() {
    SettingsManager::sharedInstance().incrementVIPLevelCount();
    VorlanManager::sharedInstance().trackCompleteLevel(level);
    const bool skipped = gameView->levelForcedComplete;
    const int stars = skipped ? 0 : gameView->starCount();
    const int coins = saveResult(stars, skipped);
    if (skipped) {
        trackDNAEvent("skipUsed");
    } else {
        trackCompletion(coins, stars);
    }
    // Only after trackCompletion, which turns frameCounter into the reported duration; from here
    // on it is 0.
    saveCounters();

    showResult(resultDelay);
    if (!missionLevel) SettingsManager::sharedInstance().CreateBannerIfPossible();
    // Waits as long as the panel does, so that sound and offer come with it. A mission gets no
    // offer.
    run(Actions::sequence({Actions::delay(resultDelay), Actions::call([this] {
                               playVictory(gameView);
                               if (!missionLevel) Doors::showSpecialOffer();
                           })}));
    trackMilestone();
    reportScore(level);
    eventAccount(1);
}

void GameScene::showResult(float delay) {
    successAlertView->setTheme(gameView->theme);
    // showMissionStep uses the same panel and turns one of these on, so both are taken back here.
    successAlertView->largeTitle = successAlertView->smallTitle = false;
    // A VIP level whose successor is locked offers no Next, just like a level without a successor.
    // For missions successAlertViewNext counts on this, as it loads level->next directly.
    if (level->next && !(level->isVIP && level->next->locked)) {
        successAlertView->setActions(SuccessAlertViewActionTypeNext, SuccessAlertViewActionTypeNone,
                                     SuccessAlertViewActionTypeQuit, SuccessAlertViewActionTypeRestart);
    } else {
        successAlertView->setActions(SuccessAlertViewActionTypeQuit, SuccessAlertViewActionTypeRestart);
    }
    if (!missionLevel) {
        successAlertView->threeStarsVideoEnabled = successAlertView->slotMachineVideoEnabled = true;
        successAlertView->addGameModeUnlockEventListener();
    }
    successAlertView->show(delay);
}

// Without a shot for the next step the mission is lost.
void GameScene::showMissionStep(float delay) {
    const bool goesOn = gameView->livesLeft() > 0;
    successAlertView->setTheme(gameView->theme);
    successAlertView->setStars(-1);
    successAlertView->setCoins(0);
    successAlertView->largeTitle = goesOn;
    successAlertView->smallTitle = !goesOn;
    if (goesOn) {
        // The index has already moved on: after going from 0 to 1 in a mission of 5 the title is
        // 1/5.
        successAlertView->setTitle(
            format("%i/%i", level->mission->currentLevelIndex(), level->mission->numberOfLevels()));
        successAlertView->setActions(SuccessAlertViewActionTypeNext);
    } else {
        successAlertView->setTitle(localized("missions.gameover"));
        successAlertView->setActions(SuccessAlertViewActionTypeRestart, SuccessAlertViewActionTypeQuit);
    }
    successAlertView->show(delay);
}

// The state before comes first: a skip that is taken back is a change, too.
int GameScene::saveResult(int stars, bool skipped) {
    level->saveState();
    if (level->next) level->next->saveState();
    level->skipped = skipped;
    level->setStars(stars);
    // Set before addCoinsForStars, which adds to the panel's sum only if the panel belongs to the
    // same level.
    successAlertView->levelDescriptor = level;
    successAlertView->setStars(stars);
    successAlertView->setCoins(0);
    const int coins = addCoinsForStars(level);
    if (level->didChangeFromSavedState()) WorldManager::sharedInstance().persistLevelDescriptor(level);
    return coins;
}

int GameScene::addCoinsForStars(LevelDescriptor* wonLevel) {
    // With newStars at 2 this pays coinsPerStar twice; at 0 or below it pays nothing, so a weaker
    // result never takes coins back.
    const int coins = Economy::coinsPerStar * wonLevel->newStars();
    if (coins <= 0) return 0;
    if (wonLevel == successAlertView->levelDescriptor) successAlertView->addCoins(coins);
    WorldManager::sharedInstance().user->addCoins(coins);
    return coins;
}

void GameScene::saveCounters() {
    WorldManager& world = WorldManager::sharedInstance();
    UserDescriptor& user = *world.user;
    user.killCount += gameView->kills;
    user.shotCount += gameView->shotsFired;
    user.headshotCount += gameView->headshots;
    // Emptied as it is added, so that a mission, which comes here after each step, counts no frame
    // twice.
    user.playingTime += std::exchange(gameView->frameCounter, 0.f);
    world.persistUserDescriptor(&user);
}

void GameScene::playVictory(GameView* view) {
    SoundManager& sounds = SoundManager::sharedInstance();
    view->starCount() == 3 ? sounds.playVictoryStar() : sounds.playVictory();
}
