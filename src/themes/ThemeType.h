/*
 * Numbers the themes from zero by their position in the list.
 */
#pragma once

#include <cstdint>

// Level files and stored levels keep the numbers.
enum ThemeType : std::int32_t {
    ThemeTypeCity,
    ThemeTypeSnowCity,
    ThemeTypeJapan,
    ThemeTypeGraveyard,
    ThemeTypeWestern,
    ThemeTypeSea,
    ThemeTypeNightCity,
    ThemeTypeMars,
    ThemeTypeCastle,
    ThemeTypeEgypt,
    ThemeTypeForest,
    ThemeTypeSnowForest,
    ThemeTypeChristmasForest,
    ThemeTypeCircus,
    ThemeTypePirates,
    ThemeTypeVampire,
    ThemeTypeJapan2,
    ThemeTypePrison,
    ThemeTypeViking,
    ThemeTypePrehistory,
    ThemeTypeRome,
    ThemeTypeLaboratory,
    ThemeTypeHalloween,
    ThemeTypeChina,
    ThemeTypeValentine,
    ThemeTypeStPatrick,
    ThemeTypeEaster,
    // This is 27. A new theme goes after it, because a name inserted higher up would shift the
    // numbers of those that follow and give stored levels another theme.
    ThemeTypeSpaceStarship,
};
