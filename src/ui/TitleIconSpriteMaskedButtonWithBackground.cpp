/*
 * Puts an icon or picture and an optional title into a masked button, in a column or a row. The
 * setters for type, sprite and text can come first; setFrame then lets the base class lay out the
 * button, rebuilds the icon, adds the title and arranges both. The arranging needs that order,
 * because it measures the icon and the title. A change of state recolours both along with the base
 * button.
 */
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "ui/SpriteWithRatio.h"

#include <algorithm>

namespace {

constexpr float titleGap = 0.1f;  // of the title's size, above the icon
constexpr float rowGap = 4;       // between icon and title

}  // namespace

void TitleIconSpriteMaskedButtonWithBackground::setType(IconSprite::IconViewType type, float scale) {
    iconType = type;
    iconScale = scale;
}

// A picture takes precedence over the icon type for as long as pictureFile isn't empty. The scale
// is shared with setType, so the later call decides it.
void TitleIconSpriteMaskedButtonWithBackground::setSprite(const std::string& file, float scale) {
    pictureFile = file;
    iconScale = scale;
}

// An unchanged type and scale return early, which spares removing and rebuilding the icon.
void TitleIconSpriteMaskedButtonWithBackground::updateType(IconSprite::IconViewType type, float scale) {
    if (type == iconType && scale == iconScale) return;
    setType(type, scale);
    updateSprite();
}

// The old title leaves its parent before the pointer is replaced, or it would stay on the button
// beside the new one. Without content the new title waits in the field until setFrame adds it.
void TitleIconSpriteMaskedButtonWithBackground::setText(const std::string& text, const std::string& font, float size,
                                                        float maxWidth) {
    titleSize = size;
    if (title) title->removeFromParent();
    title = createLabel(text, font, size, maxWidth);
    addLabel();
}

void TitleIconSpriteMaskedButtonWithBackground::setString(const std::string& text, const std::string& font,
                                                          float size) {
    if (title) {
        title->setText(text);
    } else {
        setText(text, font, size, 0);
    }
}

Size TitleIconSpriteMaskedButtonWithBackground::requiredTextSize() const {
    return title->contentSize();
}

void TitleIconSpriteMaskedButtonWithBackground::addLabel() {
    if (!title || !content()) return;
    centerInContent(title);
    updateBackgroundColor();
}

void TitleIconSpriteMaskedButtonWithBackground::updateSprite() {
    if (!content()) return;
    if (icon) icon->removeFromParent();
    // The shorter side sets the size: a button of 120 by 50 with a scale of 0.3 gets an icon 15
    // high.
    const float side = std::min(bounds.width, bounds.height) * iconScale;
    if (pictureFile.empty()) {
        icon = IconSprite::iconWithType(iconType);
        icon->setContentSize({side, side});
    } else {
        icon = Sprite::create(pictureFile);
        SpriteWithRatio::fitSpriteHeight(icon, side);
    }
    icon->setCascadeOpacity(true);
    centerInContent(icon);
    updateBackgroundColor();
}

void TitleIconSpriteMaskedButtonWithBackground::setFrame(Rect newFrame) {
    MaskedButtonWithBackground::setFrame(newFrame);
    updateSprite();
    addLabel();
    if (horizontalLayout) {
        arrangeInRow();
    } else {
        arrangeInColumn();
    }
}

// Centres icon, gap and title as one block. With a height of 100, a title size of 20, an icon of
// 30 and a title of 24, the total is 2 + 30 + 24 = 56 and the bottom 22: the icon reaches from 22
// to 52, the title from 54 to 78.
void TitleIconSpriteMaskedButtonWithBackground::arrangeInColumn() {
    const float titleHeight = title ? title->height() : 0;
    const float total = titleSize * titleGap + icon->height() + titleHeight;
    const float bottom = (bounds.height - total) * 0.5f;
    icon->setAnchor(0.5f, 0);
    icon->setPosition(bounds.width * 0.5f, bottom);
    if (!title) return;
    title->setAnchor(0.5f, 1);
    title->setPosition(bounds.width * 0.5f, bottom + total);
}

void TitleIconSpriteMaskedButtonWithBackground::arrangeInRow() {
    const Point middle = bounds.center();
    // The seam is where the icon ends and the title begins. In a width of 200 an icon of 30 and a
    // title of 70 give 100 + (30 - 70) / 2 = 80, so the icon starts at 50; the row gap then moves
    // just the title to the right.
    const float seam = title && icon->width() > 0 ? middle.x + (icon->width() - title->width()) * 0.5f : middle.x;
    icon->setAnchor(1, 0.5f);
    icon->setPosition(seam, middle.y);
    if (!title) return;
    title->setAnchor(0, 0.5f);
    title->setPosition(seam + pt(rowGap), middle.y);
}

void TitleIconSpriteMaskedButtonWithBackground::colorContent(Color color) {
    if (icon) IconSprite::updateSpriteColor(color, icon);
    if (title) title->setTextColor(byteColor(color));
}

void TitleIconSpriteMaskedButtonWithBackground::setNormalState() {
    MaskedButtonWithBackground::setNormalState();
    colorContent(normalColor);
}

void TitleIconSpriteMaskedButtonWithBackground::setSelectedState() {
    MaskedButtonWithBackground::setSelectedState();
    colorContent(pressedColor);
}
