/*
 * Draws a card whose measures are mostly parts of its own height, either tappable as a whole or
 * with a play button, depending on kind. Both ways end in OnButtonClicked. createElements makes
 * title and button, and the layout methods place what is there and return early when something
 * they need is missing. For an online game, updateInfo also writes an invented number of players
 * into a pill under the title, computed from the date alone.
 */
#include "mainscreen/ModeButton.h"

#include "engine/Label.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// Parts of the card's height
constexpr float titleSize = 0.16f, middleTitleSize = 0.25f, playText = 0.25f, countText = 0.16f, pillText = 0.12f;
constexpr float playInset = 0.2f, badgeText = 0.14f, timerHeight = 0.27f;

constexpr float titleX = 0.25f, timerWidth = 0.465f;  // of its width
constexpr float countGap = 0.25f;                     // of the count's height
constexpr float pillMargin = 0.4f, pillHeight = 1.2f, pillCorner = 0.2f, pillGap = 0.1f;
constexpr float badgeX = 0.65f, badgeTop = 0.25f;
constexpr float border = 3;
constexpr Color black{0, 0, 0, 1}, pillColor{1, 1, 1, 0.6f};

// In seconds, like the dates it divides.
constexpr std::int64_t day = 24 * 60 * 60;

// Thousands of players by the day of the week, from Thursday on: at midnight, and how many more or
// fewer there are in the evening and in the morning
constexpr struct {
    int usual, swing;
} crowds[] = {{300, 75}, {400, 90}, {340, 85}, {350, 100}, {400, 100}, {500, 95}, {500, 85}};

}  // namespace

void ModeButton::createElements() {
    if (!title.empty()) {
        titleLabel = addTitle((kind == ModeButtonKindTap ? middleTitleSize : titleSize) * height());
        if (kind == ModeButtonKindTap) {
            titleLabel->setPosition(bounds.center());
            hiddenByLock.push_back(titleLabel);
        } else {
            // A long title would stick out at the left, so its centre is moved right. On a card
            // 400 wide, a title of 240 gets max(100, 123) = 123 and starts 3 from the edge.
            titleLabel->setPosition(std::max(titleX * width(), titleLabel->width() / 2 + border),
                                    titleLabel->position().y);
        }
    }
    if (kind == ModeButtonKindTap) onClick = unlessIgnoring([this](Object* sender) { OnButtonClicked(sender); });
    if (kind == ModeButtonKindPlay) addPlayButton();
    // The text may have been set before there was a title to put it under.
    layoutInfoLabel();
}

void ModeButton::addPlayButton() {
    // ModeView has to be named, since this class's own addPlayButton hides the inherited one.
    playButton = ModeView::addPlayButton(playText * height(), [this] { OnButtonClicked(playButton); });
    playButton->addBorder(plainPt(border), black);
    playButton->setAnchor(0.5f, 0.5f);
    hiddenByLock.push_back(playButton);
}

// A world goes before an online game; with neither the count is 0.
float ModeButton::getCount() {
    if (world) return static_cast<float>(world->numberOfSpecialComplete());
    return onlineGame ? static_cast<float>(onlineGame->wins()) : 0;
}

// The play button at the right, with the count above it.
void ModeButton::layoutCount() {
    if (!playButton) return;
    const float x = width() - playButton->width() / 2 - playInset * height();
    if (!countView || !countView->isVisible()) return playButton->setPosition(x, height() / 2);
    countView->setFont(ElementCountView::digitFont, countText * height());
    countView->update();
    countView->setFrameWithBackground();
    countView->setAnchor(0.5f, 0.5f);
    // Button, gap and count are centred as one block. On a card 100 high, with a count of 16, a
    // gap of 4 and a button of 30, bottom is 25, the button's centre 40 and the count's 67.
    const float count = countView->height(), play = playButton->height(), gap = countGap * count;
    const float bottom = (height() - count - gap - play) / 2;
    playButton->setPosition(x, bottom + play / 2);
    countView->setPosition(x, bottom + play + gap + count / 2);
}

void ModeButton::layoutBadge() {
    placeBadge(badgeText * height(), badgeX, badgeTop);
}

void ModeButton::OnButtonClicked(Object* sender) {
    markBadgeAsViewed();
    if (tapCallback) tapCallback(sender);
    trackEvent();
}

// Day 0 of Unix time was a Thursday, hence the order of crowds. A quarter of the day past midnight
// the sine is 1 and the swing is subtracted; at three quarters it is added. For 151200, which is
// Friday at 18:00, the result is 400 + 90 = 490. The date must not be negative, as it becomes an
// index.
int ModeButton::playersOnline(std::int64_t date) {
    const auto& [usual, swing] = crowds[date / day % std::ssize(crowds)];
    const double partOfDay = static_cast<double>(date % day) / day;
    return static_cast<int>(usual - swing * std::sin(2 * std::numbers::pi * partOfDay));
}

void ModeButton::updateInfo() {
    const std::int64_t now = WorldManager::sharedInstance().currentDateBasedOnServerDate();
    if (!onlineGame) return;
    // Without a usable date the former text stays.
    if (now > 0) infoText = fillPlaceholders(capitals("multiplayer.online.count"), {format("%ik", playersOnline(now))});
    layoutInfoLabel();
}

// Just below the title
void ModeButton::layoutInfoLabel() {
    if (infoText.empty() || !titleLabel) return;
    // Made once, with the font size from the card's height at that moment; later calls only refit
    // it to the text.
    if (!infoPill) {
        addChild(infoPill = BackgroundColorView::create());
        infoPill->color = pillColor;
        infoLabel =
            ApplicationUtils::createLabel("?", SettingsManager::sharedInstance().blackFontName, pillText * height());
        infoLabel->setTextColor(byteColor(black));
        infoPill->addChild(infoLabel);
    }
    infoLabel->setText(infoText);
    const float line = infoLabel->height();
    const Size pill{infoLabel->width() + pillMargin * line, pillHeight * line};
    infoPill->cornerRadius = pillCorner * pill.height;
    infoPill->setFrame({{}, pill});
    infoLabel->setPosition(pill.width / 2, pill.height / 2);
    infoPill->setAnchor(0.5f, 1);
    const Point above = titleLabel->position();
    // Keeps the pill's left edge inside the card. A text of 100 by 20 makes a pill of 108 by 24,
    // whose centre is at least 54 + 2.4 = 56.4 from the edge.
    infoPill->setPosition(std::max(above.x, pill.width / 2 + pillGap * pill.height),
                          above.y - titleLabel->height() / 2 - pillGap * pill.height);
}

void ModeButton::startVIPTimer() {
    // Serves as height and as distance from the bottom: on a card 200 high the strip lies from 54
    // to 108.
    const float strip = timerHeight * height();
    ModeView::startVIPTimer({0, strip, timerWidth * width(), strip});
}
