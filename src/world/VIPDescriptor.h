#pragma once

#include <cstdint>

// The player's time as a VIP; dates are seconds since 1970, 0 for none.
class VIPDescriptor {
public:
    bool isExpired(std::int64_t date) const { return expiration != 0 && expiration < date; }

    int id = -1;  // its row; -1: not stored yet
    int day = 0;  // how many days' content was given
    bool enabled = false, introductory = false;
    std::int64_t expiration = 0;
    std::int64_t lastDate = 0;  // when the last content was given, by the server's clock
};
