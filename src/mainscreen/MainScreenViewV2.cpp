#include "mainscreen/MainScreenViewV2.h"

#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/Store.h"
#include "engine/Text.h"
#include "engine/Touch.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/SkinMenuModeView.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "ui/ExitView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/StoreReviewManager.h"
#include "ui/TitleBarView.h"
#include "world/ContentLockedDescriptor.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

constexpr Color black{0, 0, 0, 1};

constexpr float barHeight = 45;
constexpr float barTop = 0.1f, gapPart = 0.2f;  // of the bar's height
constexpr float barWidth = 0.6f;                // of the screen's
constexpr float settingsIcon = 0.6f;            // of its button

constexpr float smallColumn = 0.8f, usualColumn = 0.82f;  // of the screen's width
constexpr float smallTitle = 18, usualTitle = 20, borderWidth = 2;

// The partner's ad, in parts of the skins' card, from the row's upper edge down
constexpr float adWidth = 0.8f, adHeight = 1.16f * adWidth;
constexpr const char* adPlace = "mini_video";

constexpr int exitZ = 10001;  // the question whether to leave comes above all others

constexpr float firstLevelDelay = 0.1f, seasonsDelay = 0.5f;  // seconds

std::string localized(const char* key) {
    return LocalizationManager::sharedInstance().getLocalizedString(key);
}

}  // namespace

MainScreenViewV2::MainScreenViewV2() = default;
MainScreenViewV2::~MainScreenViewV2() = default;

bool MainScreenViewV2::init() {
    if (!MainScreenViewBase::init()) return false;
    Events::listen(this, Notifications::gameSceneWillHideForMode, [this](void* lock) {
        if (lock == WorldManager::sharedInstance().seasonsLock)
            callLater(seasonsDelay, [this] { seasonsTile->forcedButtonClick(); });
    });
    listenToKeys();
    return true;
}

void MainScreenViewV2::layoutView() {
    MainScreenViewBase::layoutView();
    const Size screen = contentRoot->contentSize();
    const float bar = pt(barHeight), gap = gapPart * bar;
    addBar(screen, bar);

    const float width = screen.width * ScreenManager::sharedInstance().selectFloat(smallColumn, usualColumn);
    const float left = (screen.width - width) / 2, half = (width - left / 2) / 2;
    const float mainHeight = pt(110, 150, 160), rowHeight = pt(55, 65, 75);

    createTiles();
    float y = screen.height - barTop * bar - bar - gap;  // the next card's upper edge
    addTile(mainTile, {left, y, width, mainHeight});
    y -= mainHeight + gap;
    addTile(otherModesTile, {left, y, width, rowHeight});
    y -= rowHeight + gap;
    addTile(seasonsTile, {left, y, width, rowHeight});
    y -= rowHeight + gap;
    addTile(skinTile, {left + width - half, y, half, rowHeight});
    updateKiller();

    contentRoot->addChild(adPlaceholder = Node::create());
    adPlaceholder->setContentSize({adWidth * half, adHeight * half});
    adPlaceholder->setPosition(left + (half - adPlaceholder->width()) / 2, y - adPlaceholder->height());

    startFirstLevel();
}

void MainScreenViewV2::addBar(Size screen, float height) {
    TitleBarView* bar = TitleBarView::create();
    bar->addShopButton();
    bar->addShopButton2();
    bar->addCoins();
    bar->addTickets();
    bar->setFrame({0, screen.height - barTop * height, barWidth * screen.width, height});
    contentRoot->addChild(bar);

    auto* settings = IconSpriteButtonWithHighlightedAlpha::create();
    settings->setType(IconSprite::IconViewTypeSettings, settingsIcon);
    settings->setColor(black);
    settings->clickCallback = [this](Object*) { openSettings(); };
    settings->setFrame({screen.width - height, screen.height, height, height});
    contentRoot->addChild(settings);
}

void MainScreenViewV2::createTiles() {
    const WorldManager& world = WorldManager::sharedInstance();
    const bool isSinglePlay = SettingsManager::sharedInstance().singlePlayModeTest != 0;
    mainTile = GameModeView::create();
    mainTile->isThemed = true;
    mainTile->world = world.worldAtIndex(isSinglePlay ? WorldPositionSinglePlay : WorldPositionClassic);
    mainTile->title = isSinglePlay ? " " : localized("normal.title");
    mainTile->picture = "classic_mode_main.png";
    mainTile->eventName = "open_classic";
    mainTile->covered = this;
    mainTile->popupDelegate = this;
    mainTile->addCount(ElementViewTypeGoldStar);

    const auto describe = [this](MenuModeView* tile, const char* titleKey, const char* picture,
                                 void (MainScreenViewV2::*action)()) {
        tile->title = localized(titleKey);
        tile->titleIsCentered = true;
        tile->picture = picture;
        tile->action = [this, action](Object*) { (this->*action)(); };
    };
    otherModesTile = MenuModeView::create();
    describe(otherModesTile, "othermissions.title", "othermissions_mode.png", &MainScreenViewV2::openOtherMissions);
    otherModesTile->titleSize = pt(smallTitle, usualTitle);
    otherModesTile->eventName = "open_other_missions";

    seasonsTile = MenuModeView::create();
    describe(seasonsTile, "seasons.title", "new_seasons_mode.png", &MainScreenViewV2::openSeasons);
    seasonsTile->titleSize = pt(smallTitle, usualTitle);
    seasonsTile->eventName = "open_seasons";
    seasonsTile->pulses = true;
    const int seasons = static_cast<int>(world.seasons.size());
    if (seasons > 0) seasonsTile->unlockBadgeKey = format("SEASON_MODE_BADGE_%i", seasons);
    seasonsTile->setContentLocked(world.seasonsLock);

    skinTile = SkinMenuModeView::create();
    describe(skinTile, "skins.title", "skin_mode_v2.png", &MainScreenViewV2::openSkins);
}

// About its middle, where it pulses.
void MainScreenViewV2::addTile(ModeView* tile, Rect frame) {
    tile->setFrame(frame);
    tile->addBorder(plainPt(borderWidth), black);
    tile->setAnchor(0.5f, 0.5f);
    tile->setPosition(frame.x + frame.width / 2, frame.y - frame.height / 2);
    contentRoot->addChild(tile);
}

// The lock is taken on stage: the hub's entry opens all locks.
void MainScreenViewV2::startFirstLevel() {
    const LevelDescriptor* newest = mainTile->world ? mainTile->world->lastUnlockedLevel() : nullptr;
    const bool isNewPlayer = newest && newest->position == 0;
    if (!opensByItself || !isNewPlayer || SettingsManager::sharedInstance().ftueLevel1 < 1) return;
    run(Actions::sequence({Actions::call([this] { firstLevelLock = std::make_unique<InteractionLock>(); }),
                           Actions::delay(firstLevelDelay), Actions::call([this] {
                               firstLevelLock = nullptr;
                               if (Scenes::running() != hubScene) return;
                               mainTile->playLastLevel();
                               if (didStartFirstLevel) didStartFirstLevel();
                           })}));
}

void MainScreenViewV2::updateKiller() {
    skinTile->updateKiller();
}

void MainScreenViewV2::updateStarCounts() {
    seasonsTile->updateContentLock();
    mainTile->updateCount();
}

void MainScreenViewV2::updateOtherGameModes(ContentLockedDescriptor* opened) {
    const WorldManager& world = WorldManager::sharedInstance();
    const int games = world.numberOfMiniGamesAvailable();
    const bool hasNewGame = games > 0 && !Store::getBool(format("MINIGAME_MODE_BADGE_%i", games));
    const auto isNew = [](ContentLockedDescriptor* mode, const char* key) {
        return mode->unLocked() && !Store::getBool(key);
    };
    const bool hasNewMission = isNew(world.missionsLock, "MISSION_MODE_BADGE");
    const bool shows = SettingsManager::sharedInstance().singlePlayModeTest != 0
                           ? hasNewMission || (hasNewGame && opened && world.contentLockedBelongsToMiniGame(opened))
                           : isNew(world.grenadesLock, "GRENADE_MODE_BADGE") ||
                                 isNew(world.hostagesLock, "HOSTAGE_MODE_BADGE") ||
                                 isNew(world.backfireLock, "BACKFIRE_MODE_BADGE") || hasNewMission || hasNewGame;
    otherModesTile->pulses = opened != nullptr;
    otherModesTile->setNewBadgeVisibility(shows);
    otherModesTile->pulses = false;
}

void MainScreenViewV2::openOtherMissions() {
    openScreen(Doors::openOtherModes, "othermissions");
}

// A key isn't held back by the lock as buttons are.
void MainScreenViewV2::onKeyReleased(int keyCode, Event*) {
    if (keyCode != backKey || InteractionsManager::sharedInstance().isIgnoring()) return;
    if (StoreReviewManager::sharedInstance().closeQuestion() || hubScene->childNamed("ExitLayer")) return;
    if (PexoraSdk::isSupportExit()) {
        log("ExitGame");
        return PexoraSdk::openExitGame();
    }
    log("ExitLayer");
    ExitView* question = ExitView::create();
    question->name = "ExitLayer";
    question->open();
    question->setZ(exitZ);
}

void MainScreenViewV2::showAdPush() {
    const Size size = adPlaceholder->contentSize();
    const Point center = adPlaceholder->toScreen({size.width / 2, size.height / 2});
    PexoraSdk::openOriginAd(adPlace, size.width, size.height, center.x, center.y);
}

void MainScreenViewV2::closeAdPush() {
    PexoraSdk::closeAd(adPlace);
}
