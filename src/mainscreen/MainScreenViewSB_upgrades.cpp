/*
 * Offers the player better furniture, with one bubble at most for a video and one for coins.
 * showUpgradesLater starts a delayed check, and showUpgrades fills the empty places from two fixed
 * sequences, whose progress is kept in Store. A tap leads through decorationUpgradeClicked to
 * payment and then to giveUpgrade, which improves the piece, removes the bubble, moves the stored
 * index on and schedules the next check. The pointers videoBubble and coinBubble and each widget's
 * offer have to change together.
 */
#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Random.h"
#include "engine/Store.h"
#include "mainscreen/DecorationTable.h"
#include "mainscreen/DecorationUpgradeBubble.h"
#include "mainscreen/DecorationWidget.h"
#include "mainscreen/MainScreenViewSB.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr auto board = DecorationViewTypeBountyBoard, wardrobe = DecorationViewTypeWardrobe,
               shop = DecorationViewTypeShop, table = DecorationViewTypeTable, briefcase = DecorationViewTypeBriefcase,
               lamp = DecorationViewTypeLamp;

// What is offered, one after the other. Together they bring all but the lamp to the highest level.
constexpr DecorationViewType videoSequence[] = {wardrobe, board, lamp,      briefcase, table, lamp, shop, wardrobe,
                                                lamp,     board, briefcase, lamp,      table, shop, lamp};
// Three entries for each of five pieces. With the two each has among the videos that makes five
// upgrades, as many as the lamp gets from videos alone.
constexpr DecorationViewType coinSequence[] = {shop,  table,    briefcase, board, wardrobe,  shop,  table,   briefcase,
                                               board, wardrobe, shop,      table, briefcase, board, wardrobe};
// The player's place in each sequence is saved under these names, so renaming one would lose it.
constexpr const char *videoIndexKey = "sb_rv_upgrade_index", *coinIndexKey = "sb_bd_upgrade_index";

// Used when there is no piece to offer or its level has no price.
constexpr int noCost = 1000000;

constexpr float lowShop = 130;  // its first look has no roof
constexpr int bubbleZ = 1000;

constexpr float nextCheck = 1, afterUpgrade = 2, afterUpgradeBesideOffer = 4;  // seconds

}  // namespace

// At most one check waits at a time. Calls made meanwhile are ignored, even with a shorter delay.
void MainScreenViewSB::showUpgradesLater(float seconds) {
    if (isUpgradePending) return;
    isUpgradePending = true;
    callLater(seconds, [this] { showUpgrades(); });
}

void MainScreenViewSB::showUpgrades() {
    // Cleared before anything else, or the showUpgradesLater further down would be ignored and the
    // checks would end.
    isUpgradePending = false;
    // No new check is scheduled while the hub is covered; setAsVisible starts them again.
    if (!isUncovered()) return;
    bool isNew = false;
    if (!videoBubble) {
        if (DecorationWidget* next = nextDecoration(videoSequence, videoIndexKey)) {
            videoBubble = addOffer(next, 0);
            isNew = true;
        }
    }
    // Comes after the video offer, so that a piece which has just got a video bubble is refused
    // here and never carries two.
    if (!coinBubble) {
        DecorationWidget* next = nextDecoration(coinSequence, coinIndexKey);
        const int cost = next ? costForUpgradeLevel(next->level) : noCost;
        // Only what the player can pay is offered. The coins may be gone by the time of the tap,
        // so spendCoins decides again.
        if (next && WorldManager::sharedInstance().user->canSpendCoin(cost)) {
            coinBubble = addOffer(next, cost);
            isNew = true;
        }
    }
    // After a new bubble the checks rest until removeUpgrade or setAsVisible schedules one.
    if (isNew) return;

    // Who is through with the sequences gets a new lamp now and then.
    DecorationWidget* light = decorationOfType(lamp);
    // With a bubble still open, an odd random number or no lamp, it just looks again a second
    // later.
    if (videoBubble || coinBubble || Random::next() % 2 != 0 || !light) return showUpgradesLater(nextCheck);
    videoBubble = addOffer(light, 0);
}

// Nothing is offered that would stay as it is.
DecorationWidget* MainScreenViewSB::nextDecoration(std::span<const DecorationViewType> sequence,
                                                   const char* indexKey) const {
    // Pieces already at the highest level are skipped for good, by storing the next index. If
    // entry 3 is such a board, 4 is stored and the wardrobe is looked at. An index outside the
    // sequence yields null.
    for (int index = Store::getInt(indexKey); index >= 0 && index < static_cast<int>(sequence.size()); ++index) {
        DecorationWidget* decoration = decorationOfType(sequence[index]);
        // The sequence waits at a piece whose offer is still open, and the index stays where it
        // is.
        if (!decoration || decoration->offer) return nullptr;
        if (decoration->level < highestDecorationLevel) return decoration;
        Store::setInt(indexKey, index + 1);
    }
    return nullptr;
}

DecorationUpgradeBubble* MainScreenViewSB::addOffer(DecorationWidget* decoration, int cost) {
    const DecorationViewType type = decoration->type;
    auto* bubble = DecorationUpgradeBubble::create();
    bubble->show(cost, type, decorationRow(type).bubbleIsBelow);
    bubble->setPosition(getUpgradeBubblePositionForType(type));
    bubble->tapCallback = [this](Object* sender) { decorationUpgradeClicked(sender); };
    // Adding the type gives the bubbles of two different pieces different heights, so their order
    // is fixed.
    contentRoot->addChild(bubble, bubbleZ + type);
    decoration->offer = bubble;
    return bubble;
}

Point MainScreenViewSB::getUpgradeBubblePositionForType(DecorationViewType type) const {
    const DecorationWidget* decoration = decorationOfType(type);
    Point offset = decorationRow(type).bubble;
    // Were the row's y 200, a shop at level 0 would use 70, which at scale 0.5 is 35 from the
    // widget's position.
    if (type == shop && decoration && decoration->level == 0) offset.y -= lowShop;
    return (decoration ? decoration->position() : Point()) + offset * scale;
}

// A video may pay when the hub has gone, and twice when the player has started two of them.
void MainScreenViewSB::decorationUpgradeClicked(Object* sender) {
    const ForwardRefPtr<DecorationUpgradeBubble> bubble = dynamic_cast<DecorationUpgradeBubble*>(sender);
    if (!bubble) return;
    if (bubble->isPaidByVideo) {
        // The reference keeps the hub alive until the callback is released, so giveUpgrade has an
        // object to work on.
        const ForwardRefPtr<MainScreenViewSB> kept = this;
        return VideoGateway::showRewardedInterstitial("homg_zudo", [kept, bubble] {
            // Asked when the video pays and not at the tap, since the bubble may have been used in
            // between.
            if (bubble->isEnabled()) kept->giveUpgrade(bubble);
        });
    }
    WorldManager& progress = WorldManager::sharedInstance();
    // Without enough coins nothing is upgraded and the bubble stays for another try.
    if (!progress.user->spendCoins(bubble->cost)) return titleBar->shakeCoins();
    VorlanManager::sharedInstance().trackGameEconomyEvent("secretbase_upgrade", "consumed", "cash", -bubble->cost);
    giveUpgrade(bubble);
    progress.persistUserDescriptor(progress.user);
}

void MainScreenViewSB::giveUpgrade(DecorationUpgradeBubble* bubble) {
    upgradeDecoration(bubble->type);
    removeUpgrade(bubble);
}

void MainScreenViewSB::upgradeDecoration(DecorationViewType type) {
    if (DecorationWidget* decoration = decorationOfType(type)) decoration->upgrade();
    if (type == lamp) updateBackgroundElements();
}

void MainScreenViewSB::removeUpgrade(DecorationUpgradeBubble* bubble) {
    // Until this is cleared, nextDecoration refuses the piece in both sequences.
    if (DecorationWidget* decoration = decorationOfType(bubble->type)) decoration->offer = nullptr;
    bubble->hide();
    const char* indexKey = bubble->isPaidByVideo ? videoIndexKey : coinIndexKey;
    (bubble->isPaidByVideo ? videoBubble : coinBubble) = nullptr;
    // A lamp offered after the end of the sequence moves the index further past it, which still
    // counts as finished.
    Store::setInt(indexKey, Store::getInt(indexKey) + 1);
    Store::flush();
    showUpgradesLater(videoBubble || coinBubble ? afterUpgradeBesideOffer : afterUpgrade);
}

// Takes the level the piece has now, not the one it will reach: the first price is for leaving
// level 0.
int MainScreenViewSB::costForUpgradeLevel(int level) {
    constexpr auto& coins = Economy::decorationCoins;
    return level >= 0 && level < std::ssize(coins) ? coins[level] : noCost;
}

// The first match wins, so there should be one widget of a type.
DecorationWidget* MainScreenViewSB::decorationOfType(DecorationViewType type) const {
    const auto found = std::ranges::find(decorations, type, &DecorationWidget::type);
    return found == decorations.end() ? nullptr : *found;
}

// Board, table and lamp lead nowhere from here.
void MainScreenViewSB::decorationWidgetOnButtonHit(const DecorationWidget* decoration) {
    if (decoration->type == shop) openShop();
    if (decoration->type == wardrobe) openSkins();
    if (decoration->type == briefcase) openOtherMissions();
}
