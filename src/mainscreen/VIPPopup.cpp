/*
 * Shows the VIP world's progress once the server has confirmed the date and the VIP state. A
 * refresh swaps the content page for the loading page, waits for both answers and ends in
 * endRefresh, which brings the content back or shows an error. Progress and theme are also brought
 * up to date whenever a game scene is about to hide, since a played level may have changed them.
 */
#include "mainscreen/VIPPopup.h"

#include "economy/VIPNextLevelTimer.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "mainscreen/WorldLevelListViewV2.h"
#include "scenes/GameScene.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "themes/ThemeManager.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/ElementCountView.h"
#include "ui/HeaderBarView.h"
#include "ui/ScreenMessage.h"
#include "world/LevelDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

VIPPopup::VIPPopup() = default;
VIPPopup::~VIPPopup() = default;

bool VIPPopup::init() {
    if (!HeaderPopupView::init()) return false;
    world = WorldManager::sharedInstance().worldAtIndex(WorldPositionVIP);
    header->title = localized("vip.popup.title");
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) {
        updateMainTheme();
        // The list may not exist yet, here and in endRefresh.
        if (levelList) levelList->update(false);
        updateProgression();
        timer->startTimerIfNecessary();
    });
    return true;
}

// The answer may come when the player has left the screen.
void VIPPopup::refresh(bool silent) {
    if (errorLabel) errorLabel->removeFromParent();
    errorLabel = nullptr;
    spinner->startAnimating();
    loadingPage->setVisible(true);
    contentPage->setVisible(false);
    // Held by the callback, so the popup still exists when a late answer arrives; endRefresh then
    // checks whether it is still shown.
    const ForwardRefPtr<VIPPopup> kept = this;
    WorldManager::sharedInstance().updateLastServerDate([kept, silent](bool isKnown) {
        // Without a known date the VIP state isn't asked for at all.
        if (!isKnown) return kept->endRefresh(false, silent);
        WorldManager& progress = WorldManager::sharedInstance();
        progress.updateVIP(false,
                           [&](bool isUpdated) { kept->endRefresh(isUpdated && progress.vip->enabled, silent); });
    });
}

void VIPPopup::endRefresh(bool isVIP, bool silent) {
    if (!isShown()) return;
    if (!isVIP) {
        if (silent) return;
        spinner->stopAnimating();
        return loadingPage->addChild(errorLabel = createScreenMessage(contentSize()));
    }
    if (!silent) updateMainTheme();
    updateProgression();
    if (levelList) levelList->update(true);
    spinner->stopAnimating();
    loadingPage->setVisible(false);
    contentPage->setVisible(true);
    timer->startTimerIfNecessary();
}

void VIPPopup::updateProgression() {
    const int stars = world->numberOfSpecialComplete();
    starCounter->setCountSimple(stars);
    starCounter->setVisible(stars > 0);
    layoutStars();
    if (!paneCounter) return;
    // Counts the levels whose locked flag is false. With five open and three of them complete, the
    // text reads 3/5. The cast is needed because the count's type can be wider than the int that
    // %i expects.
    const auto open = std::ranges::count(world->levels, false, &LevelDescriptor::locked);
    paneCounter->setText(format("%i/%i", world->numberOfComplete(), static_cast<int>(open)));
}

void VIPPopup::updateMainTheme() {
    LevelDescriptor* newest = world->lastUnlockedLevel();
    // With nothing unlocked the last level decides the theme, so the world must have at least one
    // level.
    if (!newest) newest = world->levels.back();
    Theme* current = ThemeManager::sharedInstance().themeForType(newest->findThemeType());
    // Stores the new theme and compares the old one in a single step; containers and list are only
    // redone when it differs.
    if (std::exchange(mainTheme, current) == current) return;
    updateMainContainer();
    updateLevelListTheme();
}

// Falls back to the list when no level is unlocked.
void VIPPopup::playLastLevel() {
    if (LevelDescriptor* newest = world->lastUnlockedLevel()) return GameScene::open(newest);
    openLevelList();
}

PopupView* Doors::openVIP(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = VIPPopup::create();
    popup->open(covered, delegate);
    return popup;
}
