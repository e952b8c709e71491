/*
 * Compares the game's tables with the world that Progress holds and with the level files among the
 * assets. Several checks go both ways: a set or a map is filled from one side and then held
 * against the other, so that neither an entry without a partner nor a forgotten one passes. Three
 * of the four test cases make a Progress of their own, while the check of the themes reads
 * worldRows alone. The loops capture the entry they are at, so a failed check names it.
 */
#include "desktop/LevelFile.h"
#include "engine/Text.h"
#include "tests/world/Progress.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "world/BundleDescriptor.h"
#include "world/BundleManager.h"
#include "world/CharacterDescriptor.h"
#include "world/CharacterTable.h"
#include "world/DailyRewardDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/SeasonTable.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <doctest/doctest.h>
#include <filesystem>
#include <map>
#include <set>

TEST_CASE("every killer's skin is one character, with a name and a lock of its own") {
    Progress progress;
    const auto& characters = progress.world->characters;
    // The loop reads both lists by one index, so different sizes have to end the test here.
    REQUIRE(characters.size() == characterRows.size());
    std::set<const CharacterTheme*> skins;
    std::set<int> reported;
    for (std::size_t i = 0; i < characters.size(); ++i) {
        const CharacterDescriptor& character = *characters[i];
        CAPTURE(characterRows[i].type);
        CHECK(character.theme->type == characterRows[i].type);
        // insert() answers false in second for a number already in the set, which is how a
        // repeated referenceId shows.
        CHECK(reported.insert(character.referenceId).second);
        // A name that still equals its key, such as "chara." and the row's name, has no text
        // behind it.
        CHECK(character.name != std::string("chara.") + characterRows[i].name);
        // Only the first character is free from the start; it is also the one an unknown type
        // falls back to below.
        CHECK((character.lock == nullptr) == (i == 0));
        if (character.lock && character.lock->unlockType == ContentLockedUnlockTypeBundle) {
            REQUIRE(character.lock->bundle);
            CHECK(character.lock->bundle->characterType == character.theme->type);
        }
        CHECK(skins.insert(character.theme).second);
    }
    // The reverse of the loop above: a skin flagged as a killer must belong to a character, and
    // any other skin to none.
    for (const auto& skin : ThemeManager::sharedInstance().characters) {
        CAPTURE(skin->type);
        CHECK(skins.contains(skin.get()) == skin->isKiller);
    }
    CHECK(progress.world->characterForType("nobody") == characters.front());
    for (const auto& pack : BundleManager::sharedInstance().bundles) {
        CAPTURE(pack->key);
        CHECK((pack->hidden || progress.world->characterForBundle(pack.get())));
    }

    // Ids have to differ only among the locks that are persisted, since two of those with one id
    // could not be told apart in storage. The others may repeat an id.
    std::set<int> stored;
    for (const ContentLockedDescriptor* lock : progress.world->contentLocks) {
        CAPTURE(lock->id);
        if (lock->shouldBePersisted()) CHECK(stored.insert(lock->id).second);
    }
}

TEST_CASE("whatever the calendar and the seasons give is locked until then") {
    Progress progress;
    const WorldManager& world = *progress.world;
    // Days that give neither a character nor a mini-game put a null in here, which does no harm
    // because the loop over contentLocks looks up real locks.
    std::set<const ContentLockedDescriptor*> given;
    for (const DailyRewardDescriptor* day : world.dailyRewards) {
        CAPTURE(day->day);
        const ContentLockedDescriptor* lock = nullptr;
        if (day->type == DailyRewardTypeCharacter) lock = world.characterForType(day->character)->lock;
        if (day->type == DailyRewardTypeMiniGame) lock = world.miniGameForType(day->miniGame)->lock;
        CHECK((!lock || lock->unlockType == ContentLockedUnlockTypeDailyReward));
        given.insert(lock);
    }
    // The other direction: a lock that waits for a daily reward would never open if no day of the
    // calendar gave it.
    for (const ContentLockedDescriptor* lock : world.contentLocks) {
        CAPTURE(lock->id);
        CHECK((lock->unlockType != ContentLockedUnlockTypeDailyReward || given.contains(lock)));
    }

    // The seasons are listed from the newest to the oldest, so their positions count down to
    // firstSeason. With three seasons id starts at firstSeason + 3, and the positions expected are
    // firstSeason + 2, + 1 and + 0.
    int id = firstSeason + static_cast<int>(world.seasons.size());
    const SeasonRow* row = seasonRows.data();
    for (SeasonDescriptor* season : world.seasons) {
        CAPTURE(season->name);
        CHECK(season->title != row++->title);  // a key, which has a text
        CHECK(season->position == --id);
        CHECK(season->themeForPage(0) == season->getThemes().at(0));
        CHECK(season->themeForPage(0) != ThemeTypeCity);
        int place = 0, stars = 0;
        for (const SeasonGiftDescriptor* gift : season->gifts) {
            CHECK(gift->season == season);
            CHECK(gift->referenceId == place++);
            // std::exchange() hands back the previous gift's threshold while storing this one's,
            // so the thresholds may stay level but never fall.
            CHECK(gift->starsNeeded >= std::exchange(stars, gift->starsNeeded));
        }
        const SeasonGiftDescriptor& last = *season->gifts.back();
        const CharacterDescriptor* character = world.characterForType(last.character);
        CHECK(character->theme->type == last.character);
        CHECK(character->lock->unlockType == ContentLockedUnlockTypeSeasonGift);
        // The season is loaded before its levels are counted. The last gift then has to cost every
        // star there is: three for each level, so 96 in a season of 32.
        progress.world->loadSeason(season);
        CHECK(last.starsNeeded == 3 * season->numberOfLevels());
    }
}

TEST_CASE("every page of every world has a theme") {
    for (const WorldRow& row : worldRows) {
        CAPTURE(row.gameMode);
        // A row with a missionsTitle is the world of missions, where each level needs a theme of
        // its own. Elsewhere a page is one file: 24 levels at 12 to a file need two themes.
        const bool isMission = row.missionsTitle;
        const int pages = isMission ? row.levels : row.levels / row.levelsPerFile;
        CHECK(pages <= static_cast<int>(row.themes->size()));
        // The division above drops a remainder, so levels beyond the last full file would get
        // neither a page nor a theme.
        CHECK((isMission || row.levels % row.levelsPerFile == 0));
    }
}

TEST_CASE("every level file has a place in the game, and every place its file") {
    Progress progress;
    // Stands for a mission's number of steps, which the tables don't give; for such a file only
    // its presence is checked.
    constexpr int anyNumber = 0;
    std::map<std::string, int> places;  // by the file's name: how many levels it holds
    // Builds names such as "world1-0": the kind, the number of the world or season, and the file
    // counted from zero.
    const auto add = [&](const char* kind, int number, int files, int levels) {
        for (int file = 0; file < files; ++file) places[engine::format("%s%d-%d", kind, number, file)] = levels;
    };
    for (const WorldRow& row : worldRows) {
        // The row's distance from the start of the table is the number in its files' names, so
        // reordering worldRows would mean renaming files.
        const int world = static_cast<int>(&row - worldRows.data());
        if (row.missionsTitle)
            add("mission", world, row.levels, anyNumber);
        else
            add("world", world, row.levels / row.levelsPerFile, row.levelsPerFile);
    }
    for (const SeasonDescriptor* season : progress.world->seasons)
        add("season", season->position - firstSeason, season->numberOfLevelFiles, season->levelsPerFile);

    // One file that must exist leads to the folder, whose whole content is then walked.
    const std::filesystem::path first = engine::Files::find("Levels/world0-0.json");
    for (const auto& file : std::filesystem::directory_iterator(first.parent_path())) {
        const std::string name = file.path().stem().string();
        if (name.starts_with("duel")) continue;
        CAPTURE(name);
        // extract() takes the entry out of the map, so whatever remains after the loop is a place
        // without a file. For an unknown name it returns an empty handle, which fails the check.
        const auto place = places.extract(name);
        CHECK_MESSAGE(place, "WorldTable.cpp has no place for this file");
        std::string error;
        if (place && place.mapped() != anyNumber)
            CHECK(static_cast<int>(readLevels(file.path().string(), error).Size()) == place.mapped());
    }
    for (const auto& [name, levels] : places) FAIL_CHECK("assets/levels lacks " << name << ".txt");
}
