/*
 * Decides whether the level is won or lost and leads on to the next attempt. The checks for a win
 * and for a loss both fall silent once outcomeReported is set. Showing the reset bar sets only
 * lossReported, so a late win can still be reported and takes the bar away. A restart is asked for
 * through resetAction, which spends one, passes it to the delegate or offers a refill.
 */
#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "foundation/IconSprite.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/ResetRefillView.h"
#include "overlays/SkipView.h"
#include "play/Bullet.h"
#include "play/GameView.h"
#include "play/GameViewDelegate.h"
#include "play/Grenade.h"
#include "play/LifePolygon.h"
#include "play/Numbers.h"
#include "play/Victim.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <algorithm>

namespace {

constexpr float slideTime = 0.15f;  // of the reset bar, in seconds

}  // namespace

void GameView::tell(void (GameViewDelegate::*report)(GameView*)) {
    // Without a delegate the report is dropped, so callers needn't test for one.
    if (delegate) (delegate->*report)(this);
}

int GameView::aliveHostageCount() const {
    return static_cast<int>(
        std::ranges::count_if(victims, [](const Victim* victim) { return victim->hostage && !victim->killed; }));
}

bool GameView::hasMovingShape() const {
    return std::ranges::any_of(cuttables, [](const Shapes::Shape* shape) {
        const auto* body = dynamic_cast<const CuttableCompatible*>(shape);
        return body->canStop && !body->stopped;
    });
}

void GameView::updateAllVictimsAreKilled() {
    // Once true it stays so until a reset. Going on here would wind hostageCountdown up again at
    // each call.
    if (allVictimsKilled) return;
    // Hostages don't count as targets, and with no victims at all the answer is true.
    allVictimsKilled =
        std::ranges::all_of(victims, [](const Victim* victim) { return victim->killed || victim->hostage; });
    if (allVictimsKilled && hostageMode) hostageCountdown = Numbers::longestWait;
}

// What still flies or falls may kill a hostage.
bool GameView::levelComplete() {
    if (levelForcedComplete) return true;
    if (!hostageMode || !allVictimsKilled) return allVictimsKilled;
    // Asking has an effect: each call that gets here uses up one count. From 3, the first two
    // calls answer false and the third goes on to the tests below.
    if (--completionCountdown > 0) return false;
    // Moving shapes hold the answer back only until hostageCountdown has run out.
    if (!noMovingElement && hostageCountdown > 0 && hasMovingShape()) return false;
    return !hasShotInPlay() && aliveHostageCount() >= requiredHostages;
}

void GameView::checkIfLevelIsComplete() {
    // levelComplete stands last because it counts down, which mustn't happen during a reset or
    // after the outcome.
    if (resetting || outcomeReported || !levelComplete()) return;
    tell(&GameViewDelegate::gameViewLevelComplete);
    outcomeReported = true;
    hideResetBar(true);           // the level counted as lost before
    skipView->setDisabled(true);  // a skip would be spent on nothing
}

void GameView::checkIfGameIsOver() {
    if (!secondChancePending && !resetting && !outcomeReported && gameIsOver()) reportGameOver();
}

void GameView::reportGameOver() {
    outcomeReported = lossReported = true;
    tell(&GameViewDelegate::gameViewGameOver);
}

bool GameView::shouldShowResetBar() {
    if (hostageMode) {
        // One hostage too few is enough, even with shots left.
        if (aliveHostageCount() != requiredHostages) return true;
        return !allVictimsKilled && !hasShotLeft() && !hasShotInPlay();
    }
    if (hasShotLeft() || hasShotInPlay()) {
        // Wound up while a shot is left or under way, so the wait starts after the last one.
        resetBarCountdown = Numbers::longestWait;
        return false;
    }
    // From 3 the third call shows the bar, or an earlier one as soon as nothing moves.
    return --resetBarCountdown < 1 || noMovingElement || !hasMovingShape();
}

void GameView::showResetBarIfNecessary() {
    if (!outcomeReported && !resetBarShown && !resetting && shouldShowResetBar()) showResetBar();
}

// Play goes on above the bar: power-ups can still save the level.
void GameView::showResetBar() {
    if (resetBarShown) return;
    resetBarShown = true;
    tell(&GameViewDelegate::gameViewNeedsReset);
    // With no restarts left the button quits instead, and the refill is offered when the bar has
    // arrived.
    if (restartsLeft == 0) {
        resetBarButton->updateType(IconSprite::IconViewTypeThinCross, 0.5f);
        resetBarButton->clickCallback = [this](Object*) { ButtonActionQuit(); };
    } else {
        resetBarButton->updateType(IconSprite::IconViewTypeRefreshMedium, 0.6f);
        resetBarButton->clickCallback = [this](Object*) { ButtonActionFailReset(); };
    }
    soundManager->playShouldReset();
    resetBar->stopAllActions();
    resetBar->setVisible(true);
    resetBar->setPosition(resetBarHiddenPosition);
    if (rescueHostages()) {
        // resetBarShown stays true although the rescue hides the bar, so no second one comes until
        // hideResetBar ends it.
        resetBar->setPosition(resetBarShownPosition);  // unseen
    } else {
        resetBar->run(Actions::sequence({Actions::moveTo(slideTime, resetBarShownPosition), Actions::call([this] {
                                             if (restartsLeft == 0) offerRefill();
                                         })}));
    }
    lossReported = true;
    tell(&GameViewDelegate::gameViewGameOver);
}

// With a defibrillator that the player has, or may get from the popup that opens now.
bool GameView::rescueHostages() {
    // A rescue is tried only if a hostage is missing, a shot is left to win with and a restart
    // remains.
    if (aliveHostageCount() == requiredHostages || !hasShotLeft() || restartsLeft == 0) return false;
    return powerUpAllView->usePowerup(PowerUpTypeDefibrillator, level, ownBody);
}

void GameView::hideResetBar(bool animated) {
    if (!resetBarShown) return;
    soundManager->playPopupClose();
    if (!animated) return putResetBarAway();
    // This also drops the refill offer that waits at the end of the bar's way in.
    resetBar->stopAllActions();
    resetBar->setVisible(true);
    resetBar->setPosition(resetBarShownPosition);  // also when it was still coming
    // resetBarShown is cleared only at the end of the slide, so showResetBar does nothing until
    // then.
    resetBar->run(Actions::sequence(
        {Actions::moveTo(slideTime, resetBarHiddenPosition), Actions::call([this] { putResetBarAway(); })}));
}

void GameView::putResetBarAway() {
    resetBar->stopAllActions();
    resetBar->setPosition(resetBarHiddenPosition);
    resetBar->setVisible(false);
    resetBarShown = false;
}

void GameView::resetAction() {
    if (restartsLeft == 0) return offerRefill();
    // 2 becomes 1; a negative number stays as it is and never runs out.
    if (restartsLeft > 0) --restartsLeft;
    if (restartThroughOwner || levelComplete()) {
        tell(&GameViewDelegate::gameViewReset);
    } else {
        resetAnimated(nullptr);
    }
}

// One offer at a time: the reset button can be pressed while the reset bar still comes.
void GameView::offerRefill() {
    // resetRefillViewDidHide clears the flag again. If neither refill would add a restart, nothing
    // is offered.
    if (refillOffered || (videoRefillRestarts < 1 && secondRefillRestarts < 1)) return;
    refillOffered = true;
    ResetRefillView* offer = ResetRefillView::create();
    offer->videoRefill = videoRefillRestarts;
    offer->refillDelegate = this;
    offer->setTheme(theme);
    offer->show();
}

void GameView::resetAnimated(Theme* newTheme) {
    hideResetBar(true);
    PlayNode::resetAnimated(newTheme);
}

void GameView::resetAnimatedAction() {
    // Told before doreset, while the counts of the finished game can still be read.
    tell(&GameViewDelegate::gameViewDidReset);
    doreset();
    const bool isMixedWorld = level && level->world && level->world->position == WorldPositionSinglePlay;
    if (isMixedWorld && SettingsManager::sharedInstance().singlePlayModeTest >= 1) showFriendlyFireTutorial(0.5f);
}
