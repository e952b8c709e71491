#pragma once

#include "world/GiftType.h"
#include "world/PowerUpType.h"

#include <string>

class RandomGiftDescriptor;
class SeasonDescriptor;

// What a season gives for its stars, once.
class SeasonGiftDescriptor {
public:
    static SeasonGiftDescriptor* gift(GiftType type, PowerUpType powerUp, const std::string& character, int amount,
                                      int starsNeeded);
    RandomGiftDescriptor contents() const;  // to show or to claim

    SeasonDescriptor* season = nullptr;
    int referenceId = 0;  // its place in the season; stored when claimed
    int starsNeeded = 0;
    int amount = 0;
    GiftType type = GiftTypeCoins;
    PowerUpType powerUp = PowerUpTypeNone;
    std::string character;  // by type
    bool claimed = false;
};
