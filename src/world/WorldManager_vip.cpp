/*
 * Switches the VIP state on and off by its expiration date and hands out the daily content. A
 * purchase and a regular update take the same path: first the state is settled, saved and
 * announced, then the content is given, which depends on that state.
 */
#include "engine/Events.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

void WorldManager::didPurchaseVIP() {
    if (vip->enabled) return;
    // By the clock that will say when it ends.
    const std::int64_t serverDate = currentDateBasedOnServerDate();
    vip->expiration = (serverDate > 0 ? serverDate : ApplicationUtils::getCurrentTime()) + Economy::vipTime;
    updateVIPWithExpiration();
    updateDailyVIPContent();
}

void WorldManager::updateVIP(bool skip, std::function<void(bool)> completion) {
    // A skipped update doesn't call the completion either.
    if (skip) return;
    updateVIPWithExpiration();
    updateDailyVIPContent();
    if (completion) completion(true);
}

void WorldManager::updateVIPWithExpiration() {
    const std::int64_t date = lastServerDate > 0 ? lastServerDate : ApplicationUtils::getCurrentTime();
    // Not enabled and an expiration of 0 means there is nothing to expire, so the state stays off.
    updateVIPAndNotify((vip->enabled || vip->expiration != 0) && !vip->isExpired(date));
}

void WorldManager::updateVIPAndNotify(bool enabled) {
    // Stores the new state and compares the old one, so an unchanged state is neither saved nor
    // announced.
    if (std::exchange(vip->enabled, enabled) == enabled) return;
    persistVIPDescriptor(vip);
    Events::post(Notifications::didUpdateVIPEnabled);
}

void WorldManager::updateDailyVIPContent() {
    // Daily content waits for a server date; the device's clock is no substitute here.
    if (!vip->enabled || lastServerDate == 0) return;
    const bool due = vip->lastDate == 0 || ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(
                                               vip->lastDate, lastServerDate) > Economy::nextVIPContent;
    if (due) {
        PowerUpDescriptor* goldenGun = powerUpForType(PowerUpTypeGoldenGun);
        goldenGun->setCount(Economy::goldenGunsPerDay);
        persistPowerUpDescriptor(goldenGun);
        ++vip->day;
        vip->lastDate = lastServerDate;
        persistVIPDescriptor(vip);
    }
    // Runs even when nothing is due, so the locks always match the day: on day 3 the positions 0,
    // 1 and 2 are open.
    for (LevelDescriptor* level : worlds[WorldPositionVIP]->levels)
        if (level->position < vip->day) level->locked = false;
    if (due) Events::post(Notifications::didGiveVIPContent);
    Events::post(Notifications::didUpdateVIPContent);
}
