#pragma once

#include "world/PowerUpType.h"

#include <algorithm>
#include <string>

// The player's stock of one kind of power-up, and the names that the kind goes by.
class PowerUpDescriptor {
public:
    static PowerUpDescriptor* powerUpWithType(PowerUpType type);
    void setCount(int newCount) { count = std::max(newCount, 0); }

    std::string typeToString() const;                        // "power_up_golden_gun"
    static std::string typeToStringShort(PowerUpType type);  // "goldengun"
    static std::string typeToStringLong(PowerUpType type);   // "powerup_goldengun"
    static std::string typeToVideoPlace(PowerUpType type);   // the placement of its rewarded video

    PowerUpType type = PowerUpTypeNone;
    int id = -1;  // its row; -1: not stored yet
    int count = 0;
};
