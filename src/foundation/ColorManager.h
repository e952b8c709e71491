#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <string_view>

namespace Utils {

// A colour of the game's content, components 0 to 1.
struct ColorManagerColor {
    float red = 0, green = 0, blue = 0, alpha = 0;
    std::int32_t reserved = 0;  // 0, and copied along

    bool operator==(const ColorManagerColor&) const = default;
};

namespace ColorManager {

// Six hexadecimal digits without a leading #; a text of any other length is transparent black.
ColorManagerColor colorStructForHex(std::string_view hex);
Color colorForHex(std::string_view hex);
ColorManagerColor colorStructForU24(std::uint32_t rrggbb);

Color colorForColorStruct(const ColorManagerColor& color);
ColorManagerColor colorStructForColor(Color color);
ColorManagerColor colorStructForColorWithAlpha(Color color, float alpha);
Color UIColorWithAlpha(Color color, float alpha);

// Lightens by a positive offset, clamped at 1 only, or darkens by a negative one, clamped at 0 only.
Color addOffsetToComponentsOfColor(float offset, Color color);
ColorManagerColor addOffsetToComponentsOfColorStruct(float offset, const ColorManagerColor& color);

// The top colour over the bottom one with opacity t, alpha included.
ColorManagerColor addColorToColorWithAlpa(const ColorManagerColor& top, const ColorManagerColor& bottom, float t);
Color addUIColorToUIColorWithAlpha(Color top, Color bottom, float t);

float darknessScoreForColor(const ColorManagerColor& color);  // perceived brightness, 255 for white

}  // namespace ColorManager
}  // namespace Utils
