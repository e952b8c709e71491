#include "mainscreen/LevelCardView.h"

#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ColorManager.h"
#include "foundation/IconSprite.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "themes/Theme.h"
#include "ui/MaskedView.h"
#include "world/LevelDescriptor.h"
#include "world/WorldManager.h"

using namespace Utils;

namespace {

constexpr float border = 4;
constexpr float openVeil = 0.2f, lockedVeil = 0.7f;
constexpr int iconZ = 100;

// Parts of the card's width
constexpr float padlockSize = 0.5f, tickSize = 0.25f, tickY = 0.16875f;
constexpr float discSize = 0.6f;
constexpr float starStep = 0.25f, starRadius = 0.1f, starTop = 0.1875f;

// Parts of the disc
constexpr float numberSize = 0.6f, ringLine = 0.05f;

}  // namespace

void LevelCardView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    const auto addIcon = [this](IconSprite::IconViewType type, float side, Point place) {
        Sprite* icon = IconSprite::iconWithType(type);
        IconSprite::updateSpriteColor(theme->foregroundColor, icon);
        icon->setContentSize({side, side});
        icon->setPosition(place);
        addChild(icon, iconZ);
        return icon;
    };
    padlock = addIcon(IconSprite::IconViewTypePadlock, padlockSize * width(), bounds.center());
    tick = addIcon(IconSprite::IconViewTypeTick, tickSize * width(), {width() / 2, tickY * width()});
    update();
}

void LevelCardView::update() {
    needsUpdate = false;
    const LevelDescriptor* level = levels.front();
    padlock->setVisible(level->locked);
    tick->setVisible(!level->locked && isDone(level));
    addBackground(0);
    startDrawing();

    const Color color = ColorManager::colorForColorStruct(theme->backgroundColor);
    context->path = MaskedView::roundedPath(bounds, cornerRadius, CornersAll);
    UCGContextSetFillColorWithColor(context,
                                    ColorManager::UIColorWithAlpha(color, level->locked ? lockedVeil : openVeil));
    UCGContextFillPath(context);
    if (level == WorldManager::sharedInstance().lastLevel) drawBorder();
    if (level->locked) return;

    const float side = discSize * width();
    const Rect disc = centeredRect({side, side}, bounds);
    drawDisc(level, disc);
    drawRing(disc, ringLine * side, blockColor(2));
    drawNumber(format("%02i", level->position + 1), disc.center(), numberSize * side, theme->foregroundColor);

    const float step = starStep * width();
    Point star{(width() - static_cast<float>(level->stars - 1) * step) / 2, height() - starTop * width()};
    for (int i = 0; i < level->stars; ++i, star.x += step) drawStar(star, starRadius * width());
}

// Within the card's edge.
void LevelCardView::drawBorder() {
    const float line = plainPt(border);
    const std::vector<Point> outer = MaskedView::roundedPath(bounds, cornerRadius, CornersAll);
    const std::vector<Point> inner =
        MaskedView::roundedPath(rectWithPadding(line, bounds), cornerRadius - line, CornersAll);
    for (std::size_t i = 0; i < outer.size(); ++i) {
        const std::size_t next = (i + 1) % outer.size();
        context->drawPolygon(std::array{outer[i], outer[next], inner[next], inner[i]}, theme->menuTextColor);
    }
}
