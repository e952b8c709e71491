/*
 * Stacks the hub's rows from the top down: layoutView keeps the next row's upper edge in y and
 * lowers it by a row's height and the spacing after placing it. The operation button and the list
 * are the movable end of that stack, and updateOperationVisibility closes the gap when the button
 * is hidden. The list's height depends on its position and on the root's scale, so each such move
 * ends in updateForBanners. Timers and the VIP tile follow the base's count of what covers the
 * hub.
 */
#include "mainscreen/MainScreenView.h"

#include "engine/Events.h"
#include "engine/ScrollView.h"
#include "engine/Store.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/ModeCards.h"
#include "mainscreen/SkinMenuModeView.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "mainscreen/VIPMenuModeView.h"
#include "operations/OperationMenuButton.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TitleBarView.h"
#include "ui/ViewUtils.h"

#include <algorithm>

namespace {

constexpr float smallMargin = 28, usualMargin = 10, smallSpacing = 8, usualSpacing = 10;
constexpr float rowTop = 1.2f;                        // of the bar's height
constexpr float smallPage = 0.8f, usualPage = 0.82f;  // of the width between the margins: the next page shows
constexpr float operationPart = 0.75f;                // of a tile's height
constexpr float border = 2;

// In the middle, clear of the badge
void standOnPicture(MenuModeView* tile) {
    tile->titleIsCentered = true;
    tile->pictureTint = tintUnderText;
}

}  // namespace

bool MainScreenView::init() {
    if (!MainScreenViewBase::init()) return false;
    // These handlers use the button and the tile that layoutView makes, so the events may come
    // only after it has run.
    Events::listen(this, Notifications::didUpdateRemoveAds,
                   [this](void*) { noAdsButton->setVisible(!SettingsManager::sharedInstance().adsRemoved); });
    Events::listen(this, Notifications::didUpdateVIPContent, [this](void*) { updateVIPUpdate(); });
    Events::listen(this, Notifications::didUpdateVIPEnabled, [this](void*) { updateVIPUpdate(); });
    return true;
}

void MainScreenView::layoutView() {
    MainScreenViewBase::layoutView();
    margin = pt(smallMargin, usualMargin);
    spacing = pt(smallSpacing, usualSpacing);
    // Two tiles and half a spacing fill the room between the margins. With a width of 320, a
    // margin of 28 and a spacing of 8, a tile is (320 - 56 - 4) / 2 = 130 wide.
    halfWidth = (width() - 2 * margin - spacing / 2) / 2;
    const float bar = TitleBarView::barHeight(), rowHeight = pt(55, 65, 75), tileHeight = pt(65, 75, 85);
    const Size page{(width() - 2 * margin) * ScreenManager::sharedInstance().selectFloat(smallPage, usualPage),
                    pt(110, 150, 160)};

    addBar(width(), false);
    noAdsButton = addCornerButton(IconSprite::IconViewTypeNoAds, 0, [this] { openNoAds(); });
    noAdsButton->setVisible(!SettingsManager::sharedInstance().adsRemoved);

    // Heights count upwards from the bottom. The bar starts a tenth of its height below the top
    // and so ends at 1.1 of it, which leaves another tenth free above this row.
    float y = height() - rowTop * bar;  // the next row's upper edge
    addTopRow(y, rowHeight);
    y -= rowHeight + spacing;
    addPages(y, page);
    y -= page.height + spacing;

    operationButton = OperationMenuButton::create();
    operationButton->clickCallback = [this](Object*) { openOperations(); };
    operationButton->setFrame({margin, y, width() - 2 * margin, operationPart * tileHeight});
    operationButton->addBorder(plainPt(border), {0, 0, 0, 1});
    contentRoot->addChild(operationButton);
    addList(tileHeight);
    // Needs the VIP tile, so it comes after addList.
    updateVIPUpdate();

    // The classic world is put first in addPages, so the front tile is its tile.
    GameModeView* classic = pageTiles.front();
    startFirstLevel(classic->world, [classic] { classic->playLastLevel(); });
}

void MainScreenView::addTopRow(float y, float rowHeight) {
    MenuModeView* shop = ModeCards::createMenu("shop.title", "shop_mode.png", [this] { openShop(); });
    standOnPicture(shop);
    skinTile = ModeCards::createSkins("skins.title.main", [this] { openSkins(); });
    addTile(contentRoot, shop, {margin, y, halfWidth, rowHeight});
    addTile(contentRoot, skinTile, {margin + spacing / 2 + halfWidth, y, halfWidth, rowHeight});
    // Possible only now that the skin tile exists.
    updateKiller();
}

// It opens at the mode that was played last.
void MainScreenView::addPages(float y, Size pageSize) {
    contentRoot->addChild(pageView = PageView::create());
    pageView->setPageSpacing(ScreenManager::sharedInstance().selectFloat(spacing / 2, margin));
    pageView->setContentSize(pageSize);
    // Anchored at the middle of its upper edge, so the position puts its left edge on the margin
    // and its top at y.
    pageView->setAnchor(0.5f, 1);
    pageView->setPosition(margin + pageSize.width / 2, y);

    // The order here is the order of the pages, and the index found below relies on it: with two
    // special worlds, the missions are page 3.
    std::vector<WorldPosition> worlds{WorldPositionClassic};
    for (const WorldPosition world : ModeCards::specialLevels()) worlds.push_back(world);
    worlds.push_back(WorldPositionMissions);
    for (const WorldPosition world : worlds) {
        GameModeView* tile = ModeCards::createLevels(world);
        tile->covered = this;
        tile->popupDelegate = this;
        tile->setFrame({{}, pageSize});
        tile->addBorder(plainPt(border), {0, 0, 0, 1});
        pageView->addPage(tile);
        pageTiles.push_back(tile);
    }
    const auto last = std::ranges::find(worlds, Store::getInt("LAST_WORLD_PLAYED_KEY"));
    // A stored number that is none of these worlds leads to the first page.
    pageView->setCurrentPage(last == worlds.end() ? 0 : static_cast<int>(last - worlds.begin()));
}

void MainScreenView::addList(float tileHeight) {
    contentRoot->addChild(list = ScrollViewContainerWithBottomPadding::create());
    vipTile = VIPMenuModeView::create();
    vipTile->picture = "vip_mode.png";
    vipTile->action = [this](Object*) { openVIP(); };
    duelTile = ModeCards::createDuel([this] { openOnline(); });
    seasonsTile = ModeCards::createSeasons("season_mode.png", true, [this] { openSeasons(); });
    miniGamesTile = ModeCards::createMenu("games.title", "games_mode.png", [this] { openMiniGames(); });
    miniGamesTile->pulses = true;

    for (MenuModeView* tile : {duelTile, seasonsTile, miniGamesTile}) standOnPicture(tile);

    const float left = margin, right = margin + spacing / 2 + halfWidth;
    // Measured from the bottom of the list. With tiles of 65 and a spacing of 8 the edges are 73
    // and 146, which leaves 8 under the lower row and 8 between the two.
    const float lower = tileHeight + spacing, upper = lower + tileHeight + spacing;  // the rows' upper edges
    addTile(list->innerContainer, vipTile, {left, upper, halfWidth, tileHeight});
    addTile(list->innerContainer, duelTile, {right, upper, halfWidth, tileHeight});
    addTile(list->innerContainer, seasonsTile, {left, lower, halfWidth, tileHeight});
    addTile(list->innerContainer, miniGamesTile, {right, lower, halfWidth, tileHeight});
    // Half a spacing stays free above the upper row; updateOperationVisibility adds the other half
    // below the button.
    list->updateContentHeight(upper + spacing / 2);
}

void MainScreenView::updateForBanners() {
    // Comes first, because the root's scale is read right after it has been fitted between the
    // banners.
    MainScreenViewBase::updateForBanners();
    const float scale = contentRoot->scaleX(), above = height() - list->position().y;
    // Dividing by the scale turns the view's measure into the root's. With a height of 600, a top
    // padding of 40 and a scale of 0.8, 560 becomes 700; a list whose top is 300 below the root's
    // upper edge is then 400 high.
    list->setContentSize({width(), (height() - ViewUtils::completeTopPadding()) / scale - above});  // down to the edge
    list->updateBottomPadding(ViewUtils::completeBottomPadding() / scale);
}

// The list takes the room of a hidden button.
void MainScreenView::updateOperationVisibility() {
    const bool shows = hasOperation();
    operationButton->setVisible(shows);
    // For a button at 300 that is 50 high and a spacing of 8, the list starts at 246, or at 300 if
    // the button is hidden.
    const float top = operationButton->position().y - (shows ? operationButton->height() + spacing / 2 : 0);
    list->setPosition(0, top);
    contentHeight = height() - top + vipTile->height() + spacing;  // the list's first row is always seen
    // Reads both the position and the contentHeight set above, so it has to be last.
    updateForBanners();
}

void MainScreenView::updateKiller() {
    skinTile->updateKiller();
}

void MainScreenView::updateStarCounts() {
    for (GameModeView* tile : pageTiles) tile->updateCount();
    duelTile->updateContentLock();
    seasonsTile->updateContentLock();
}

// The badge is worked out anew whichever lock has opened, so the null that the base passes is
// fine.
void MainScreenView::updateOtherGameModes(ContentLockedDescriptor*) {
    ModeCards::updateMiniGamesBadge(miniGamesTile);
}

void MainScreenView::updateVIPUpdate() {
    vipTile->startVIPTimer();
    // If an event comes while the hub is covered, the tile is hidden; setAsVisible calls this
    // again once the last cover is gone and shows it.
    vipTile->setVisible(isUncovered());
}

void MainScreenView::setAsVisible() {
    MainScreenViewBase::setAsVisible();
    // The base has just counted one cover less, but another may still lie over the hub.
    if (!isUncovered()) return;
    updateVIPUpdate();
    operationButton->setTimerVisible(true);
}

void MainScreenView::setAsInvisible() {
    MainScreenViewBase::setAsInvisible();
    // One cover is enough to stop the timer, so there is no count to check as in setAsVisible.
    operationButton->setTimerVisible(false);
}

void MainScreenView::openVIPOfferByItself() {
    // The base calls this after canOpenByItself and shouldShowVIPInterstitial have agreed, so
    // neither is asked again.
    VIPInterstitialPopup::create()->openByItself(hubScene, this);
}

void MainScreenView::modeNavigationAction(const Node* sender) {
    const int page = pageView->currentPage();
    // Without the null check, a null sender would equal a button that isn't set and scroll back;
    // as it is, it scrolls forward.
    pageView->scrollToPage(sender && sender == previousPageButton ? page - 1 : page + 1);
}
