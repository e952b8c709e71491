/*
 * Stacks the head of a screen from the bottom up: a row of amounts if there are some, then the
 * title, then the title bar. The setters create the amounts on first use, and layout looks at
 * which exist to reserve their row and work out the total height. Later changes of a count spread
 * the row again without touching that height.
 */
#include "ui/HeaderBarView.h"

#include "engine/Label.h"
#include "engine/Text.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "ui/ElementCountView.h"
#include "ui/TitleBarView.h"

#include <vector>

namespace {

constexpr float rowHeight = 45, titleSize = 35;
constexpr float rowTextPart = 0.6f;  // of the row's height
constexpr float bottomPart = 0.2f;   // of the bar's height, without a row

}  // namespace

bool HeaderBarView::init() {
    if (!Widget::init()) return false;
    addChild(titleBar = TitleBarView::create());
    infoRowHeight = pt(rowHeight);
    return true;
}

void HeaderBarView::layout(float width) {
    const float bar = TitleBarView::barHeight();
    // Decided once, here: an amount that is first set after layout finds no row reserved for it.
    // With a row the title starts 45 points up, without one at a fifth of the bar's height.
    const bool hasInfos = progressionLabel || starCounter || victoryCounter;
    float y = hasInfos ? infoRowHeight : bottomPart * bar;

    // A second call would add a second label, so layout is to run once; updateTitle changes the
    // text afterwards.
    titleLabel = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(title),
                                               SettingsManager::sharedInstance().blackFontName, pt(titleSize));
    titleLabel->setTextColor(byteColor(textColor));
    titleLabel->setAnchor(0.5f, 0);
    titleLabel->setPosition(width / 2, y);
    addChild(titleLabel);
    // From here on y is both the upper edge of the bar and the height of the whole view.
    y += titleLabel->height() + bar;

    titleBar->setFrame({0, y, width, bar});
    setContentSize({width, y});
    // Has to follow setContentSize, since the gaps are worked out from the view's width.
    layoutInfos();
}

// Spread with equal gaps.
void HeaderBarView::layoutInfos() {
    for (ElementCountView* counter : {starCounter, victoryCounter}) {
        if (counter) counter->setFrame();
    }
    std::vector<Node*> infos{progressionLabel, starCounter, victoryCounter};
    // Amounts that were never set are null and must not take up a gap.
    std::erase(infos, nullptr);
    float free = width();
    for (const Node* info : infos) free -= info->width();
    // There is a gap before, between and after the amounts. Widths of 60 and 40 in a view of 400
    // leave 300, so three gaps of 100, and the amounts start at 100 and 260. With no amounts it
    // divides by 1 and the loop below does nothing.
    const float gap = free / static_cast<float>(infos.size() + 1);
    float x = gap;
    for (Node* info : infos) {
        info->setAnchor(0, 0.5f);
        info->setPosition(x, infoRowHeight / 2);
        x += info->width() + gap;
    }
}

void HeaderBarView::setTextColor(Color color) {
    textColor = color;
    titleBar->setButtonColor(color);
}

void HeaderBarView::updateTitle(const std::string& newTitle) {
    title = newTitle;
    // Before layout there is no label yet; the title is kept in the field and layout reads it from
    // there.
    if (titleLabel) titleLabel->setText(ApplicationUtils::toUppercase(title));
}

void HeaderBarView::setProgression(int done, int total) {
    if (!progressionLabel) {
        progressionLabel = ApplicationUtils::createLabel("?", ElementCountView::digitFont, rowTextPart * infoRowHeight);
        progressionLabel->setTextColor(byteColor(textColor));
        addChild(progressionLabel);
    }
    // This doesn't place the row: layout does, or a call of layoutInfos if the text changes later.
    progressionLabel->setText(format("%i/%i", done, total));
}

void HeaderBarView::setStarCount(int count) {
    setCount(starCounter, ElementViewTypeStar, count);
}

void HeaderBarView::setVictoryCount(int count) {
    setCount(victoryCounter, ElementViewTypeVictory, count);
}

// The counter is a reference to the member pointer, so the first call fills in the member and
// later ones reuse what it made.
void HeaderBarView::setCount(ElementCountView*& counter, ElementViewType type, int count) {
    if (!counter) {
        addChild(counter = ElementCountView::create());
        counter->setType(type);
        counter->setTextColor(textColor);
        counter->setFont(ElementCountView::digitFont, rowTextPart * infoRowHeight);
    }
    counter->setCountSimple(count);
    counter->update();
    // The new number may change the counter's width, so the whole row is spread anew.
    layoutInfos();
}
