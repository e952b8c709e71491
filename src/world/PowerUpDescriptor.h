#pragma once

#include "world/Count.h"
#include "world/PowerUpType.h"

#include <string>

// The player's stock of one kind of power-up, and the names that the kind goes by.
class PowerUpDescriptor {
public:
    static PowerUpDescriptor* powerUpWithType(PowerUpType type);
    void setCount(std::int64_t newCount) { count = countOf(newCount); }

    std::string typeToString() const;                        // "power_up_golden_gun"
    static std::string typeToStringShort(PowerUpType type);  // "goldengun"
    static std::string typeToStringLong(PowerUpType type);   // "powerup_goldengun"
    static std::string typeToVideoPlace(PowerUpType type);   // the placement of its rewarded video

    PowerUpType type = PowerUpTypeNone;
    int id = -1;  // its row; -1: not stored yet
    int count = 0;
};
