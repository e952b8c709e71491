/*
 * Draws the hub's tile: a rounded picture with a title, a countdown and a badge for the player's
 * rank. setFrame has to come first, as it creates the mask that holds the contents, and
 * updateLastHitlist does nothing before that. Later the notifications and the timer call
 * updateLastHitlist, which rebuilds the contents only for another operation but renews the badge
 * either way. The badge hangs on the button itself, so the mask doesn't cut it.
 */
#include "operations/OperationMenuButton.h"

#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/IntervalTimer.h"
#include "ui/MaskedView.h"
#include "ui/PictureText.h"
#include "ui/SpriteWithRatio.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

namespace {

constexpr float corner = 16, titleSize = 16, smallTitleSize = 14;
constexpr float titleHeight = 0.7f;  // at most, of the tile's

// The countdown's box. Parts of the tile's width, the others of its height
constexpr float timerWidth = 0.2f, timerHeight = 0.5f, timerMargin = 0.15f, timerTextSize = 0.2f;
constexpr Color timerBackground{1, 1, 1, 0.6f};
constexpr float timerCorner = 0.3f;  // of the tile's corner

constexpr float badgeSize = 0.4f;                          // of the tile's height
constexpr float badgeTextSize = 0.8f, badgeInset = 0.35f;  // of the badge
constexpr float wideBadge = 1.35f, narrowBadge = 1.1f;     // of its text

}  // namespace

bool OperationMenuButton::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    onClick = [this](Object* sender) { OnButtonClicked(sender); };
    Events::listen(this, Notifications::newOperation, [this](void*) { updateLastHitlist(); });
    Events::listen(this, Notifications::didUpdateLastServerDate, [this](void*) { updateLastHitlist(); });
    return true;
}

void OperationMenuButton::OnButtonClicked(Object* sender) {
    // Called through a copy, because the callback may replace clickCallback or remove this button
    // while it runs.
    const auto callback = clickCallback;
    if (callback && !InteractionsManager::sharedInstance().isIgnoring()) callback(sender);
}

void OperationMenuButton::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    if (pictureView) pictureView->removeFromParent();
    // The contents went with the old mask. Emptying the pointer makes updateLastHitlist build them
    // anew in the new size, even for the same operation.
    contentNode = nullptr;
    addChild(pictureView = MaskedView::create());
    pictureView->round(invertedBounds, plainPt(corner));
    updateLastHitlist();
}

void OperationMenuButton::addBorder(float width, Color color) {
    pictureView->addBorder(width, color);
}

void OperationMenuButton::updateLastHitlist() {
    if (!pictureView) return;
    OperationDescriptor* shown = EventManager::sharedInstance().lastDisplayableOperation();
    // The second condition is needed for a tile without an operation: null equals null, and it
    // would otherwise stay empty.
    if (shown != operation || !contentNode) {
        if (contentNode) contentNode->removeFromParent();
        operation = shown;
        // The old timer belonged to the contents just removed, so setTimerVisible must no longer
        // reach it.
        timer = nullptr;
        contentNode = Node::create();
        contentNode->setContentSize(bounds.size());
        pictureView->getMaskedNode()->addChild(contentNode);
        // The add methods read operation and hang their nodes on contentNode, so both are set by
        // now. The picture comes first, to lie behind the rest.
        addPicture(operation ? operation->getBannerResourcePath() : "hitlist_menu.png");
        if (operation) addCountdown();
        addTitle();
    }
    // Outside the condition, since the rank can change while the operation stays the same.
    updateRankBadge();
}

void OperationMenuButton::addPicture(const std::string& file) {
    Sprite* picture = Sprite::create(file);
    SpriteWithRatio::fitSpriteInRect(picture, bounds, true);
    picture->setTint(tintUnderText);
    contentNode->addChild(picture);
}

void OperationMenuButton::addCountdown() {
    // The box sits in the lower right corner. A tile of 300 by 100 gives a box of 60 by 50 and a
    // margin of 15, so it starts at 225 and its upper edge is at 65.
    const Size box{timerWidth * width(), timerHeight * height()};
    const float margin = timerMargin * height();
    auto* background = BackgroundColorView::create();
    background->color = timerBackground;
    background->cornerRadius = timerCorner * plainPt(corner);
    background->setFrame({width() - box.width - margin, margin + box.height, box.width, box.height});
    contentNode->addChild(background);

    timer = IntervalTimer::create();
    // A change of state can mean that another operation is to be shown, so the tile asks again.
    timer->stateChanged = [this](IntervalTimer*) { updateLastHitlist(); };
    timer->startDate = operation->startDate;
    timer->endDate = operation->endDate;
    timer->fontSize = timerTextSize * height();
    timer->setFrame(background->getInvertedBounds());
    background->addChild(timer);
    // A timer built while the tile is out of view stays stopped until setTimerVisible starts it.
    if (timerVisible) timer->start();
}

// Beside the countdown, or alone in the middle.
void OperationMenuButton::addTitle() {
    const float size = pt(smallTitleSize, titleSize), inset = (height() - size) / 2;
    Label* title = nullptr;
    if (operation) {
        const LocalizationDescriptor* texts = operation->getLocalizationForLocale();
        // What the box, its margins and the inset leave. A tile of 300 by 100 with text of 16 has
        // an inset of 42 and room for 168, so the title ends at 210, a margin before the box.
        const float room = (1 - timerWidth) * width() - 2 * timerMargin * height() - inset;
        // Without texts for the locale the title stays empty.
        title = createPictureText(texts ? texts->title : "", size, room, HorizontalAlign::Left);
        title->setAnchor(0, 0.5f);
        title->setPosition(inset, height() / 2);
        // A title of many lines shrinks about the middle of its left edge, so it keeps its place.
        if (title->height() > titleHeight * height()) title->setScale(titleHeight * height() / title->height());
    } else {
        title = createPictureText(localized("operation.title"), size);
        title->setPosition(bounds.center());
    }
    contentNode->addChild(title);
}

void OperationMenuButton::updateRankBadge() {
    // The old badge goes before the checks, so each early return leaves the tile without one.
    if (rankBadge) rankBadge->removeFromParent();
    rankBadge = nullptr;
    if (!operation || !operation->playing) return;
    // The opponents are sorted before the rank is asked for.
    operation->updateSortedOpponents(true);
    const int rank = operation->getLeaderboardRank();
    // A rank beyond the capacity is no place in the leaderboard, so it gets no badge.
    if (rank > operation->getCapacity()) return;
    const float size = badgeSize * height();
    // The badge's centre: with a height of 100 it lies 14 in from the right and from the top.
    const Point place{width() - badgeInset * size, height() - badgeInset * size};
    rankBadge = addBadgeToNode(this, rank, place, badgeTextSize * size, true);
}

BackgroundColorView* OperationMenuButton::addBadgeToNode(Node* node, int number, Point position, float fontSize,
                                                         bool hash) {
    Label* label = ApplicationUtils::createLabel((hash ? "#" : "") + std::to_string(number),
                                                 ElementCountView::digitFont, fontSize);
    label->setTextColor({0, 0, 0});
    // The longer side of the text sets the disc, so the number fits both ways. Two or more
    // characters get more room: text of 10 by 20 makes a disc of 22 for a lone digit, and 20 by 20
    // makes 27 with a hash.
    const float side = std::max(label->width(), label->height()) * (hash || number > 9 ? wideBadge : narrowBadge);
    label->setPosition(side / 2, side / 2);

    BackgroundColorView* badge = BackgroundColorView::create();
    badge->color = ThemeManager::sharedInstance().goldColor;
    badge->isCircle = true;
    badge->setFrame({0, 0, side, side});
    badge->setAnchor(0.5f, 0.5f);
    badge->setPosition(position);
    badge->addChild(label);
    node->addChild(badge);
    return badge;
}

void OperationMenuButton::setTimerVisible(bool visible) {
    // Keeps a running timer from being started twice.
    if (visible == timerVisible) return;
    // Remembered even without a timer, because addCountdown reads it when it makes the next one.
    timerVisible = visible;
    if (timer) visible ? timer->start() : timer->stop();
    updateRankBadge();
}
