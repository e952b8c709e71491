#pragma once

#include <cstdint>

enum GiftType : std::int32_t {
    GiftTypeCoins,
    GiftTypeSkips,
    GiftTypeTickets,
    GiftTypeChosenCharacter,  // unlocked by whoever gives it
    GiftTypePowerUp,
    GiftTypeCharacter,
};
