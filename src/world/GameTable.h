#pragma once

#include "world/ContentLockedDescriptor.h"
#include "world/MiniGameDescriptor.h"

#include <span>

// One row for each mini game.
struct MiniGameRow {
    MiniGameType type;
    const char* name;  // "mini.game.<name>" in the texts
    int referenceId;
    const char* picture;
    ContentLockedUnlockType unlockType;
    int lockId, required = 0;
};

// One row for each room of the duel, in the order of the lobby.
struct DuelRoomRow {
    int referenceId;
    int victories = 0;  // in all rooms, which open it
    bool statsFrozen = false;
};

extern const std::span<const MiniGameRow> miniGameRows;
extern const std::span<const DuelRoomRow> duelRoomRows;
