/*
 * Builds a card in two stages around setFrame. The count, the badge and the lock can be set before
 * it, because init has made the badge and updateCount puts off the layout; setFrame then adds the
 * mask, the picture, the subclass's elements and, if needed, the lock's layer. Afterwards progress
 * reaches the card through updateCount and updateContentLock, and a tap through noteTap, which
 * stores the badge as seen.
 */
#include "mainscreen/ModeView.h"

#include "ads/VorlanManager.h"
#include "economy/VIPNextLevelTimer.h"
#include "engine/Actions.h"
#include "engine/Sprite.h"
#include "engine/Store.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/ModeViewNewBadge.h"
#include "mainscreen/TextButtons.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/LockedContentLayer.h"
#include "ui/MaskedView.h"
#include "ui/PictureText.h"
#include "ui/SpriteWithRatio.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/ContentLockedDescriptor.h"

namespace {

// The lock's layer covers the count, and the badge stays above both.
constexpr int countZ = 20, lockZ = 50, badgeZ = 100;
constexpr float lockTextPart = 0.2f;  // of the card's height
constexpr float corner = 16, badgeTextSize = 13;
constexpr float badgeX = 0.85f, badgeTop = 0.35f;
constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1}, countBackground{1, 1, 1, 0.6f};

constexpr float timerTextPart = 0.45f;  // of the strip's height

constexpr float pulseTime = 0.18f, largest = 1.03f, smallest = 0.99f;

constexpr float titleTop = 0.8f;  // of the title's height, from the card's upper edge to the title's middle

// The play button
constexpr float playHeight = 1.65f;  // of its text
constexpr float playMargin = 0.6f;   // of what the text leaves free above and below

}  // namespace

ModeView::ModeView() = default;
ModeView::~ModeView() = default;

bool ModeView::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    // Made here and not in setFrame, since a lock that is already open asks for the badge before
    // the card has its frame.
    addChild(newBadge = ModeViewNewBadge::create(), badgeZ);
    newBadge->setVisible(false);
    return true;
}

void ModeView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    addChild(mask = MaskedView::create());
    mask->round(invertedBounds, plainPt(corner));
    layoutBadge();
    if (!picture.empty()) {
        Sprite* sprite = Sprite::create(picture);
        SpriteWithRatio::coverRect(sprite, bounds);
        sprite->setTint(pictureTint);
        mask->getMaskedNode()->addChild(sprite);
    }
    // The mask has to exist by now, since addTitle puts its label into it, and hiddenByLock has to
    // be filled before createLockLayer goes through it.
    createElements();
    layoutCount();
    if (lock && lock->locked()) createLockLayer();
}

void ModeView::layoutBadge() {
    placeBadge(plainPt(badgeTextSize), badgeX, badgeTop);
}

// The badge is anchored in its middle. For one of 40 by 20 on a card 100 high, 0.85 and 0.35 give
// the point 34, 93, so its upper 3 points stand out above the card.
void ModeView::placeBadge(float textSize, float x, float top) {
    newBadge->prepareForFontSize(textSize);
    newBadge->setPosition(x * newBadge->width(), height() - top * newBadge->height());
}

Label* ModeView::addTitle(float size, int z) {
    Label* label = createPictureText(title, size);
    label->setPosition(width() / 2, height() - titleTop * label->height());
    mask->getMaskedNode()->addChild(label, z);
    return label;
}

TextMaskedButtonWithBackground* ModeView::addPlayButton(float textSize, std::function<void()> action) {
    const float buttonHeight = playHeight * textSize;
    // For text of 20 the button is 33 high and the margin is 0.6 * 13 = 7.8.
    auto* button = createTextButton("level.play", textSize, buttonHeight, playMargin * (buttonHeight - textSize));
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    addChild(button);
    return button;
}

void ModeView::addBorder(float borderWidth, Color color) {
    mask->addBorder(borderWidth, color);
}

void ModeView::addCount(ElementViewType type) {
    addChild(countView = ElementCountView::create(), countZ);
    countView->setType(type);
    countView->setTextColor(black);
    countView->addBackground()->color = countBackground;
    updateCount();
}

void ModeView::updateCount() {
    if (countView) {
        const int count = static_cast<int>(getCount());
        countView->setCountSimple(count);
        countView->setVisible(count > 0);
        // Before the frame there is nothing to lay the count out against; setFrame catches up on
        // it.
        if (count > 0 && frameIsSet) layoutCount();
    }
    if (lockLayer) lockLayer->update();
}

void ModeView::setContentLocked(ContentLockedDescriptor* newLock) {
    lock = newLock;
    updateContentLock();
}

// To ask a lock can open it, which its layer then tells before the question is answered.
void ModeView::updateContentLock() {
    // Without a layer, a closed lock changes nothing here: only setFrame creates one, so the lock
    // has to be set before it.
    if (lock && lock->locked()) {
        if (lockLayer) lockLayer->update();
        return;
    }
    // Looked at only after locked(), because that call can come back into this method and remove
    // the layer first.
    if (lockLayer) removeLockLayer();
    if (lock && !unlockBadgeKey.empty()) showNewBadge(unlockBadgeKey);
}

void ModeView::createLockLayer() {
    lockLayer = LockedContentLayer::create();
    lockLayer->delegate = this;
    lockLayer->setContentLocked(lock);
    lockLayer->cornerRadius = plainPt(corner);
    lockLayer->textStyle.font = SettingsManager::sharedInstance().blackFontName;
    lockLayer->textStyle.size = lockTextSize > 0 ? lockTextSize : lockTextPart * height();
    lockLayer->numberStyle.font = ElementCountView::digitFont;
    lockLayer->setFrame(invertedBounds);
    addChild(lockLayer, lockZ);
    for (Node* node : hiddenByLock) node->setVisible(false);
}

void ModeView::removeLockLayer() {
    lockLayer->removeFromParent();
    lockLayer = nullptr;
    // Shows these nodes whatever they were before the lock, so hiddenByLock must not hold one that
    // is hidden for another reason.
    for (Node* node : hiddenByLock) node->setVisible(true);
}

void ModeView::showNewBadge(const std::string& key) {
    // Kept even if it was seen before; markBadgeAsViewed stores the last key given here.
    shownBadgeKey = key;
    if (!Store::getBool(key)) setNewBadgeVisibility(true);
}

void ModeView::setNewBadgeVisibility(bool visible) {
    newBadge->setVisible(visible);
    if (!visible) {
        stopShakeAnimation();
    } else if (pulses) {
        // pulses is read at this moment, so it must be set before a lock that may show the badge.
        playShakeAnimation();
    }
}

void ModeView::markBadgeAsViewed() {
    if (!shownBadgeKey.empty()) Store::setBool(shownBadgeKey, true);
    setNewBadgeVisibility(false);
}

void ModeView::playShakeAnimation() {
    // A second endless action would run beside the first, and stopShakeAnimation could reach only
    // one of them.
    if (pulse) return;
    pulse = Actions::repeatForever(
        Actions::sequence({Actions::scaleTo(pulseTime, largest), Actions::scaleTo(pulseTime, smallest)}));
    run(pulse);
}

void ModeView::stopShakeAnimation() {
    if (pulse) stop(pulse);
    pulse = nullptr;
    // The stop can come at any scale between 0.99 and 1.03.
    setScale(1);
}

void ModeView::startVIPTimer(Rect strip) {
    // The strip counts on the first call only; later calls keep the timer's place and just start
    // it again if necessary.
    if (!vipTimer) {
        addChild(vipTimer = VIPNextLevelTimer::create());
        vipTimer->textColor = white;
        vipTimer->fontSize = timerTextPart * strip.height;
        vipTimer->setFrame(strip);
    }
    vipTimer->startTimerIfNecessary();
}

void ModeView::setVisible(bool visible) {
    if (vipTimer) vipTimer->isActive = visible;
}

void ModeView::trackEvent() {
    if (!eventName.empty()) VorlanManager::sharedInstance().trackEvent(eventName);
}

void ModeView::noteTap() {
    markBadgeAsViewed();
    trackEvent();
}
