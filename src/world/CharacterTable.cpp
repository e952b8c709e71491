/*
 * Holds the fixed data of the characters as a constant array, one row for each, and hands it out
 * as a read-only span. A row joins a character's number and type to the way it opens, the id of
 * its lock and the coins or videos it costs. Columns left out take the defaults of CharacterRow,
 * so the first row, which stops after the name, is open from the start. The unlock type decides
 * how a ContentLockedDescriptor treats the numbers that stand beside it.
 */
#include "world/CharacterTable.h"

#include "world/Economy.h"

using namespace Economy;

namespace {

// referenceId and lockId are separate numberings that overlap: 1019 is OldBullette as a character
// but Bullette's lock, and OldBullette's own lock is 1050. No lockId occurs twice among the rows
// that have one; a video lock counts under a key made from its id, so a shared id would mix two
// counts. Rows with bundle need no id, since such a lock asks its bundle instead of being stored.
// Rows with daily, season and gashapon leave required at 0, which doesn't open them: unLocked()
// returns for stored types before it compares.
constexpr ContentLockedUnlockType coins = ContentLockedUnlockTypeCoins, daily = ContentLockedUnlockTypeDailyReward,
                                  bundle = ContentLockedUnlockTypeBundle, gashapon = ContentLockedUnlockTypeGashapon,
                                  season = ContentLockedUnlockTypeSeasonGift, videos = ContentLockedUnlockTypeVideos;

// clang-format off
constexpr CharacterRow rows[] = {
    {1001, "killer_normal",       "Bullet"},
    {1002, "killer_girl",         "Bullette",       daily,    1019},
    {1003, "killer_pumpkin",      "Halloween",      season,   1053},
    {1004, "killer_witch",        "Witch",          season,   1054},
    {1005, "killer_turkey",       "Turkey",         season,   1056},
    {1006, "killer_santa",        "Santa",          season,   1055},
    {1007, "killer_rat",          "Rat",            season,   1057},
    {1008, "killer_chinese",      "Lee",            season,   1058},
    {1009, "killer_valentine",    "Valentine",      season,   1059},
    {1010, "killer_leprechaun",   "Leprechaun",     season,   1060},
    {1011, "killer_bunny",        "Bunny",          season,   1061},
    {1012, "killer_kong",         "Kong",           season,   1062},
    {1013, "killer_red",          "RedBullet",      bundle},
    {1014, "killer_pulp_fiction", "GroovyBullet",   bundle},
    {1015, "killer_dovrak",       "SharpBullet",    bundle},
    {1016, "killer_hitman",       "Bulletman",      bundle},
    {1017, "killer_hostage",      "Doug",           daily,    1020},
    {1018, "killer_old",          "OldBullet",      daily,    1021},
    {1019, "killer_girl_old",     "OldBullette",    daily,    1050},
    {1020, "killer_robot",        "Cyborg",         daily,    1051},
    {1021, "killer_skull",        "Skull",          daily,    1052},
    {1022, "killer_duel",         "Duelist",        videos,   1043, duelist},
    {1023, "killer_duel_3",       "Duelist2",       videos,   1046, duelist},
    {1024, "killer_duel_2",       "ProDuelist",     videos,   1044, proDuelist},
    {1025, "killer_duel_king",    "KingDuelist",    videos,   1045, kingDuelist},
    {1026, "killer_duel_king_2",  "KingProDuelist", videos,   1047, kingProDuelist},
    {1027, "killer_duel_super",   "SuperDuelist",   videos,   1048, superDuelist},
    {1028, "killer_duel_martian", "MartianDuelist", videos,   1049, martianDuelist},
    {1029, "killer_black_suit",   "MrBad",          gashapon, 1001},
    {1030, "killer_swimmer",      "MrSpeedo",       gashapon, 1002},
    {1031, "killer_ninja",        "NinjaSan",       gashapon, 1003},
    {1032, "killer_pirate",       "MrHook",         gashapon, 1004},
    {1033, "killer_vampire",      "CountBullet",    gashapon, 1005},
    {1034, "killer_samurai",      "BullettoSama",   gashapon, 1006},
    {1035, "killer_trapper",      "DavyBullett",    gashapon, 1007},
    {1036, "killer_prisoner",     "MrInmate",       gashapon, 1008},
    {1037, "killer_clown",        "Clown",          gashapon, 1009},
    {1038, "killer_lumberjack",   "MrTimber",       gashapon, 1010},
    {1039, "killer_mummy",        "TP",             gashapon, 1011},
    {1040, "killer_punk",         "Hood",           gashapon, 1012},
    {1041, "killer_soldier",      "Soldier",        gashapon, 1037},
    {1042, "killer_armor",        "MrKnight",       gashapon, 1013},
    {1043, "killer_martian",      "Alien",          gashapon, 1014},
    {1044, "killer_cowboy",       "LuckyBullet",    gashapon, 1015},
    {1045, "killer_zombie",       "MrDead",         gashapon, 1016},
    {1046, "killer_footballer",   "MrSoccer",       gashapon, 1036},
    {1047, "killer_caveman",      "Caveman",        gashapon, 1022},
    {1048, "killer_roman",        "Bulletus",       gashapon, 1023},
    {1049, "killer_viking",       "Bullethor",      gashapon, 1024},
    {1050, "killer_rick",         "DrRHochet",      gashapon, 1025},
    {1051, "killer_mario",        "Dario",          coins,    1027, plainSkin},
    {1052, "killer_luigi",        "Luis",           coins,    1032, plainSkin},
    {1053, "killer_homer",        "DadBullet",      coins,    1034, plainSkin},
    {1054, "killer_underware",    "MrTrunks",       coins,    1028, plainSkin},
    {1055, "killer_lara_croft",   "MsDanger",       coins,    1029, plainSkin},
    {1056, "killer_cop",          "Cop",            coins,    1030, policeSkin},
    {1057, "killer_black_cop",    "Cop2",           coins,    1033, policeSkin},
    {1058, "killer_nicky_larson", "Rio",            coins,    1031, policeSkin},
    {1059, "killer_poop",         "MrPoop",         coins,    1039, silverSkin},
    {1060, "killer_no_face",      "MrStrange",      coins,    1040, silverSkin},
    {1061, "killer_silver",       "SilverBullet",   coins,    1035, silverSkin},
    {1062, "killer_devil",        "Devil",          coins,    1041, goldSkin},
    {1063, "killer_gold",         "GoldBullet",     coins,    1026, goldSkin},
    {1064, "killer_diamond",      "DiamondBullet",  coins,    1038, diamondSkin},
    {1065, "killer_dollars",      "QuenvarDollars", coins,    1042, dollarSkin},
};
// clang-format on

}  // namespace

// The extern declaration in the header gives this constant external linkage; without that include,
// a const at namespace scope would be private to this file and its users wouldn't link. The span
// copies nothing: it points at rows, which lives as long as the program, and takes its length from
// the array, so a new row needs no count changed. Both are constant expressions, so the table is
// ready before constructors of globals run.
const std::span<const CharacterRow> characterRows = rows;
