// Each record is one row of its table.
#include "engine/Events.h"
#include "engine/Log.h"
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

#include <algorithm>
#include <utility>

namespace {

// Asking a lock opens it when its time has come.
void askLocks(const std::vector<ContentLockedDescriptor*>& locks, ContentLockedUnlockType type) {
    for (ContentLockedDescriptor* lock : locks)
        if (lock->unlockType == type) lock->unLocked();
}

}  // namespace

bool WorldManager::write(const std::function<bool()>& statements) {
    const std::lock_guard guard(storeMutex);
    return writeUnsavedAnd(statements);
}

bool WorldManager::writeUnsavedAnd(const std::function<bool()>& statements) {
    if (unsaved.empty()) return transact(statements);
    const auto store = [this](Row& row) { return storeRow(row); };
    const auto setId = [](const Row& row) {
        if (row.id) *row.id = row.number;
    };
    if (transact([&] { return std::ranges::all_of(unsaved, store) && statements(); })) {
        std::ranges::for_each(std::exchange(unsaved, {}), setId);
        return true;
    }
    if (!transact(statements)) return false;
    for (Row& row : std::exchange(unsaved, {})) {  // one that can't be stored keeps back no other
        if (transact([&] { return store(row); }))
            setId(row);
        else
            unsaved.push_back(std::move(row));
    }
    return true;
}

bool WorldManager::transact(const std::function<bool()>& statements) {
    Row wallet = walletRow();
    const bool begun = database->beginTransaction();
    if (begun && statements() && storeRow(wallet) && database->commit()) {
        user->id = wallet.number;
        return true;
    }
    log("The progress couldn't be saved: %s", database->lastErrorMessage().c_str());
    if (begun) database->rollback();
    return false;
}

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

bool WorldManager::storeRow(Row& row) {
    row.number = row.id ? *row.id : -1;
    if (row.number < 0 && !row.insert.empty()) {
        if (!database->_executeUpdate(row.insert)) return false;
        row.number = static_cast<int>(database->lastInsertRowId());
    }
    return row.update.empty() || database->_executeUpdate(row.update + " WHERE id=" + std::to_string(row.number));
}

void WorldManager::writeRecord(Row row) {
    const std::lock_guard guard(storeMutex);
    std::erase_if(unsaved, [&](const Row& older) { return older.id && older.id == row.id; });
    if (!writeUnsavedAnd([&] { return storeRow(row); }))
        unsaved.push_back(std::move(row));
    else if (row.id)
        *row.id = row.number;
}

void WorldManager::persistUserDescriptor(UserDescriptor* user) {
    if (user) write([] { return true; });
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
    Events::post(Notifications::didUpdateLevel, level);
    askLocks(contentLocks, ContentLockedUnlockTypeStars);
}

void WorldManager::persistWorldDescriptor(WorldDescriptor* world) {
    if (!world) return;
    writeRecord({&world->id, Database::sql("INSERT INTO Worlds ('position') values (%i)", world->position),
                 Database::sql("UPDATE Worlds SET unlocked=%i", !world->locked)});
}

void WorldManager::persistSeasonGiftDescriptor(SeasonGiftDescriptor* gift) {
    writeRecord({nullptr, Database::sql("INSERT INTO SeasonGifts ('reference_id', 'season') values (%i,%i)",
                                        gift->referenceId, gift->season->position)});
}

void WorldManager::persistContentLockedDescriptor(ContentLockedDescriptor* lock) {
    if (!lock || !lock->shouldBePersisted()) return;
    writeRecord({nullptr, Database::sql("INSERT INTO ContentLocks ('reference_id') values (%i)", lock->id)});
}
