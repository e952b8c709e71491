/*
 * Fills the area below the countdown from the bottom up: buttons, then the progression, then the
 * leaderboard in what is left. cursorY holds the next free height, so each part must raise it
 * before the next is placed. refreshOperation throws the whole area away and builds it anew from
 * the operation's state. While the player has a result that isn't claimed, the leaderboard is
 * asked for first, and a notification or the timeout puts the list in the spinner's place. Showing
 * the list also pays rewards that are due.
 */
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "operations/OperationLeaderboard.h"
#include "operations/OperationMenuButton.h"
#include "operations/OperationProgressionView.h"
#include "operations/OperationView.h"
#include "operations/RewardClaimAnimation.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/LoadingLayerView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

namespace {

constexpr float gap = 10;

// Buttons; parts of their height
constexpr float buttonHeight = 45, buttonInset = 8, buttonMargin = 25;
constexpr float buttonText = 0.5f, buttonCorner = 0.25f;
constexpr float pricePart = 0.7f;  // of the text's size
constexpr float movieScale = 0.3f;
constexpr float badgeText = 0.5f, badgeInset = 0.125f;

constexpr float progressionSize = 18, progressionGap = 12.5f;
constexpr float leaderboardTime = 3;  // seconds that a new one may take

}  // namespace

void OperationView::refreshOperation() {
    // This comes first, since the reset can change what the buttons and the progression below have
    // to show.
    finishRun();
    if (lowerArea) lowerArea->removeFromParent();
    // The spinner was a child of the area just removed, and this pointer doesn't own it; left as
    // it was, createOperationLeaderboard would use it.
    leaderboardSpinner = nullptr;
    contentRoot->addChild(lowerArea = Node::create());
    lowerArea->setAnchor(0, 1);
    lowerArea->setContentSize({viewSize.width, lowerAreaHeight});
    // The anchor is the upper left corner, so this is the height of the area's upper edge.
    lowerArea->setPosition(0, ViewUtils::completeTopPadding() + lowerAreaHeight);
    cursorY = ViewUtils::completeBottomPadding() + plainPt(gap);

    // Nothing can be played after the end. Before the start, buttons appear only if the operation
    // already counts as playing.
    if (operation->playing ? !operation->isDateComplete() : !operation->isFuture() && !operation->isDateComplete())
        createButtons();
    if (operation->playing && operation->inProgress) addProgression();
    // Rewards depend on the rank, so a player who has yet to claim waits for a new leaderboard.
    // Otherwise the known one is shown at once.
    if (operation->playing && !operation->claimed) {
        waitForLeaderboard();
    } else {
        createOperationLeaderboard();
    }
}

// A run that is over is told once.
void OperationView::finishRun() {
    if (!operation->inProgress || !operation->isComplete()) return;
    // The event reads score, result and progression, so it must be sent before the reset. enterRun
    // has already counted this run, so completes above 1 means that there was one before.
    VorlanManager::sharedInstance().trackEvent(
        "operation_summary", operation->dnaEventOperationSummary(operation->completes > 1, false, operation->bonus,
                                                                 operation->getLeaderboardScore(),
                                                                 operation->resultType(), operation->progression));
    operation->reset();
    operation->persist();
}

void OperationView::createButtons() {
    const std::string text = ApplicationUtils::toUppercase(operation->callToAction());
    const bool hasVideo = operation->isRewardVideoPlayButtonAvailable();
    // Two buttons share the width with three half margins. On a width of 400 with a margin of 25,
    // a single button is 350 wide; two are 181.25 each, at 12.5 and 206.25.
    const float margin = hasVideo ? pt(buttonMargin) / 2 : pt(buttonMargin);
    const float width = hasVideo ? (viewSize.width - 3 * margin) / 2 : viewSize.width - 2 * margin;
    // A run in progress has been paid for, so its button shows no price.
    const bool isFree = operation->inProgress || operation->costType() == OperationCostTypeFree;

    MaskedButtonWithBackground* button =
        isFree ? createTextButton(text, margin, width) : createPriceButton(text, margin, width);
    // The button knows its height only after its text is set; the video button takes the same
    // height and upper edge.
    const Rect place = button->getFrame();
    button->clickCallback = [this](Object*) { buttonAction(); };
    button->setEnabled(operation->isPlayable());
    if (hasVideo) createVideoButton(text, {2 * margin + width, place.y, width, place.height});
    cursorY += place.height + plainPt(gap);

    // A limit below 1 means that replays aren't counted, and resuming a run doesn't use one up.
    if (operation->restartLimitVictory() < 1 || operation->inProgress) return;
    const int replays = std::max(operation->replaysLeft(), 0);
    // Without replays this button is disabled, whatever isPlayable said; the video button keeps
    // its own state.
    if (replays == 0) button->setEnabled(false);
    const float size = pt(buttonHeight), inset = badgeInset * size;
    // The badge sits at the button's upper right corner, moved inwards by an eighth of the
    // standard height: 5.625 for 45.
    OperationMenuButton::addBadgeToNode(lowerArea, replays, {place.x + width - inset, place.y - inset},
                                        badgeText * size, false);
}

MaskedButtonWithBackground* OperationView::createTextButton(const std::string& text, float x, float width) {
    auto* button = TextMaskedButtonWithBackground::create();
    button->setText(text, SettingsManager::sharedInstance().blackFontName, buttonText * pt(buttonHeight), 0);
    // The text must be set before its size is asked for. The frame's y is the upper edge, hence
    // cursorY plus the height.
    const float height = 2 * pt(buttonInset) + button->requiredTextSize().height;
    addButton(button, {x, cursorY + height, width, height});
    return button;
}

MaskedButtonWithBackground* OperationView::createPriceButton(const std::string& text, float x, float width) {
    const float size = buttonText * pt(buttonHeight), inset = pt(buttonInset);
    const int fee = operation->increasedCostAmount();
    // Coins are the icon for all cost types but tickets, which have one picture for a single
    // ticket and another for more.
    ElementViewType icon = ElementViewTypeCoins;
    if (operation->costType() == OperationCostTypeTicket)
        icon = fee == 1 ? ElementViewTypeTicket : ElementViewTypeTickets;
    auto* button = CountMaskedButtonWithBackground::create();
    button->setPrice(icon, fee, ElementCountView::digitFont, pricePart * size);
    button->setTitle(text, SettingsManager::sharedInstance().blackFontName, size);
    button->setColors(theme->foregroundColor);  // which the price takes now
    // The button is at least the standard height and grows if title and price need more in the
    // width between the insets.
    const float height = std::max(pt(buttonHeight), 2 * inset + button->prepareForWidth(width - 2 * inset));
    addButton(button, {x, cursorY + height, width, height});
    return button;
}

void OperationView::createVideoButton(const std::string& text, Rect buttonFrame) {
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    button->setType(IconSprite::IconViewTypeMovie, movieScale);
    button->setText(text, SettingsManager::sharedInstance().blackFontName, buttonText * pt(buttonHeight), 0);
    addButton(button, buttonFrame);
    button->clickCallback = [this](Object*) { rewardVideoButtonAction(); };
    button->setEnabled(operation->isPlayable());
}

void OperationView::addButton(MaskedButtonWithBackground* button, Rect buttonFrame) {
    // The corner follows the standard height, not the real one, so a taller button has the same
    // rounding.
    button->cornerRadius = buttonCorner * pt(buttonHeight);
    button->setColors(theme->foregroundColor);
    button->setBackgroundColors(theme->menuTextColor,
                                Utils::ColorManager::colorForColorStruct(theme->victim->baseBloodColor));
    button->setFrame(buttonFrame);
    lowerArea->addChild(button);
}

void OperationView::addProgression() {
    auto* line = OperationProgressionView::create();
    line->layout(operation, pt(progressionSize), false, false, -1);
    line->setAnchor(0.5f, 0);
    line->setPosition(viewSize.width / 2, cursorY);
    lowerArea->addChild(line);
    // The line stands on cursorY, which moves up by its height and a gap for the leaderboard.
    cursorY += pt(progressionGap) + line->height();
}

// The others may have played, too.
void OperationView::waitForLeaderboard() {
    leaderboardSpinner = ActivityIndicatorNode::create();
    leaderboardSpinner->update({0, 0, 0, 1}, -1);
    // The middle of the room left for the list: with cursorY at 100 and an area of 500, the
    // spinner is at 300.
    leaderboardSpinner->setPosition(viewSize.width / 2, (cursorY + lowerAreaHeight) / 2);
    lowerArea->addChild(leaderboardSpinner);
    leaderboardSpinner->startAnimating();
    const ForwardRefPtr<OperationView> kept = this;
    signInToNakama([kept](bool signedIn) {
        // The popup may have closed during the sign-in. Without a sign-in the list is built from
        // what is known.
        if (!kept->isShown()) return;
        if (!signedIn) return kept->createOperationLeaderboard();
        // The flag is set before the request, so that an answer that comes at once is not missed.
        kept->waitingForLeaderboard = true;
        kept->operation->updateLeaderboard();
        kept->timeoutUpdateLeaderboard(leaderboardTime);
    });
}

// The timeout takes the same way as the notification, so a missing answer ends the wait with the
// old data.
void OperationView::timeoutUpdateLeaderboard(float seconds) {
    run(Actions::sequence({Actions::delay(seconds), Actions::call([this] { didUpdateLeaderboard(); })}));
}

void OperationView::didUpdateLeaderboard() {
    if (loadingLayer) loadingLayer->hide();
    loadingLayer.reset();
    // The exchange reads and clears the flag in one step: whichever of notification and timeout
    // comes first builds the list, and the other does nothing. The loading layer is released in
    // either case.
    if (std::exchange(waitingForLeaderboard, false)) createOperationLeaderboard();
}

void OperationView::createOperationLeaderboard() {
    if (leaderboardSpinner) leaderboardSpinner->removeFromParent();
    leaderboardSpinner = nullptr;
    // The opponents are sorted before the list is made from them and before rewards are looked
    // for.
    operation->updateSortedOpponents(true);
    // If buttons and progression have used up the area, the list gets a height of 0 instead of a
    // negative one.
    auto* list = OperationLeaderboard::create(operation, {viewSize.width, std::max(lowerAreaHeight - cursorY, 0.f)});
    list->setAnchor(0.5f, 0);
    list->setPosition(viewSize.width / 2, cursorY);
    lowerArea->addChild(list);
    checkPendingRewards(operation);
}

void OperationView::checkPendingRewards(OperationDescriptor* operation) {
    if (!operation->rewardsPending()) return;
    // Set even if nothing turns out to be paid. From then on refreshOperation shows the
    // leaderboard without waiting.
    operation->claimed = true;
    const auto paid = operation->claimRewards(AchievementDescriptorTypeRank);
    // A rank without a prize gets no animation.
    if (paid.empty()) return;
    RewardClaimAnimation* animation = RewardClaimAnimation::create();
    animation->achievements = paid;
    animation->show();
}
