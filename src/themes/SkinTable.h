#pragma once

#include <span>

// One row for each character. Pictures without a name are called after the type: "killer_ninja"
// has ninja_body.png and killer_ninja_head.png, "ninja" has ninja_body.png, ninja_head.png and
// ninja_head_dead.png. Killers keep their head when they die.
enum SkinTrait {
    coat = 1,        // hangs over the legs
    paleShade = 2,   // far limbs are hardly darker: bare skin and white cloth
    softShade = 4,   // or a little more
    ownBlood = 8,    // in every country
    clownBlood = 16  // all colours in turn
};

struct SkinRow {
    const char* type;
    const char *body = "", *head = "";
    int traits = 0;
    const char* blood = "da1c24";
};

extern const std::span<const SkinRow> killerRows, victimRows;
extern const SkinRow hostageRow;
