#pragma once

#include <string>

// A pack of the shop: a character with coins and tickets, for some videos.
class BundleDescriptor {
public:
    bool purchased() const;
    void didGetPurchased();  // opens its character

    std::string name;  // in the player's language
    std::string characterType, key;
    int videos = 0, coins = 0, tickets = 0;
    bool hidden = false;  // not in the shop
};
