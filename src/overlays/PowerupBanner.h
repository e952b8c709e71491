#pragma once

#include "foundation/Engine.h"

#include <string>

class BackgroundColorView;

// A short text on a dark rounded box, both anchored at their middle. The text is the box's child.
struct PowerupBanner {
    static PowerupBanner create(const std::string& textKey);

    static constexpr float heightOnScreen = 0.875f;
    BackgroundColorView* box;
    Label* label;
};
