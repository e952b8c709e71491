/*
 * Draws a single mission as a card. layout must come first, because the drawing takes its measures
 * from the width and the corner radius set there. A locked card shows a padlock in place of the
 * disc, number, tick and stars, and gets a heavier veil.
 */
#include "mainscreen/LevelCardView.h"

#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/Geometry.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "themes/Theme.h"
#include "ui/MaskedView.h"
#include "world/LevelDescriptor.h"

using namespace Utils;

namespace {

constexpr float ratio = 1.55f;  // height to width
constexpr float border = 4;
constexpr float openVeil = 0.2f, lockedVeil = 0.7f;

// Parts of the card's width
constexpr float cornerPart = 0.1f;
constexpr float padlockSize = 0.5f, tickSize = 0.25f, tickY = 0.16875f;
constexpr float discSize = 0.6f;
constexpr float starStep = 0.25f, starRadius = 0.1f, starTop = 0.1875f;

// Parts of the disc
constexpr float numberSize = 0.6f, ringLine = 0.05f;

}  // namespace

void LevelCardView::layout(float listWidth, float margin) {
    // Margins stand between the cards and at both ends, four in all. A list 320 wide with margins
    // of 5 gives cards of 100 by 155.
    const float side = (listWidth - (columns + 1) * margin) / columns;
    setContentSize({side, ratio * side});
    cornerRadius = cornerPart * side;
}

void LevelCardView::drawLevels() {
    const LevelDescriptor* level = levels.front();
    // Comes before the check for a lock, so a locked card can have the border too.
    if (isLastPlayed(level)) drawBorder();
    const Point center{width() / 2, height() / 2};
    if (level->locked) return addIcon(IconSprite::IconViewTypePadlock, padlockSize * width(), center);

    const float side = discSize * width();
    const Rect disc{center.x - side / 2, center.y - side / 2, side, side};
    drawDisc(level, disc);
    drawRing(disc, ringLine * side, blockColor(2));
    drawNumber(format("%02i", level->position + 1), center, numberSize * side, theme->foregroundColor);
    if (isDone(level)) addIcon(IconSprite::IconViewTypeTick, tickSize * width(), {center.x, tickY * width()});

    const float step = starStep * width();
    // Centres the row of stars. On a card 100 wide three stars stand at 25, 50 and 75; one stands
    // at 50, and with none the loop draws nothing.
    Point star{center.x - static_cast<float>(level->stars - 1) * step / 2, height() - starTop * width()};
    for (int i = 0; i < level->stars; ++i, star.x += step) drawStar(star, starRadius * width());
}

float LevelCardView::veil() const {
    return levels.front()->locked ? lockedVeil : openVeil;
}

// Within the card's edge.
void LevelCardView::drawBorder() {
    const float line = plainPt(border);
    const Rect card{{}, contentSize()};
    const auto outer = MaskedView::roundedPath(card, cornerRadius, CornersAll);
    // The inner radius is smaller by the line's width, which keeps the border equally thick around
    // the corners: a radius of 10 and a line of 4 give 6.
    const auto inner = MaskedView::roundedPath(rectWithPadding(line, card), cornerRadius - line, CornersAll);
    MaskedView::drawRing(context, outer, inner, theme->menuTextColor);
}

void LevelCardView::addIcon(IconSprite::IconViewType type, float side, Point place) {
    Sprite* icon = IconSprite::iconWithType(type);
    IconSprite::updateSpriteColor(theme->foregroundColor, icon);
    icon->setContentSize({side, side});
    icon->setPosition(place);
    context->addChild(icon, 1);
}
