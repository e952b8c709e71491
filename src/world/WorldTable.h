#pragma once

#include "themes/ThemeType.h"

#include <span>

// One row for each world, by WorldPosition. Those of missions are tabs of one list.
struct WorldRow {
    const char* gameMode;
    int levels, levelsPerFile;
    const std::span<const ThemeType>* themes;  // by page; for missions by level
    const char* missionsTitle = nullptr;       // a key of the texts; null: no missions
};

extern const std::span<const WorldRow> worldRows;
