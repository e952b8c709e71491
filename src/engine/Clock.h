#pragma once

#include <cstdint>

namespace engine::Clock {

std::int64_t now();  // wall time in whole seconds since 1970
double monotonic();  // seconds since an unknown start

void setNow(std::int64_t now);  // the wall time runs on from there

// From here on both clocks stand still but for advance(). Frames stepped by hand advance them.
void setManual(std::int64_t now);
void advance(double seconds);
bool isManual();
void setAutomatic();

}  // namespace engine::Clock
