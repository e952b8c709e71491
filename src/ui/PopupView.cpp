/*
 * Runs popups, either cards or full screens, over a scene. show() lays the popup out, slides it in
 * and goes from Away through Opening to Open; hide() goes through Closing back to Away, and
 * hideStatic() does so without a slide. Subclass hooks and the delegate are told on the way and
 * may close the popup at once, so the state is checked again after such calls. Popups with the
 * same parent arrange themselves: a card slides aside for a higher one. An interaction lock covers
 * the slides.
 */
#include "ui/PopupView.h"

#include "ads/PexoraSdk.h"
#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Events.h"
#include "engine/Log.h"
#include "engine/Scene.h"
#include "engine/Texture.h"
#include "engine/Timers.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PopupViewDelegate.h"
#include "ui/ViewUtils.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <utility>

namespace {

constexpr float slideTime = 0.3f, slideRate = 2;
// A little longer than the slide, so the lock normally goes when the slide ends and the timer
// catches the cases where it doesn't.
constexpr float longestHold = slideTime + 0.1f;
constexpr std::uint8_t dimOpacity = 200;
constexpr int popupZ = 100, topPopupZ = 1000, buttonZ = 1000;

constexpr float cornerRadius = 16, innerCorner = 0.9f;  // of a card
constexpr float smallScreenShare = 0.7f, screenShare = 0.8f;

constexpr float buttonSize = 35, buttonShare = 0.88f, iconShare = 0.5f;
constexpr float quitDelay = 3.3f;

// The partner's ad under a card, in screen units
constexpr const char* adPlace = "load_msg";
constexpr float adBottom = 100, adGap = 50, adRatio = 0.63f, narrowestAd = 0.4f;  // of the screen's width
constexpr float cardTop = 100 / 1136.f;                                           // of the screen's height

IconSpriteButtonWithHighlightedAlpha* createCornerButton(IconSprite::IconViewType icon, std::function<void()> action) {
    auto* button = IconSpriteButtonWithHighlightedAlpha::create();
    button->setType(icon, iconShare);
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    return button;
}

void placeCornerButton(IconSpriteButtonWithHighlightedAlpha* button, Point middle) {
    const float side = buttonShare * PopupView::quitSize();
    button->setFrame({0, 0, side, side});
    button->setAnchor(0.5f, 0.5f);
    button->setPosition(middle);
}

}  // namespace

PopupView::PopupView() = default;
PopupView::~PopupView() = default;

bool PopupView::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    addChild(dimLayer = ColorLayer::create({0, 0, 0}));
    addChild(contentMask = MaskedView::create());
    Node* window = contentMask->getMaskedNode();
    window->addChild(windowBackground = ColorLayer::create({255, 255, 255}));
    window->addChild(contentRoot = NodeWithTopPadding::create());
    borderWidth = pt(3);
    setVisible(false);
    name = "popuplayer";
    return true;
}

void PopupView::open(Node* coveredNode, PopupViewDelegate* newDelegate, Listener listener) {
    covered = coveredNode;
    delegate = newDelegate;
    if (!theme) setTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    if (listener == Listener::HubOrDelegate) setPopViewDelegetMain(this);
    show();
}

void setPopViewDelegetMain(PopupView* popup) {
    // A delegate that hears in the hub itself keeps its place.
    if (popup->delegate && popup->delegate->hearsInHub()) return;
    Scene* scene = Scenes::running();
    if (!scene || scene->name != hubSceneName) return;
    // A hub scene that isn't a delegate leaves the given one in charge.
    if (auto* hub = dynamic_cast<PopupViewDelegate*>(scene)) popup->delegate = hub;
}

void PopupView::show(Scene* scene) {
    // Also ignores a call during the closing slide, while the popup still has its parent.
    if (state != State::Away) return;
    if (delegate) delegate->popupViewWillShow(this);
    PexoraSdk::closeAd(adPlace);  // of what it covers: an ad lies above all that slides in
    (scene ? scene : Scenes::running())->addChild(this, isOnTop ? topPopupZ : popupZ);
    state = State::Opening;
    setTouchEnabled(true);
    holdInteractions();
    SoundManager::sharedInstance().playPopupOpen();
    setAnchor(0, 0);
    setPosition(0, 0);
    // Has to come before the slide, because it works out hiddenPosition and shownPosition.
    layout();
    updateForBanners();

    dimLayer->setOpacity(0);
    contentMask->setPosition(hiddenPosition);
    setVisible(true);
    showHighestCard();
    dimLayer->run(Actions::fadeTo(slideTime, dimOpacity));
    slide(true, [this] { endOpening(); });
}

void PopupView::slide(bool in, std::function<void()> atEnd) {
    Action* way = Actions::moveTo(slideTime, in ? shownPosition : hiddenPosition);
    contentMask->run(Actions::sequence(
        {in ? Actions::easeIn(way, slideRate) : Actions::easeOut(way, slideRate), Actions::call(std::move(atEnd))}));
}

// A scene that comes over the popup stops its slide, and needs its own buttons.
void PopupView::holdInteractions() {
    // A timer left from an earlier hold would end this one too soon: a popup closed 0.3 seconds
    // after it began to open would lose its new lock after 0.1 seconds.
    Timers::cancelAll(this);
    slideLock = std::make_unique<InteractionLock>();
    Timers::callLater(this, longestHold, [this] { slideLock = nullptr; });
}

void PopupView::releaseInteractions() {
    slideLock = nullptr;
    Timers::cancelAll(this);
}

void PopupView::endOpening() {
    // didShow() or the delegate may close the popup and so drop the last other reference to it.
    const ForwardRefPtr<PopupView> kept = this;
    state = State::Open;
    // Not before now, since the covered node can be seen during the slide. beginClosing() brings
    // it back, and the dim layer of a full screen too.
    if (covered) covered->setVisible(false);
    if (isFullScreen) dimLayer->setVisible(false);
    showHighestCard();
    didShow();
    // If didShow() has closed the popup, the delegate isn't told that it is showing.
    if (delegate && state == State::Open) delegate->popupViewDidShow(this);
    if (state != State::Open) return;  // one of them closed it
    // Must stay behind the check above: a popup that is closing by now has a lock and a timer of
    // its own, which this would take away.
    releaseInteractions();
    // A popup that has meanwhile been covered, or whose scene has been replaced, opens no ad.
    if (parent() == Scenes::running() && isHighest()) openOriginAd();  // not over what comes already
}

void PopupView::hide() {
    if (!isShown()) return;
    const ForwardRefPtr<PopupView> kept = this;
    SoundManager::sharedInstance().playPopupClose();
    beginClosing();
    if (state != State::Closing) return;  // somebody who was told didn't wait for the slide
    dimLayer->run(Actions::fadeOut(slideTime));
    slide(false, [this] { endClosing(); });
    closeOrginAd();
}

// Closes without a slide, and also finishes a closing slide that is under way. The second check
// skips endClosing() when a callback in beginClosing() has already brought the state to Away.
void PopupView::hideStatic() {
    const ForwardRefPtr<PopupView> kept = this;
    if (isShown()) beginClosing();
    if (state == State::Closing) endClosing();
}

// Cuts an opening slide short. Who hurries can aim already in the level below; in the hub a second tap opens nothing.
void PopupView::beginClosing() {
    state = State::Closing;
    setTouchEnabled(parent()->name == hubSceneName);
    if (isFullScreen) dimLayer->setVisible(true);
    dimLayer->stopAllActions();
    // Also drops the call of endOpening() that waits at the end of an opening slide; it would set
    // the state back to Open.
    contentMask->stopAllActions();
    holdInteractions();
    if (covered) covered->setVisible(true);
    showHighestCard();
    willHide();
    if (delegate) delegate->popupViewWillHide(this);
}

void PopupView::endClosing() {
    // removeFromParent() may release the popup while its members are still needed below.
    const ForwardRefPtr<PopupView> kept = this;
    state = State::Away;
    if (delegate) delegate->popupViewDidHide(this);
    didHide();
    removeFromParent();
    releaseInteractions();
    Texture::purgeUnused();
}

bool PopupView::isAnyShownIn(const Scene* scene) {
    return std::ranges::any_of(scene->children(), [](const auto& node) {
        // Looks at direct children of the scene; a popup placed deeper isn't found.
        const auto* popup = dynamic_cast<const PopupView*>(node.get());
        return popup && popup->isShown();
    });
}

// Of cards that lie on each other the highest is seen, and the lowest darkens the scene.
void PopupView::showHighestCard() {
    PopupView* lower = nullptr;
    // Goes from the lowest child to the highest. With cards A, B and C, A keeps its dim layer, A
    // and B are set aside, and C is seen. Needs a parent, so it is called while the popup is
    // attached.
    for (const auto& node : parent()->children()) {
        auto* popup = dynamic_cast<PopupView*>(node.get());
        if (!popup || !popup->isShown()) continue;
        // Under a full screen a card stays where it is, since it is covered anyway.
        if (lower) lower->setAside(!popup->isFullScreen);
        if (!popup->isFullScreen) popup->dimLayer->setVisible(!lower);
        // A full screen starts the count anew, so the first card above it darkens what lies below.
        lower = popup->isFullScreen ? nullptr : popup;
    }
    if (lower) lower->setAside(false);
}

// A card slides away for a higher one, and back when that one leaves.
void PopupView::setAside(bool aside) {
    // showHighestCard() runs at each opening and closing; without this check a card that keeps its
    // place would begin another slide.
    if (std::exchange(isAside, aside) == aside) return;
    // While it opens the card is merely hidden. Stopping its slide would lose the call of
    // endOpening(), and the popup would stay in Opening.
    if (state == State::Opening) return contentMask->setVisible(!aside);
    contentMask->stopAllActions();
    // A card hidden during its opening has slid on to its place unseen, so it is put below the
    // screen before it comes in.
    if (!contentMask->isVisible()) contentMask->setPosition(hiddenPosition);
    contentMask->setVisible(true);
    // Reads isAside at the end of the slide: a card that has gone is hidden, one that has come
    // back stays visible.
    slide(!aside, [this] { contentMask->setVisible(!isAside); });
}

bool PopupView::isHighest() const {
    for (const auto& node : std::views::reverse(parent()->children()))
        if (const auto* popup = dynamic_cast<const PopupView*>(node.get()); popup && popup->isShown())
            return popup == this;
    return false;
}

void PopupView::layout() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    const ScreenManager& factors = ScreenManager::sharedInstance();
    setContentSize(screen);
    dimLayer->setContentSize(screen);
    innerCornerRadius = innerCorner * pt(cornerRadius);

    Size window = screen;
    const auto sizeWindow = [&] {
        contentRoot->setContentSize(window);
        windowBackground->setContentSize(window);
    };
    if (isFullScreen) {
        sizeWindow();
        layoutFullScreen(screen);
        contentMask->rect({{}, window});
        shownPosition = {screen.width / 2, screen.height / 2};
    } else {
        window.width = widthFactor * std::round(screen.width * factors.selectFloat(smallScreenShare, screenShare));
        // A card's height results from laying out its content at a given width, so the window can
        // be sized only afterwards. A full screen knows its size beforehand.
        window.height = layoutContent(window.width);
        sizeWindow();
        contentMask->round({{}, window}, pt(cornerRadius));
        const float bottom = ViewUtils::completeBottomPadding(), top = isOnTop ? 0 : ViewUtils::completeTopPadding();
        // The middle of what the banners leave: on a screen 1000 high with 100 taken below and 60
        // above, 100 + 840 / 2 = 520.
        shownPosition = {screen.width / 2, bottom + (screen.height - bottom - top) / 2};
        // Nearly square screens are lower than some cards.
        const float roomAbove = screen.height - std::max(top, ApplicationUtils::getTopPadding()) - shownPosition.y;
        // The card is anchored in its middle, so twice the room above is the height that fits.
        // With 420 above the middle a card 1000 high is scaled to 0.84, while one of 840 or less
        // keeps its size.
        contentMask->setScale(std::min(1.f, 2 * roomAbove / window.height));
        // Comes after the centring because it replaces the height of shownPosition when the ad
        // fits.
        if (adPlaceholder) placeOriginAd(screen, window.height);
    }
    // The content hangs from its top left corner, so it starts at the window's upper edge.
    contentRoot->setInitialPosition({0, window.height});
    contentMask->setAnchor(0.5f, 0.5f);
    // The middle lies half a screen below the lower edge, so a card up to the height of the screen
    // is out of sight.
    hiddenPosition = {screen.width / 2, -screen.height / 2};

    const float inset = quitSize() / 2, top = window.height - inset;
    if (closeButton) placeCornerButton(closeButton, {window.width - inset, top});
    if (leftButton) placeCornerButton(leftButton, {inset, top});
}

void PopupView::updateForBanners() {
    // Cards are skipped, as layout() has already allowed for the banners in their position.
    if (isFullScreen) contentRoot->fitBetweenBanners(contentHeight);
}

void PopupView::setTheme(Theme* newTheme) {
    theme = newTheme;
    // Colours a button that exists already, so createQuit() has to come before the theme is set.
    if (closeButton) closeButton->setColor(theme->menuTextColor);
}

float PopupView::quitSize() {
    return pt(buttonSize);
}

void PopupView::createQuit() {
    closeButton = createCornerButton(IconSprite::IconViewTypeThinCross, [this] { quitAction(); });
    contentRoot->addChild(closeButton, buttonZ);
}

void PopupView::encircleQuit() {
    // Needs the button from createQuit().
    BackgroundColorView* circle = closeButton->getBackground();
    circle->isCircle = true;
    circle->color = {1, 1, 1, 1};
}

void PopupView::delayQuitButton() {
    closeButton->setVisible(false);
    // Runs on the popup itself, so stopping the actions of the mask or the dim layer doesn't keep
    // the button hidden.
    run(Actions::sequence({Actions::delay(quitDelay), Actions::call([this] { closeButton->setVisible(true); })}));
}

void PopupView::createLeftButton(IconSprite::IconViewType icon, std::function<void()> action) {
    // Goes through leftAction(), which copes with an empty action.
    leftButton = createCornerButton(icon, [this] { leftAction(); });
    contentRoot->addChild(leftButton, buttonZ);
    leftButtonAction = std::move(action);
}

void PopupView::leftAction() {
    if (leftButtonAction) leftButtonAction();
}

// The last row reaches the top. Null leaves a row out.
float PopupView::stackRows(const std::vector<Node*>& rows, float width, float gap) {
    float y = 0;
    for (Node* row : rows) {
        if (!row) continue;
        row->setAnchor(0.5f, 0);
        row->setPosition(width / 2, y + gap);
        contentRoot->addChild(row);
        // Rows are stacked from the bottom, with the gap below each one. With a gap of 10, rows 40
        // and 60 high start at 10 and 60, and the result is 120. A row left out takes its gap with
        // it.
        y += gap + row->height();
    }
    return y;
}

void PopupView::createGDPRBannerEvent() {
    Events::listen(this, Notifications::didUpdateConsent, [this](void*) { updateForBanners(); });
}

void PopupView::createOriginAd() {
    // Has to exist before layout(), which reserves room for the ad if it finds this node.
    addChild(adPlaceholder = ColorLayer::create({128, 128, 128}), 1);
    adPlaceholder->setVisible(false);  // the partner draws there
}

// Raises the card. A card so high that the ad would be too narrow stays in the middle without one.
void PopupView::placeOriginAd(Size screen, float cardHeight) {
    log("PexoraSdk::PopupView::msg::init,width=%1f,height=%1f", screen.width, screen.height);
    // On a screen of 640 x 1136 the card's top ends up 100 below the upper edge. A card 400 high
    // gets its middle at 836, and 836 - 200 - 50 - 100 = 486 remain for the ad, enough for the
    // full width of 640.
    const float raised = screen.height - cardHeight / 2 - cardTop * screen.height;
    const float height = raised - cardHeight / 2 - adGap - adBottom;
    const float width = std::min(height / adRatio, screen.width);
    // A card 736 high would leave 150, thus a width of 238 or 0.37 of the screen, and the ad is
    // given up. This has to happen before shownPosition changes, so that the card stays centred.
    if (width / screen.width < narrowestAd) return removeOriginAd();
    shownPosition.y = raised;
    adPlaceholder->setContentSize({width, height});
    adPlaceholder->setPosition((screen.width - width) / 2, adBottom);
}

// Another popup's ad makes room in any case.
void PopupView::openOriginAd() {
    PexoraSdk::closeAd(adPlace);
    if (!adPlaceholder) return;
    const Size size = adPlaceholder->contentSize();
    // The SDK is given the ad's middle in screen coordinates, not a corner within the popup.
    const Point center = adPlaceholder->toScreen({size.width / 2, size.height / 2});
    PexoraSdk::openOriginAd(adPlace, size.width, size.height, center.x, center.y);
}

void PopupView::closeOrginAd() {
    if (adPlaceholder) PexoraSdk::closeAd(adPlace);
}

void PopupView::removeOriginAd() {
    if (adPlaceholder) adPlaceholder->removeFromParent();
    // Without the placeholder closeOrginAd() does nothing, and openOriginAd() merely closes the ad
    // of another popup.
    adPlaceholder = nullptr;
}
