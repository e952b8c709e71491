/*
 * A button with a square icon in its middle. setType and setSprite only store what to show;
 * setFrame throws the old icon away and builds the new one from the stored values, so a change
 * shows after the next setFrame.
 */
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"

#include "engine/Sprite.h"

#include <algorithm>

namespace {

constexpr int iconZ = 100;

}  // namespace

void IconSpriteButtonWithHighlightedAlpha::setType(IconSprite::IconViewType type, float scale) {
    iconType = type;
    iconScale = scale;
}

void IconSpriteButtonWithHighlightedAlpha::setSprite(const std::string& file, float scale) {
    pictureFile = file;
    iconScale = scale;
}

void IconSpriteButtonWithHighlightedAlpha::setFrame(Rect newFrame) {
    ButtonWithHighlightedAlpha::setFrame(newFrame);
    if (icon) icon->removeFromParent();
    // A picture file wins even over a later setType, which leaves it in place; setSprite with an
    // empty name brings the icon back.
    icon = pictureFile.empty() ? IconSprite::iconWithType(iconType) : Sprite::create(pictureFile);
    icon->setCascadeOpacity(true);
    addChild(icon, iconZ);
    // A button of 80 by 50 with the scale 0.6 gets an icon of 30 by 30.
    const float side = std::min(bounds.width, bounds.height) * iconScale;
    icon->setContentSize({side, side});
    icon->setPosition(bounds.center());
    IconSprite::updateSpriteColor(color, icon);
    updateAlpha();
}

void IconSpriteButtonWithHighlightedAlpha::setColor(Color newColor) {
    ButtonWithHighlightedAlpha::setColor(newColor);
    // Before the first frame there is no icon to tint; setFrame does it then.
    if (icon) IconSprite::updateSpriteColor(color, icon);
}
