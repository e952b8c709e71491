#include "world/SeasonTable.h"

namespace {

// clang-format off
constexpr SeasonGiftRow usualGifts[] = {
    {24, GiftTypePowerUp, 3, PowerUpTypeReload},
    {48, GiftTypePowerUp, 5, PowerUpTypeGrenade},
    {96, GiftTypePowerUp, 5, PowerUpTypeRocketLauncher},
};
constexpr SeasonGiftRow thanksgivingGifts[] = {
    {24, GiftTypePowerUp, 3, PowerUpTypeGrenade},
    {48, GiftTypePowerUp, 5, PowerUpTypeRocketLauncher},
};
constexpr SeasonGiftRow halloweenGifts[] = {
    {24, GiftTypeCoins,   1500},
    {48, GiftTypeTickets, 5},
};

constexpr SeasonRow rows[] = {
    {1007, "spacewars",        "spacewars",      "spacewars_season.png",    ThemeTypeSpaceStarship,   "killer_kong",       usualGifts},
    {1006, "easter",           "easter",         "easter_season.png",       ThemeTypeEaster,          "killer_bunny",      usualGifts},
    {1005, "st_patrick_day",   "stpatrickday",   "st_patrick_season.png",   ThemeTypeStPatrick,       "killer_leprechaun", usualGifts},
    {1004, "valentine_day",    "valentine",      "valentine_season.png",    ThemeTypeValentine,       "killer_valentine",  usualGifts},
    {1003, "chinese_new_year", "chinesenewyear", "chinese_season.png",      ThemeTypeChina,           "killer_chinese",    usualGifts},
    {1002, "christmas",        "christmas",      "christmas_season.png",    ThemeTypeChristmasForest, "killer_santa",      usualGifts},
    {1001, "thanksgiving",     "thanksgiving",   "thanksgiving_season.png", ThemeTypeSnowCity,        "killer_turkey",     thanksgivingGifts},
    {1000, "halloween",        "halloween",      "halloween_season.png",    ThemeTypeHalloween,       "killer_pumpkin",    halloweenGifts},
};
// clang-format on

}  // namespace

const std::span<const SeasonRow> seasonRows = rows;
