/*
 * Covers a locked item with a veil, a padlock and whatever the kind of lock asks for: a price
 * button, a count or a text. setContentLocked() creates the nodes for that kind, and setFrame()
 * places them with the styles set by then, so it has to follow. A tap leads through
 * OnUnlockButtonClicked() to paying coins or playing a video; both persist the lock and then force
 * it open. Unlocks announced by a notification reach the delegate, which decides what becomes of
 * the layer.
 */
#include "ui/LockedContentLayer.h"

#include "ads/VideoGateway.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/LockedContentLayerDelegate.h"
#include "world/BundleDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr Color white{1, 1, 1, 1}, veil{0, 0, 0, 0.6f};
constexpr float padlockPart = 1.5f;  // of the text's size
constexpr float gapPart = 0.2f;      // of the padlock

constexpr float borderWidth = 3;
constexpr float marginPart = 0.2f;   // of the price's height, above and below it
// Stays below the 0.499 from which MaskedView::round() makes a circle instead of a rounded
// rectangle.
constexpr float cornerPart = 0.49f;  // of the button's height

constexpr float hintPart = 0.75f, smallestHint = 0.5f * 35;  // of the text's size; in points
constexpr float hintGap = 5;                                 // in screen units
constexpr float hintRoom = 0.92f;                            // of the width, with the padlock

}  // namespace

bool LockedContentLayer::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    textStyle.color = white;
    addChild(background = BackgroundColorView::create());
    background->color = veil;
    addChild(padlock = IconSprite::iconWithType(IconSprite::IconViewTypePadlock));
    IconSprite::updateSpriteColor(white, padlock);
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void* opened) {
        // The notification carries its lock as an untyped pointer, so it is matched by address,
        // and unlocks of other items are ignored.
        if (opened == lock && delegate) delegate->lockedContentLayerIsUnlockedFromOutside(this);
    });
    return true;
}

void LockedContentLayer::setContentLocked(ContentLockedDescriptor* newLock) {
    lock = newLock;
    const auto count = [this](ElementViewType icon) {
        addChild(countView = ElementCountView::create());
        countView->setType(icon);
    };
    switch (lock->unlockType) {
        case ContentLockedUnlockTypeCoins:
            addChild(priceButton = CountMaskedButtonWithBackground::create());
            priceButton->setBackgroundColors({}, ThemeManager::sharedInstance().goldColor);
            priceButton->clickCallback = [this](Object* button) { OnUnlockButtonClicked(button); };
            break;
        case ContentLockedUnlockTypeStars:
            count(ElementViewTypeStar);
            break;
        case ContentLockedUnlockTypeOnlineVictories:
            count(ElementViewTypeVictory);
            break;
        case ContentLockedUnlockTypeVideos:
            count(ElementViewTypeMovie);
            // For videos the whole layer takes the tap, while a coin lock reacts on its price
            // button alone.
            onClick = unlessIgnoring([this](Object* layer) { OnUnlockButtonClicked(layer); });
            break;
        case ContentLockedUnlockTypeDailyReward:
        case ContentLockedUnlockTypeGashapon:
        case ContentLockedUnlockTypeScratch:
            textStyle.text = ApplicationUtils::toUppercase(lock->label);
            break;
        case ContentLockedUnlockTypeBundle:
            if (lock->bundle) textStyle.text = lock->bundle->name;
            break;
        // These kinds get neither a count nor a text, so layoutRequirement() places the padlock
        // alone.
        case ContentLockedUnlockTypeNone:
        case ContentLockedUnlockTypeSeasonGift:
            break;
    }
    update();
}

void LockedContentLayer::update() {
    if (!countView) return;
    countView->setCountTotal(lock->achieved(), lock->required);
    // Without a frame there is nothing to lay out again yet; layoutRequirement() updates the count
    // view itself before it gives it one.
    if (!countView->frameIsSet) return;
    countView->update();
    countView->layout();
}

void LockedContentLayer::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    background->cornerRadius = cornerRadius;
    background->setFrame(invertedBounds);
    // The padlock is sized before either layout runs, because both derive their gap and the
    // centring from it. A text size of 20 gives a padlock of 30 and a gap of 6.
    const float side = padlockPart * textStyle.size;
    padlock->setContentSize({side, side});
    if (priceButton) {
        layoutPrice();
    } else {
        layoutRequirement();
    }
}

// The padlock and the button that pays, side by side
void LockedContentLayer::layoutPrice() {
    priceButton->setColors(textStyle.color);
    priceButton->setPrice(ElementViewTypeCoins, lock->required, numberStyle.font, textStyle.size);
    // The button's height follows from the price: a price 50 high gets margins of 10 and a button
    // 70 high, whose width is the required width plus 40.
    const float price = priceButton->prepareForWidth(-1), margin = marginPart * price, side = price + 2 * margin;
    priceButton->cornerRadius = cornerPart * side;
    priceButton->setFrame({0, 0, priceButton->requiredWidth() + 4 * margin, side});
    priceButton->addBorder(plainPt(borderWidth), textStyle.color);

    const float gap = gapPart * padlock->width();
    // Centres padlock, gap and button as one row. In a width of 300, with a padlock of 30, a gap
    // of 6 and a button of 120, x starts at 72 and the button covers 108 to 228, which leaves 72
    // on the right as well.
    float x = (width() - padlock->width() - gap - priceButton->width()) / 2;
    for (Node* node : {static_cast<Node*>(padlock), static_cast<Node*>(priceButton)}) {
        node->setAnchor(0, 0.5f);
        node->setPosition(x, height() / 2);
        x += node->width() + gap;
    }
}

// The padlock above a count or a text
void LockedContentLayer::layoutRequirement() {
    Node* requirement = countView;
    if (countView) {
        countView->setFont(numberStyle.font, textStyle.size);
        countView->setTextColor(textStyle.color);
        // Font and colour go in before the update, and the height is read after it, so that
        // minimumSize() reflects the present style and count.
        countView->update();
        countView->setFrame({0, 0, width(), countView->minimumSize().height});
    } else if (!textStyle.text.empty()) {
        // setFrame() may run again, so the label of the previous layout is taken out before a new
        // one is made.
        if (reason) reason->removeFromParent();
        reason = ApplicationUtils::createLabel(textStyle.text, textStyle.font, textStyle.size, {width(), 0},
                                               HorizontalAlign::Center);
        reason->setTextColor(byteColor(textStyle.color));
        addChild(reason);
        requirement = reason;
    }

    const float gap = gapPart * padlock->height(), rest = requirement ? requirement->height() : 0;
    // Stacks from the bottom up. In a height of 200, with a padlock of 30, a text 20 high and a
    // gap of 6, the text starts at 72 and the padlock at 98, which leaves 72 above it.
    float y = (height() - padlock->height() - rest - gap) / 2;
    if (requirement) {
        requirement->setAnchor(0.5f, 0);
        requirement->setPosition(width() / 2, y);
        y += rest + gap;
    }
    padlock->setAnchor(0.5f, 0);
    padlock->setPosition(width() / 2, y);
    // Has to come last, since the hint takes the padlock's final height and shifts it sideways
    // from there.
    if (lock->unlockType == ContentLockedUnlockTypeStars) addStarHint();
}

// Beside the padlock, which moves to the left for it
void LockedContentLayer::addStarHint() {
    if (starHint) starHint->removeFromParent();
    starHint =
        ApplicationUtils::createLabel(capitals("collect.star.lock"), SettingsManager::sharedInstance().blackFontName,
                                      std::max(hintPart * textStyle.size, pt(smallestHint)));
    // In a width of 300 with a padlock of 30 the hint may take 276 - 30 - 5 = 241. One that is 482
    // wide is scaled to 0.5, while a shorter one keeps its size.
    const float room = hintRoom * width() - padlock->width() - hintGap;
    if (starHint->width() > room) starHint->setScale(room / starHint->width());
    // The content size doesn't include the scale, so the size on screen is worked out here for the
    // placing below.
    const Size hint = starHint->contentSize() * starHint->scaleX();
    starHint->setAnchor(0, 0);
    addChild(starHint, 1);

    const float left = (width() - padlock->width() - hint.width) / 2, y = padlock->position().y;
    // The padlock is still anchored at the middle of its lower edge, hence the half width; the
    // hint is anchored at its lower left corner and needs none.
    padlock->setPosition(left + padlock->width() / 2, y);
    starHint->setPosition(left + padlock->width() + hintGap, y + (padlock->height() - hint.height) / 2);
}

void LockedContentLayer::OnUnlockButtonClicked(Object*) {
    // A tap that arrives after the lock has opened must not charge the player a second time.
    if (lock->unlocked) return;
    const ForwardRefPtr<LockedContentLayer> kept = this;  // whoever hears of the payment may remove it
    if (lock->unlockType == ContentLockedUnlockTypeCoins) payCoins();
    if (lock->unlockType == ContentLockedUnlockTypeVideos) playVideo();
}

void LockedContentLayer::payCoins() {
    WorldManager& world = WorldManager::sharedInstance();
    // Charging comes first: when the coins don't suffice, the delegate hears of it and the lock is
    // neither persisted nor opened.
    if (!world.user->spendCoins(lock->required)) {
        if (delegate) delegate->lockedContentLayerNoCoins(this);
        return;
    }
    world.persistContentLockedDescriptor(lock);
    SoundManager::sharedInstance().playIAP();
    lock->forceUnlocked();
}

// The reward is the player's, also when the screen has closed meanwhile.
void LockedContentLayer::playVideo() {
    // The callback owns a reference to the layer, so didWatchVideo() still finds a live object
    // when the layer has been removed while the video ran.
    VideoGateway::showRewardedInterstitial("skin_zudo",
                                           [kept = ForwardRefPtr<LockedContentLayer>(this)] { kept->didWatchVideo(); });
}

void LockedContentLayer::didWatchVideo() {
    if (lock->unlocked) return;  // by another one
    // Looks one step ahead, because the lock is persisted before this video is credited. With 3
    // required and 2 achieved, 2 + 1 reaches 3 and the lock opens; with 1 achieved it stays shut
    // and update() refreshes the count.
    const bool isLast = lock->achieved() + 1 >= lock->required;
    if (isLast) WorldManager::sharedInstance().persistContentLockedDescriptor(lock);
    lock->achieveOnce();
    isLast ? lock->forceUnlocked() : update();
}
