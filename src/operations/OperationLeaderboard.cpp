/*
 * Lists an operation's places in a scroll view and builds their nodes only as they are needed.
 * init assigns the rewards to their places and fixes each place's top and height, on which all the
 * rest relies. In each frame update makes the rows that have come into sight, hides the others and
 * then adds at most one reward, with rewardsShown as a place's progress. Places are measured from
 * the top down but nodes from the bottom up, so innerSize().height converts between them.
 */
#include "operations/OperationLeaderboard.h"

#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "operations/OperationRewardView.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

using Utils::ColorManager::colorForHex;

namespace {

constexpr int mostPlaces = 1000;  // a damaged number would take for ever

constexpr float rowHeight = 32, smallRowHeight = 35, margin = 10;
constexpr float textPart = 0.6f;      // of the row's height
constexpr float numberColumn = 2.5f;  // of the text's size

// Rewards, at most three in a line
constexpr std::size_t rewardsInLine = 3;
constexpr float cellPart = 1.7f;                       // of the row's height
constexpr float cellRatio = 0.7f, spacingPart = 0.1f;  // width to height, and of the width

// Each member is computed from the ones before it, so their order matters. A row of 100 gives a
// cell of 119 by 170 and a spacing of 11.9.
struct Metrics {
    float row = pt(smallRowHeight, rowHeight);
    Size cell{cellRatio * cellPart * row, cellPart* row};
    float spacing = spacingPart * cell.width;
};

// Rounds up: no rewards take no line, three take one and four take two.
std::size_t linesFor(std::size_t rewards) {
    return (rewards + rewardsInLine - 1) / rewardsInLine;
}

Label* createLabel(const std::string& text, const std::string& font, float size) {
    Label* label = ApplicationUtils::createLabel(text, font, size);
    label->setTextColor({0, 0, 0});
    return label;
}

}  // namespace

bool OperationLeaderboard::init(OperationDescriptor* shown, Size size) {
    if (!ScrollView::init()) return false;
    operation = shown;
    // A negative capacity gives an empty list.
    places.resize(std::clamp(operation->getCapacity(), 0, mostPlaces));
    for (const AchievementDescriptor* reward :
         operation->sortedAchievements(AchievementDescriptorCategoryFree, AchievementDescriptorTypeRank)) {
        // target counts places from 1, the vector from 0. A reward for a place outside the list is
        // left out, as it would be written past the vector's ends.
        const bool isListed = reward->target >= 1 && reward->target <= static_cast<int>(places.size());
        if (isListed) places[reward->target - 1].rewards.push_back(reward);
    }
    const Metrics metrics;
    float ownName = 0;
    for (std::size_t i = 0; i < places.size(); ++i) {
        const auto lines = static_cast<float>(linesFor(places[i].rewards.size()));
        const OpponentDescriptor* holder = holderOf(i);
        places[i].top = listHeight;
        if (lines > 0) places[i].height = lines * (metrics.cell.height + metrics.spacing) + metrics.spacing;
        // The name's line is left out only where rewards stand without a holder, since the number
        // then fits beside them. With a row of 100, four rewards need 2 * 181.9 + 11.9 = 375.7,
        // and a holder makes that 475.7.
        if (lines == 0 || holder) places[i].height += metrics.row;
        if (holder && holder->isPlayer) ownName = listHeight + metrics.row / 2;
        listHeight += places[i].height;
    }
    setTouchEnabled(true);
    setContentSize(size);
    setInnerSize({size.width, listHeight});
    // Uses the sizes set just above, so it must follow them. The upper edge in sight becomes
    // ownName - height() / 2: a name at 900 in a view of 400 opens the list at 700.
    setOffset({0, ownName + height() / 2 - innerSize().height});  // in the middle
    showPlaces();
    return true;
}

void OperationLeaderboard::update(float seconds) {
    ScrollView::update(seconds);
    showPlaces();
    // The first update adds no reward, so the rows can appear before any picture is loaded.
    if (std::exchange(isDrawn, true)) showNextReward();
}

bool OperationLeaderboard::isInSight(const Place& place) const {
    // With a list of 2000 and a view of 400, an offset of -1600 gives 0, the list's start, and an
    // offset of 0 gives 1600, its end.
    const float top = innerSize().height - height() + offset().y;  // what lies above
    return place.top + place.height >= top && place.top <= top + height();
}

void OperationLeaderboard::showPlaces() {
    for (std::size_t i = 0; i < places.size(); ++i) {
        Place& place = places[i];
        const bool isShown = isInSight(place);
        // A row is made once and later only hidden, so the rewards already added to it stay.
        if (isShown && !place.row) {
            place.row = createRow(i);
            // The row's anchor is its upper left corner, so this is the place's top turned over.
            place.row->setPosition(0, innerSize().height - place.top);
            addChild(place.row);
        }
        if (place.row) place.row->setVisible(isShown);
    }
}

// Picks the uppermost place in sight that still lacks rewards. It must run after showPlaces,
// because addReward hangs the cell on the place's row. A place that scrolls away keeps its count
// and goes on when it returns.
void OperationLeaderboard::showNextReward() {
    const auto next = std::ranges::find_if(
        places, [this](const Place& place) { return place.rewardsShown < place.rewards.size() && isInSight(place); });
    if (next != places.end()) addReward(next - places.begin());
}

// Entry 0 holds the first place. Null also stands for a place that has no opponent: with 20 of
// them, index 20 and above.
const OpponentDescriptor* OperationLeaderboard::holderOf(std::size_t index) const {
    const bool isKnown = operation->playing && index < operation->sortedOpponents.size();
    return isKnown ? operation->sortedOpponents[index] : nullptr;
}

Node* OperationLeaderboard::createRow(std::size_t index) {
    const Place& place = places[index];
    const Metrics metrics;
    // The name's line is the uppermost one, so its middle lies half a row below the top, whatever
    // rewards come beneath.
    const float edge = plainPt(margin), size = textPart * metrics.row, y = place.height - metrics.row / 2;
    const std::string& blackFont = SettingsManager::sharedInstance().blackFontName;
    const OpponentDescriptor* holder = holderOf(index);

    Node* row = Node::create();
    row->setAnchor(0, 1);
    row->setContentSize({width(), place.height});
    auto* background = BackgroundColorView::create();
    // Counted from the end: of five places, indices 4, 2 and 0 are light.
    const bool isLight = (places.size() - index) % 2 == 1;  // as the last place
    background->color = colorForHex(isLight ? "eeeeee" : "d5d3d3");
    if (holder && holder->isPlayer) background->color = ThemeManager::sharedInstance().goldColor;
    background->setFrame({0, place.height, width(), place.height});
    row->addChild(background);

    Label* number = createLabel("#" + std::to_string(index + 1), blackFont, size);
    number->setAnchor(0, 0.5f);
    number->setPosition(edge, y);
    row->addChild(number);
    if (holder) {
        Label* score = createLabel(std::to_string(holder->score), blackFont, size);
        score->setAnchor(1, 0.5f);
        score->setPosition(width() - edge, y);
        row->addChild(score);
        Label* name = createLabel(holder->displayName, "sans-serif-black", size);
        // One edge is kept at the right of the score and one between name and score. A longer name
        // is scaled down to fit, not cut.
        const float left = edge + numberColumn * size, room = width() - left - score->width() - 2 * edge;
        if (name->width() > room) name->setScale(room / name->width());
        name->setAnchor(0, 0.5f);
        name->setPosition(left, y);
        row->addChild(name);
    }
    return row;
}

// Centred under a name, or beside the number.
void OperationLeaderboard::addReward(std::size_t index) {
    Place& place = places[index];
    const Metrics metrics;
    const float step = metrics.cell.width + metrics.spacing;
    // Taken from all the rewards, not from those shown so far, so the cells already there needn't
    // move when the next one comes.
    const auto columns = static_cast<float>(std::min(place.rewards.size(), rewardsInLine));
    const float left = holderOf(index) ? 0 : numberColumn * textPart * metrics.row;
    // The last column has no spacing after it, so one is added back. Cells of 90 with a spacing of
    // 10, three in a width of 400, start at 55 and leave 55 on the right.
    const float start = left + (width() - left - columns * step + metrics.spacing) / 2;
    // The first line's upper edge, counted from the row's bottom. One spacing remains above it.
    const float top = static_cast<float>(linesFor(place.rewards.size())) * (metrics.cell.height + metrics.spacing);
    const auto column = static_cast<float>(place.rewardsShown % rewardsInLine);
    const auto line = static_cast<float>(place.rewardsShown / rewardsInLine);
    auto* cell = OperationRewardView::create();
    // Moves the count on only after column and line have been worked out from it.
    cell->achievement = place.rewards[place.rewardsShown++];
    cell->setFrame({start + column * step, top - line * metrics.cell.height, metrics.cell.width, metrics.cell.height});
    place.row->addChild(cell);
}
