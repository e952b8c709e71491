/*
 * Runs the bar at the top of a screen, with a button at either side and counters for coins and
 * tickets in the middle, on a shop pill if there is one. Taps on the side buttons go to the
 * delegate, and those on the pill and the second shop button open the shop. Changed amounts arrive
 * as notifications, mark their counter as stale and lay the middle out again. Add the pill before
 * the counters, which become its children, and set icons before the frame that gives the buttons
 * their size. Badges come after that frame, as they are placed by it.
 */
#include "ui/TitleBarView.h"

#include "engine/Actions.h"
#include "engine/Events.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/Doors.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/TitleBarViewDelegate.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr float barSize = 45;
constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};

// Of the bar's height
constexpr float textPart = 0.5f, gapPart = 0.25f, pillPart = 0.7f, pillMarginPart = 0.5f;
constexpr float shopGap = 0.15f;  // at least, beside the pill

// Just under a half, so the ends are almost semicircles.
constexpr float pillCorner = 0.49f;  // of its height
constexpr float shopRatio = 0.42f;   // of the picture, height to width
constexpr float shopPlace = 0.8f;    // of the pill's width, from its middle

// Of the button's size
constexpr float badgePart = 0.3f, badgeX = 0.75f, badgeY = 0.25f;

constexpr float shakePart = 0.2f;  // of the counter's height
constexpr float shakeTime = 0.05f;

// A counter that wasn't added takes no width, which spares layout() the separate cases.
Size sizeOf(const ElementCountView* counter) {
    return counter ? counter->minimumSize() : Size();
}

}  // namespace

float TitleBarView::barHeight() {
    return pt(barSize);
}

void TitleBarView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // The digits are sized by the bar's height, so a new frame makes both counters measure again.
    coins.stale = tickets.stale = true;
    const float side = barHeight();
    // The second value is the upper edge, so the buttons stand on the bottom of the bar even if it
    // is higher than they are.
    if (leftButton) leftButton->setFrame({0, side, side, side});
    if (rightButton) rightButton->setFrame({bounds.width - side, side, side, side});
    layout();
}

void TitleBarView::layout() {
    // Counters may be added before there is a frame; setFrame makes up for the layout skipped
    // here.
    if (!frameIsSet) return;
    const float height = bounds.height;
    for (Counter* counter : {&coins, &tickets}) {
        // The flag is cleared only for a counter that exists, and the costly font update is left
        // out while nothing has changed.
        if (!counter->view || !std::exchange(counter->stale, false)) continue;
        counter->view->setFont(ElementCountView::digitFont, textPart * height);
        counter->view->update();
    }
    const float coinWidth = sizeOf(coins.view).width, ticketWidth = sizeOf(tickets.view).width;
    const float gap = coins.view && tickets.view ? gapPart * height : 0;
    const float content = coinWidth + gap + ticketWidth;

    Size area = bounds.size();
    if (shopPill) {
        // The pill follows its content: a bar 40 high with 100 of content gets a pill of 120 by
        // 28.
        area = {content + pillMarginPart * height, pillPart * height};
        shopPill->cornerRadius = pillCorner * area.height;
        shopPill->setFrame({{}, area});
        shopPill->setAnchor(0.5f, 0.5f);
        shopPill->setPosition(bounds.center());
        if (secondShopButton) placeSecondShopButton(area);
    }
    // Counted from the left edge of the pill, or of the bar without one. In the pill of 120,
    // content of 100 starts at 10.
    float x = (area.width - content) / 2;
    const auto place = [&](const Counter& counter, float width) {
        if (!counter.view) return;
        counter.view->stopAllActions();  // a shake would lead it back to its old place
        counter.view->setFrame({x, area.height, width, area.height});
        x += width + gap;
    };
    place(coins, coinWidth);
    place(tickets, ticketWidth);
}

// Beside the pill. Where the room ends, both begin at the left edge, and shrink for the largest amounts.
void TitleBarView::placeSecondShopButton(Size pill) {
    // The picture is as high as the pill, and its width follows from its ratio.
    const float gap = shopGap * bounds.height, picture = pill.height / shopRatio;
    // The larger distance wins, so a narrow pill can't touch the picture. For a pill of 120 by 28
    // in a bar 40 high, the gap is 6 and the picture about 66.7 wide; 99.3 from the middle beats
    // 96.
    float x = bounds.center().x + std::max(shopPlace * pill.width, (pill.width + picture) / 2 + gap), fit = 1;
    if (shopRoom > 0 && x + picture / 2 + gap > shopRoom) {
        // Three gaps stay unscaled: at the left, between the two and at the right. With a shopRoom
        // of 170 and the sizes above, 152 is left for 186.7, a scale of about 0.81. A shopRoom of
        // 0 sets no limit.
        fit = std::min(1.f, (shopRoom - 3 * gap) / (pill.width + picture));
        x = 2 * gap + fit * (pill.width + picture / 2);
        shopPill->setPosition(gap + fit * pill.width / 2, bounds.center().y);
    }
    // Set even when everything fits, to undo the shrinking for an earlier, larger amount.
    shopPill->setScale(fit);
    // Divided by the picture's own width, since the scale applies to that.
    secondShopButton->setScale(fit * picture / secondShopButton->width());
    secondShopButton->setPosition(x, bounds.center().y);
}

// The button has no frame yet; the next setFrame gives it one.
IconSpriteButtonWithHighlightedAlpha* TitleBarView::createButton(IconSprite::IconViewType icon, float scale) {
    auto* button = IconSpriteButtonWithHighlightedAlpha::create();
    button->setType(icon, scale);
    button->setColor(buttonColor);
    addChild(button);
    return button;
}

void TitleBarView::setLeftButtonIcon(IconSprite::IconViewType icon, float scale) {
    leftButton = createButton(icon, scale);
    leftButton->clickCallback = [this](Object*) { leftButtonAction(); };
}

void TitleBarView::setRightButtonIcon(IconSprite::IconViewType icon, float scale) {
    rightButton = createButton(icon, scale);
    rightButton->clickCallback = [this](Object*) { rightButtonAction(); };
}

void TitleBarView::leftButtonAction() {
    if (delegate) delegate->titleBarViewLeftButtonAction(this);
}

void TitleBarView::rightButtonAction() {
    if (delegate) delegate->titleBarViewRightButtonAction(this);
}

void TitleBarView::setLeftButtonHidden(bool hidden) {
    if (leftButton) leftButton->setVisible(!hidden);
}

void TitleBarView::setRightButtonHidden(bool hidden) {
    if (rightButton) rightButton->setVisible(!hidden);
}

void TitleBarView::setLeftButtonBadge(bool shown) {
    setBadge(leftBadge, leftButton, shown);
}

void TitleBarView::setRightButtonBadge(bool shown) {
    setBadge(rightBadge, rightButton, shown);
}

void TitleBarView::setBadge(BackgroundColorView*& badge, const IconSpriteButtonWithHighlightedAlpha* button,
                            bool shown) {
    if (!button) return;
    // The old badge goes first, so repeated calls leave one at most, and a new one takes the
    // button's present place.
    if (badge) badge->removeFromParent();
    badge = shown ? addBadgeToButton(button) : nullptr;
}

BackgroundColorView* TitleBarView::addBadgeToButton(const IconSpriteButtonWithHighlightedAlpha* button) {
    const Rect place = button->getFrame();
    const float side = badgePart * place.height;
    BackgroundColorView* badge = BackgroundColorView::create();
    badge->color = ThemeManager::sharedInstance().goldColor;
    badge->isCircle = true;
    badge->setFrame({0, 0, side, side});
    badge->setAnchor(0.5f, 0.5f);
    // Measured from the button's upper left corner: on a button of 45 the middle of the badge lies
    // 33.75 to the right and 11.25 down.
    badge->setPosition(place.x + badgeX * place.width, place.y - badgeY * place.height);
    addChild(badge);
    return badge;
}

void TitleBarView::addShopButton() {
    // Also recolours counters already there and is kept for later ones, as the pill behind them is
    // black.
    setTextColor(white);
    shopPill = MaskedButtonWithBackground::create();
    shopPill->setBackgroundColors(black, ThemeManager::sharedInstance().themeForType(ThemeTypeCity)->highlightColor);
    shopPill->clickCallback = [this](Object*) { coinAction(); };
    addChild(shopPill);
}

// Placed by layout() only when there is a pill too, so it needs both and a layout afterwards.
void TitleBarView::addShopButton2() {
    secondShopButton = PictureButton::create("Misc/shop_btn.png");
    secondShopButton->onClick = unlessIgnoring([this](Object*) { coinAction(); });
    addChild(secondShopButton);
}

void TitleBarView::coinAction() {
    Doors::openShop(nullptr, nullptr);
}

void TitleBarView::addCoins() {
    // A second call would add another counter and another listener.
    if (coins.view) return;
    addCounter(coins, ElementViewTypeCoins, WorldManager::sharedInstance().user->coins);
    // Listens only once the counter exists, because the update uses its view unchecked.
    Events::listen(this, Notifications::didUpdateCoinCount, [this](void*) { updateCoinCount(); });
}

void TitleBarView::addTickets() {
    if (tickets.view) return;
    addCounter(tickets, ElementViewTypeTickets, WorldManager::sharedInstance().user->tickets);
    Events::listen(this, Notifications::didUpdateTicketCount, [this](void*) { updateTicketCount(); });
}

void TitleBarView::addCounter(Counter& counter, ElementViewType type, int amount) {
    counter.view = ElementCountView::create();
    counter.view->setType(type);
    counter.view->setTextColor(textColor);
    countParent()->addChild(counter.view);
    updateCounter(counter, amount);
}

void TitleBarView::updateCounter(Counter& counter, int amount) {
    counter.view->setCountSimple(amount);
    // Marked before layout(), which would otherwise keep the old measure. A new amount can change
    // the width, and with it the pill and everything beside it.
    counter.stale = true;
    layout();
}

void TitleBarView::updateCoinCount() {
    updateCounter(coins, WorldManager::sharedInstance().user->coins);
}

void TitleBarView::updateTicketCount() {
    updateCounter(tickets, WorldManager::sharedInstance().user->tickets);
}

// Decided when a counter is added; one added before the pill stays on the bar.
Node* TitleBarView::countParent() {
    if (shopPill) return shopPill;
    return this;
}

void TitleBarView::shakeCoins() {
    shake(coins);
}

void TitleBarView::shakeTickets() {
    shake(tickets);
}

// The counter must have been added. A shake that is still running is cut short and its counter put
// back at rest, so quick repeats can't make it wander.
void TitleBarView::shake(const Counter& counter) {
    SoundManager::sharedInstance().playNoCoin();
    const Point rest = counter.view->getFrame().origin(), swing{shakePart * counter.view->height(), 0};
    counter.view->stopAllActions();
    counter.view->setPosition(rest);
    const auto move = [](Point to, float seconds) { return Actions::moveTo(seconds, to); };
    const Point left = rest - swing, right = rest + swing;
    // The first and last moves cover half the distance in half the time, which keeps the speed
    // even. The whole takes 0.3 seconds, and a counter 20 high swings 4 to each side.
    counter.view->run(Actions::sequence({move(left, shakeTime / 2), move(right, shakeTime), move(left, shakeTime),
                                         move(right, shakeTime), move(left, shakeTime), move(right, shakeTime),
                                         move(rest, shakeTime / 2)}));
}

void TitleBarView::setButtonColor(Color color) {
    // Kept for buttons whose icon is set later.
    buttonColor = color;
    for (IconSpriteButtonWithHighlightedAlpha* button : {leftButton, rightButton}) {
        if (button) button->setColor(color);
    }
}

void TitleBarView::setTextColor(Color color) {
    textColor = color;
    for (const Counter* counter : {&coins, &tickets}) {
        if (counter->view) counter->view->setTextColor(color);
    }
}
