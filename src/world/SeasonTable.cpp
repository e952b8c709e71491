/*
 * Lists the seasons with their texts, theme, character and gifts, and hands them out as a
 * read-only span. A new season goes on top with the next id, as the rows run from 1007 down to
 * 1000. An id has to stay as it is, because SeasonDescriptor finds its level files by the distance
 * from firstSeason.
 */
#include "world/SeasonTable.h"

using namespace Economy;

namespace {

// clang-format off
constexpr SeasonRow rows[] = {
    {1007, "spacewars",        "spacewars",      "spacewars_season.png",    ThemeTypeSpaceStarship,   "killer_kong",       seasonGifts},
    {1006, "easter",           "easter",         "easter_season.png",       ThemeTypeEaster,          "killer_bunny",      seasonGifts},
    {1005, "st_patrick_day",   "stpatrickday",   "st_patrick_season.png",   ThemeTypeStPatrick,       "killer_leprechaun", seasonGifts},
    {1004, "valentine_day",    "valentine",      "valentine_season.png",    ThemeTypeValentine,       "killer_valentine",  seasonGifts},
    {1003, "chinese_new_year", "chinesenewyear", "chinese_season.png",      ThemeTypeChina,           "killer_chinese",    seasonGifts},
    {1002, "christmas",        "christmas",      "christmas_season.png",    ThemeTypeChristmasForest, "killer_santa",      seasonGifts},
    {1001, "thanksgiving",     "thanksgiving",   "thanksgiving_season.png", ThemeTypeSnowCity,        "killer_turkey",     thanksgivingGifts},
    {1000, "halloween",        "halloween",      "halloween_season.png",    ThemeTypeHalloween,       "killer_pumpkin",    halloweenGifts},
};
// clang-format on

}  // namespace

// The rows live as long as the program, so pointers to them stay valid.
const std::span<const SeasonRow> seasonRows = rows;
