/*
 * Shows a list of mode cards and keeps it current. init sets up the listeners, createCards fills
 * the list according to the layout and the settings, and a tap goes through openScreen to a door,
 * the function that opens the next popup over this one. Notifications refresh the counts, the mini
 * games' badge and the VIP card, whose pointers are checked for null before they are used.
 */
#include "mainscreen/OtherModesPopupView.h"

#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/ModeCards.h"
#include "mainscreen/VIPMenuModeView.h"
#include "services/LocalizationManager.h"
#include "services/MainScreenLayout.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "ui/HeaderBarView.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr float closeDelay = 0.41f;  // after the level has slid away and its list has closed

}  // namespace

bool OtherModesPopupView::init() {
    if (!CardListPopup::init()) return false;
    hasTopGap = true;
    header->title = localized("othermissions.title");
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) {
        updateCounts();
        updateVIPUpdate();
    });
    // The notification carries the lock that has opened, and it concerns this card only if it
    // belongs to a mini game.
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void* lock) {
        const WorldManager& worlds = WorldManager::sharedInstance();
        if (miniGamesCard && worlds.contentLockedBelongsToMiniGame(static_cast<ContentLockedDescriptor*>(lock)))
            ModeCards::updateMiniGamesBadge(miniGamesCard);
    });
    Events::listen(this, Notifications::didUpdateVIPContent, [this](void*) { updateVIPUpdate(); });
    Events::listen(this, Notifications::didUpdateVIPEnabled, [this](void*) { updateVIPUpdate(); });
    Events::listen(this, Notifications::gameSceneWillHideForMode,
                   [this](void*) { callLater(closeDelay, [this] { hideStatic(); }); });
    return true;
}

void OtherModesPopupView::createCards() {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    // With the secret base the order is classic, special levels, seasons, missions, mini games and
    // duel; otherwise classic, seasons and duel are left out. A test value other than 0 drops the
    // special levels in either case.
    const bool hasAllModes = settings.mainScreenLayout == MainScreenLayoutSecretBase;
    if (hasAllModes) addLevels(WorldPositionClassic);
    if (settings.singlePlayModeTest == 0)
        for (const WorldPosition world : ModeCards::specialLevels()) addLevels(world);
    if (hasAllModes) addCard(ModeCards::createSeasons("season_mode.png", false, [this] { openSeasons(); }));
    addLevels(WorldPositionMissions);
    addCard(miniGamesCard = ModeCards::createMenu("games.title", "games_mode.png", [this] { openMiniGames(); }));
    if (hasAllModes) addCard(ModeCards::createDuel([this] { openOnline(); }));
    ModeCards::updateMiniGamesBadge(miniGamesCard);
    // Comes last, so that the VIP card follows the others when the player is a VIP already.
    updateVIPUpdate();
}

void OtherModesPopupView::addLevels(WorldPosition world) {
    GameModeView* card = ModeCards::createLevels(world);
    card->hasLargePlayText = !card->isThemed;
    addCard(card);
}

void OtherModesPopupView::updateVIPUpdate() {
    if (!vipCard) {
        // Asked only while there is no card: once made, it stays after the VIP status ends, and
        // further calls just see to its timer.
        if (!WorldManager::sharedInstance().vip->enabled) return;
        vipCard = VIPMenuModeView::create();
        vipCard->picture = "vip_mode.png";
        vipCard->action = [this](Object*) { openVIP(); };
        addCard(vipCard);
    }
    vipCard->startVIPTimer();
}

void OtherModesPopupView::openScreen(Doors::Door* door, const char* screenName) {
    // A door that opens nothing returns null, and then no view is reported.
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
    // The card can outlast the VIP status, so the status is asked again at the tap.
    if (WorldManager::sharedInstance().vip->enabled) openScreen(Doors::openVIP, "vip_enabled");
}

PopupView* Doors::openOtherModes(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = OtherModesPopupView::create();
    popup->open(covered, delegate);
    return popup;
}
