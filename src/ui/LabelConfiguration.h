#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <string>

// How a label is to look, kept until it is made.
struct LabelConfiguration {
    Color color;
    float size = 0;
    std::string text, font;
    std::int32_t reserved[2] = {0, 1};
};
