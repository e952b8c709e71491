/*
 * Lays out the hub as a column of cards under a narrow title bar. layoutView creates the cards
 * first and then places them from the top down, with y as the upper edge of the next one. The
 * update methods reach straight into those cards, so they need the layout to have run. The ad
 * isn't part of the view: a blank node reserves its place, and showAdPush converts that node's
 * frame to screen measures for the SDK.
 */
#include "mainscreen/MainScreenViewV2.h"

#include "ads/PexoraSdk.h"
#include "engine/Store.h"
#include "engine/Text.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/ModeCards.h"
#include "mainscreen/SkinMenuModeView.h"
#include "services/Doors.h"
#include "services/SettingsManager.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/ContentLockedDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

constexpr float gapPart = 0.2f;   // of the bar's height
constexpr float barWidth = 0.6f;  // of the screen's

constexpr float smallColumn = 0.8f, usualColumn = 0.82f;  // of the screen's width
constexpr float smallTitle = 18, usualTitle = 20;

// The partner's ad, in parts of the skins' card, from the row's upper edge down
constexpr float adWidth = 0.8f, adHeight = 1.16f * adWidth;
constexpr const char* adPlace = "mini_video";

}  // namespace

void MainScreenViewV2::layoutView() {
    MainScreenViewBase::layoutView();
    const Size screen = contentRoot->contentSize();
    const float gap = gapPart * TitleBarView::barHeight();
    addBar(barWidth * screen.width, true);

    const float width = screen.width * ScreenManager::sharedInstance().selectFloat(smallColumn, usualColumn);
    // The last row holds two halves with left / 2 between them. On a screen 1000 wide with a
    // column of 0.8, width is 800, left 100 and half (800 - 50) / 2 = 375. The ad's half then runs
    // from 100 to 475 and the skins from 525 to 900.
    const float left = (screen.width - width) / 2, half = (width - left / 2) / 2;
    const float mainHeight = pt(110, 150, 160), rowHeight = pt(55, 65, 75);

    createTiles();
    // Needs the bar from addBar. After each card, y drops by its height and one gap.
    float y = titleBar->position().y - titleBar->height() - gap;  // the next card's upper edge
    addTile(contentRoot, mainTile, {left, y, width, mainHeight});
    y -= mainHeight + gap;
    addTile(contentRoot, otherModesTile, {left, y, width, rowHeight});
    y -= rowHeight + gap;
    addTile(contentRoot, seasonsTile, {left, y, width, rowHeight});
    y -= rowHeight + gap;
    addTile(contentRoot, skinTile, {left + width - half, y, half, rowHeight});
    // The last row still hangs below y, so its height and a closing gap are added. With a screen
    // of 1000, y at 300, a row of 65 and a gap of 10 this gives 775.
    contentHeight = screen.height - y + rowHeight + gap;
    updateKiller();

    contentRoot->addChild(adPlaceholder = Node::create());
    adPlaceholder->setContentSize({adWidth * half, adHeight * half});
    // Centred in the left half with its upper edge on the row's. For a half of 375 the ad is 300
    // by 348 and starts 37.5 from the column's edge.
    adPlaceholder->setPosition(left + (half - adPlaceholder->width()) / 2, y - adPlaceholder->height());

    // Comes after createTiles, because both the world and the callback use mainTile.
    startFirstLevel(mainTile->world, [this] { mainTile->playLastLevel(); });
}

void MainScreenViewV2::createTiles() {
    const WorldManager& world = WorldManager::sharedInstance();
    const bool isSinglePlay = SettingsManager::sharedInstance().singlePlayModeTest != 0;
    mainTile = ModeCards::createLevels(WorldPositionClassic);
    if (isSinglePlay) {
        mainTile->world = world.worldAtIndex(WorldPositionSinglePlay);
        mainTile->title = " ";
        // The card was created for the classic world, so its count has to be taken again from the
        // new one.
        mainTile->updateCount();
    }
    mainTile->covered = this;
    mainTile->popupDelegate = this;

    otherModesTile =
        ModeCards::createMenu("othermissions.title", "othermissions_mode.png", [this] { openOtherMissions(); });
    otherModesTile->eventName = "open_other_missions";
    seasonsTile = ModeCards::createSeasons("new_seasons_mode.png", true, [this] { openSeasons(); });
    // MenuModeView::createElements reads both values, so they must be set before it runs.
    for (MenuModeView* tile : {otherModesTile, seasonsTile}) {
        tile->titleIsCentered = true;
        tile->titleSize = pt(smallTitle, usualTitle);
    }
    skinTile = ModeCards::createSkins("skins.title", [this] { openSkins(); });
}

void MainScreenViewV2::updateKiller() {
    skinTile->updateKiller();
}

void MainScreenViewV2::updateStarCounts() {
    seasonsTile->updateContentLock();
    mainTile->updateCount();
}

// Decides whether the card of the other modes wears the badge for something new. A mode counts as
// new while it is unlocked and its key isn't set in Store. In single play the three separate modes
// are left out, and a new mini game counts only if it is the one just opened.
void MainScreenViewV2::updateOtherGameModes(ContentLockedDescriptor* opened) {
    const WorldManager& world = WorldManager::sharedInstance();
    const int games = world.numberOfMiniGamesAvailable();
    // The number is part of the key, so the badge can come back when the count grows: having seen
    // it at 3 games says nothing about 4. With no games there is no badge.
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
    // Switched on for this one call, and only when something was just opened; other updates change
    // the badge without a pulse.
    otherModesTile->pulses = opened != nullptr;
    otherModesTile->setNewBadgeVisibility(shows);
    otherModesTile->pulses = false;
}

void MainScreenViewV2::openOtherMissions() {
    openScreen(Doors::openOtherModes, "othermissions");
}

void MainScreenViewV2::showAdPush() {
    // The node's size is in contentRoot's units. If that is scaled by 0.5, a place of 300 by 348
    // is given to the SDK as 150 by 174, with its centre and not a corner.
    const Size size = adPlaceholder->contentSize() * contentRoot->scaleX();
    const Point center = adPlaceholder->toScreen({adPlaceholder->width() / 2, adPlaceholder->height() / 2});
    PexoraSdk::openOriginAd(adPlace, size.width, size.height, center.x, center.y);
}

void MainScreenViewV2::closeAdPush() {
    // Has to be the same place name that showAdPush opened.
    PexoraSdk::closeAd(adPlace);
}
