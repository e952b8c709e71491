#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

// Sizes pictures without distorting them. A picture without a width or height keeps its size.
namespace SpriteWithRatio {

void fitSpriteWidth(Sprite* sprite, float width);
void fitSpriteHeight(Sprite* sprite, float height);
void fitSpriteInRect(Sprite* sprite, Rect rect, bool fitWidth);  // centred; the other side may reach out
void coverRect(Sprite* sprite, Rect rect);                       // centred, without a gap

}  // namespace SpriteWithRatio
