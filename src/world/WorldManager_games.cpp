/*
 * Builds the power-ups, the mini games and the duel with its rooms, and finds them by type. Adding
 * a game also puts its lock, if it has one, into contentLocks, where applyRows() looks for the
 * stored ones. The duel is added before its rooms because each room takes it as its parent.
 * Scores, wins and counts are filled in later from the stored rows.
 */
#include "engine/Events.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "world/GameTable.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/PowerUpTable.h"
#include "world/WorldManager.h"

#include <algorithm>

void WorldManager::createPowerUps() {
    for (const PowerUpRow& row : powerUpRows) powerUps.push_back(PowerUpDescriptor::powerUpWithType(row.type));
}

PowerUpDescriptor* WorldManager::powerUpForType(PowerUpType type) const {
    const auto found = std::ranges::find(powerUps, type, &PowerUpDescriptor::type);
    return found == powerUps.end() ? nullptr : *found;
}

// An unknown type changes nothing and posts nothing. The caller must not hold storeMutex, because
// persisting takes it.
void WorldManager::addPowerUps(PowerUpType type, int count) {
    PowerUpDescriptor* powerUp = powerUpForType(type);
    if (!powerUp) return;
    // Added in 64 bits: 2147483647 and 1 reach setCount() as 2147483648 instead of overflowing an
    // int.
    powerUp->setCount(std::int64_t{powerUp->count} + count);
    persistPowerUpDescriptor(powerUp);
    Events::post(Notifications::didUpdatePowerUpCount);
}

void WorldManager::createMiniGames() {
    for (const MiniGameRow& row : miniGameRows)
        addMiniGame(MiniGameDescriptor::create(
            row.type, capitals(std::string("mini.game.") + row.name), row.name, row.referenceId,
            ContentLockedDescriptor::create(row.unlockType, row.required, row.lockId), row.picture));
}

void WorldManager::addMiniGame(MiniGameDescriptor* game) {
    miniGames.push_back(game);
    if (game->lock) contentLocks.push_back(game->lock);
}

MiniGameDescriptor* WorldManager::miniGameForType(MiniGameType type) const {
    const auto found = std::ranges::find(miniGames, type, &MiniGameDescriptor::type);
    return found == miniGames.end() ? nullptr : *found;
}

bool WorldManager::contentLockedBelongsToMiniGame(const ContentLockedDescriptor* lock) const {
    // The check for null matters: a game without a lock would otherwise match a null argument.
    return lock && std::ranges::find(miniGames, lock, &MiniGameDescriptor::lock) != miniGames.end();
}

// A game without a lock isn't counted, although nothing keeps it closed.
int WorldManager::numberOfMiniGamesAvailable() const {
    return static_cast<int>(std::ranges::count_if(
        miniGames, [](const MiniGameDescriptor* game) { return game->lock && game->lock->unLocked(); }));
}

void WorldManager::createOnlineMiniGames() {
    constexpr OnlineMiniGameType type = OnlineMiniGameTypeDuel;
    OnlineMiniGameDescriptor* duel =
        OnlineMiniGameDescriptor::create(type, localized("multiplayer.duel.title"), "duel", 1, nullptr, nullptr, "");
    addOnlineMiniGame(duel);
    // The rooms share the duel's type, so stored rows are matched by reference id. The duel has 1,
    // and no room may repeat an id, because applyRows() takes the first match. A room that asks
    // for 0 victories gets no lock.
    for (const DuelRoomRow& row : duelRoomRows) {
        ContentLockedDescriptor* lock =
            row.victories ? ContentLockedDescriptor::create(ContentLockedUnlockTypeOnlineVictories, row.victories)
                          : nullptr;
        OnlineMiniGameDescriptor* room =
            OnlineMiniGameDescriptor::create(type, "", "", row.referenceId, duel, lock, "");
        room->statsFrozen = row.statsFrozen;
        addOnlineMiniGame(room);
    }
}

// A room's lock counts the victories of its parent, not those of the room itself. A game without a
// parent is linked to itself.
void WorldManager::addOnlineMiniGame(OnlineMiniGameDescriptor* game) {
    onlineMiniGames.push_back(game);
    if (!game->lock) return;
    if (game->lock->unlockType == ContentLockedUnlockTypeOnlineVictories)
        game->lock->linkedGame = game->parent ? game->parent : game;
    contentLocks.push_back(game->lock);
}

// The rooms have the same type as the duel; the test for a parent is what tells them apart.
OnlineMiniGameDescriptor* WorldManager::onlineMiniGameForType(OnlineMiniGameType type) const {
    for (OnlineMiniGameDescriptor* game : onlineMiniGames)
        if (game->type == type && !game->parent) return game;
    return nullptr;
}
