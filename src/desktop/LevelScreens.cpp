#include "desktop/LevelScreens.h"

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

LevelDescriptor* firstLevel(int world) {
    return WorldManager::sharedInstance().worldAtIndex(world)->levels.front();
}

GameScene* startLevel(int world) {
    GameScene* scene = GameScene::create();
    scene->startLevel(firstLevel(world));
    engine::Scenes::push(scene);
    return scene;
}

GameScene* winLevel(int world) {
    GameScene* scene = startLevel(world);
    scene->gameView->outcomeReported = true;
    return scene;
}

GameScene* winMissionStep() {
    GameScene* scene = winLevel(WorldPositionMissions);
    scene->level->mission->nextLevel();
    return scene;
}

}  // namespace

void showChapterIntroduction() {
    GameScene* scene = GameScene::create();
    scene->loadLevel(firstLevel(WorldPositionClassic), true);
    engine::Scenes::push(scene);
}

void showLevelComplete() {
    GameScene* scene = winLevel(WorldPositionClassic);
    scene->successAlertView->setStars(2);
    scene->successAlertView->setCoins(20);
    scene->successAlertView->levelDescriptor = scene->level;
    scene->showResult(0);
}

void showMissionStep() {
    winMissionStep()->showMissionStep(0);
}

void showMissionLost() {
    GameScene* scene = winMissionStep();
    while (scene->gameView->livesLeft() > 0) scene->gameView->removeOneLife();
    scene->showMissionStep(0);
}

void showSkipStore() {
    startLevel(WorldPositionClassic)->gameView->skipView->skipAction();
}

void offerPowerUp(PowerUpType type) {
    GameScene* scene = startLevel(WorldPositionClassic);
    SettingsManager& settings = SettingsManager::sharedInstance();
    settings.setupDefibrillatorPowerup(1, 1, 1);
    settings.defibrillatorPopupsLeftToday = 1;  // however often it is asked for
    WorldManager::sharedInstance().powerUpForType(type)->setCount(0);
    scene->gameView->powerUpAllView->usePowerup(type, scene->level, false);
}

void showPowerUpTutorial() {
    startLevel(WorldPositionClassic)->gameView->showPowerupTutorial(PowerUpTypeRocketLauncher, false);
}
