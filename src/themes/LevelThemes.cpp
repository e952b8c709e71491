/*
 * Holds the fixed orders of themes for the game's modes and hands them out as the spans of
 * ThemeManager. A theme is found by its place in a table, so inserting or moving an entry shifts
 * the theme of all places after it. The spans own nothing; they point to the constant tables here,
 * which last as long as the program.
 */
#include "themes/ThemeManager.h"

namespace {

// clang-format off
constexpr ThemeType classicPages[] = {
    ThemeTypeCity, ThemeTypeJapan, ThemeTypeGraveyard, ThemeTypeSea, ThemeTypeNightCity, ThemeTypeWestern,
    ThemeTypeForest, ThemeTypeCastle, ThemeTypeJapan2, ThemeTypePrehistory, ThemeTypeMars, ThemeTypePirates,
    ThemeTypeVampire, ThemeTypeRome, ThemeTypeSnowForest, ThemeTypeCircus, ThemeTypePrison, ThemeTypeEgypt,
    ThemeTypeViking, ThemeTypeLaboratory,
};
// The first 20 entries are all different and are the same themes as in classicPages, in another
// order. After them 16 places repeat some of these, and City stands here three times, so a theme
// doesn't tell its place.
constexpr ThemeType singlePages[] = {
    ThemeTypeCity, ThemeTypeJapan, ThemeTypeGraveyard, ThemeTypeSea, ThemeTypeNightCity, ThemeTypeWestern,
    ThemeTypeForest, ThemeTypeCastle, ThemeTypeJapan2, ThemeTypePirates, ThemeTypeVampire, ThemeTypeRome,
    ThemeTypeSnowForest, ThemeTypeCircus, ThemeTypePrison, ThemeTypeEgypt, ThemeTypeViking, ThemeTypeLaboratory,
    ThemeTypeMars, ThemeTypePrehistory, ThemeTypeCity, ThemeTypeSea, ThemeTypeWestern, ThemeTypeCastle,
    ThemeTypeNightCity, ThemeTypePirates, ThemeTypeVampire, ThemeTypeRome, ThemeTypeSnowForest, ThemeTypeCircus,
    ThemeTypeEgypt, ThemeTypePrison, ThemeTypeViking, ThemeTypeLaboratory, ThemeTypeJapan2, ThemeTypeCity,
};
// The themes of classicPages without Prehistory, Rome, Viking and Laboratory.
constexpr ThemeType hostageAndGrenadePages[] = {
    ThemeTypeCity, ThemeTypeJapan, ThemeTypeGraveyard, ThemeTypeSea, ThemeTypeNightCity, ThemeTypeWestern,
    ThemeTypeForest, ThemeTypeCastle, ThemeTypeJapan2, ThemeTypeMars, ThemeTypePirates, ThemeTypeVampire,
    ThemeTypeSnowForest, ThemeTypeCircus, ThemeTypePrison, ThemeTypeEgypt,
};
constexpr ThemeType vipPages[] = {
    ThemeTypeJapan2, ThemeTypeForest, ThemeTypeGraveyard, ThemeTypeCastle, ThemeTypePrehistory, ThemeTypeViking,
    ThemeTypeRome,
};
constexpr ThemeType backfirePages[] = {
    ThemeTypeNightCity, ThemeTypeJapan2, ThemeTypeGraveyard, ThemeTypePirates, ThemeTypePrehistory, ThemeTypeWestern,
    ThemeTypeForest, ThemeTypeCastle, ThemeTypePrison,
};
// Each theme fills three places in a row, so place / 3 gives the line: place 7, counted from 0, is
// in the third line, Graveyard. A new theme needs all three entries, or the lines after it fall
// out of step.
constexpr ThemeType missionPages[] = {
    ThemeTypeCity,      ThemeTypeCity,      ThemeTypeCity,
    ThemeTypeJapan,     ThemeTypeJapan,     ThemeTypeJapan,
    ThemeTypeGraveyard, ThemeTypeGraveyard, ThemeTypeGraveyard,
    ThemeTypeSea,       ThemeTypeSea,       ThemeTypeSea,
    ThemeTypeNightCity, ThemeTypeNightCity, ThemeTypeNightCity,
    ThemeTypeWestern,   ThemeTypeWestern,   ThemeTypeWestern,
    ThemeTypeForest,    ThemeTypeForest,    ThemeTypeForest,
    ThemeTypeCastle,    ThemeTypeCastle,    ThemeTypeCastle,
    ThemeTypeJapan2,    ThemeTypeJapan2,    ThemeTypeJapan2,
    ThemeTypeMars,      ThemeTypeMars,      ThemeTypeMars,
};
// clang-format on

}  // namespace

// Each span takes its length from its table, so a table can grow without a count to adjust
// elsewhere.
const std::span<const ThemeType> ThemeManager::levelThemes = classicPages;
const std::span<const ThemeType> ThemeManager::singleModeThemes = singlePages;
// This span and the next share one table: a change for one mode changes the other as well.
const std::span<const ThemeType> ThemeManager::hostageThemes = hostageAndGrenadePages;
const std::span<const ThemeType> ThemeManager::grenadeThemes = hostageAndGrenadePages;
const std::span<const ThemeType> ThemeManager::VIPThemes = vipPages;
const std::span<const ThemeType> ThemeManager::backfireThemes = backfirePages;
const std::span<const ThemeType> ThemeManager::missionThemes = missionPages;
