#pragma once

#include <cstdint>

// The player's wallet and counters. Each change is told; storing it is up to the caller.
class UserDescriptor {
public:
    void addSkips(int count);
    void addCoins(int count);
    void addTickets(int count);
    bool canSpendCoin(int count) const { return coins >= count; }
    bool canSpendTicket(int count) const { return tickets >= count; }
    bool spendCoins(int count);  // false, and nothing happens, when there are too few
    bool spendTickets(int count);

    // Lives, which are never stored
    void restoreLives(int count);
    void addLives(int count);
    bool useLives(int count);
    bool useLife() { return useLives(1); }
    bool canUseLives(int count) const { return lives >= count; }
    int totalLifeCount() const { return maxLives; }

    int id = -1;  // its row; -1: not stored yet
    int skips = 0, coins = 0, tickets = 0;
    int lives = 0, maxLives = 0;
    int killCount = 0, headshotCount = 0, shotCount = 0;
    double playingTime = 0;  // in frames, 60 a second
    bool firstCoins = false;
    std::int64_t dailyRewardLastDate = 0;  // of the last claim, in seconds since 1970
    int dailyRewardIndex = 0;              // the next day to claim, from 0
};
