#pragma once

#include <cstdint>

// What an amount is counted in; the values in between show no icon.
enum ElementViewType : std::int32_t {
    ElementViewTypeStar = 0,  // in the text's colour
    ElementViewTypeGoldStar = 1,
    ElementViewTypeCoins = 2,
    ElementViewTypeTicket = 3,
    ElementViewTypeTickets = 4,
    ElementViewTypeVictory = 7,
    ElementViewTypeRefresh = 10,  // in the text's colour
    ElementViewTypeMovie = 11,
};
