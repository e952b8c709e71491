/*
 * Works out the missing side from the sprite's present proportions, so the fits can be repeated on
 * the same sprite.
 */
#include "ui/SpriteWithRatio.h"

#include "engine/Sprite.h"

void SpriteWithRatio::fitSpriteWidth(Sprite* sprite, float width) {
    if (sprite->width() == 0) return;
    // A sprite of 200 by 100 fitted to a width of 50 becomes 50 by 25.
    sprite->setContentSize({width, width * sprite->height() / sprite->width()});
}

void SpriteWithRatio::fitSpriteHeight(Sprite* sprite, float height) {
    if (sprite->height() == 0) return;
    sprite->setContentSize({height * sprite->width() / sprite->height(), height});
}

void SpriteWithRatio::fitSpriteInRect(Sprite* sprite, Rect rect, bool fitWidth) {
    if (fitWidth) {
        fitSpriteWidth(sprite, rect.width);
    } else {
        fitSpriteHeight(sprite, rect.height);
    }
    sprite->setAnchor(0.5f, 0.5f);
    sprite->setPosition(rect.center());
}

void SpriteWithRatio::coverRect(Sprite* sprite, Rect rect) {
    fitSpriteInRect(sprite, rect, true);
    // In a square of 100, a sprite of 200 by 100 first becomes 100 by 50, which leaves gaps, and
    // then 200 by 100.
    if (sprite->height() < rect.height) fitSpriteInRect(sprite, rect, false);
}
