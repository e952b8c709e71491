/*
 * Puts a picture in the middle of a masked button. setSprite only stores the file and the scale;
 * setFrame then builds the picture, because its size follows from the bounds. The two state
 * methods recolour it when tintsPicture is set.
 */
#include "ui/SpriteMaskedButtonWithBackground.h"

#include "engine/Sprite.h"
#include "foundation/IconSprite.h"
#include "ui/SpriteWithRatio.h"

#include <algorithm>

void SpriteMaskedButtonWithBackground::setSprite(const std::string& file, float scale) {
    pictureFile = file;
    pictureScale = scale;
}

void SpriteMaskedButtonWithBackground::updateSprite() {
    // Without content there is nothing to hold the picture.
    if (!content()) return;
    if (picture) picture->removeFromParent();
    picture = Sprite::create(Texture::load(pictureFile, bounds.width));
    picture->setCascadeOpacity(true);
    // The shorter side counts: bounds of 100 by 50 at a scale of 0.6 give a picture 30 high.
    SpriteWithRatio::fitSpriteHeight(picture, std::min(bounds.width, bounds.height) * pictureScale);
    centerInContent(picture);
    updateBackgroundColor();
}

void SpriteMaskedButtonWithBackground::tintSpriteColor(Color color) {
    if (picture) IconSprite::updateSpriteColor(color, picture);
}

void SpriteMaskedButtonWithBackground::setFrame(Rect newFrame) {
    MaskedButtonWithBackground::setFrame(newFrame);
    updateSprite();
}

void SpriteMaskedButtonWithBackground::setNormalState() {
    MaskedButtonWithBackground::setNormalState();
    if (tintsPicture) tintSpriteColor(normalColor);
}

void SpriteMaskedButtonWithBackground::setSelectedState() {
    MaskedButtonWithBackground::setSelectedState();
    if (tintsPicture) tintSpriteColor(pressedColor);
}
