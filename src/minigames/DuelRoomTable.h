#pragma once

#include "themes/ThemeType.h"

#include <array>
#include <cstdint>
#include <span>

enum DuelRoomMode : std::int32_t { DuelRoomModeBullets = 1, DuelRoomModeGrenades = 2 };

// What one room of the duel is like, in the order of the lobby. Who wins gets twice the fee.
struct DuelRoomContentRow {
    DuelRoomMode mode;
    int entryFee;  // coins
    ThemeType theme;
    const char* nameKey;                    // the same for both modes
    std::array<const char*, 3> levelFiles;  // in "Levels/"; null for none
};

extern const std::span<const DuelRoomContentRow> duelRoomContentRows;
constexpr int duelRoomsPerMode = 5;
