/*
 * Runs a play from the tap to the gift. OnPlayButtonClicked takes the tickets, unless the free
 * button is the sender, and shakes the machine; then animateNewBall drops the prize ball and
 * getNewCharacter picks and hands over a gift. playLock exists from the shake until the gift is
 * handed over. A rewarded video joins this path or goes straight to the gift. The animations move
 * nodes that the layout makes, so the layout has to come first.
 */
#include "economy/VendingMachineView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "economy/CharacterPopupView.h"
#include "engine/Actions.h"
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "overlays/RewardPopupView.h"
#include "services/SoundManager.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/RandomGiftManager.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr float crossScale = 0.5f;
constexpr float swingPart = 0.05f, swingTime = 0.05f;  // of the machine's width; seconds
// Must be odd: after an even number the last half step of shake would lead further away instead of
// back.
constexpr int swings = 5;

Action* moveBy(float seconds, float x, float y) {
    return Actions::moveBy(seconds, {x, y});
}

// To both sides, ending where it began. Below 0 it begins to the right.
std::vector<Action*> shake(float way) {
    // With a way of 5 the node stands at -5, 5, -5, 5, -5, 5 and then 0 again, after 0.3 seconds
    // in all.
    std::vector<Action*> steps{moveBy(swingTime / 2, -way, 0)};
    for (int i = 0; i < swings; ++i) steps.push_back(moveBy(swingTime, i % 2 == 0 ? 2 * way : -2 * way, 0));
    steps.push_back(moveBy(swingTime / 2, -way, 0));
    return steps;
}

}  // namespace

// Defined here because the header only declares InteractionLock, and the unique_ptr needs the
// whole type to delete it.
VendingMachineView::VendingMachineView() = default;
VendingMachineView::~VendingMachineView() = default;

bool VendingMachineView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    createGDPRBannerEvent();
    contentRoot->addChild(titleBar = TitleBarView::create());
    titleBar->delegate = this;
    titleBar->addShopButton();
    titleBar->addCoins();
    titleBar->addTickets();
    titleBar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, crossScale);
    for (const Economy::Prize& prize : Economy::vendingPrizes)
        gifts.push_back({.type = prize.type, .amount = prize.amount, .weight = prize.weight});
    return true;
}

// The ticket is stored as spent with the gift.
void VendingMachineView::OnPlayButtonClicked(Object* sender) {
    if (sender != freeButton) {
        // When the tickets can't be spent, the play ends here, before anything is locked or moved.
        if (!WorldManager::sharedInstance().user->spendTickets(Economy::vendingTickets))
            return titleBar->shakeTickets();
        VorlanManager::sharedInstance().trackGameEconomyEvent("random_gift", "consumed", "tickets",
                                                              -Economy::vendingTickets);
    }

    playLock = std::make_unique<InteractionLock>();
    const float way = swingPart * machine->width();
    std::vector<Action*> steps = shake(way);
    // Last in the sequence, so the ball falls only once the machine stands still. The balls shake
    // just as long, the other way round.
    steps.push_back(Actions::call([this] { animateNewBall(); }));
    machine->run(Actions::sequence(steps));
    balls->run(Actions::sequence(shake(-way)));
}

// A machine that has closed, or plays already, gives the gift at once.
void VendingMachineView::rvPlayButtonClicked() {
    // The video may outlast the popup, so the callback holds a reference that keeps the view alive
    // until it has run.
    const ForwardRefPtr<VendingMachineView> kept = this;
    VideoGateway::showRewardedInterstitial("double_zudo", [kept] {
        if (!kept->isShown() || kept->playLock) return kept->getNewCharacter();
        kept->OnPlayButtonClicked(kept->freeButton);
    });
}

// It falls into the outlet and bounces once.
void VendingMachineView::animateNewBall() {
    // The moves leave the ball one outletSize lower, so it is put back to this place for the next
    // play.
    const Point start = prizeBall->position();
    prizeBall->setVisible(true);
    prizeBall->run(
        Actions::sequence({moveBy(0.1f, 0, -outletSize), moveBy(0.05f, 0, outletSize / 2),
                           moveBy(0.03f, 0, -outletSize / 2), Actions::delay(0.05f), Actions::call([this, start] {
                               prizeBall->setVisible(false);
                               prizeBall->setPosition(start);
                               getNewCharacter();
                               // Released after the gift, so that no second play can begin in
                               // between through the video's callback.
                               playLock = nullptr;
                           })}));
}

void VendingMachineView::getNewCharacter() {
    std::vector<RandomGiftDescriptor*> candidates;
    // These point into gifts itself, which must not grow or shrink while the chosen one is in use.
    for (RandomGiftDescriptor& gift : gifts) candidates.push_back(&gift);
    const RandomGiftDescriptor* gift = RandomGiftManager::randomGift(candidates);
    // Any other kind of gift ends here; the storing below belongs to characters alone.
    if (gift->type != GiftTypeChosenCharacter) return RewardPopupView::give(*gift);
    giveCharacter();
    WorldManager& world = WorldManager::sharedInstance();
    world.persistUserDescriptor(world.user);  // also when nobody new came
}

// One whom the player doesn't have, while there is one
void VendingMachineView::giveCharacter() {
    SoundManager::sharedInstance().playIAP();
    Characters candidates = WorldManager::sharedInstance().gashaponCharacters(false);
    // When none is locked the whole list stays, and a character whom the player has can come
    // again. The list must not be empty, since its size is the divisor below.
    if (const Characters locked = lockedCharacter(candidates); !locked.empty()) candidates = locked;
    lastCharacter = candidates[static_cast<std::size_t>(Random::next()) % candidates.size()];
    if (CharacterPopupView::give(lastCharacter))
        VorlanManager::sharedInstance().trackEvent("UNLOCK_CHARACTER", lastCharacter->eventDictionary());
}

// Works on its own copy of the list, so the caller's stays whole; the order is kept.
VendingMachineView::Characters VendingMachineView::unlockedCharacter(Characters characters) {
    std::erase_if(characters, [](const CharacterDescriptor* character) { return character->lock->locked(); });
    return characters;
}

VendingMachineView::Characters VendingMachineView::lockedCharacter(Characters characters) {
    std::erase_if(characters, [](const CharacterDescriptor* character) { return character->lock->unLocked(); });
    return characters;
}
