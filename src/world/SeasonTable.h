#pragma once

#include "themes/ThemeType.h"
#include "world/Economy.h"

#include <span>

// One row for each season, the newest first. All its stars also win the character.
struct SeasonRow {
    int id;
    const char *name, *title, *picture;  // the title is a key of the texts
    ThemeType theme;
    const char* character;
    std::span<const Economy::SeasonGift> gifts;
};

extern const std::span<const SeasonRow> seasonRows;
