/*
 * Picks the themes and level files of a season, with the city for pages beyond its themes.
 */
#include "world/SeasonDescriptor.h"

#include "world/WorldPosition.h"

ThemeType SeasonDescriptor::themeForPage(int page) {
    return page >= 0 && page < static_cast<int>(themes.size()) ? themes[page] : ThemeTypeCity;
}

const rapidjson::Document* SeasonDescriptor::worldDictionary(int level) {
    // Files count from 0, so the first season begins with season0-0.json.
    return levelFile("season", position - firstSeason, level);
}
