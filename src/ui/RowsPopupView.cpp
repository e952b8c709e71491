/*
 * Stacks a card from the bottom up: a subclass passes one y through all its rows, then to
 * layoutTitle, whose result is the card's height. createTitle has to run before layoutTitle.
 */
#include "ui/RowsPopupView.h"

#include "engine/Label.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/SettingsItem.h"

#include <algorithm>

namespace {

constexpr float titlePart = 0.55f, titleRowPart = 1.25f;  // of the close button's size

}  // namespace

void RowsPopupView::createTitle(const std::string& text) {
    title =
        ApplicationUtils::createLabel(text, SettingsManager::sharedInstance().blackFontName, titlePart * quitSize());
    title->setTextColor({0, 0, 0});
    contentRoot->addChild(title);
}

void RowsPopupView::stack(SettingsItem* row, float width, float& y) {
    const float height = row->layoutWithWidth(width);
    row->setPosition(0, y);
    y += height + borderWidth;
}

float RowsPopupView::layoutTitle(float width, float y) {
    // With a close button of 40 the title's row is at least 1.25 * 40 = 50 high.
    const float row = std::max(title->height(), titleRowPart * quitSize());
    title->setPosition(width / 2, y + row / 2);
    return y + borderWidth + row;
}
