#pragma once

#include "themes/ThemeType.h"
#include "world/GiftType.h"
#include "world/PowerUpType.h"

#include <span>

struct SeasonGiftRow {
    int stars;  // won in the season
    GiftType type;
    int amount;
    PowerUpType powerUp = PowerUpTypeNone;
};

// One row for each season, the newest first. All its stars also win the character.
struct SeasonRow {
    int id;
    const char *name, *title, *picture;  // the title is a key of the texts
    ThemeType theme;
    const char* character;
    std::span<const SeasonGiftRow> gifts;
};

extern const std::span<const SeasonRow> seasonRows;
