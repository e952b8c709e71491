/*
 * Builds the popup for one operation from the top down: title bar, texts and countdown over a
 * picture, and below them the area that refreshOperation fills. Layout waits for the server's date
 * if it isn't known yet, then picks the operation and creates the elements. Each step returns the
 * height at which it ended, and the last of these fixes both the picture's lower edge and
 * lowerAreaHeight. The upper part is created once, while the timer's changes rebuild the lower
 * one. The title bar's buttons close the screen or open the list of past operations.
 */
#include "operations/OperationView.h"

#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/OneTimeBoolean.h"
#include "foundation/ScreenManager.h"
#include "operations/PastHitlistsView.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/BackgroundColorView.h"
#include "ui/IntervalTimer.h"
#include "ui/LoadingLayerView.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/ScreenMessage.h"
#include "ui/TitleBarView.h"
#include "ui/TutorialView.h"
#include "ui/ViewUtils.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float iconScale = 0.5f;
constexpr float barPart = 1.2f;  // of the title bar's height, to the texts

constexpr float gap = 10, titleSize = 22, descriptionSize = 14;
constexpr float titleMargin = 20, smallTitleMargin = 40, titleTop = 40, smallTitleTop = 25;
constexpr float descriptionTop = 0.2f;  // of its size
constexpr float roomyHeight = 0.95f;    // of the width, between the banners: below it the list needs the title's space

constexpr float countdownHeight = 45, countdownCorner = 0.2f, countdownText = 0.4f;  // of its height
constexpr Color countdownColor{1, 1, 1, 0.6f};

constexpr int refreshPause = 3;  // seconds

}  // namespace

OperationView::OperationView() = default;
OperationView::~OperationView() = default;

bool OperationView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    createGDPRBannerEvent();
    contentRoot->addChild(titleBar = TitleBarView::create());
    titleBar->delegate = this;
    titleBar->addShopButton();
    titleBar->addCoins();
    titleBar->addTickets();
    titleBar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, iconScale);
    titleBar->setLeftButtonIcon(IconSprite::IconViewTypeList, iconScale);
    // This comes for each leaderboard update, asked for here or not; waitingForLeaderboard decides
    // whether a list is built from it.
    Events::listen(this, Notifications::didUpdateLeaderboard, [this](void*) { didUpdateLeaderboard(); });
    return true;
}

// Which operation there is depends on the server's time.
void OperationView::layoutFullScreen(Size screen) {
    viewSize = screen;
    titleBar->setFrame({0, screen.height, screen.width, TitleBarView::barHeight()});
    if (WorldManager::sharedInstance().lastServerDate > 0) return showOperation();

    // The list of past operations can't be opened until the date is known. If the request fails,
    // the button stays hidden and a message takes the spinner's place.
    titleBar->setLeftButtonHidden(true);
    auto* spinner = ActivityIndicatorNode::create();
    spinner->update(black, -1);
    spinner->setPosition(screen.width / 2, screen.height / 2);
    contentRoot->addChild(spinner);
    spinner->startAnimating();
    // The callback holds a reference, so the view can still be asked whether it is shown when the
    // answer comes late. The spinner is a plain pointer and is touched only after that check.
    const ForwardRefPtr<OperationView> kept = this;
    WorldManager::sharedInstance().updateLastServerDate([kept, spinner](bool known) {
        if (!kept->isShown()) return;
        spinner->removeFromParent();
        if (!known) return kept->contentRoot->addChild(createScreenMessage(kept->viewSize));
        kept->titleBar->setLeftButtonHidden(false);
        kept->showOperation();
    });
}

void OperationView::showOperation() {
    // An operation set before the layout is kept; it may still be null after this, which
    // createElements handles.
    if (!operation) operation = EventManager::sharedInstance().lastDisplayableOperation();
    createElements(viewSize);
    updateListBadge();
}

void OperationView::createElements(Size size) {
    if (!operation) return contentRoot->addChild(createScreenMessage(size, capitals("operation.current.none")));
    // Marks the operation as presented and stores that just once, not at each opening.
    if (!operation->popup) {
        operation->popup = true;
        operation->persist();
    }
    // The order matters: the countdown hangs below the texts, and the picture needs the
    // countdown's end. refreshOperation relies on lowerAreaHeight, so it comes last.
    const float y = createCountdown(createTexts(size.height - barPart * TitleBarView::barHeight()));
    createPicture(y);
    // refreshOperation adds the top padding again when it places the area, whose upper edge thus
    // lies one gap below y.
    lowerAreaHeight = y - plainPt(gap) - ViewUtils::completeTopPadding();
    refreshOperation();
}

// These tell where they end.
float OperationView::createTexts(float y) {
    const LocalizationDescriptor* texts = operation->getLocalizationForLocale();
    // Labels hang from their upper edge, and y moves down by the space and the label's real
    // height, so a text of several lines pushes down what follows.
    const auto add = [&](const std::string& text, float size, float space) {
        Label* label = createPictureText(text, size, viewSize.width - pt(smallTitleMargin, titleMargin));
        label->setAnchor(0.5f, 1);
        label->setPosition(viewSize.width / 2, y - space);
        contentRoot->addChild(label);
        y -= space + label->height();
    };
    // The height left when the list has its share. With a width of 400 the list wants 380: if 390
    // is there between the paddings, the title gets a space of 10, if 700, the full titleTop or
    // smallTitleTop, and if 370, none.
    const float spare = viewSize.height - ViewUtils::completeTopPadding() - ViewUtils::completeBottomPadding() -
                        roomyHeight * viewSize.width;
    add(texts ? texts->title : "", pt(titleSize), std::clamp(spare, 0.f, pt(smallTitleTop, titleTop)));
    // The title is added even when it is empty, the description only with text, so that its space
    // isn't lost.
    if (texts && !texts->description.empty())
        add(texts->description, pt(descriptionSize), descriptionTop * pt(descriptionSize));
    return y;
}

float OperationView::createCountdown(float y) {
    const float space = plainPt(gap), height = pt(countdownHeight);
    auto* bar = BackgroundColorView::create();
    bar->color = countdownColor;
    bar->cornerRadius = countdownCorner * height;
    // A frame's y is its upper edge. With a gap of 10 and a height of 45, a bar asked for at 500
    // reaches from 490 to 445, and 435 is returned, with the lower gap taken off.
    bar->setFrame({space, y - space, viewSize.width - 2 * space, height});
    contentRoot->addChild(bar);

    auto* timer = IntervalTimer::create();
    // Callback and dates are set before start, so that the timer doesn't run without them.
    timer->stateChanged = [this](IntervalTimer*) { handleTimerStateChange(); };
    timer->startDate = operation->startDate;
    timer->endDate = operation->endDate;
    timer->fontSize = countdownText * height;
    timer->setFrame(bar->getInvertedBounds());
    bar->addChild(timer);
    timer->start();
    return y - space - height - space;
}

// From there to the screen's upper edge, behind all that is above.
void OperationView::createPicture(float bottom) {
    const float top = ViewUtils::completeTopPadding() + viewSize.height;
    MaskedView* mask = MaskedView::create();
    mask->rect({0, top, viewSize.width, top - bottom});
    // The negative order puts the mask behind the texts and the countdown, although it is added
    // after them.
    contentRoot->addChild(mask, -1);
    Sprite* picture = Sprite::create(operation->getPictureResourcePath());
    fitSpriteSize(picture, mask->contentSize());
    picture->setTint(tintUnderText);
    picture->setAnchor(0, 0);
    mask->getMaskedNode()->addChild(picture);
    titleBar->setButtonColor({1, 1, 1, 1});
}

// The larger of the two scales leaves no part of the box empty. A sprite of 200 by 100 for a box
// of 300 by 300 has scales of 1.5 and 3, and becomes 600 by 300; the caller's mask cuts off the
// rest. The sprite's sides must not be 0.
void OperationView::fitSpriteSize(Sprite* sprite, Size box) {
    const float scale = std::max(box.width / sprite->width(), box.height / sprite->height());
    sprite->setContentSize(sprite->contentSize() * scale);
}

void OperationView::didShow() {
    if (!OneTimeBoolean::neverDoneBeforeForKey("OPERATION_TUTORIAL_KEY")) return;
    TutorialView* tutorial = TutorialView::create();
    tutorial->setType(TutorialTypeOperation);
    tutorial->open();
}

// Do rewards wait in the list?
void OperationView::updateListBadge() {
    // The operation on this screen is left out, since createOperationLeaderboard pays its rewards
    // here. The opponents are sorted before the question about rewards, which may depend on the
    // rank. The search ends at the first hit.
    titleBar->setLeftButtonBadge(std::ranges::any_of(EventManager::sharedInstance().operations, [&](const auto& other) {
        if (other.get() == operation) return false;
        other->updateSortedOpponents(true);
        return other->rewardsPending();
    }));
}

void OperationView::handleTimerStateChange() {
    // The first change gets through, as 0 means never. After a refresh at second 100, changes up
    // to and including 103 are dropped, so a burst of them doesn't rebuild the lower area each
    // time.
    if (lastTimerRefresh != 0 && ApplicationUtils::timeIntervalSinceDate(lastTimerRefresh) <= refreshPause) return;
    lastTimerRefresh = ApplicationUtils::getCurrentTime();
    refreshOperation();
}

void OperationView::titleBarViewRightButtonAction(TitleBarView*) {
    // Clearing the flag keeps a late leaderboard answer or the timeout from building a list in a
    // view that is closing.
    waitingForLeaderboard = false;
    hide();
}

// The list gets the operation shown here in order to leave it out. This view is also its delegate,
// so popupViewWillHide is told when it closes.
void OperationView::titleBarViewLeftButtonAction(TitleBarView*) {
    PastHitlistsView* list = PastHitlistsView::create();
    list->currentOperation = operation;
    list->setTheme(theme);
    list->open(this, this, Listener::Delegate);
}

void OperationView::popupViewWillHide(PopupView*) {
    // Rewards may have been claimed in the list, so the badge is worked out again.
    updateListBadge();
}

// The operation stays null here, so showOperation chooses it.
PopupView* Doors::openOperations(Node* covered, PopupViewDelegate* delegate) {
    OperationView* view = OperationView::create();
    view->open(covered, delegate);
    return view;
}
