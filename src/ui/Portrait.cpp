/*
 * Draws a character's bust into a square off-screen texture and wraps that in a sprite.
 * preparePortrait reads ahead for the figure size that createPortrait later sets, so both need the
 * same side and part.
 */
#include "ui/Portrait.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "themes/CharacterTheme.h"

namespace {

constexpr float bustPart = 0.45f;  // of a standing figure

}  // namespace

Sprite* createPortrait(CharacterTheme* character, float side, float part, Color ground) {
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = image->height = static_cast<int>(side);
    const auto context = image->getContextToDrawTexture();
    Utils::UCGContextSetFillColorWithColor(context, ground);
    Utils::UCGContextFillRect(context, {0, 0, side, side});

    // With side 200 and part 0.9 the bust is 180, the whole figure 180 / 0.45 = 400, and the
    // bust's square starts at 10, 20.
    const float bust = part * side;
    character->updateSizes(bust / bustPart);
    character->loadSprites();
    character->drawPortraitInContext(context, {(side - bust) / 2, side - bust, bust, bust}, false);
    image->createTexture();
    character->dropSprites();

    Sprite* sprite = Sprite::create(image->texture());
    sprite->setContentSize({side, side});
    sprite->setFlippedY(true);
    return sprite;
}

void preparePortrait(CharacterTheme* character, float side, float part) {
    character->readAhead(part * side / bustPart);
}
