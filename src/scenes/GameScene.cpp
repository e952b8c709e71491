/*
 * Brings a level from its choice to its first frame and decides which tutorial goes with it. The
 * scene builds its play view in init, loads the level into that view and only then enters.
 * loadLevel goes through startLevel, which remembers the choice, fills the view's fields and draws
 * the level. The tutorial waits for whatever still covers the level: a mission asks for it at
 * once, other levels when the introduction hides or the enter transition ends. showTutorialPopup
 * reads the scene's level, so startLevel has to run before it.
 */
#include "scenes/GameScene.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Store.h"
#include "foundation/OneTimeBoolean.h"
#include "play/GameView.h"
#include "scenes/WorldIntroductionCinematicView.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "ui/TutorialView.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

namespace {

constexpr const char *lastWorldKey = "LAST_WORLD_PLAYED_KEY", *lastVIPLevelKey = "VIP_LAST_LEVEL_PLAYED_KEY";
constexpr int introductionZ = 1000;
constexpr int fewestExtraShots = 3;  // in a mission

// In seconds, from the moment when nothing covers the level any more; a mission's begins with its loading.
constexpr float missionTutorialDelay = 0.5f, tutorialDelay = 0.2f, friendlyFireDelay = 0.5f;

// Levels that come with a card.
constexpr struct {
    // Both ends are included: in the single play world 64 and 65 match a row, while 66 matches
    // none and keeps the type it has.
    int world, first, last;
    TutorialType type;
} tutorials[] = {
    {WorldPositionClassic, 0, 1, TutorialTypeShoot},          {WorldPositionGrenades, 0, 1, TutorialTypeGrenade},
    {WorldPositionMissions, 0, 0, TutorialTypeMission},       {WorldPositionHostages, 0, 1, TutorialTypeHostage},
    {WorldPositionBackfire, 0, 1, TutorialTypeBackfire},      {WorldPositionSinglePlay, 0, 1, TutorialTypeShoot},
    {WorldPositionSinglePlay, 64, 65, TutorialTypeHostage},   {WorldPositionSinglePlay, 80, 81, TutorialTypeBackfire},
    {WorldPositionSinglePlay, 112, 113, TutorialTypeGrenade},
};

}  // namespace

void GameScene::open(LevelDescriptor* level) {
    SoundManager::sharedInstance().playOpen();
    GameScene* scene = create();
    // Loading may set tutorialOnEnter, which is read when the transition ends, so it comes before
    // entering.
    scene->loadLevel(level, true);
    scene->enter();
}

bool GameScene::init() {
    if (!PlayScene::init()) return false;
    gameView = GameView::create();
    gameView->delegate = this;
    gameView->showPowerUps = true;
    gameView->updateButtonVisibility();
    host(gameView);
    createSuccessAlertView(this);
    // Posted before loadLevel has run, so level is still null for who listens.
    Events::post(Notifications::gameSceneWillBeShown, this);
    return true;
}

void GameScene::willLeave() {
    Events::post(Notifications::gameSceneWillBeHidden, this);
}

void GameScene::loadLevel(LevelDescriptor* newLevel, bool withIntroduction) {
    startLevel(newLevel);
    if (missionLevel) return showTutorialPopup(missionTutorialDelay);
    // goOnTo passes false because it creates the introduction and asks for the tutorial itself.
    if (!withIntroduction) return;
    if (level->opensChapter()) {
        createIntroduction()->showNotModal(level);
    } else {
        tutorialOnEnter = true;
    }
}

void GameScene::startLevel(LevelDescriptor* newLevel) {
    VorlanManager::sharedInstance().trackOpenLevel(newLevel);
    const int world = newLevel->world->position;
    vipLevel = newLevel->isVIP;
    missionLevel = newLevel->world->hasMissions();
    // Keeps the furthest VIP level: with 7 stored, playing position 4 leaves 7. The default of -1
    // lets position 0 count, too.
    if (vipLevel) Store::setInt(lastVIPLevelKey, std::max(Store::getInt(lastVIPLevelKey, -1), newLevel->position));
    for (const auto& row : tutorials)
        if (row.world == world && row.first <= newLevel->position && newLevel->position <= row.last)
            newLevel->tutorialType = row.type;
    if (world <= WorldPositionBackfire) Store::setInt(lastWorldKey, world);

    // From here on the scene's other methods see the new level; showLevel and the event at the end
    // both read it.
    level = newLevel;
    WorldManager::sharedInstance().setLastLevel(level);
    gameView->level = level;
    gameView->missionMode = gameView->restartThroughOwner = missionLevel;
    gameView->hideSkip = missionLevel || vipLevel;
    gameView->updateButtonVisibility();
    if (missionLevel) {
        const MissionDescriptor* mission = level->loadMission();
        gameView->perfectShots = mission->totalShots;
        // A mission that grants 1 extra shot gets 3 here, one that grants 5 keeps 5.
        gameView->extraShots = std::max(mission->extraShots, fewestExtraShots);
        gameView->resetFixedNumberOfShots();
    } else {
        level->load();
        gameView->perfectShots = level->perfectShots;
    }
    showLevel();
    trackDNAEvent("levelStarted");
}

// The theme comes before the layout, which draws with it.
void GameScene::showLevel() {
    gameView->setCurrentTheme(ThemeManager::sharedInstance().themeForType(level->findThemeType()));
    gameView->layout();
    static const rapidjson::Value nothing;  // a level that can't be read is empty, and can be left
    const LevelDescriptor* shown = missionLevel ? level->mission->currentLevel() : level;
    gameView->loadLevel(shown ? shown->body : nothing);
}

WorldIntroductionCinematicView* GameScene::createIntroduction() {
    auto* introduction = WorldIntroductionCinematicView::create();
    introduction->delegate = this;
    addChild(introduction, introductionZ);
    return introduction;
}

void GameScene::worldIntroductionCinematicViewDidHide(WorldIntroductionCinematicView*) {
    showTutorialPopup(0.01f);
}

void GameScene::onEnterTransitionFinished() {
    PlayScene::onEnterTransitionFinished();
    // The flag is cleared as it is read, so another transition onto the same scene doesn't ask for
    // the tutorial again.
    if (std::exchange(tutorialOnEnter, false)) showTutorialPopup(tutorialDelay);
}

void GameScene::showTutorialPopup(float delay) {
    bool isShown = false;
    if (level->tutorialType != TutorialTypeNone) {
        // The enum's number is part of the key, so renumbering TutorialType would tie the keys to
        // other cards.
        const std::string key = "TUTORIAL_TYPE_" + std::to_string(level->tutorialType);
        isShown = OneTimeBoolean::neverDoneBeforeForKey(key) || forceTutorial;
    }
    if (isShown) {
        // Cleared only when a card is shown: if the level has no type, the wish stays for a later
        // one.
        forceTutorial = false;
        run(Actions::sequence({Actions::delay(delay), Actions::call([this] {
                                   // Runs after the delay and reads level and theme then, not as
                                   // they were at the call.
                                   TutorialView::teach(level->tutorialType, gameView->theme, this);
                               })}));
    }
    const SettingsManager& settings = SettingsManager::sharedInstance();
    if (settings.powerupsTutorial >= 1) gameView->showPowerupTutorial(delay, false);
    // Gives way to a card, so that the two don't come together; the power-up tutorial above
    // doesn't look at isShown.
    if (!isShown && settings.singlePlayModeTest >= 1 && level->world->position == WorldPositionSinglePlay)
        gameView->showFriendlyFireTutorial(friendlyFireDelay);
}
