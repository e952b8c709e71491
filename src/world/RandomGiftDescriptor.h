#pragma once

#include "world/GiftType.h"
#include "world/PowerUpType.h"

#include <string>

class CharacterDescriptor;

// A prize of the machines and popups that give presents. It belongs to whoever made it.
class RandomGiftDescriptor {
public:
    static RandomGiftDescriptor* gift(GiftType type, PowerUpType powerUp, int amount, int weight,
                                      const std::string& character);
    void claim();                                 // pays it out and stores that
    CharacterDescriptor* givenCharacter() const;  // null for other gifts, or an unknown name

    GiftType type = GiftTypeCoins;
    PowerUpType powerUp = PowerUpTypeNone;
    int amount = 0;
    int weight = 0;         // how often it is drawn among others
    std::string character;  // by type
};
