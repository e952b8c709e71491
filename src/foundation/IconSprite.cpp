/*
 * Loads icons by type, tints them, and bakes a sprite into a texture of its own size.
 */
#include "foundation/IconSprite.h"

#include "engine/RenderTexture.h"
#include "engine/Sprite.h"

#include <string>

namespace {

// Indexed by IconViewType, so the order must be the enum's: IconViewTypeTick is 5 and gives
// IconViewTypeTick.png.
constexpr const char* names[] = {
    "Grid",       "ThinCross", "Refresh", "RefreshMedium",  "RightThinArrow",  "Tick",
    "Settings",   "NoAds",     "Help",    "Padlock",        "Movie",           "Replay",
    "GameCenter", "List",      "Crown",   "NavigationLeft", "NavigationRight", "Info",
};

}  // namespace

Sprite* IconSprite::iconWithType(IconViewType type) {
    // Checked first, as the value indexes the table.
    if (type < IconViewTypeGrid || type > IconViewTypeInfo) return Sprite::create();
    return Sprite::create(std::string("IconViewType") + names[type] + ".png");
}

void IconSprite::updateSpriteColor(Color color, Sprite* sprite) {
    sprite->setTint(tint(color));
}

Sprite* IconSprite::rasterizeSprite(Sprite* sprite) {
    const Point anchor = sprite->anchor(), position = sprite->position();
    const Size size = sprite->contentSize();
    // Centred on half its size, the sprite covers just the picture's area. Its old place, saved
    // above, goes to the new sprite.
    sprite->setPosition(size.width * 0.5f, size.height * 0.5f);
    sprite->setAnchor(0.5f, 0.5f);

    RenderTexture* picture = RenderTexture::create(static_cast<int>(size.width), static_cast<int>(size.height));
    picture->drawNow(sprite);
    Sprite* rasterized = Sprite::create(picture->texture());
    rasterized->setPosition(position);
    rasterized->setAnchor(anchor);
    return rasterized;
}
