/*
 * Draws random numbers from one shared generator, seeded by the clock until seed() starts a
 * repeatable sequence.
 */
#include "engine/Random.h"

#include <ctime>
#include <random>

namespace engine::Random {
namespace {

std::mt19937& twister() {
    static std::mt19937 shared(static_cast<std::uint32_t>(std::time(nullptr)));
    return shared;
}

}  // namespace

void seed(std::uint32_t seed) {
    twister().seed(seed);
}

int next() {
    // Dropping one of 32 bits keeps the result from turning negative.
    return static_cast<int>(twister()() >> 1);
}

int inRange(int low, int high) {
    return std::uniform_int_distribution<int>(low, high)(twister());
}

}  // namespace engine::Random
