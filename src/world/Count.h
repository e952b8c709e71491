#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

// How many there are of something: not below none, and not beyond the largest number.
inline int countOf(std::int64_t number) {
    return static_cast<int>(std::clamp<std::int64_t>(number, 0, std::numeric_limits<int>::max()));
}
