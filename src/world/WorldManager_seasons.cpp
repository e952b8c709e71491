/*
 * Turns the rows of the season table into season descriptors with their gifts. createSeasons has
 * createSeason build and register each season, then adds the table's gifts in order and a
 * character as the last one. The manager's list keeps the seasons in table order.
 */
#include "services/LocalizationManager.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/SeasonTable.h"
#include "world/WorldManager.h"

namespace {

constexpr int levelsOfSeason = 32, starsOfLevel = 3;

void addGift(SeasonDescriptor* season, SeasonGiftDescriptor* gift) {
    gift->season = season;
    // Taken before the gift is added, so references run 0, 1, 2 within a season. Saved gifts carry
    // this number, so reordering a season's gifts would change what they refer to.
    gift->referenceId = static_cast<int>(season->gifts.size());
    season->gifts.push_back(gift);
}

}  // namespace

void WorldManager::createSeasons() {
    for (const SeasonRow& row : seasonRows) {
        const std::string title = localized(row.title);
        SeasonDescriptor* season = createSeason(row.id, row.name, title, row.picture, 1, levelsOfSeason);
        season->themes = {row.theme};
        for (const Economy::SeasonGift& gift : row.gifts)
            addGift(season, SeasonGiftDescriptor::gift(gift.type, gift.powerUp, "", gift.amount, gift.stars));
        // 32 levels with 3 stars each make 96, so the character takes every star of the season.
        addGift(season, SeasonGiftDescriptor::gift(GiftTypeChosenCharacter, PowerUpTypeNone, row.character, 0,
                                                   levelsOfSeason * starsOfLevel));
    }
}

SeasonDescriptor* WorldManager::createSeason(int id, const std::string& name, const std::string& title,
                                             const std::string& picture, int levelFiles, int levelsPerFile) {
    SeasonDescriptor* season = new SeasonDescriptor;
    season->setPosition(id);
    season->name = name;
    season->title = title;
    season->picture = picture;
    season->numberOfLevelFiles = levelFiles;
    season->levelsPerFile = levelsPerFile;
    seasons.push_back(season);
    return season;
}
