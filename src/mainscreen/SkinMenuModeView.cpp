#include "mainscreen/SkinMenuModeView.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"

namespace {

constexpr float portraitPart = 0.85f;  // of the card's height
constexpr float portraitX = 0.18f;     // of its width

}  // namespace

void SkinMenuModeView::updateKiller() {
    if (portrait) portrait->removeFromParent();
    const float side = portraitPart * height();
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = image->height = static_cast<int>(height());
    ThemeManager::sharedInstance().currentCharacter->drawFittedPortraitInContext(
        image->getContextToDrawTexture(), {(height() - side) / 2, height() - side, side, side});
    image->createTexture();
    portrait = Sprite::create(image->texture());
    portrait->setFlippedY(true);
    portrait->setPosition(portraitX * width(), height() / 2);
    mask->getMaskedNode()->addChild(portrait);
}
