/*
 * Builds a card for a world or a season and handles its taps. createElements sets the text size
 * and places the buttons; layoutCount reuses that size and the title's position, so it has to come
 * later. Counting, playing and opening the list all ask levels() first, which prefers the world
 * and otherwise loads the season. When there is no single level to start, playing falls back to
 * the list.
 */
#include "mainscreen/GameModeView.h"

#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "mainscreen/TextButtons.h"
#include "scenes/GameScene.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/ElementCountView.h"
#include "ui/MaskedView.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float corner = 16, border = 3;
constexpr float smallText = 16, usualText = 18;
constexpr float edgePart = 0.8f;  // of the corner, beside the count

// The play button
constexpr float smallPlayText = 25, usualPlayText = 32, smallLargePlayText = 35;

// The button to the list, in parts of the play button's height
constexpr float listHeight = 0.6f;
constexpr float listGap = 0.15f;                      // of its own height
constexpr float listIcon = 0.6f, listMargin = 0.65f;  // of its own height; the latter on both sides together

// The button to the gifts
constexpr float giftsSide = 0.2f;    // of the card's height
constexpr float giftsInset = 0.2f;   // of its side
constexpr float giftsCorner = 0.6f;  // of the card's corner
constexpr float giftsPicture = 0.7f;

constexpr float countText = 0.8f;  // of the title's size

}  // namespace

// A world wins over a season. A season is passed to loadSeason before it is returned, so callers
// can read its levels and stars at once.
WorldDescriptor* GameModeView::levels() const {
    if (world || !season) return world;
    WorldManager::sharedInstance().loadSeason(season);
    return season;
}

float GameModeView::getCount() {
    const WorldDescriptor* counted = levels();
    return counted ? static_cast<float>(counted->numberOfSpecialComplete()) : 0;
}

// Stacks the play button above the list button and centres the pair in the space under the title.
// Both are anchored at their lower edge, so the positions are bottoms. Both also go into
// hiddenByLock; the gifts button does not.
void GameModeView::createElements() {
    textSize = pt(smallText, usualText);
    float top = height();
    if (!title.empty()) {
        titleLabel = addTitle(textSize);
        top = titleLabel->position().y;
    }
    // The gifts belong to a season, so a card with a world gets no such button even if a season is
    // set too.
    if (!world && season && !season->gifts.empty()) addGiftsButton();

    MaskedButtonWithBackground* play = createPlayButton();
    hiddenByLock.push_back(play);
    if (isMissions) {
        // Missions have the play button alone, so it is anchored at its middle instead of the
        // lower edge that createPlayButton chose.
        play->setAnchor(0.5f, 0.5f);
        play->setPosition(width() / 2, top / 2);
        return;
    }
    MaskedButtonWithBackground* list = addListButton(play);
    hiddenByLock.push_back(list);
    const float gap = listGap * list->height();
    // The free space is split evenly. With top 200, a play button of 60, a list button of 36 and a
    // gap of 5.4, bottom is 49.3; the play button starts at 90.7, ends at 150.7 and leaves 49.3
    // above.
    const float bottom = (top - play->height() - list->height() - gap) / 2;
    list->setPosition(width() / 2, bottom);
    play->setPosition(width() / 2, bottom + list->height() + gap);
}

MaskedButtonWithBackground* GameModeView::createPlayButton() {
    const bool isLarge = season || hasLargePlayText;
    TextMaskedButtonWithBackground* button =
        addPlayButton(pt(isLarge ? smallLargePlayText : smallPlayText, usualPlayText), [this] { playLastLevel(); });
    button->setAnchor(0.5f, 0);
    if (isThemed) {
        paintInThemeColors(button);
    } else {
        button->addBorder(plainPt(border), black);
    }
    return button;
}

MaskedButtonWithBackground* GameModeView::addListButton(const MaskedButtonWithBackground* play) {
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    // room is what the icon and the margins leave for the title. A play button of 200 by 50 gives
    // a height of 30 and a room of 200 - 1.25 * 30 = 162.5.
    const float height = listHeight * play->height(), room = play->width() - (listIcon + listMargin) * height;
    const auto setTextSize = [&](float size) {
        button->setText(capitals("levels.chapter.map"), SettingsManager::sharedInstance().blackFontName, size, 0);
    };
    setTextSize(textSize);
    // The title has to be set once before it can be measured. If it is too wide, its size shrinks
    // in proportion: 18 with a width of 200 in a room of 162.5 becomes about 14.6.
    if (const float width = button->requiredTextSize().width; width > room) setTextSize(textSize * room / width);
    button->cornerRadius = play->cornerRadius;
    button->horizontalLayout = true;
    button->setType(IconSprite::IconViewTypeGrid, listIcon);
    button->clickCallback = [this](Object*) { openLevelList(); };
    if (isThemed) {
        const Theme* theme = ThemeManager::sharedInstance().themeForType(ThemeTypeCity);
        button->setColors(theme->foregroundColor);
        button->setBackgroundColors(black, theme->highlightColor);
    } else {
        button->setColors(white, black);
        button->setBackgroundColors(black, white);
    }
    button->setFrame({0, 0, play->width(), height});
    button->setAnchor(0.5f, 0);
    addChild(button);
    return button;
}

void GameModeView::addGiftsButton() {
    const float side = giftsSide * height(), inset = giftsInset * side;
    auto* button = SpriteMaskedButtonWithBackground::create();
    button->setSprite("normal_reward.png", giftsPicture);
    button->cornerRadius = giftsCorner * plainPt(corner);
    button->setBackgroundColors(white, black);
    button->clickCallback = [this](Object*) { openRewardList(); };
    // On a card 200 high the side is 40 and the inset 8, which makes the frame {8, 48, 40, 40}.
    button->setFrame({inset, side + inset, side, side});
    mask->getMaskedNode()->addChild(button);
}

// Does nothing without a visible count. The frame is fitted to the text before the count is
// anchored by its right edge, so a longer number grows to the left. Beside a title it shares the
// title's height and stays a little off the card's edge; without one it goes to the top right.
void GameModeView::layoutCount() {
    if (!countView || !countView->isVisible()) return;
    countView->setFont(ElementCountView::digitFont, countText * textSize);
    countView->update();
    countView->setFrameWithBackground();
    countView->setAnchor(1, 0.5f);
    if (titleLabel) {
        countView->setPosition(width() - edgePart * plainPt(corner), titleLabel->position().y);
    } else {
        countView->setPosition(width(), height() - countText * textSize);
    }
}

void GameModeView::playLastLevel() {
    const WorldDescriptor* played = levels();
    if (!played) return;
    // Worlds up to WorldPositionBackfire let levelToPlay choose; later worlds and seasons take the
    // last unlocked level.
    const bool isRepeated = world && world->position <= WorldPositionBackfire;
    LevelDescriptor* level = isRepeated ? played->levelToPlay() : played->lastUnlockedLevel();
    // Leaves before noteTap, because openLevelList notes the tap itself and it would otherwise be
    // noted twice.
    if (!level || isMissions) return openLevelList();
    noteTap();
    GameScene::open(level);
}

void GameModeView::openLevelList() {
    if (!levels()) return;
    noteTap();
    LevelBasedModePopup* popup = LevelBasedModePopup::create();
    if (world) {
        popup->initWithType(LevelBasedModePopup::typeOfWorld(world->position));
        popup->open(covered, popupDelegate);
    } else {
        // The season must be set before initWithType, which loads it and takes the title from it.
        popup->season = season;
        popup->initWithType(LevelBasedModeTypeSeason);
        popup->open(covered, popupDelegate, PopupView::Listener::Delegate);
    }
    VorlanManager::sharedInstance().trackUIViewsEvent(world ? world->gameMode() : "season_" + season->name);
}

void GameModeView::openRewardList() {
    Doors::showSeasonGifts(season);
}
