#pragma once

#include "world/ContentLockedDescriptor.h"

#include <span>

// One row for each character, in the order of the skin chooser.
struct CharacterRow {
    int referenceId;
    const char *type, *name;                                           // "chara.<name>" in the texts
    ContentLockedUnlockType unlockType = ContentLockedUnlockTypeNone;  // open from the start
    int lockId = 0;                                                    // stored when it opens
    int required = 0;                                                  // coins or videos
};

extern const std::span<const CharacterRow> characterRows;
