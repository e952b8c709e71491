/*
 * Lists a card for each season and hands out the seasons' gifts. claimRewards does the handing out
 * and is reached from two sides: didShow goes through the seasons one by one, and the notification
 * of an updated level leads to the season of the last level. The claimed flag of a gift is what
 * keeps these calls from giving it twice.
 */
#include "mainscreen/SeasonModePopup.h"

#include "economy/CharacterPopupView.h"
#include "engine/Events.h"
#include "mainscreen/GameModeView.h"
#include "overlays/RewardPopupView.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "ui/HeaderBarView.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/LevelDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

void give(const RandomGiftDescriptor& gift) {
    if (gift.type != GiftTypeCharacter) return RewardPopupView::give(gift);
    // A gift that yields no character gives nothing.
    if (CharacterDescriptor* character = gift.givenCharacter()) CharacterPopupView::give(character);
}

void claimRewardsOfLastLevel() {
    const WorldManager& world = WorldManager::sharedInstance();
    if (!world.lastLevel) return;
    const auto season = std::ranges::find(world.seasons, world.lastLevel->world);
    // A level outside the seasons finds none, and nothing is claimed.
    if (season != world.seasons.end()) SeasonModePopup::claimRewards(*season);
}

}  // namespace

bool SeasonModePopup::init() {
    if (!CardListPopup::init()) return false;
    header->title = localized("seasons.title");
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) { updateCounts(); });
    Events::listen(this, Notifications::didUpdateLevel, [](void*) { claimRewardsOfLastLevel(); });
    return true;
}

void SeasonModePopup::createCards() {
    for (SeasonDescriptor* season : WorldManager::sharedInstance().seasons) {
        GameModeView* card = GameModeView::create();
        // Set before addCount, which asks for the count at once.
        card->season = season;
        card->picture = season->picture;
        card->title = season->title;
        card->addCount(ElementViewTypeGoldStar);
        addCard(card);
    }
}

// Gifts that a stop of the game has kept back
void SeasonModePopup::didShow() {
    for (SeasonDescriptor* season : WorldManager::sharedInstance().seasons) claimRewards(season);
}

void SeasonModePopup::claimRewards(SeasonDescriptor* season) {
    const int stars = season->numberOfSpecialComplete();
    for (SeasonGiftDescriptor* gift : season->gifts) {
        // With 12 stars, unclaimed gifts for 5 and 10 are given and one for 15 waits. The loop
        // goes on after a skipped gift, so the order of the gifts doesn't matter.
        if (gift->claimed || stars < gift->starsNeeded) continue;
        // Set before the gift is given, so that a call that comes back here meanwhile passes it
        // over. It is persisted only after the giving.
        gift->claimed = true;
        give(gift->contents());
        WorldManager::sharedInstance().persistSeasonGiftDescriptor(gift);
    }
}

PopupView* Doors::openSeasons(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = SeasonModePopup::create();
    popup->open(covered, delegate);
    return popup;
}
