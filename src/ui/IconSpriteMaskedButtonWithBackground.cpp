/*
 * A masked button with a square icon that takes the normal or the pressed colour along with the
 * button's state. updateSprite rebuilds the icon from the stored type and scale; setFrame and
 * updateType both end there, while setType only stores.
 */
#include "ui/IconSpriteMaskedButtonWithBackground.h"

#include "engine/Sprite.h"

#include <algorithm>

void IconSpriteMaskedButtonWithBackground::setType(IconSprite::IconViewType type, float scale) {
    iconType = type;
    iconScale = scale;
}

void IconSpriteMaskedButtonWithBackground::updateType(IconSprite::IconViewType type, float scale) {
    // Compares with the stored values, not with the icon on show: after a setType with the same
    // values, this rebuilds nothing and the change waits for the next frame.
    if (type == iconType && scale == iconScale) return;
    setType(type, scale);
    updateSprite();
}

void IconSpriteMaskedButtonWithBackground::updateSprite() {
    // Without content there is nowhere to put the icon. The stored type isn't lost, as setFrame
    // comes back here.
    if (!content()) return;
    if (icon) icon->removeFromParent();
    icon = IconSprite::iconWithType(iconType);
    icon->setCascadeOpacity(true);
    const float side = std::min(bounds.width, bounds.height) * iconScale;
    icon->setContentSize({side, side});
    centerInContent(icon);
    updateBackgroundColor();
}

void IconSpriteMaskedButtonWithBackground::setFrame(Rect newFrame) {
    MaskedButtonWithBackground::setFrame(newFrame);
    updateSprite();
}

void IconSpriteMaskedButtonWithBackground::setNormalState() {
    MaskedButtonWithBackground::setNormalState();
    // The icon is null until updateSprite has made one, and the state may be set before that.
    if (icon) IconSprite::updateSpriteColor(normalColor, icon);
}

void IconSpriteMaskedButtonWithBackground::setSelectedState() {
    MaskedButtonWithBackground::setSelectedState();
    if (icon) IconSprite::updateSpriteColor(pressedColor, icon);
}
