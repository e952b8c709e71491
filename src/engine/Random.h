#pragma once

#include <cstdint>

// One 32-bit Mersenne Twister for the whole process.
namespace engine::Random {

void seed(std::uint32_t seed);
int next();                      // 0 to 2147483647
int inRange(int low, int high);  // both ends included

}  // namespace engine::Random
