#pragma once

#include <cstdint>

// The furniture of the base room. The player's progress keeps the numbers.
enum DecorationViewType : std::int32_t {
    DecorationViewTypeBountyBoard = 1,
    DecorationViewTypeWardrobe,
    DecorationViewTypeShop,
    DecorationViewTypeTable,
    DecorationViewTypeBriefcase,
    DecorationViewTypeLamp,
};
