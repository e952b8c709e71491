#pragma once

#include <cstdint>

namespace engine {

// Colours are straight, not premultiplied; the renderer premultiplies.
struct Color {
    float r = 0, g = 0, b = 0, a = 0;
    bool operator==(const Color&) const = default;
};

struct ByteColor {
    std::uint8_t r = 0, g = 0, b = 0, a = 255;
    bool operator==(const ByteColor&) const = default;
};

// The colour that a sprite's red, green and blue are multiplied by.
struct Tint {
    std::uint8_t r = 255, g = 255, b = 255;
    bool operator==(const Tint&) const = default;
};

// Truncates toward zero and keeps the low 8 bits: 0.3 gives 76.
constexpr std::uint8_t byteFromFloat(float f) {
    return static_cast<std::uint8_t>(static_cast<int>(f * 255));
}

constexpr ByteColor byteColor(Color c) {
    return {byteFromFloat(c.r), byteFromFloat(c.g), byteFromFloat(c.b), byteFromFloat(c.a)};
}

constexpr Tint tint(Color c) {
    return {byteFromFloat(c.r), byteFromFloat(c.g), byteFromFloat(c.b)};
}

constexpr Color color(ByteColor c) {
    return {c.r / 255.f, c.g / 255.f, c.b / 255.f, c.a / 255.f};
}

}  // namespace engine
