#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"

#include <cstdint>

namespace IconSprite {

enum IconViewType : std::int32_t {
    IconViewTypeGrid,
    IconViewTypeThinCross,
    IconViewTypeRefresh,
    IconViewTypeRefreshMedium,
    IconViewTypeRightThinArrow,
    IconViewTypeTick,
    IconViewTypeSettings,
    IconViewTypeNoAds,
    IconViewTypeHelp,
    IconViewTypePadlock,
    IconViewTypeMovie,
    IconViewTypeReplay,
    IconViewTypeGameCenter,
    IconViewTypeList,
    IconViewTypeCrown,
    IconViewTypeNavigationLeft,
    IconViewTypeNavigationRight,
    IconViewTypeInfo,
};

Sprite* iconWithType(IconViewType type);  // empty for any other value
void updateSpriteColor(Color color, Sprite* sprite);

// A sprite whose texture holds the given one as drawn, tint included, at its place. The given
// one ends up centred in its own size.
Sprite* rasterizeSprite(Sprite* sprite);

}  // namespace IconSprite
