/*
 * Changes the wallet and the lives, and posts an event after each change, so that listeners read
 * the new value. Spending checks the balance and then adds a negative count, and changes of lives
 * end in restoreLives(), so each value has one place that posts its event.
 */
#include "world/UserDescriptor.h"

#include "engine/Events.h"
#include "services/Notifications.h"
#include "world/Count.h"

#include <algorithm>

void UserDescriptor::addSkips(int count) {
    // Added up in 64 bits, so the sum can't overflow before countOf() gets it.
    skips = countOf(std::int64_t{skips} + count);
    engine::Events::post(Notifications::didAddSkips);
}

void UserDescriptor::addCoins(int count) {
    coins = countOf(std::int64_t{coins} + count);
    engine::Events::post(Notifications::didUpdateCoinCount);
}

void UserDescriptor::addTickets(int count) {
    tickets = countOf(std::int64_t{tickets} + count);
    engine::Events::post(Notifications::didUpdateTicketCount);
}

bool UserDescriptor::spendCoins(int count) {
    if (!canSpendCoin(count)) return false;
    addCoins(-count);
    return true;
}

bool UserDescriptor::spendTickets(int count) {
    if (!canSpendTicket(count)) return false;
    addTickets(-count);
    return true;
}

void UserDescriptor::restoreLives(int count) {
    // Not held to maxLives, unlike addLives().
    lives = count;
    engine::Events::post(Notifications::didUpdateLifeCount);
}

void UserDescriptor::addLives(int count) {
    // With 4 of 5 lives, adding 3 gives 5.
    restoreLives(std::min(lives + count, maxLives));
}

bool UserDescriptor::useLives(int count) {
    // Using none succeeds without an event.
    if (count == 0) return true;
    if (!canUseLives(count)) return false;
    restoreLives(std::max(lives - count, 0));
    return true;
}
