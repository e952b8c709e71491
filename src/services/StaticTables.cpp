/*
 * Holds the process's single application object and the table that turns an analytics event name
 * into its token. The holder is created on the first call and handed out by reference, so callers
 * can fill or reset it. The table is a global map filled during static initialization, so
 * initializers in other source files cannot rely on it. Its keys must match to the letter: "open
 * duel" and "open_duel" are separate entries with different tokens. As the map is const,
 * operator[] cannot be used; look names up with find, or with at, which throws for an unknown
 * name.
 */
#include "services/StaticTables.h"

// Made by its first use, so that it ends before the engine's tables, which the application needs to its end.
std::unique_ptr<Application>& applicationHolder() {
    // Local statics are destroyed in the reverse order of their construction. A first call made
    // earlier, before the engine's tables exist, would let the application outlive them.
    static std::unique_ptr<Application> holder;
    return holder;
}

// clang-format off
const std::map<std::string, std::string> analyticsEventTokens = {
    {"backfire unlocked",      "jqgukb"},
    {"click banner",           "00egiu"},
    {"click interstitial",     "420nmu"},
    {"click rewarded",         "vv1f75"},
    {"custom_event",           "zfnpcm"},
    {"duel unlocked",          "gfmqst"},
    {"duel_available_bullets", "qkhbro"},
    {"duel_send_emoji",        "opdatr"},
    {"duel_used_bullets",      "iv2jr9"},
    {"first_duel",             "1kkzhi"},
    {"grenades unlocked",      "1wohd7"},
    {"hostages unlocked",      "m1llfh"},
    {"minigame_gameover",      "sauz37"},
    {"minigame_play",          "dkh39v"},
    {"missions unlocked",      "aegfvq"},
    {"open backfire",          "ftcbmo"},
    {"open duel",              "66akb7"},
    {"open grenades",          "iti0rg"},
    {"open hostages",          "ygnpmo"},
    {"open missions",          "gti9yi"},
    {"open vip",               "f25alm"},
    {"open_backfire",          "tzgsnx"},
    {"open_classic",           "tjgard"},
    {"open_duel",              "yxsz3g"},
    {"open_grenades",          "e4na7e"},
    {"open_hostages",          "9valrs"},
    {"open_missions",          "gacnnz"},
    {"open_other_missions",    "fxs2di"},
    {"open_seasons",           "y9zzqa"},
    {"play_duel",              "3f5uom"},
    {"powerup_use",            "s2vynd"},
    {"queue_duel",             "wifxbh"},
    {"queue_rematch",          "4p8jsa"},
    {"request banner",         "ixw7jb"},
    {"request interstitial",   "o172pz"},
    {"request rewarded",       "y8s6sf"},
    {"reset_level",            "5rwi3p"},
    {"rv - slot",              "5iwu9j"},
    {"rv 3 stars",             "8hrc7m"},
    {"rv daily reward",        "xzn86t"},
    {"rv next daily reward",   "4liirb"},
    {"rv powerup use",         "ekvrpu"},
    {"rv reward claim",        "fjqqgi"},
    {"rv slot play again",     "te5c6c"},
    {"rv vendingmachine",      "44z6gi"},
    {"seasons unlocked",       "t690k3"},
    {"skip used",              "274jlm"},
    {"unlock_character",       "mshm2z"},
    {"view banner",            "3et8hn"},
    {"view interstitial",      "ntn6s1"},
    {"view rewarded",          "4gx7pl"},
};
// clang-format on
