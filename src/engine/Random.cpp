#include "engine/Random.h"

#include <ctime>

namespace engine::Random {

std::mt19937& engine() {
    static std::mt19937 twister(static_cast<std::uint32_t>(std::time(nullptr)));
    return twister;
}

void seed(std::uint32_t seed) {
    engine().seed(seed);
}

int next() {
    return static_cast<int>(engine()() >> 1);
}

int inRange(int low, int high) {
    return std::uniform_int_distribution<int>(low, high)(engine());
}

}  // namespace engine::Random
