#include "mainscreen/OtherModesPopupView.h"

#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Text.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/VIPMenuModeView.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "ui/HeaderBarView.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

constexpr int baseRoomLayout = 2;    // a hub with one way to all modes
constexpr float closeDelay = 0.41f;  // after the level has slid away and its list has closed

struct LevelsRow {
    WorldPosition world;
    const char *title, *picture, *event, *badge = "";
    ContentLockedDescriptor* WorldManager::*lock = nullptr;
};

// clang-format off
constexpr LevelsRow
    classic {WorldPositionClassic,  "normal.title",   "classic_mode_main.png",  "open_classic"},
    grenades{WorldPositionGrenades, "grenade.title",  "grenade_mode_main.png",  "open_grenades", "GRENADE_MODE_BADGE",  &WorldManager::grenadesLock},
    hostages{WorldPositionHostages, "hostages.title", "hostage_mode_main.png",  "open_hostages", "HOSTAGE_MODE_BADGE",  &WorldManager::hostagesLock},
    backfire{WorldPositionBackfire, "backfire.title", "backfire_mode_main.png", "open_backfire", "BACKFIRE_MODE_BADGE", &WorldManager::backfireLock},
    missions{WorldPositionMissions, "missions.title", "mission_mode_main.png",  "open_missions", "MISSION_MODE_BADGE",  &WorldManager::missionsLock};
// clang-format on

std::string localized(const char* key) {
    return LocalizationManager::sharedInstance().getLocalizedString(key);
}

GameModeView* createLevels(const LevelsRow& row) {
    WorldManager& world = WorldManager::sharedInstance();
    GameModeView* card = GameModeView::create();
    card->world = world.worldAtIndex(row.world);
    card->title = localized(row.title);
    card->picture = row.picture;
    card->eventName = row.event;
    card->isThemed = row.world == WorldPositionClassic;
    card->hasLargePlayText = !card->isThemed;
    card->isMissions = row.world == WorldPositionMissions;
    card->addCount(ElementViewTypeGoldStar);
    card->unlockBadgeKey = row.badge;
    if (row.lock) card->setContentLocked(world.*row.lock);
    return card;
}

}  // namespace

bool OtherModesPopupView::init() {
    if (!CardListPopup::init()) return false;
    hasTopGap = true;
    header->title = localized("othermissions.title");
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) { updateCounts(); });
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void* lock) {
        if (WorldManager::sharedInstance().contentLockedBelongsToMiniGame(static_cast<ContentLockedDescriptor*>(lock)))
            updateMiniGamesBadge();
    });
    Events::listen(this, Notifications::didUpdateVIPContent, [this](void*) { updateVIPUpdate(); });
    Events::listen(this, Notifications::didUpdateVIPEnabled, [this](void*) { updateVIPUpdate(); });
    Events::listen(this, Notifications::gameSceneWillHideForMode,
                   [this](void*) { callLater(closeDelay, [this] { hideStatic(); }); });
    return true;
}

void OtherModesPopupView::createCards() {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    const bool hasAllModes = settings.mainScreenLayout == baseRoomLayout, swaps = settings.swapGrenadesHostages != 0;
    if (hasAllModes) addCard(createLevels(classic));
    if (settings.singlePlayModeTest == 0) {
        addCard(createLevels(swaps ? hostages : grenades));
        addCard(createLevels(swaps ? grenades : hostages));
        addCard(createLevels(backfire));
    }
    if (hasAllModes) addSeasons();
    addCard(createLevels(missions));
    addCard(miniGamesCard = createMenu("games.title", "games_mode.png", &OtherModesPopupView::openMiniGames));
    if (hasAllModes) addDuel();
    updateMiniGamesBadge();
    updateVIPUpdate();
}

MenuModeView* OtherModesPopupView::createMenu(const char* titleKey, const char* picture,
                                              void (OtherModesPopupView::*action)()) {
    MenuModeView* card = MenuModeView::create();
    card->title = localized(titleKey);
    card->picture = picture;
    card->action = [this, action](Object*) { (this->*action)(); };
    return card;
}

void OtherModesPopupView::addSeasons() {
    const WorldManager& world = WorldManager::sharedInstance();
    const int seasons = static_cast<int>(world.seasons.size());
    MenuModeView* card = createMenu("seasons.title", "season_mode.png", &OtherModesPopupView::openSeasons);
    card->eventName = "open_seasons";
    if (seasons > 0) card->unlockBadgeKey = format("SEASON_MODE_BADGE_%i", seasons);
    card->setContentLocked(world.seasonsLock);
    addCard(card);
}

void OtherModesPopupView::addDuel() {
    MenuModeView* card = createMenu("multiplayer.duel.title", "online_mode.png", &OtherModesPopupView::openOnline);
    card->eventName = "open_duel";
    card->unlockBadgeKey = "DUEL_MODE_BADGE";
    card->setContentLocked(WorldManager::sharedInstance().duelLock);
    addCard(card);
}

void OtherModesPopupView::updateMiniGamesBadge() {
    const int games = WorldManager::sharedInstance().numberOfMiniGamesAvailable();
    if (games > 0) miniGamesCard->showNewBadge(format("MINIGAME_MODE_BADGE_%i", games));
}

void OtherModesPopupView::updateVIPUpdate() {
    if (!vipCard) {
        if (!WorldManager::sharedInstance().vip->enabled) return;
        vipCard = VIPMenuModeView::create();
        vipCard->picture = "vip_mode.png";
        vipCard->action = [this](Object*) { openVIP(); };
        addCard(vipCard);
    }
    vipCard->startVIPTimer();
}

void OtherModesPopupView::openScreen(Doors::Door* door, const char* screenName) {
    if (door(this, nullptr)) VorlanManager::sharedInstance().trackUIViewsEvent(screenName);
}

void OtherModesPopupView::openSeasons() {
    openScreen(Doors::openSeasons, "seasons");
}

void OtherModesPopupView::openMiniGames() {
    openScreen(Doors::openMiniGames, "mini_games");
}

void OtherModesPopupView::openOnline() {
    openScreen(Doors::openDuels, "duel");
}

void OtherModesPopupView::openVIP() {
    if (WorldManager::sharedInstance().vip->enabled) openScreen(Doors::openVIP, "vip_enabled");
}

PopupView* Doors::openOtherModes(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = OtherModesPopupView::create();
    popup->open(covered, delegate);
    return popup;
}
