/*
 * Lists the mini games as cards, in the order WorldManager holds them, under a translated title.
 */
#include "mainscreen/MiniGamesModePopup.h"

#include "mainscreen/MiniGameItem.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "ui/HeaderBarView.h"
#include "world/WorldManager.h"

bool MiniGamesModePopup::init() {
    if (!CardListPopup::init()) return false;
    cardRatio = 0.8f;
    header->title = localized("games.title");
    return true;
}

void MiniGamesModePopup::createCards() {
    for (MiniGameDescriptor* game : WorldManager::sharedInstance().miniGames) addCard(MiniGameItem::create(game));
}

// Callers get the popup as a plain PopupView, so they can open it without knowing
// MiniGamesModePopup.
PopupView* Doors::openMiniGames(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = MiniGamesModePopup::create();
    popup->open(covered, delegate);
    return popup;
}
