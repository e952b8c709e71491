#pragma once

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

// clang-format off
constexpr SkinRow killerRows[] = {
    {"killer_normal",       "blue_suit_body.png",         "killer_head.png"},
    {"killer_black_suit",   "",                           "killer_head.png"},
    {"killer_swimmer",      "",                           "killer_head.png",                paleShade},
    {"killer_ninja"},
    {"killer_pirate"},
    {"killer_vampire"},
    {"killer_samurai"},
    {"killer_trapper",      "",                           "",                               coat},
    {"killer_prisoner",     "",                           "killer_head.png"},
    {"killer_clown",        "",                           "",                               clownBlood},
    {"killer_lumberjack"},
    {"killer_mummy"},
    {"killer_punk"},
    {"killer_armor"},
    {"killer_martian",      "",                           "",                               ownBlood, "ad28b2"},
    {"killer_cowboy"},
    {"killer_zombie"},
    {"killer_roman",        "",                           "",                               coat | paleShade},
    {"killer_caveman",      "",                           "",                               coat | paleShade},
    {"killer_santa",        "",                           "",                               coat},
    {"killer_turkey",       "blue_suit_body.png"},
    {"killer_viking"},
    {"killer_rick"},
    {"killer_gold",         "gold_suit_body.png",         "killer_head.png"},
    {"killer_red",          "red_suit_body.png",          "killer_head.png"},
    {"killer_mario",        "",                           "killer_chicken_head.png"},
    {"killer_luigi",        "",                           "killer_chicken2_head.png"},
    {"killer_nicky_larson"},
    {"killer_underware",    "",                           "killer_head.png",                paleShade},
    {"killer_hitman"},
    {"killer_pulp_fiction"},
    {"killer_dovrak"},
    {"killer_old",          "gray_suit_body.png"},
    {"killer_lara_croft",   "",                           "killer_girl_head.png",           paleShade},
    {"killer_girl",         "blue_girl_suit_body.png",    "",                               coat},
    {"killer_girl_old",     "gray_girl_suit_body.png",    "",                               coat},
    {"killer_robot",        "robot_suit_body.png",        "",                               ownBlood, "201d1d"},
    {"killer_pumpkin",      "blue_suit_body.png"},
    {"killer_witch",        "",                           "",                               coat},
    {"killer_rat",          "black_suit_body.png"},
    {"killer_chinese"},
    {"killer_valentine",    "",                           "",                               coat},
    {"killer_leprechaun"},
    {"killer_bunny"},
    {"killer_kong"},
    {"killer_skull"},
    {"killer_hostage",      "",                           "",                               paleShade},
    {"killer_cop",          "",                           "",                               paleShade},
    {"killer_black_cop"},
    {"killer_homer"},
    {"killer_silver",       "silver_suit_body.png",       "killer_head.png"},
    {"killer_footballer",   "",                           "killer_head.png"},
    {"killer_soldier"},
    {"killer_diamond",      "diamond_suit_body.png",      "killer_head.png"},
    {"killer_poop",         "black_suit_body.png",        "",                               ownBlood, "fcc728"},
    {"killer_no_face",      "blue_suit_body.png"},
    {"killer_devil",        "",                           "",                               ownBlood, "000000"},
    {"killer_dollars",      "green_suit_body.png",        "killer_pig_head.png"},
    {"killer_duel",         "duel_t_shirt_body.png",      "killer_head.png"},
    {"killer_duel_2",       "duel_red_t_shirt_body.png",  "killer_head.png"},
    {"killer_duel_3",       "duel_pink_t_shirt_body.png", "killer_girl_head.png"},
    {"killer_duel_king",    "",                           "killer_king_head.png",           coat},
    {"killer_duel_king_2",  "duel_king_body_2.png",       "killer_old_king_head.png",       coat},
    {"killer_duel_super",   "super_duelist_body.png",     "killer_head.png"},
    {"killer_duel_martian", "duel_alien_body.png",        "killer_purple_martian_head.png", ownBlood, "e7a030"},
};

constexpr SkinRow hostageRow = {"hostage", "", "", paleShade};

// Two types stand here twice: whoever asks for them gets the first.
constexpr SkinRow victimRows[] = {
    {"gangster",   "black_suit_body.png"},
    {"pumpkin",    "black_suit_body.png"},
    {"turkey",     "black_suit_body.png"},
    {"pirate"},
    {"vampire"},
    {"gangster"},
    {"samurai"},
    {"chinese"},
    {"valentine",  "", "", coat},
    {"leprechaun"},
    {"bunny"},
    {"kong"},
    {"caveman",    "", "", coat},
    {"trapper"},
    {"prisoner",   "", "", softShade},
    {"ninja"},
    {"swimmer",    "", "", paleShade},
    {"clown",      "", "", clownBlood},
    {"santa",      "", "", coat},
    {"lumberjack"},
    {"mummy",      "", "", 0, "6c292c"},
    {"punk"},
    {"armor"},
    {"martian",    "", "", 0, "ad28b2"},
    {"cowboy"},
    {"zombie"},
    {"witch",      "", "", coat},
    {"caveman",    "", "", coat | paleShade},
    {"roman",      "", "", coat | paleShade},
    {"viking",     "", "", paleShade},
    {"rick"},
};
// clang-format on
