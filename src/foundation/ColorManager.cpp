/*
 * Converts colours between hex text, packed numbers, the content's struct and the engine's Color,
 * and shifts or mixes them. Hex text goes through the packed number, and the struct variants of
 * shifting and mixing convert to Color and back, so each formula stands in one place.
 */
#include "foundation/ColorManager.h"

#include <algorithm>
#include <charconv>

namespace Utils::ColorManager {
namespace {

float offsetComponent(float component, float offset) {
    return offset > 0 ? std::min(component + offset, 1.f) : std::max(component + offset, 0.f);
}

}  // namespace

ColorManagerColor colorStructForHex(std::string_view hex) {
    if (hex.size() != 6) return {};
    // Stays 0 when the first character is no hex digit, which gives opaque black, not the
    // transparent black of a wrong length.
    std::uint32_t number = 0;
    std::from_chars(hex.data(), hex.data() + hex.size(), number, 16);  // stops at the first other character
    return colorStructForU24(number);
}

Color colorForHex(std::string_view hex) {
    return colorForColorStruct(colorStructForHex(hex));
}

ColorManagerColor colorStructForU24(std::uint32_t rrggbb) {
    // For 0xFF8000 the shifts 16, 8 and 0 pick out 255, 128 and 0, giving 1, about 0.502 and 0.
    const auto component = [&](int shift) { return ((rrggbb >> shift) & 0xFF) / 255.f; };
    return {component(16), component(8), component(0), 1};
}

Color colorForColorStruct(const ColorManagerColor& color) {
    return {color.red, color.green, color.blue, color.alpha};
}

ColorManagerColor colorStructForColor(Color color) {
    return {color.r, color.g, color.b, color.a};
}

ColorManagerColor colorStructForColorWithAlpha(Color color, float alpha) {
    return {color.r, color.g, color.b, alpha};
}

Color UIColorWithAlpha(Color color, float alpha) {
    return {color.r, color.g, color.b, alpha};
}

Color addOffsetToComponentsOfColor(float offset, Color color) {
    return {offsetComponent(color.r, offset), offsetComponent(color.g, offset), offsetComponent(color.b, offset),
            color.a};
}

ColorManagerColor addOffsetToComponentsOfColorStruct(float offset, const ColorManagerColor& color) {
    // Color has no reserved field, so the result's is 0 whatever the input held.
    return colorStructForColor(addOffsetToComponentsOfColor(offset, colorForColorStruct(color)));
}

ColorManagerColor addColorToColorWithAlpa(const ColorManagerColor& top, const ColorManagerColor& bottom, float t) {
    return colorStructForColor(addUIColorToUIColorWithAlpha(colorForColorStruct(top), colorForColorStruct(bottom), t));
}

Color addUIColorToUIColorWithAlpha(Color top, Color bottom, float t) {
    // With t 0.25, 1 over 0 gives 0.25. t isn't clamped: beyond 0 to 1 the result leaves the range
    // of the two colours.
    const auto blend = [t](float over, float under) { return under + (over - under) * t; };
    return {blend(top.r, bottom.r), blend(top.g, bottom.g), blend(top.b, bottom.b), blend(top.a, bottom.a)};
}

float darknessScoreForColor(const ColorManagerColor& color) {
    // The weights add up to 1000, so pure green scores about 149.7. Alpha doesn't count.
    return (color.red * 255 * 299 + color.green * 255 * 587 + color.blue * 255 * 114) / 1000;
}

}  // namespace Utils::ColorManager
