#pragma once

#include "world/WorldDescriptor.h"

#include <string>
#include <vector>

class SeasonGiftDescriptor;

// A world for a time of the year, with a character to win. Its position is its number, from 1000.
class SeasonDescriptor : public WorldDescriptor {
public:
    ThemeType themeForPage(int page) override;
    const rapidjson::Document* worldDictionary(int level) override;
    const std::vector<ThemeType>& getThemes() const { return themes; }

    bool loaded = false;  // WorldManager::loadSeason() makes its levels
    int numberOfLevelFiles = 1;
    std::string name, title;  // the title in the player's language
    std::string picture;
    std::vector<SeasonGiftDescriptor*> gifts;  // by stars
    std::vector<ThemeType> themes;             // one for each file
};
