#pragma once

#include "themes/ThemeType.h"

#include <array>
#include <cstdint>
#include <span>

// A colour, darkened by so much.
struct Shade {
    constexpr Shade(const char* hex = nullptr, float darker = 0) : hex(hex), darker(darker) {}
    const char* hex;  // null: transparent
    float darker;
};

// Fixed bodies. The colours: fill, border, inner line, pattern, skulls.
struct FixedStyle {
    std::int32_t border, pattern;
    std::array<Shade, 5> colors;
    bool hasOuterBorder = true, hideInnerLine = false;
    const char* mortar = "000000";  // mixed into the fill
    float mortarRatio = 0.25f;
};

// Movable bodies. The inner line is a darker border.
struct DynamicStyle {
    const char *fill, *border, *stripes;
    float innerLineDarker = 0.1f;
};

using SwitchColors = std::array<const char*, 4>;

// One row for each theme.
struct ThemeRow {
    ThemeType type;
    const char *name, *chapter, *background, *sky, *victim;  // "chapter.name.<chapter>", background_<background>.png
    FixedStyle fixed;
    DynamicStyle dynamic;
    SwitchColors switches = {"fd3f26", "2654fd", "be26fd", "5cdf42"};
};

extern const std::span<const ThemeRow> themeRows;
