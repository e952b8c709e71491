/*
 * Runs the spins of a three-reel machine and pays them. play() starts the frame updates, touches
 * stop the reels from left to right, and the last stop compares the centre tiles and settles the
 * prize. claim() pays it and brings up the replay button, whose video leads back to play(). The
 * reels, buttons and lever must have been laid out before play() runs.
 */
#include "overlays/SlotMachineView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "overlays/SlotMachineViewColumn.h"
#include "services/SoundManager.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/Economy.h"

#include <algorithm>

namespace {

constexpr float startSpeed = 0.1f;  // tiles a frame
constexpr float speedUp = 1.15f;    // with each reel that stops
constexpr int framesPerClick = 9;
constexpr float crossScale = 0.5f;
constexpr float pullTime = 0.15f;  // seconds
constexpr const char* video = "box_zudo";

// The tiles after those on the centre line at rest, which never wins.
constexpr int restTiles[] = {0, 1, 3};

}  // namespace

bool SlotMachineView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    createGDPRBannerEvent();
    contentRoot->addChild(titleBar = TitleBarView::create());
    titleBar->delegate = this;
    titleBar->addCoins();
    titleBar->addTickets();
    titleBar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, crossScale);
    titleBar->setRightButtonHidden(true);
    // Only the beginning of a touch counts, so a long press stops one reel, not several.
    onTouch = [this](Object*, Phase phase) {
        if (isPlaying && phase == Phase::Began) stopNextColumn();
    };
    return true;
}

void SlotMachineView::resetColumns() {
    for (std::size_t i = 0; i < columns.size(); ++i) {
        columns[i]->isStopped = false;
        // centerOnTile() centres the tile before the index it gets, so 0, 1 and 3 show coins,
        // portrait and star.
        columns[i]->centerOnTile(restTiles[i]);
    }
}

void SlotMachineView::setSpeed(float newSpeed) {
    speed = newSpeed;
    for (SlotMachineViewColumn* column : columns) column->speed = speed;
}

void SlotMachineView::play() {
    // Set anew for each spin, because stopping reels has raised it during the last one.
    setSpeed(startSpeed * tileSize);
    resetColumns();
    stops = 0;
    isPlaying = true;
    startUpdate();
    playButton->setVisible(false);
    replayButton->setVisible(false);
    tutorialLabel->setVisible(true);
    titleBar->setRightButtonHidden(true);
    // Mirrors the lever downwards and back, 0.3 seconds in all.
    lever->run(Actions::sequence({Actions::scaleTo(pullTime, 1, -1), Actions::scaleTo(pullTime, 1)}));
    SoundManager::sharedInstance().playSettings(true);
}

void SlotMachineView::update(float) {
    for (SlotMachineViewColumn* column : columns) column->update();
    if (++framesSinceClick < framesPerClick) return;
    framesSinceClick = 0;
    SoundManager::sharedInstance().playContact();
}

void SlotMachineView::stopNextColumn() {
    // The index stays in range because the third stop clears isPlaying, without which no touch
    // gets here.
    columns[stops++]->isStopped = true;
    if (stops == static_cast<int>(columns.size())) {
        completePlaying();
        SoundManager::sharedInstance().playGood();
    } else {
        SoundManager::sharedInstance().playSettings(true);
        // The reels still rolling go from 0.1 to 0.115 and then 0.13225 tiles a frame. Stopped
        // ones get the speed too, but do not move.
        setSpeed(speed * speedUp);
    }
}

void SlotMachineView::completePlaying() {
    isPlaying = false;
    stopUpdate();
    const SlotMachineViewTileType first = columns[0]->typeAtCenter();
    const bool wins = std::ranges::all_of(
        columns, [first](const SlotMachineViewColumn* column) { return column->typeAtCenter() == first; });
    // The tile type is the index into slotPrizes, so the table has to follow the enum: three
    // tickets pay entry 2, while coins, coins, star pay the consolation.
    const Economy::Prize& won = wins ? Economy::slotPrizes[first] : Economy::slotConsolation;
    // Set before createClaimButton(), which reads its type and amount.
    prize = {won.type, PowerUpTypeNone, won.amount};
    tutorialLabel->setVisible(false);
    createClaimButton();
    InteractionsManager::sharedInstance().ignoreInteractionsBriefly();  // a hasty tap more hits no new button
}

void SlotMachineView::claim() {
    claimButton->removeFromParent();
    claimButton = nullptr;
    replayButton->setVisible(true);
    VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", video}});
    prize.claim();
    titleBar->setRightButtonHidden(false);
    InteractionsManager::sharedInstance().ignoreInteractionsBriefly();
}

// A spin that is paid when the machine has closed or spins again gets a machine of its own.
void SlotMachineView::replay() {
    const ForwardRefPtr<SlotMachineView> kept = this;
    VideoGateway::showRewardedInterstitial(video, [kept] {
        // A visible replay button means that no spin runs and no prize waits, since play() hides
        // it and claim() shows it again.
        if (kept->isShown() && kept->replayButton->isVisible()) return kept->play();
        create()->open();
    });
}
