/*
 * Sizes a pill around its label and fills it with gold inside a black border, with measures that
 * follow from the text's size. Each call adds a new label and background, and the badge can be
 * placed only once it has its size, so the method runs once and before the placing.
 */
#include "mainscreen/ModeViewNewBadge.h"

#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"

namespace {

constexpr Color black{0, 0, 0, 1};

// Parts of the text's size
constexpr float marginPart = 0.2f, borderPart = 0.15f;

// Just short of half, so the ends are almost round.
constexpr float cornerPart = 0.49f;  // of the height

}  // namespace

void ModeViewNewBadge::prepareForFontSize(float size) {
    Label* label =
        ApplicationUtils::createLabel(capitals("tip.new"), SettingsManager::sharedInstance().blackFontName, size);
    label->setTextColor(byteColor(black));
    const float margin = marginPart * size;
    // Twice as much room beside the text as above and below it: text of 13 gets 5.2 on each side
    // and 2.6 above and below.
    const Size pill{label->width() + 4 * margin, label->height() + 2 * margin};
    round({{}, pill}, cornerPart * pill.height);
    addBorder(borderPart * size, black);
    setAnchor(0.5f, 0.5f);

    BackgroundColorView* background = BackgroundColorView::create();
    background->color = ThemeManager::sharedInstance().goldColor;
    background->setFrame(invertedBounds);
    label->setPosition(bounds.center());
    getMaskedNode()->addChild(background);
    getMaskedNode()->addChild(label);
}
