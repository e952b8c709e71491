/*
 * Shows how a level ended and passes on what the player chooses next. show() starts a chain of
 * fade, stars and buttons, in which each step starts the next when it ends. Taps arrive in
 * buttonAction(), which asks for a video, applies an action through the delegate, or keeps it
 * until the review is over. isWaiting marks the time from the buttons' arrival to the player's
 * choice, and late video answers check it before they touch the view.
 */
#include "overlays/SuccessAlertView.h"

#include "ads/PexoraSdk.h"
#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "overlays/SlotMachineView.h"
#include "overlays/SuccessAlertViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/SpriteMaskedButtonWithBackground.h"

namespace {

// In seconds
constexpr float fadeTime = 0.25f, starTime = 0.13f, buttonsDelay = 0.3f, buttonsTime = 0.15f;
constexpr int blinkFrames = 10;

constexpr const char* adPlace = "load_msg";
constexpr const char *threeStarsVideo = "mission_zudo", *slotMachineVideo = "box_zudo";

}  // namespace

SuccessAlertView::SuccessAlertView() = default;
SuccessAlertView::~SuccessAlertView() = default;

bool SuccessAlertView::init() {
    if (!Widget::init()) return false;
    setVisible(false);
    setTouchEnabled(true);
    setSwallowTouches(true);
    startUpdate();
    // Either notice settles a choice that buttonAction() has put off: the first carries it out,
    // the second drops it.
    Events::listen(this, Notifications::reviewDidFinish, [this](void*) { applyDelayedIndex(); });
    Events::listen(this, Notifications::reviewDidFinishAndWillCloseApp, [this](void*) { cancelDelayedIndex(); });
    return true;
}

void SuccessAlertView::setStars(int count) {
    stars = count;
    // A count of 2 looks up complete.2, while a negative one leaves the title empty.
    title = count < 0 ? "" : capitals("complete." + std::to_string(count));
}

// Replaces the title made by setStars(), so it has to be called after it.
void SuccessAlertView::setTitle(const std::string& text) {
    title = ApplicationUtils::toUppercase(text);
}

void SuccessAlertView::setActions(SuccessAlertViewActionType main, SuccessAlertViewActionType paired,
                                  SuccessAlertViewActionType left, SuccessAlertViewActionType middle) {
    mainAction = main;
    pairedAction = paired;
    leftAction = left;
    middleAction = middle;
}

void SuccessAlertView::buttonAction(Object* sender) {
    // The video buttons have no action of their own and leave the choice of what comes next open.
    if (sender == threeStarsButton) return askForThreeStars();
    if (sender == slotMachineButton) return askForSlotMachine();
    const struct {
        Object* button;
        SuccessAlertViewActionType action;
    } actions[] = {
        {mainButton, mainAction}, {pairedButton, pairedAction}, {leftButton, leftAction}, {middleButton, middleAction}};
    for (const auto& [button, action] : actions) {
        if (sender != button) continue;
        // Once the delegate has put off a choice it is not asked again until the next show(); a
        // further tap is applied at once.
        if (!indexDelayed && delegate && delegate->successAlertViewShouldDelayIndex(this)) {
            indexDelayed = true;
            delayedIndex = action;
        } else {
            applyAction(action);
        }
        return;
    }
}

// The answer may come when the next level runs or the player has left: the video holds the scene
// until then, and the level gets what it was watched for.
void SuccessAlertView::askForThreeStars() {
    const ForwardRefPtr<Node> owner = parent();
    // The level is captured now, because levelDescriptor may be another one by the time the video
    // ends.
    VideoGateway::showRewardedInterstitial(threeStarsVideo,
                                           [this, owner, level = levelDescriptor] { didGetThreeStars(level); });
}

void SuccessAlertView::didGetThreeStars(LevelDescriptor* level) {
    // The delegate hears of the stars in any case, even when this view has moved on to another
    // level.
    if (delegate) delegate->successAlertViewDidGet3Stars(this, level);
    if (!isWaiting || level != levelDescriptor) return;  // the player has gone on
    setStars(3);
    // The ad is opened at a screen position taken from its layer, so it is closed before layout()
    // and opened again afterwards.
    closeOrginAd();
    layout();
    // These appear at once, without the chain of showNextStar().
    for (Sprite* star : starSprites) star->setVisible(true);
    openOriginAd();
}

// A late answer opens it wherever the player is by then.
void SuccessAlertView::askForSlotMachine() {
    // Keeps this view alive until the answer, when its parent is compared with the running scene.
    const ForwardRefPtr<SuccessAlertView> kept = this;
    VideoGateway::showRewardedInterstitial(slotMachineVideo, [kept] {
        SlotMachineView::create()->open(nullptr, kept->parent() == Scenes::running() ? kept.get() : nullptr);
    });
}

void SuccessAlertView::applyAction(SuccessAlertViewActionType action) {
    // Without a delegate nothing happens at all, and the view stays open.
    if (!delegate) return;
    switch (action) {
        case SuccessAlertViewActionTypeNone:
            return;
        case SuccessAlertViewActionTypeNext:
            delegate->successAlertViewNext(this);
            return hide();
        case SuccessAlertViewActionTypeQuit:
            // Quitting does not pass through hide(), so the waiting and the ad are ended here. The
            // view itself stays visible.
            isWaiting = false;
            closeOrginAd();
            return delegate->successAlertViewQuit(this);
        case SuccessAlertViewActionTypeRestart:
            delegate->successAlertViewRestart(this);
            return hide();
    }
}

void SuccessAlertView::applyDelayedIndex() {
    // The field is emptied before the action runs, so a second notice finds None and does nothing.
    applyAction(std::exchange(delayedIndex, SuccessAlertViewActionTypeNone));
}

// The answer waits for the next frame: it removes the listener.
void SuccessAlertView::addGameModeUnlockEventListener() {
    // Drops the listener of an earlier call, so that one event is not answered twice.
    Events::remove(modeUnlockListener);
    modeUnlockListener = Events::listen(this, Notifications::didPlayNowOnModeUnlock, [this](void* lock) {
        if (lock) callLater(0, [=, this] { playNowOnModeUnlock(static_cast<ContentLockedDescriptor*>(lock)); });
    });
}

void SuccessAlertView::playNowOnModeUnlock(ContentLockedDescriptor* lock) {
    // The view stays when the delegate declines.
    if (delegate && delegate->successAlertViewDidPlayNowOnModeUnlock(this, lock)) hide();
}

void SuccessAlertView::popupViewDidShow(PopupView*) {
    if (delegate) delegate->successAlertViewStopGameView(this);
}

void SuccessAlertView::popupViewWillHide(PopupView*) {
    if (delegate) delegate->successAlertViewStartGameView(this);
}

void SuccessAlertView::show(float delay) {
    // Held until showButtons() has finished. With three stars that is the delay plus 0.25 + 3 *
    // 0.13 + 0.3 + 0.15 = 1.09 seconds.
    showLock = std::make_unique<InteractionLock>();
    indexDelayed = false;
    // A choice left over from the previous level must not be applied to this one.
    cancelDelayedIndex();
    run(Actions::sequence({Actions::delay(delay), Actions::call([this] { showInternal(); })}));
}

void SuccessAlertView::showInternal() {
    backgroundView->update();
    // hide() has switched touches off.
    setTouchEnabled(true);
    setVisible(true);
    // hide() leaves the buttons at y = 0, and showButtons() takes their position as its goal, so
    // they need their place back before it runs.
    layout();
    buttonsNode->setVisible(false);
    for (Sprite* star : starSprites) star->setVisible(false);
    backgroundView->setOpacity(0);
    backgroundView->run(Actions::sequence({Actions::fadeIn(fadeTime), Actions::call([this] {
                                               // Zero and negative counts go straight to the
                                               // buttons.
                                               stars > 0 ? showNextStar(stars, 0) : showButtons(buttonsDelay);
                                           })}));

    // Reports one offer at most; when both buttons are visible, the three stars go first.
    const char* offer = threeStarsButton->isVisible()    ? threeStarsVideo
                        : slotMachineButton->isVisible() ? slotMachineVideo
                                                         : nullptr;
    if (offer) VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", offer}});
}

// Two stars run as (2, 0) and (1, 1), then the buttons follow. starSprites must hold at least as
// many sprites as there are stars.
void SuccessAlertView::showNextStar(int remaining, int index) {
    starSprites[index]->run(Actions::sequence({Actions::delay(starTime), Actions::show(), Actions::call([=, this] {
                                                   SoundManager::sharedInstance().playPopupOpen();
                                                   remaining > 1 ? showNextStar(remaining - 1, index + 1)
                                                                 : showButtons(buttonsDelay);
                                               })}));
}

// The duration is the wait before the slide; the slide itself takes buttonsTime.
void SuccessAlertView::showButtons(float duration) {
    const Point place = buttonsNode->position();
    buttonsNode->setPosition(place.x, 0);  // below the screen
    buttonsNode->setVisible(true);
    buttonsNode->run(
        Actions::sequence({Actions::delay(duration), Actions::moveTo(buttonsTime, place), Actions::call([this] {
                               isWaiting = true;
                               openOriginAd();
                               if (delegate) delegate->successAlertViewDidShow(this);
                               // Released last, after the delegate has been told.
                               showLock.reset();
                           })}));
}

// While a mask covers the game below.
void SuccessAlertView::hide() {
    // Zeroed along with the removal, so that a second hide() does not remove the old id again.
    Events::remove(std::exchange(modeUnlockListener, 0));
    isWaiting = false;
    closeOrginAd();
    setTouchEnabled(false);  // the game takes them at once
    buttonsNode->run(Actions::moveTo(buttonsTime, {buttonsNode->position().x, 0}));
    backgroundView->run(
        Actions::sequence({Actions::fadeOut(buttonsTime), Actions::call([this] { setVisible(false); })}));
}

void SuccessAlertView::openOriginAd() {
    if (!originAdLayer || Scenes::running()->childNamed("popuplayer")) return;
    const Size size = originAdLayer->contentSize();
    // The layer's position is its lower left corner: at (20, 100) with a size of 300 by 250, the
    // centre is (170, 225) before the conversion to the screen.
    const Point center = toScreen(originAdLayer->position() + Point{size.width / 2, size.height / 2});
    PexoraSdk::openOriginAd(adPlace, size.width, size.height, center.x, center.y);
}

void SuccessAlertView::closeOrginAd() {
    if (originAdLayer) PexoraSdk::closeAd(adPlace);
}

void SuccessAlertView::update(float) {
    // The label changes every tenth frame, so a full blink takes twenty. Without a label the
    // counter stands still.
    if (!recordLabel || ++recordBlinkFrames < blinkFrames) return;
    recordBlinkFrames = 0;
    recordLabel->setVisible(!recordLabel->isVisible());
}
