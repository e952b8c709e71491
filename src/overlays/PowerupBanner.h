#pragma once

#include "foundation/Engine.h"
#include "world/PowerUpType.h"

class BackgroundColorView;

// Says that a power-up is used, on a dark rounded box. Both are anchored at their middle; the text is the box's child.
struct PowerupBanner {
    static PowerupBanner create(PowerUpType type);

    static constexpr float heightOnScreen = 0.875f;
    BackgroundColorView* box;
    Label* label;
};
