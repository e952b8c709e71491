/*
 * Holds the look of the themes as constant data, one row for each ThemeType. Styles that several
 * themes share stand as constants before the table; the others are written out in their row. The
 * rows don't follow the enum's order: index 4 holds the Sea, while ThemeTypeWestern has the number
 * 4, so look a row up by its type field and not by its index. Colours stay hex strings here and
 * are not parsed. Chapters can't serve as keys either, since Rome and StPatrick both have "rome",
 * and Valentine and Space Starship both have "starship".
 */
#include "themes/ThemeTable.h"

#include "themes/SolidBodyTheme.h"

namespace {

// Short names for the border field, to keep the rows narrow. Where dashes go with a pattern shade,
// that shade repeats the fill's hex, darkened by 0.05 under dots and by 0.08 under a band. Whoever
// changes such a fill has to change the hex in both places.
constexpr std::int32_t band = BorderStyleBand, dots = BorderStyleDots;

// Shared by City and StPatrick. Three colours fill the places of fill, border and inner line; the
// pattern and skull shades stay null, which means transparent. The Castle row has the same three
// colours written out with another pattern, so a change here does not reach it.
constexpr FixedStyle grayBricks = {band, PatternTypeSocketBricks, {"59666c", "7c8e95", "c0ced4"}};
// Shared by Night City and China, both times together with nightTeal. Like grayBricks it leaves
// the mortar at the default, black mixed in at 0.25.
constexpr FixedStyle nightBricks = {band, PatternTypeSocketBricks, {"525f6d", "6a7b8a", "9aa8b6"}};
// Shared by Forest and Easter. The fourth shade is the fill again, 0.05 darker, so the dashes
// stand out slightly from the ground.
constexpr FixedStyle grass = {dots, PatternTypeDashes, {"493d32", "70963e", "9ece5f", {"493d32", 0.05f}}};
// Shared by both snow forests. Fill and dashes are those of grass. The first true repeats the
// default of hasOuterBorder, because fields are filled in order and it must be given to reach
// hideInnerLine, the second.
constexpr FixedStyle snow = {dots, PatternTypeDashes, {"493d32", "ffffff", "eeeeee", {"493d32", 0.05f}}, true, true};

// The most used movable style: City, Snow City, Sea, StPatrick and Space Starship. Its inner line
// is not listed, as it comes from the border, "43928c", darkened by the default 0.1. Rome's own
// style is the one that sets another value, 0.2.
constexpr DynamicStyle teal = {"4db4ac", "43928c", "61c1ba"};
// For Night City and China; a change shows in both.
constexpr DynamicStyle nightTeal = {"49959a", "427d84", "579ea4"};
// For Forest, both snow forests, Prehistory and Easter, so it has to suit grass as well as snow.
constexpr DynamicStyle rock = {"77807f", "626867", "8a9594"};
// For Halloween and Valentine, whose fixed styles differ in border, pattern and colours.
constexpr DynamicStyle plum = {"6d5c66", "5b4c55", "7f6d78"};

// clang-format off
constexpr ThemeRow rows[] = {
    {ThemeTypeCity,            "City",             "bulletcity",   "city",                  "68d3ff", "gangster",
        grayBricks, teal},
    {ThemeTypeSnowCity,        "Snow City",        "turkey",       "snow_city",             "b7e5fe", "turkey",
        {band, PatternTypeSocketBricks, {"828b8e", "e4f7ff", "ffffff"}}, teal},
    {ThemeTypeJapan,           "Japan",            "shogun",       "japan",                 "ffe868", "ninja",
        {band, PatternTypeSocketBricks, {"3a7573", "4b9c99", "7fcecb"}}, {"8b60b0", "694c81", "9c70c2"},
        {"fd3f26", "2654fd", "5cdf42", "fbcd17"}},
    {ThemeTypeGraveyard,       "Graveyard",        "graveyard",    "graveyard",             "936cad", "zombie",
        {dots, PatternTypeSkulls, {"5e656e", "65765c", "7e966b", "545b63", "afb2b7"}}, {"716e5a", "5b594b", "838069"}},
    {ThemeTypeSea,             "Sea",              "beach",        "sea",                   "68ddff", "swimmer",
        {band, PatternTypeDashes, {"f1ea9b", "f7c869", "f6f0ac", {"f1ea9b", 0.08f}}}, teal},
    {ThemeTypeNightCity,       "Night City",       "bulletcity2",  "city_night",            "414d70", "punk",
        nightBricks, nightTeal},
    {ThemeTypeWestern,         "Western",          "farwest",      "western",               "ffb155", "cowboy",
        {band, PatternTypeDashes, {"edd38d", "ceb570", "f4dc9c", {"edd38d", 0.08f}}, false},
        {"7fb266", "6e965a", "8dc671"}},
    {ThemeTypeForest,          "Forest",           "forest",       "forest",                "68ddff", "lumberjack",
        grass, rock},
    {ThemeTypeCastle,          "Castle",           "fortress",     "castle",                "6bd3ff", "armor",
        {band, PatternTypeBricks, {"59666c", "7c8e95", "c0ced4"}}, {"b971c6", "9b63a5", "c389ce"},
        {"fd3f26", "2654fd", "be26fd", "fbcd17"}},
    {ThemeTypeMars,            "Mars",             "unknowplanet", "mars",                  "a0e37b", "martian",
        {band, PatternTypeDashes, {"f1963c", "e27c39", "f1963c", {"f1963c", 0.08f}}, false},
        {"2dc5e0", "2793a6", "64dcf1"}},
    {ThemeTypeEgypt,           "Egypt",            "pyramid",      "egypt",                 "847759", "mummy",
        {band, PatternTypeGlyphs, {"fae275", "895d3d", "b68968"}, true, false, "585243"},
        {"ffdd00", "ffba00", "ffe95d"}},
    {ThemeTypeCircus,          "Circus",           "circus",       "circus",                "1b2d56", "clown",
        {band, PatternTypeDashes, {"e6d9b2", "9d8565", "c1a98a", {"e6d9b2", 0.08f}}, false},
        {"54dc54", "37a837", "6ee56e"}, {"fbcd17", "fb9217", "be26fd", "2654fd"}},
    {ThemeTypePirates,         "Pirates",          "pirateship",   "pirate",                "68ddff", "pirate",
        {band, PatternTypePlanks, {"765140", "d19d60", "efd8bd"}}, {"5c85c1", "49658d", "749bd4"}},
    {ThemeTypeVampire,         "Vampire",          "vampire",      "vampire",               "64616e", "vampire",
        {band, PatternTypeBricks, {"49464f", "302e37", "a8a5b4"}}, {"cc4f4b", "98403d", "d56d6a"},
        {"2654fd", "be26fd", "5cdf42", "fcac2d"}},
    {ThemeTypeSnowForest,      "Snow Forest",      "snowforest",   "snow_forest",           "94a8ae", "trapper",
        snow, rock},
    {ThemeTypeChristmasForest, "Christmas Forest", "northpole",    "snow_forest_christmas", "94a8ae", "santa",
        snow, rock},
    {ThemeTypeJapan2,          "Japan 2",          "shogun2",      "japan_2",               "fca0b9", "samurai",
        {band, PatternTypeSocketBricks, {"3a5e75", "56819c", "96c1dd"}}, {"f4ad31", "bf882a", "ffc561"}},
    {ThemeTypePrison,          "Prison",           "penitentiary", "prison",                "acdbe8", "prisoner",
        {band, PatternTypeSkulls, {"6f6359", "393732", "000000", {"6f6359", 0.08f}, "efecd9"}},
        {"b578c2", "8c5298", "c68bd2"}, {"fd3f26", "be26fd", "2654fd", "5cdf42"}},
    {ThemeTypePrehistory,      "Prehistory",       "prehistory",   "prehistory",            "ffda68", "caveman",
        {dots, PatternTypeDashes, {"663f30", "669f2a", "8cc84d", {"663f30", 0.05f}}}, rock},
    {ThemeTypeViking,          "Viking",           "drakkar",      "viking",                "a9cad4", "viking",
        {band, PatternTypePlanks, {"765140", "d18d60", "f2c7ab"}}, {"ae4d4d", "854848", "bf6767"}},
    {ThemeTypeRome,            "Rome",             "rome",         "rome",                  "68d3ff", "roman",
        {band, PatternTypeLargeBricks, {"f7f0cc", "c18f6d", "a67c60"}, true, false, "9d9984", 0.4f},
        {"c58a56", "a27145", "d7a376", 0.2f}},
    {ThemeTypeLaboratory,      "Laboratory",       "laboratory",   "laboratory",            "5d6776", "rick",
        {band, PatternTypeBricks, {"657080", "828ea0", "a9b6c9"}}, {"694888", "542a62", "815fa2"},
        {"fd3f26", "2654fd", "5cdf42", "fbcd17"}},
    {ThemeTypeHalloween,       "Halloween",        "halloween",    "halloween",             "d38c3f", "pumpkin",
        {dots, PatternTypeSkulls, {"685542", "65624e", "817e6a", "5c4c3c", "bab7a7"}}, plum},
    {ThemeTypeChina,           "CHINA",            "china",        "chinese",               "454678", "chinese",
        nightBricks, nightTeal},
    {ThemeTypeValentine,       "VALENTINE",        "starship",     "valentine",             "f9dcdc", "valentine",
        {band, PatternTypeSocketBricks, {"55434c", "7c707c", "a496a2"}}, plum},
    {ThemeTypeStPatrick,       "STPATRICK",        "rome",         "stpatrick",             "87e8fb", "leprechaun",
        grayBricks, teal},
    {ThemeTypeEaster,          "Easter",           "garden",       "easter",                "9cfcff", "bunny",
        grass, rock},
    {ThemeTypeSpaceStarship,   "Space Starship",   "starship",     "starship",              "64858c", "kong",
        {band, PatternTypeDashes, {"a6b7c0", "aac3cb", "cbe7f0", {"a6b7c0", 0.08f}}}, teal},
};
// clang-format on

}  // namespace

// Constants at namespace scope are private to their file by default; the extern declaration in the
// header, included above, makes this one visible elsewhere. The span doesn't copy the rows, which
// live as long as the program. It is set up at compile time, so code that runs during static
// initialization can already read it.
const std::span<const ThemeRow> themeRows = rows;
