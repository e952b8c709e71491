/*
 * Creates the records from the built-in tables and lays the player's stored rows over them. The
 * order is fixed: records first, then the missing tables and columns, then the rows, and last
 * whatever is worked out from them, such as the current character and the VIP state. A row that
 * matches no record is ignored, so stored content that is no longer in the tables does no harm to
 * the load. Seasons get their levels and claimed gifts later, from loadSeason(). The database is
 * read and altered under storeMutex, which is released before anything that may post or save.
 */
#include "engine/Files.h"
#include "engine/SqliteFile.h"
#include "services/SettingsManager.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Count.h"
#include "world/Database.h"
#include "world/Economy.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/ProgressSchema.h"
#include "world/ResultSet.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <sqlite3.h>
#include <algorithm>
#include <cmath>

namespace {

constexpr int mostStars = 3;  // of a level

// The first record whose field has the value.
template <class Record>
Record* find(const std::vector<Record*>& records, auto field, int value) {
    const auto found = std::ranges::find(records, value, field);
    return found == records.end() ? nullptr : *found;
}

// The caller holds storeMutex, and the levels must have been created. Worlds and seasons both use
// their position as the key in this column, so their numbers must not overlap.
void applyLevelRows(Database& database, const WorldDescriptor* world) {
    const std::string query = Database::sql("SELECT * FROM Levels WHERE world=%i ORDER BY position", world->position);
    database.forEachRow(query, [&](const ResultSet& row) {
        LevelDescriptor* level = find(world->levels, &LevelDescriptor::position, row.intForColumn("position"));
        if (!level) return;
        level->id = row.intForColumn("id");
        // A stored 5 becomes 3, which keeps the sums of stars within what the levels can give.
        level->setStars(std::min(row.intForColumn("stars"), mostStars));
        level->skipped = row.boolForColumn("skipped");
    });
}

}  // namespace

void WorldManager::loadDescriptors() {
    const ObjectPool pool;
    createDailyRewards();
    createMiniGames();
    createPowerUps();
    createOnlineMiniGames();
    createCharacters();
    createSeasons();
    createWorlds();
    // Runs at each start; steps already done return at once. A step that adds a column needs its
    // table, so the order of schemaSteps counts. The loop stays outside the guard below because
    // updateSchema() locks the mutex itself.
    for (const SchemaStep& step : schemaSteps) SqliteFile::save([this, &step] { return updateSchema(step); });
    {
        const std::lock_guard guard(storeMutex);
        applyRows();
        EventManager::sharedInstance().loadDescriptors();
    }
    // Created after the rows were applied, so no stored lock is ever matched with one of these:
    // they depend on stars alone.
    createModeLocks();
    updateCurrentCharacter();
    updateNotPersistedLocks();
    updateVIP(false);
}

void WorldManager::createWorlds() {
    for (const WorldRow& row : worldRows) {
        auto* world = new WorldDescriptor;
        // The position equals the index in worlds, which worldAtIndex() and the stored rows rely
        // on. The order of worldRows therefore must not change once players have saved progress.
        world->setPosition(static_cast<int>(worlds.size()));
        world->levelsPerFile = row.levelsPerFile;
        if (!worlds.empty()) {
            world->previous = worlds.back();
            world->previous->next = world;
        }
        worlds.push_back(world);
        world->createLevels(row.levels);
        levels.insert(levels.end(), world->levels.begin(), world->levels.end());
    }
    WorldDescriptor* missions = worlds[WorldPositionMissions];
    // The missions world leaves itself out, since its sums include its sub-worlds and would
    // otherwise go round without end.
    std::ranges::copy_if(worlds, std::back_inserter(missions->subWorlds),
                         [=](const WorldDescriptor* world) { return world->hasMissions() && world != missions; });
}

// Makes sure that one table or column exists and returns SQLite's code, which SqliteFile::save()
// receives. Without a column the step creates the table. With table T, column C and definition
// INTEGER it runs ALTER TABLE 'T' ADD COLUMN 'C' INTEGER.
int WorldManager::updateSchema(const SchemaStep& step) {
    const std::lock_guard guard(storeMutex);
    // The file may have been impossible to write at the start, so it is tried again here. A file
    // that exists but didn't open is not replaced.
    if (!database->databaseOpened() && !Files::exists(database->getDatabasePath())) openDatabase();
    if (!database->databaseOpened()) return SQLITE_CANTOPEN;  // then this player isn't saved at all
    const auto& [table, column, definition] = step;
    if (column ? database->columnExists(table, column) : database->tableExists(table)) return SQLITE_OK;
    const std::string sql = column ? Database::sql("ALTER TABLE '%s' ADD COLUMN '%s' %s", table, column, definition)
                                   : Database::sql("CREATE TABLE '%s' %s", table, definition);
    if (database->_executeUpdate(sql)) return SQLITE_OK;
    // Read before the handle is used again, as a further call could replace SQLite's last error.
    const int answer = database->lastErrorCode();
    SqliteFile::takeIn(database->getSqlite3Handle());
    return answer;
}

// Called with storeMutex held, so nothing in these callbacks may post an event, save or ask a lock
// whether it is open. Setting an id marks the record as stored; those left negative get a row when
// they are first saved.
void WorldManager::applyRows() {
    database->forEachRow("SELECT * FROM Worlds ORDER BY position", [&](const ResultSet& row) {
        WorldDescriptor* world = worldAtIndex(row.intForColumn("position"));
        if (!world) return;
        world->id = row.intForColumn("id");
        // A row can open a world but not close one: 0 leaves the flag as it was.
        if (row.boolForColumn("unlocked")) world->locked = false;
    });
    for (const WorldDescriptor* world : worlds) applyLevelRows(*database, world);

    database->forEachRow("SELECT * FROM MiniGames WHERE 1", [&](const ResultSet& row) {
        MiniGameDescriptor* game = find(miniGames, &MiniGameDescriptor::referenceId, row.intForColumn("reference_id"));
        if (!game) return;
        game->setBestScore(row.intForColumn("score"));
        game->id = row.intForColumn("id");
    });
    database->forEachRow("SELECT * FROM OnlineMiniGames WHERE 1", [&](const ResultSet& row) {
        OnlineMiniGameDescriptor* game =
            find(onlineMiniGames, &OnlineMiniGameDescriptor::referenceId, row.intForColumn("reference_id"));
        if (!game) return;
        game->setBestScore(row.intForColumn("score"));
        game->setWins(row.counterForColumn("wins"));
        game->setDraws(row.counterForColumn("draws"));
        game->setLoses(row.counterForColumn("loses"));
        game->id = row.intForColumn("id");
    });
    database->forEachRow("SELECT * FROM ContentLocks WHERE 1", [&](const ResultSet& row) {
        const int id = row.intForColumn("reference_id");
        // Locks that are computed from progress are passed over even if their id matches, so a
        // stored row can't open them.
        const auto lock = std::ranges::find_if(
            contentLocks, [&](const auto* lock) { return lock->id == id && lock->shouldBePersisted(); });
        if (lock != contentLocks.end()) (*lock)->forceUnlocked(false);
    });

    database->forEachRow("SELECT * FROM Users WHERE 1 LIMIT 1", [&](const ResultSet& row) {
        user->id = row.intForColumn("id");
        // Read in 64 bits, so that a number too large for an int reaches countOf() whole instead
        // of cut off.
        user->skips = countOf(row.int64ForColumn("skips"));
        user->coins = countOf(row.int64ForColumn("coins"));
        user->tickets = countOf(row.int64ForColumn("tickets"));
        user->killCount = row.counterForColumn("kill_count");
        user->shotCount = row.counterForColumn("shot_count");
        const double playingTime = row.doubleForColumn("playing_time");
        // Infinity or NaN would spoil each later sum, so the time starts again from 0.
        user->playingTime = std::isfinite(playingTime) ? playingTime : 0;
        user->headshotCount = row.counterForColumn("headshot_count");
        user->firstCoins = row.boolForColumn("first_coins");
        user->dailyRewardIndex = row.counterForColumn("daily_reward_index");
        user->dailyRewardLastDate = row.dateForColumn("daily_reward_last_date");
    });
    // The id is still negative only when no row was read, which means a new player. Somebody who
    // has spent everything has a row and keeps the 0 coins.
    if (user->id < 0) {
        user->skips = Economy::firstSkips;
        user->coins = Economy::firstCoins;
    }
    database->forEachRow("SELECT * FROM VIPs WHERE 1 LIMIT 1", [&](const ResultSet& row) {
        vip->id = row.intForColumn("id");
        vip->day = row.counterForColumn("day");
        vip->enabled = row.boolForColumn("enabled");
        vip->introductory = row.boolForColumn("introductory");
        vip->expiration = row.dateForColumn("expiration");
        vip->lastDate = row.dateForColumn("last_date");
    });
    database->forEachRow("SELECT * FROM PowerUps WHERE 1", [&](const ResultSet& row) {
        PowerUpDescriptor* powerUp = powerUpForType(static_cast<PowerUpType>(row.intForColumn("type")));
        if (!powerUp) return;
        powerUp->id = row.intForColumn("id");
        powerUp->setCount(row.int64ForColumn("count"));
    });
}

// Each entry holds a reference to a member, so assigning mode.lock sets backfireLock, duelLock and
// the others, even though the array is const.
void WorldManager::createModeLocks() {
    const struct {
        ContentLockedDescriptor*& lock;
        int stars;
    } modes[] = {
        {backfireLock, Economy::starsForBackfire}, {duelLock, Economy::starsForDuels},
        {missionsLock, Economy::starsForMissions}, {grenadesLock, Economy::starsForGrenades},
        {hostagesLock, Economy::starsForHostages}, {seasonsLock, Economy::starsForSeasons},
    };
    for (const auto& mode : modes) {
        mode.lock = ContentLockedDescriptor::create(ContentLockedUnlockTypeStars, mode.stars);
        contentLocks.push_back(mode.lock);
    }
}

// Must follow loadDescriptors(), since the mode locks are null before it. The swap assigns
// constants instead of exchanging the two values, so a second call doesn't undo it. The later test
// wins: with both on, grenades and hostages require 10000.
void WorldManager::changeModeContentLockRequirements() {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    if (settings.swapGrenadesHostages > 0) {
        grenadesLock->required = Economy::starsForHostages;
        hostagesLock->required = Economy::starsForGrenades;
    }
    if (settings.singlePlayModeTest > 0)
        for (ContentLockedDescriptor* lock : {grenadesLock, hostagesLock, backfireLock}) lock->required = 10000;
}

// The answer of unLocked() is dropped; the call is made for its effect on the lock. It comes after
// applyRows() because these locks depend on loaded progress.
void WorldManager::updateNotPersistedLocks() {
    for (const CharacterDescriptor* character : characters)
        if (character->lock && !character->lock->shouldBePersisted()) character->lock->unLocked(false);
}

// The caller must not hold storeMutex, which is taken here.
void WorldManager::loadSeason(SeasonDescriptor* season) {
    if (season->loaded) return;
    const ObjectPool pool;
    const std::lock_guard guard(storeMutex);
    season->loaded = true;
    // 3 files of 20 levels make 60. They must exist before the rows are applied, because
    // applyLevelRows() looks them up by position.
    season->createLevels(season->levelsPerFile * season->numberOfLevelFiles);
    applyLevelRows(*database, season);
    database->forEachRow(
        Database::sql("SELECT * FROM SeasonGifts WHERE season=%i", season->position), [&](const ResultSet& row) {
            SeasonGiftDescriptor* gift =
                find(season->gifts, &SeasonGiftDescriptor::referenceId, row.intForColumn("reference_id"));
            // The row itself is the proof: a gift counts as claimed as soon as one exists,
            // whatever else it contains.
            if (gift) gift->claimed = true;
        });
}
