#pragma once

#include "themes/ThemeType.h"

#include <span>

// One row for each of the ten worlds, by WorldPosition.
struct WorldRow {
    const char* gameMode;
    int levels, levelsPerFile;
    const std::span<const ThemeType>* themes;  // by page; for missions by level
};

extern const std::span<const WorldRow> worldRows;
