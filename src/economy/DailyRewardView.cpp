/*
 * Shows fifteen days of rewards and lets the player claim the one that is due. init picks the
 * days, layoutFullScreen places them and the buttons and starts the frame updates, which rock the
 * video buttons and reveal the plain claim button after a delay. Both kinds of claim end in
 * claimDailyReward: the first turns the popup into an offer for the next day, the second closes
 * it. What is due is read afresh from the shared user through nextReward, so its answer changes
 * once a claim has been applied.
 */
#include "economy/DailyRewardView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "economy/DailyRewardViewItem.h"
#include "engine/Label.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "ui/HeaderBarView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/DailyRewardDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr const char* video = "sign_zudo";

// The days in sight
constexpr int columns = 5, rows = 3;
constexpr float gap = 5, smallItem = 0.11f, usualItem = 0.15f;  // of the screen's width
constexpr float itemRatio = 1.65f;                              // height to width

constexpr float smallText = 22, usualText = 32, declineText = 0.8f;  // of the others'
constexpr float border = 3;

// A button, in parts of its text's size, and of what that leaves free of the height
constexpr float buttonPart = 1.65f, iconPart = 0.7f;
constexpr float marginPart = 0.6f, rockingMargins = 2.5f;
constexpr float cornerPart = 0.2f;  // of the height

constexpr int claimDelay = 120, rockingPeriod = 14;  // frames
// The direction turns every 14 frames, so a sweep covers 14 * 0.8 = 11.2 degrees, and this is half
// of it, 5.6. The buttons start tilted by that much to one side.
constexpr float rockingSpeed = 0.8f, farthestRock = 7 * rockingSpeed;

std::string titleOf(int day) {
    return fillPlaceholders(localized("daily.reward.day"), {day});
}

// Can be null, when no reward is due. openDailyRewards checks that before it creates the view,
// which is why init and createButtons use the result unchecked.
const DailyRewardDescriptor* nextReward() {
    const WorldManager& world = WorldManager::sharedInstance();
    return world.dailyRewardAtIndex(world.user->dailyRewardIndex);
}

void reportVideo() {
    VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", video}});
}

}  // namespace

bool DailyRewardView::init() {
    if (!HeaderPopupView::init()) return false;
    isOnTop = true;
    shownDay = nextReward()->day;
    header->title = titleOf(shownDay);
    createItems();
    return true;
}

void DailyRewardView::fillBar(TitleBarView* bar) {
    bar->addCoins();
    bar->addTickets();
}

// From the row with the day that is due on
void DailyRewardView::createItems() {
    // Days count from 1, indices from 0. With day 18 due, its row starts at (18 - 1) / 5 * 5 = 15.
    // Of 30 days that shows indices 15 to 29; of 28 days the start moves back to 13, so that the
    // grid stays full. There must be at least 15 rewards, or the start would be negative.
    const WorldManager& world = WorldManager::sharedInstance();
    const int days = static_cast<int>(world.dailyRewards.size());
    const int first = std::min((shownDay - 1) / columns * columns, days - rows * columns);
    for (int i = first; i < first + rows * columns; ++i) {
        DailyRewardViewItem* item = DailyRewardViewItem::create();
        item->reward = world.dailyRewardAtIndex(i);
        item->isToday = item->reward->day == shownDay;
        item->isClaimed = item->reward->day < shownDay;
        contentRoot->addChild(item);
        items.push_back(item);
    }
}

// The items need their theme before the layout, because their setFrame ends in an update that
// takes colours from it.
void DailyRewardView::setTheme(Theme* newTheme) {
    HeaderPopupView::setTheme(newTheme);
    for (DailyRewardViewItem* item : items) item->theme = newTheme;
}

void DailyRewardView::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    // layoutItems has to come first, as the buttons hang below the edge it returns.
    createButtons(layoutItems() - 3 * plainPt(gap));
    framesToClaim = claimDelay;
    rockingStep = rockingSpeed;
    startUpdate();
}

float DailyRewardView::layoutItems() {
    const Size screen = contentRoot->contentSize();
    const float space = plainPt(gap),
                width = screen.width * ScreenManager::sharedInstance().selectFloat(smallItem, usualItem);
    const float height = itemRatio * width, left = (screen.width - columns * width - (columns - 1) * space) / 2;
    // A loop of its own, so that the portraits of all days are asked for before the first one is
    // drawn. The width is the same one that setFrame gets below.
    for (const DailyRewardViewItem* item : items) item->readAhead(width);
    float y = screen.height - header->height();
    for (std::size_t i = 0; i < items.size(); ++i) {
        const int column = static_cast<int>(i) % columns;
        items[i]->setFrame({left + static_cast<float>(column) * (width + space), y, width, height});
        if (column == columns - 1) y -= height + space;
    }
    // After each full row y has moved down by a height and a space, so adding the space back gives
    // the lower edge of the last row. With a start of 1500, a height of 240 and a space of 10 that
    // is 1500 - 750 + 10 = 760. This relies on the number of items being a multiple of the
    // columns.
    return y + space;
}

// Those for the next day come after the first claim.
void DailyRewardView::createButtons(float top) {
    // There are two places, one below the other, and both offers use them in turn: the video
    // button above, the plain one below. Rocking buttons are placed by their middle, plain ones by
    // their top edge, hence the height / 2 in some calls.
    const float textSize = pt(smallText, usualText), height = buttonPart * textSize,
                lowerTop = top - height - 2 * plainPt(gap);
    // Measured from the top of the content down to the lower button's bottom edge, plus two gaps.
    contentHeight = contentRoot->height() - lowerTop + height + 2 * plainPt(gap);
    const ThemeManager& looks = ThemeManager::sharedInstance();
    nextDayButton = addRockingButton(capitals("reward.claim2"), looks.goldColor, top - height / 2);
    declineButton = addPlainButton("daily.next.no", declineText * textSize, lowerTop, [this] { hide(); });
    // Made now but hidden, so that claimDailyReward can switch to the next offer without another
    // layout.
    nextDayButton->setVisible(false);
    declineButton->setVisible(false);

    const bool canDouble = nextReward()->amount > 0;
    if (canDouble) {
        doubleButton = addRockingButton(capitals("reward.claim2") + " x2", looks.greenColor, top - height / 2);
        reportVideo();
    }
    // Beside a video offer this button takes the lower place and stays hidden until update has
    // counted down. With nothing to double it stands above and shows at once.
    claimButton = addPlainButton("reward.claim2", textSize, canDouble ? lowerTop : top, [this] { claimAction(); });
    claimButton->setVisible(!canDouble);
}

Node* DailyRewardView::addRockingButton(const std::string& text, Color color, float middleY) {
    const float textSize = pt(smallText, usualText), height = buttonPart * textSize,
                margin = marginPart * (height - textSize);
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    // Shared by both video buttons; didWatchVideo finds out from isClaimed which offer was meant.
    button->clickCallback = [this](Object*) { doubleClaimAction(); };
    button->setType(IconSprite::IconViewTypeMovie, iconPart * textSize / height);
    button->horizontalLayout = true;
    button->setText(text, SettingsManager::sharedInstance().blackFontName, textSize, 0);
    button->setBackgroundColors(color, white);
    button->cornerRadius = cornerPart * height;
    // Measured after setText, since the width depends on the text. At a text size of 40 the height
    // is 66, a margin 0.6 * 26 = 15.6 and the icon 28, so the button is 28 + 39 = 67 wider than
    // its text.
    button->setFrame({0, 0, button->requiredTextSize().width + iconPart * textSize + rockingMargins * margin, height});
    button->addBorder(plainPt(border), black);
    button->setAnchor(0.5f, 0.5f);
    button->setPosition(contentRoot->width() / 2, middleY);
    button->setRotation(-farthestRock);
    contentRoot->addChild(button);
    return button;
}

Node* DailyRewardView::addPlainButton(const char* textKey, float textSize, float top, std::function<void()> action) {
    const float height = buttonPart * textSize;
    auto* button = TextMaskedButtonWithBackground::create();
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    button->setText(capitals(textKey), SettingsManager::sharedInstance().blackFontName, textSize, 0);
    button->setBackgroundColors(black, white);
    button->setColors(white, black);
    button->cornerRadius = cornerPart * height;
    const float width = button->requiredTextSize().width + 2 * marginPart * (height - textSize);
    button->setFrame({(contentRoot->width() - width) / 2, top, width, height});
    button->addBorder(plainPt(border), black);
    contentRoot->addChild(button);
    return button;
}

void DailyRewardView::update(float) {
    // The countdown goes on below zero, so this matches once. The button may be gone by then, if a
    // video has already claimed the day.
    if (--framesToClaim == 0 && claimButton) claimButton->setVisible(true);
    if (++rockingFrames % rockingPeriod == 0) rockingStep = -rockingStep;
    for (Node* button : {nextDayButton, doubleButton})
        if (button) button->setRotation(button->rotation() + rockingStep);
}

void DailyRewardView::claimDailyReward(int multiplier) {
    WorldManager::sharedInstance().applyCurrentDailyReward(multiplier);
    SoundManager::sharedInstance().playIAP();
    const DailyRewardDescriptor* next = nextReward();
    // Applying the reward has moved the user on, so next is the day after the claimed one.
    // isClaimed still tells about earlier claims here, which lets the first claim pass and makes
    // the second one close the popup.
    if (!next || isClaimed) {
        stopUpdate();
        return hide();
    }
    isClaimed = true;
    header->updateTitle(fillPlaceholders(localized("question"), {titleOf(next->day)}));
    for (DailyRewardViewItem* item : items) {
        item->isToday = item->reward == next;
        // The veil goes over everything but the day now on offer, later days included.
        item->isClaimed = !item->isToday;
        item->update();
    }
    claimButton->removeFromParent();
    // Cleared because update still looks at it while the countdown runs.
    claimButton = nullptr;
    if (doubleButton) doubleButton->setVisible(false);
    reportVideo();
    nextDayButton->setVisible(true);
    declineButton->setVisible(true);
    InteractionsManager::sharedInstance().ignoreInteractionsBriefly();  // a double tap doesn't answer the next offer
}

void DailyRewardView::doubleClaimAction() {
    // The callback keeps a reference to the view, as the video may end after the popup has closed.
    // The reward is noted at the tap, not when the video ends, so that didWatchVideo can compare
    // the two.
    const ForwardRefPtr<DailyRewardView> kept = this;
    VideoGateway::showRewardedInterstitial(video, [kept, reward = nextReward()] { kept->didWatchVideo(reward); });
}

// When the day has been claimed without it, a late video brings the second half.
void DailyRewardView::didWatchVideo(const DailyRewardDescriptor* reward) {
    // Say the video was started for day 5 and the player then claimed day 5 plainly: day 6 is due
    // now, so day 5 is paid once more and the popup's state stays as it is.
    if (nextReward() != reward) return WorldManager::sharedInstance().payDailyReward(reward, 1);
    (isClaimed ? hasNextDay : isDoubled) = true;
    // The flag above is set first because this call may close the popup, and willHide reports the
    // flags. A first claim is doubled; for the next day the video buys the claim itself, so it
    // counts once.
    claimDailyReward(isClaimed ? 1 : 2);
}

// shownDay keeps the day the calendar opened with, even after the next one has been claimed too.
void DailyRewardView::eventSign() {
    const auto number = [](int value) { return format("num_%d", value); };
    VorlanManager::sharedInstance().trackEvent(
        "self_sign", ValueMap{{"day", number(shownDay)}, {"double", number(isDoubled)}, {"pre", number(hasNextDay)}});
}

PopupView* Doors::openDailyRewards(PopupViewDelegate* delegate) {
    if (!nextReward()) return nullptr;
    DailyRewardView* calendar = DailyRewardView::create();
    calendar->open(nullptr, delegate, PopupView::Listener::Delegate);
    return calendar;
}
