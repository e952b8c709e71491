/*
 * Brings up the screens around a level directly, by starting the first level of a world and then
 * calling what the game itself would call. Most go through startLevel(), which hands over the
 * scene once it has slid in; winLevel() also marks the outcome as reported before it hands it
 * over. What a screen is to show is set on the scene's views, the mission or the shared settings
 * before the call that opens it.
 */
#include "desktop/LevelScreens.h"

#include "engine/Actions.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "services/SettingsManager.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

// enterThen() waits this long instead of asking the scene whether it has arrived, so it must not
// be shorter than the slide.
constexpr float timeToStand = 0.4f;  // seconds

// The world must have at least one level.
LevelDescriptor* firstLevel(int world) {
    return WorldManager::sharedInstance().worldAtIndex(world)->levels.front();
}

void startLevel(int world, const std::function<void(GameScene* scene)>& then) {
    GameScene* scene = GameScene::create();
    scene->startLevel(firstLevel(world));
    // Captures by value: `then` is copied, as it runs long after the caller's reference has ended.
    enterThen(scene, [=] { then(scene); });
}

void winLevel(int world, const std::function<void(GameScene* scene)>& then) {
    startLevel(world, [=](GameScene* scene) {
        // Comes before `then`, so that the screen it shows takes the place of an outcome from the
        // view.
        scene->gameView->outcomeReported = true;
        then(scene);
    });
}

}  // namespace

void enterThen(PlayScene* scene, std::function<void()> rest) {
    scene->enter();
    scene->run(
        engine::Actions::sequence({engine::Actions::delay(timeToStand), engine::Actions::call(std::move(rest))}));
}

void showChapterIntroduction() {
    GameScene::open(firstLevel(WorldPositionClassic));
}

void showLevelComplete() {
    winLevel(WorldPositionClassic, [](GameScene* scene) {
        // Sample figures. They go in before showResult(), which brings up the view that holds
        // them.
        scene->successAlertView->setStars(2);
        scene->successAlertView->setCoins(20);
        scene->successAlertView->levelDescriptor = scene->level;
        scene->showResult(0);
    });
}

void showMissionStep() {
    winLevel(WorldPositionMissions, [](GameScene* scene) {
        scene->level->mission->nextLevel();
        scene->showMissionStep(0);
    });
}

void showMissionLost() {
    winLevel(WorldPositionMissions, [](GameScene* scene) {
        // The mission moves on first, as after a won step. Then the lives go one by one until none
        // is left, and the same call as above shows the step.
        scene->level->mission->nextLevel();
        while (scene->gameView->livesLeft() > 0) scene->gameView->removeOneLife();
        scene->showMissionStep(0);
    });
}

void showSkipStore() {
    startLevel(WorldPositionClassic, [](GameScene* scene) { scene->gameView->skipView->skipAction(); });
}

void offerPowerUp(PowerUpType type) {
    startLevel(WorldPositionClassic, [type](GameScene* scene) {
        SettingsManager& settings = SettingsManager::sharedInstance();
        // These settings and the count below belong to the whole game and aren't put back
        // afterwards.
        settings.setupDefibrillatorPowerup(1, 1, 1);
        settings.defibrillatorPopupsLeftToday = 1;  // however often it is asked for
        // With none in stock, using it leads to the offer.
        WorldManager::sharedInstance().powerUpForType(type)->setCount(0);
        scene->gameView->powerUpAllView->usePowerup(type, scene->level, false);
    });
}

void showPowerUpTutorial() {
    startLevel(WorldPositionClassic,
               [](GameScene* scene) { scene->gameView->showPowerupTutorial(PowerUpTypeRocketLauncher, false); });
}
