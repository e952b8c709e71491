// Each record is one row of its table.
#include "engine/Events.h"
#include "engine/Log.h"
#include "engine/SqliteFile.h"
#include "services/Notifications.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Database.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

#include <sqlite3.h>
#include <algorithm>
#include <array>
#include <utility>

namespace {

// Asking a lock opens it when its time has come.
void askLocks(const std::vector<ContentLockedDescriptor*>& locks, ContentLockedUnlockType type) {
    for (ContentLockedDescriptor* lock : locks)
        if (lock->unlockType == type) lock->unLocked();
}

}  // namespace

// Joins each record that writeRecord stores, so coins, tickets and counters are kept or lost
// together with it. The values are put into the text at the call.
WorldManager::Row WorldManager::walletRow() const {
    return {&user->id, "INSERT INTO Users ('skips') values (0)",
            Database::sql("UPDATE Users SET skips=%i, kill_count=%i, "
                          "shot_count=%i, playing_time=%f, "
                          "headshot_count=%i, coins=%i, tickets=%i, "
                          "first_coins=%i, daily_reward_index=%i, "
                          "daily_reward_last_date=%lf",
                          user->skips, user->killCount, user->shotCount, user->playingTime, user->headshotCount,
                          user->coins, user->tickets, user->firstCoins, user->dailyRewardIndex,
                          static_cast<double>(user->dailyRewardLastDate))};
}

// Inserts only a record that has no row yet, then aims the update at its row. With *row.id at 5
// the update ends in WHERE id=5; with -1 the insert runs first, and if SQLite numbers the new row
// 12, the update ends in WHERE id=12. A row without texts does nothing and counts as stored.
bool WorldManager::storeRow(Row& row) {
    // A null id also gives -1, so such records are inserted at each save. The number stays in the
    // row, not in the descriptor, because the transaction can still fail.
    row.number = row.id ? *row.id : -1;
    if (row.number < 0 && !row.insert.empty()) {
        if (!database->executeUpdateWithValues(row.insert, row.values ? row.values() : ValueList())) return false;
        row.number = static_cast<int>(database->lastInsertRowId());
    }
    return row.update.empty() || database->_executeUpdate(row.update + " WHERE id=" + std::to_string(row.number));
}

// Stores the record and the wallet in one transaction, both or neither. The texts are complete
// before SqliteFile::save gets the function, but the ids are reached through pointers when it
// runs, so the descriptors must still exist then.
void WorldManager::writeRecord(Row row) {
    SqliteFile::save([this, rows = std::array{std::move(row), walletRow()}]() mutable {
        if (!database->databaseOpened()) return SQLITE_CANTOPEN;
        // Held from begin to commit or rollback, so another save can't slip its statements in
        // between or change the last inserted number.
        const std::lock_guard guard(storeMutex);
        const bool begun = database->beginTransaction();
        const auto store = [this](Row& row) { return storeRow(row); };
        if (begun && std::ranges::all_of(rows, store) && database->commit()) {
            // Only now do the rows surely exist. An id handed out before a rollback would make the
            // next save skip the insert and update a row that isn't there.
            for (const Row& row : rows)
                if (row.id) *row.id = row.number;
            return SQLITE_OK;
        }
        // Code and message are read before the rollback, since a further call on the connection
        // can replace them.
        const int answer = database->lastErrorCode();
        log("The progress couldn't be saved: %s", database->lastErrorMessage().c_str());
        if (begun) database->rollback();
        SqliteFile::takeIn(database->getSqlite3Handle());
        return answer;
    });
}

void WorldManager::persistUserDescriptor(UserDescriptor* user) {
    // An empty row passes through storeRow without a statement, so only the wallet row is written,
    // from the manager's own user.
    if (user) writeRecord({});
}

void WorldManager::persistVIPDescriptor(VIPDescriptor* vip) {
    if (!vip) return;
    writeRecord({&vip->id, "INSERT INTO VIPs ('enabled') values (0)",
                 Database::sql("UPDATE VIPs SET expiration=%lf, enabled=%i, "
                               "introductory=%i, last_date=%lf, day=%i",
                               static_cast<double>(vip->expiration), vip->enabled, vip->introductory,
                               static_cast<double>(vip->lastDate), vip->day)});
}

void WorldManager::persistPowerUpDescriptor(PowerUpDescriptor* powerUp) {
    if (!powerUp) return;
    writeRecord({&powerUp->id, Database::sql("INSERT INTO PowerUps ('type') values (%i)", powerUp->type),
                 Database::sql("UPDATE PowerUps SET count=%i", powerUp->count)});
}

void WorldManager::persistMiniGameDescriptor(MiniGameDescriptor* game) {
    if (!game) return;
    writeRecord({&game->id, Database::sql("INSERT INTO MiniGames ('reference_id') values (%i)", game->referenceId),
                 Database::sql("UPDATE MiniGames SET score=%i", game->bestScore)});
}

void WorldManager::persistOnlineMiniGameDescriptor(OnlineMiniGameDescriptor* game) {
    if (!game) return;
    writeRecord({&game->id,
                 Database::sql("INSERT INTO OnlineMiniGames ('reference_id') values (%i)", game->referenceId),
                 Database::sql("UPDATE OnlineMiniGames SET score=%i, wins=%i, loses=%i, draws=%i", game->bestScore,
                               game->wins(), game->loses(), game->draws())});
    askLocks(contentLocks, ContentLockedUnlockTypeOnlineVictories);
}

void WorldManager::persistLevelDescriptor(LevelDescriptor* level) {
    if (!level) return;
    writeRecord({&level->id,
                 Database::sql("INSERT INTO Levels ('world', 'position') values (%i,%i)", level->world->position,
                               level->position),
                 Database::sql("UPDATE Levels SET stars=%i, skipped=%i", level->stars, level->skipped)});
    // writeRecord reports no result, so listeners hear of the level even when the save failed.
    Events::post(Notifications::didUpdateLevel, level);
    askLocks(contentLocks, ContentLockedUnlockTypeStars);
}

void WorldManager::persistWorldDescriptor(WorldDescriptor* world) {
    if (!world) return;
    // The column holds the opposite of the field: locked false is stored as unlocked=1.
    writeRecord({&world->id, Database::sql("INSERT INTO Worlds ('position') values (%i)", world->position),
                 Database::sql("UPDATE Worlds SET unlocked=%i", !world->locked)});
}

void WorldManager::persistSeasonGiftDescriptor(SeasonGiftDescriptor* gift) {
    // Without an id pointer each call inserts a new row. The gift and its season must be set
    // before.
    writeRecord({nullptr, Database::sql("INSERT INTO SeasonGifts ('reference_id', 'season') values (%i,%i)",
                                        gift->referenceId, gift->season->position)});
}

void WorldManager::persistContentLockedDescriptor(ContentLockedDescriptor* lock) {
    if (!lock || !lock->shouldBePersisted()) return;
    // The lock's own id is stored as the reference; the save doesn't change it.
    writeRecord({nullptr, Database::sql("INSERT INTO ContentLocks ('reference_id') values (%i)", lock->id)});
}
