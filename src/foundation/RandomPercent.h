#pragma once

#include "engine/Random.h"

namespace Utils {

// 0 to 0.999, in steps of a thousandth. All effects draw from it.
inline float randomPercent() {
    return static_cast<float>(engine::Random::next() % 1000) / 1000;
}

}  // namespace Utils
