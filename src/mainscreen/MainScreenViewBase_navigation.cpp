/*
 * Opens the screens that the hub's buttons lead to and handles the back key. Most ways go through
 * openScreen, which reports a screen only if its popup has really opened. Popups with this view as
 * their delegate come back through popupViewWillHide, which uncovers the hub and, after a VIP
 * offer that has succeeded, leads on to the VIP screen.
 */
#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/Touch.h"
#include "foundation/InteractionsManager.h"
#include "mainscreen/MainScreenViewBase.h"
#include "ui/ExitView.h"
#include "ui/LoadingLayerView.h"
#include "ui/SettingsView.h"
#include "ui/StoreReviewManager.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr int exitZ = 10001;  // the question whether to leave comes above all others

}  // namespace

// A key isn't held back by the lock as buttons are.
void MainScreenViewBase::onKeyReleased(int keyCode, Event*) {
    if (keyCode != backKey || InteractionsManager::sharedInstance().isIgnoring()) return;
    // One press does one thing: closing the review question ends here, and an open exit question
    // isn't asked twice.
    if (StoreReviewManager::sharedInstance().closeQuestion() || hubScene->childNamed("ExitLayer")) return;
    if (Node* waiting = hubScene->childNamed(LoadingLayerView::nodeName))
        return static_cast<LoadingLayerView*>(waiting)->goBack();
    if (PexoraSdk::isSupportExit()) {
        log("ExitGame");
        return PexoraSdk::openExitGame();
    }
    log("ExitLayer");
    ExitView* question = ExitView::create();
    // The name has to match the one looked for above.
    question->name = "ExitLayer";
    question->open();
    question->setZ(exitZ);
}

PopupView* MainScreenViewBase::openScreen(Doors::Door* door, const char* screenName) {
    // A door may give null; then nothing is reported, and the caller gets the null.
    PopupView* popup = door(this, this);
    if (popup) VorlanManager::sharedInstance().trackUIViewsEvent(screenName);
    return popup;
}

void MainScreenViewBase::openSettings() {
    SettingsView::create()->open(nullptr, this);
    VorlanManager::sharedInstance().trackUIViewsEvent("settings");
}

void MainScreenViewBase::openSkins() {
    openScreen(Doors::openSkins, "suits");
}

void MainScreenViewBase::openShop() {
    openScreen(Doors::openShop, "shop");
}

void MainScreenViewBase::openSeasons() {
    openScreen(Doors::openSeasons, "seasons");
}

void MainScreenViewBase::openOperations() {
    openScreen(Doors::openOperations, "operations");
}

void MainScreenViewBase::openOnline() {
    openScreen(Doors::openDuels, "duel");
}

void MainScreenViewBase::openMiniGames() {
    openScreen(Doors::openMiniGames, "mini_games");
}

void MainScreenViewBase::openVIP() {
    if (WorldManager::sharedInstance().vip->enabled) {
        openScreen(Doors::openVIP, "vip_enabled");
    } else {
        // Remembered so that popupViewWillHide can tell this offer from other popups.
        pendingVIPOffer = openScreen(Doors::openVIPOffer, "vip_disabled");
    }
}

void MainScreenViewBase::openNoAds() {
    // Not remembered as pending, so closing it doesn't lead on to the VIP screen.
    Doors::openVIPOffer(this, nullptr);
}

void MainScreenViewBase::popupViewWillHide(PopupView* popup) {
    // Comes before the check, as each popup that reports here was counted when it was shown.
    setAsVisible();
    if (popup != pendingVIPOffer) return;
    // Forgotten before openVIP, which opens the next popup.
    pendingVIPOffer = nullptr;
    if (WorldManager::sharedInstance().vip->enabled) openVIP();  // earned in the offer
}
