#pragma once

#include <cstdint>
#include <string>

enum MiniGameType : std::int32_t;

enum DailyRewardType : std::int32_t {
    DailyRewardTypeCash,
    DailyRewardTypeTickets,
    DailyRewardTypeCharacter,
    DailyRewardTypeMiniGame,
};

// One day of the calendar of rewards.
class DailyRewardDescriptor {
public:
    static DailyRewardDescriptor* create(DailyRewardType type, int amount) {
        return new DailyRewardDescriptor{.type = type, .amount = amount};
    }

    DailyRewardType type = DailyRewardTypeCash;
    std::string character{};  // whom it unlocks, by type
    MiniGameType miniGame{};
    int amount = 0;  // of coins or tickets
    int day = 0;     // from 1
};
