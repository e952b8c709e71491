#pragma once

#include <cstdint>
#include <random>

// One 32-bit Mersenne Twister for the whole process.
namespace engine::Random {

std::mt19937& engine();
void seed(std::uint32_t seed);
int next();                      // 0 to 2147483647
int inRange(int low, int high);  // both ends included

}  // namespace engine::Random
