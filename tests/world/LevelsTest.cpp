/*
 * Follows a level from its file to its stars and its reports. SmallWorld links a few levels in
 * memory, and LevelFolder puts written files in place of the game's, so load() and loadMission()
 * read exactly what a test wrote. The file's name comes from the world's position and the level's
 * page, the entry from the level's place on that page. Damaged files are read the same way and
 * must leave the defaults behind.
 */
#include "desktop/StartUp.h"
#include "engine/Files.h"
#include "tests/TemporaryFolder.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <doctest/doctest.h>
#include <deque>

namespace {

// A world whose levels are chained by next and point back to it, as setStars() needs to open the
// following one. The links are addresses within this object, so it must not be copied or moved.
struct SmallWorld {
    SmallWorld(int position, int count) {
        world.setPosition(position);
        world.levelsPerFile = 12;
        for (int i = 0; i < count; ++i) {
            LevelDescriptor& level = levels.emplace_back();
            level.world = &world;
            level.setPosition(i);
            if (i > 0) levels[i - 1].next = &level;
            world.levels.push_back(&level);
        }
    }

    // Joins the positions of the open levels: "0134" means that only level 2 is locked. With more
    // than ten levels the digits would run together.
    std::string openLevels() const {
        std::string open;
        for (const LevelDescriptor& level : levels)
            if (!level.locked) open += std::to_string(level.position);
        return open;
    }

    WorldDescriptor world;
    // A deque leaves its elements in place as it grows at the end; a vector could move them and
    // break the pointers in next and world.levels.
    std::deque<LevelDescriptor> levels;
};

// Level files in place of the game's.
struct LevelFolder : TemporaryFolder {
    LevelFolder() {
        engine::Files::createFolder(path + "Levels");
        engine::Files::setAssetRoot(path);
    }
    // Runs before the base class is destroyed, so the asset root points back to the game's files
    // while the temporary folder is still there.
    ~LevelFolder() { findAssets(); }
    void write(const std::string& name, const std::string& text) {
        engine::Files::write(path + "Levels/" + name + ".json", text);
    }
};

}  // namespace

TEST_CASE("stars open the next level and are paid once") {
    SmallWorld small(WorldPositionClassic, 5);
    CHECK(small.openLevels() == "0");

    // The attempts follow each other on one world. The best result is kept and only the gain is
    // paid: after 2 stars, a try with 1 keeps 2 and pays 0, and one with 3 pays 1. Finishing the
    // locked level 3 without stars still counts as a change and opens both it and level 4.
    const struct {
        int level, stars;
        int kept, paid;
        bool changes;
        const char* open;
    } attempts[] = {
        {0, 2, 2, 2, true, "01"},   {0, 1, 2, 0, false, "01"},  {0, 3, 3, 1, true, "01"},
        {3, 0, 0, 0, true, "0134"}, {3, 1, 1, 1, true, "0134"}, {4, 3, 3, 3, true, "0134"},
    };
    for (const auto& a : attempts) {
        CAPTURE(a.level);
        CAPTURE(a.stars);
        LevelDescriptor& level = small.levels[a.level];
        // newStars() and didChangeFromSavedState() measure from this point, so it has to come
        // before the stars are set.
        level.saveState();
        level.setStars(a.stars);
        CHECK(level.stars == a.kept);
        CHECK(level.newStars() == a.paid);
        CHECK(level.didChangeFromSavedState() == a.changes);
        CHECK(small.openLevels() == a.open);
    }
    // Levels 3 and 4 are open too, but they lie beyond the locked level 2.
    CHECK(small.world.lastUnlockedLevel() == &small.levels[1]);
    // The stars of all levels added up: 3 + 0 + 0 + 1 + 3.
    CHECK(small.world.numberOfSpecialComplete() == 7);

    LevelDescriptor& skipped = small.levels[3];
    skipped.saveState();
    // Skipping is a change by itself, though the stars stay the same.
    skipped.skipped = true;
    CHECK(skipped.didChangeFromSavedState());
    CHECK(small.world.numberOfComplete() == 2);

    // Stars on a VIP level open neither that level nor the next.
    SmallWorld vip(WorldPositionVIP, 3);
    vip.levels[1].isVIP = true;
    vip.levels[1].setStars(3);
    CHECK(vip.levels[1].stars == 3);
    CHECK(vip.openLevels() == "0");
}

TEST_CASE("a level is found in the file of its page") {
    LevelFolder folder;
    std::string entries;
    for (int i = 0; i < 12; ++i) entries += (i ? "," : "") + (R"({"tr":)" + std::to_string(i) + R"(,"j":{"poly":[]}})");
    folder.write("world1-1", R"({"cs":[)" + entries + "]}");
    folder.write("season7-0", R"({"cs":[{"tr":5,"j":{},"d":{"a":1}}]})");

    SmallWorld small(WorldPositionGrenades, 24);
    // At 12 levels to a file, level 20 is on page 1 with entry 8 (20 = 12 + 8), and each entry's
    // "tr" is its own index.
    small.levels[20].load();
    CHECK(small.levels[20].perfectShots == 8);
    CHECK(small.levels[20].body.HasMember("poly"));
    // Levels 12 and 23 are the first and last on that page.
    CHECK(small.world.worldDictionary(12) == small.world.worldDictionary(23));
    small.levels[20].perfectShots = 0;
    small.levels[20].load();
    CHECK(small.levels[20].perfectShots == 0);  // not read again

    SeasonDescriptor season;
    // The season's file is numbered from firstSeason, hence "season7-0".
    season.setPosition(firstSeason + 7);
    season.levelsPerFile = 32;
    season.themes = {ThemeTypeEaster};
    LevelDescriptor level;
    level.world = &season;
    level.load();
    CHECK(level.perfectShots == 5);
    CHECK(level.extra["a"].GetInt() == 1);
    CHECK(level.findThemeType() == ThemeTypeEaster);
    CHECK(season.gameMode() == "seasons");
}

TEST_CASE("a mission is a chain of levels with one theme, started anew each time") {
    LevelFolder folder;
    // The second step has no body and the third no shots; both still count as steps, the third
    // with 0, so the total is 2 + 3 + 0 + 4 = 9.
    folder.write("mission2-5", R"({"cs":[{"tr":2,"j":{}},{"tr":3},{"j":{}},{"tr":4}]})");
    SmallWorld missions(WorldPositionMissions, 6);
    LevelDescriptor& level = missions.levels[5];
    // The mission's own theme shows only once the mission is loaded.
    CHECK(level.findThemeType() == ThemeTypeCity);

    MissionDescriptor* mission = level.loadMission();
    CHECK(level.findThemeType() == ThemeTypeJapan);
    CHECK(mission->totalShots == 9);
    std::string steps;
    for (; !mission->complete(); mission->nextLevel()) steps += std::to_string(mission->currentLevel()->perfectShots);
    CHECK(steps == "2304");
    CHECK(mission->currentLevel() == nullptr);
    // The same object comes back, set to its first step again.
    CHECK(level.loadMission() == mission);
    CHECK(mission->currentLevel()->perfectShots == 2);
}

TEST_CASE("what is damaged in a level file counts as absent") {
    LevelFolder folder;
    // A file that doesn't parse or has no list under "cs" gives no steps at all. Within a list
    // every element is a step, even 7 or null, and each field is judged alone: 3.5 is no number of
    // shots, but the body beside it is kept, and a "d" that is no object is dropped without harm
    // to the rest.
    const struct {
        const char* text;  // null: no file
        int shots;
        bool hasBody;
        int steps;
    } files[] = {
        {nullptr, 0, false, 0},
        {"", 0, false, 0},
        {R"({"cs":[{"tr":3,"j":{}})", 0, false, 0},
        {"[1]", 0, false, 0},
        {R"({"cs":{"tr":3}})", 0, false, 0},
        {R"({"cs":[]})", 0, false, 0},
        {R"({"cs":[7]})", 0, false, 1},
        {R"({"cs":[{"tr":"3","j":[]}]})", 0, false, 1},
        {R"({"cs":[{"tr":3.5,"j":{}}]})", 0, true, 1},
        {R"({"cs":[{"tr":3,"j":{},"d":5},null]})", 3, true, 2},
    };
    // The files stay in the folder from case to case, so the case without a file has to come
    // first.
    for (const auto& file : files) {
        CAPTURE(file.text);
        // A new world for each case, as a level that has been loaded is not read again.
        SmallWorld small(WorldPositionMissions, 1);
        if (file.text) {
            folder.write("world2-0", file.text);
            folder.write("mission2-0", file.text);
        }
        LevelDescriptor& level = small.levels.front();
        level.load();
        CHECK(level.perfectShots == file.shots);
        CHECK(level.body.IsObject() == file.hasBody);
        CHECK(level.extra.IsNull());
        CHECK(level.loadMission()->numberOfLevels() == file.steps);
        // In this table only the first step ever has shots, so the mission's total equals the
        // level's own.
        CHECK(level.mission->totalShots == file.shots);
    }
}

TEST_CASE("reports name levels from one, except for the partner's key") {
    SmallWorld small(WorldPositionBackfire, 2);
    const LevelDescriptor& level = small.levels[1];
    // The key counts levels from zero, while both event dictionaries below call the same level 2.
    CHECK(level.getLevelStringKey() == "5_1");
    CHECK(level.eventDictionary() == ValueMap{{"world", 5}, {"level", 2}, {"status", "undone"}});
    small.levels[1].setStars(2);
    CHECK(level.status() == "start:2");
    CHECK(level.dnaEventDictionaryWithShotsAllowed(4, 3) == ValueMap{{"worldID", 5},
                                                                     {"game_mode", "friendly_fire"},
                                                                     {"levelID", 2},
                                                                     {"stars", 2},
                                                                     {"shotsAllowed", 4},
                                                                     {"shotsUsed", 3}});
}
