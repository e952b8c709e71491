/*
 * Shows the duel rooms as two columns of cards and leads from a tap on one to a match.
 * internal_play() checks the coins, opens a waiting layer and starts a search on the current
 * DuelConnection, whose answers come back through the delegate methods and pass through
 * endSearch(). The fee is taken only once an opponent is found, so a cancelled or failed search
 * costs nothing. While searchLayer is set a search is running; selectedRoom carries the room on to
 * the payment, a replay and the update of the cards.
 */
#include "minigames/OnlinePopup.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "minigames/DuelRoomTable.h"
#include "minigames/OnlinePopupRoom.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/GameServiceManager.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/HeaderBarView.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TitleBarView.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr float gap = 10, smallMargin = 24, usualMargin = 10;
constexpr float cardRatio = 1.35f;       // height to width
constexpr float rowTitle = 0.1f;         // of the card's height
constexpr float rowTitleIndent = 1.5f;   // margins
constexpr float leaderboardIcon = 0.6f;  // of its button
constexpr float replayDelay = 0.1f;      // seconds

}  // namespace

OnlinePopup::OnlinePopup() = default;
OnlinePopup::~OnlinePopup() = default;

bool OnlinePopup::init() {
    if (!HeaderPopupView::init()) return false;
    duel = WorldManager::sharedInstance().onlineMiniGameForType(OnlineMiniGameTypeDuel);
    header->title = localized("multiplayer.duel.title");
    updateProgression();
    return true;
}

void OnlinePopup::fillBar(TitleBarView* bar) {
    HeaderPopupView::fillBar(bar);
    bar->setLeftButtonIcon(IconSprite::IconViewTypeGameCenter, leaderboardIcon);
}

void OnlinePopup::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    createList(screen.width);
    createRooms();

    const float margin = pt(smallMargin, usualMargin), space = plainPt(gap);
    // On a screen 390 wide, with margin and space both 10, a card is 180 wide and 243 high.
    const float cardWidth = (screen.width - 2 * margin - space) / 2, cardHeight = cardRatio * cardWidth;
    float y = space;  // up from the list's bottom
    // Goes from the last row to the first because y grows upwards. The index is tested before it
    // is lowered, so the unsigned number ends the loop at 0 instead of wrapping round in the body.
    for (std::size_t row = normalRooms.size(); row-- > 0;) {
        const float top = y + cardHeight;
        normalRooms[row]->setFrame({margin, top, cardWidth, cardHeight});
        // Cards are paired by their place in the two lists, and the title comes from the normal
        // room. The table therefore needs a grenade room for each normal one, in the same order.
        grenadeRooms[row]->setFrame({margin + cardWidth + space, top, cardWidth, cardHeight});
        Label* title =
            ApplicationUtils::createLabel(ApplicationUtils::toUppercase(normalRooms[row]->name),
                                          SettingsManager::sharedInstance().blackFontName, rowTitle * cardHeight);
        title->setTextColor(byteColor(theme->menuTextColor));
        title->setAnchor(0, 0);
        title->setPosition(rowTitleIndent * margin, top + space / 2);
        list->innerContainer->addChild(title);
        // Leaves half a space between card and title and a whole one above the title, where the
        // next row begins.
        y = top + 1.5f * space + title->height();
    }
    list->updateContentHeight(y);
}

void OnlinePopup::createRooms() {
    for (std::size_t i = 0; i < duelRoomContentRows.size(); ++i) {
        OnlinePopupRoom* room = OnlinePopupRoom::create();
        room->delegate = this;
        // Descriptors and table rows are matched by position, so both need the same order, and
        // there must be a descriptor for each row. The same position is what search() is given
        // later.
        room->descriptor = duel->rooms[i];
        room->index = static_cast<int>(i);
        room->setContent(duelRoomContentRows[i]);
        list->innerContainer->addChild(room);
        rooms.push_back(room);
        (room->mode == DuelRoomModeGrenades ? grenadeRooms : normalRooms).push_back(room);
    }
}

void OnlinePopup::internal_play(OnlinePopupRoom* room, bool) {
    // A second tap or a replay during a search is ignored, which keeps selectedRoom the room being
    // searched for.
    if (searchLayer) return;
    if (!WorldManager::sharedInstance().user->canSpendCoin(room->entryFee)) return header->titleBar->shakeCoins();
    selectedRoom = room;
    // Read before the search, so that the levels are there when an opponent is found.
    room->loadLevels();
    searchStart = ApplicationUtils::getCurrentTime();
    searchLayer = LoadingLayerView::create();
    searchLayer->show();
    searchLayer->pushPage(
        LoadingLayerViewPage::cancelableLoadingPage(localized("multiplayer.searching"), [this] { cancelSearch(); }));
    DuelConnection& connection = DuelConnection::current();
    // Set before search(), so that even an answer given at once would reach the lobby.
    connection.delegate = this;
    connection.search(room->index);
}

void OnlinePopup::cancelSearch() {
    trackPlayQueueEvent(cancelQueueEventValue(
        ApplicationUtils::timeIntervalBetweenOldAndRecentDate(searchStart, ApplicationUtils::getCurrentTime())));
    // Replaces the page with the cancel button; the layer itself stays until an answer from the
    // connection leads to endSearch().
    searchLayer->pushPage(LoadingLayerViewPage::activityOnlyPage());
    DuelConnection::current().cancel();
}

void OnlinePopup::duelConnectionDidCancel() {
    endSearch();
    announceRooms();
}

// Needs a running search, as it uses searchLayer unasked. Letting go of the layer is what allows
// internal_play() to start the next one.
void OnlinePopup::endSearch() {
    DuelConnection::current().delegate = nullptr;
    searchLayer->hide();
    searchLayer.reset();
}

void OnlinePopup::duelConnectionDidFindOpponent(const DuelOpponent& opponent) {
    endSearch();
    WorldManager& world = WorldManager::sharedInstance();
    // The coins were only checked when the search began. If they can't be taken now, the player
    // leaves the opponent and no match starts.
    if (!world.user->spendCoins(selectedRoom->entryFee)) return DuelConnection::current().leave();
    // Stored before the match begins, so the payment doesn't depend on how the match ends.
    world.persistUserDescriptor(world.user);
    Doors::startDuel(this, selectedRoom, opponent);
}

void OnlinePopup::replayAfterPopup() {
    // The lambda owns the lock, so it is held through the delay and let go when the last copy of
    // the lambda is destroyed.
    run(Actions::sequence(
        {Actions::delay(replayDelay),
         Actions::call([this, lock = std::make_shared<InteractionLock>()] { internal_play(selectedRoom); })}));
}

void OnlinePopup::updateProgression() {
    header->setVictoryCount(duel->wins());
    // When init() calls this no room has been selected and no card exists, so it ends after the
    // header's count.
    if (!selectedRoom) return;
    selectedRoom->updateStats();
    for (OnlinePopupRoom* room : rooms)
        if (room != selectedRoom) room->updateLock();
}

void OnlinePopup::announceRooms() {
    for (OnlinePopupRoom* room : rooms) room->announce();
}

// Rounds the wait up to the next limit: 5 s gives "5SecCancel", 5.1 s "10SecCancel", and anything
// above 30 s "60SecCancel", even a wait of several minutes.
std::string OnlinePopup::cancelQueueEventValue(double seconds) {
    constexpr int limits[] = {5, 10, 15, 30};
    for (const int limit : limits)
        if (seconds <= limit) return std::to_string(limit) + "SecCancel";
    return "60SecCancel";
}

void OnlinePopup::trackPlayQueueEvent(const std::string& reason) {
    VorlanManager::sharedInstance().trackEvent("QUEUE_DUEL", ValueMap{{"reason", reason}});
}

void OnlinePopup::titleBarViewLeftButtonAction(TitleBarView*) {
    GameServiceManager::sharedInstance().presentLeaderboard(duel->leaderboardKey);
}

// Callers get the lobby as a plain PopupView and need not know its class.
PopupView* Doors::openDuels(Node* covered, PopupViewDelegate* delegate) {
    OnlinePopup* lobby = OnlinePopup::create();
    lobby->open(covered, delegate);
    return lobby;
}
