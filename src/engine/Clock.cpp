/*
 * Serves wall and monotonic time from the machine, or from two stored numbers once setManual is
 * called. advance adds to both; fractions of a second add up in manualNow, though now drops them.
 */
#include "engine/Clock.h"

#include <chrono>
#include <ctime>

namespace engine::Clock {
namespace {

bool manual = false;
double manualNow = 0, manualMonotonic = 0;
std::int64_t ahead = 0;  // of the machine's clock

}  // namespace

std::int64_t now() {
    return manual ? static_cast<std::int64_t>(manualNow) : std::time(nullptr) + ahead;
}

double monotonic() {
    if (manual) return manualMonotonic;
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void setNow(std::int64_t now) {
    ahead = now - std::time(nullptr);
    manualNow = static_cast<double>(now);
}

void setManual(std::int64_t now) {
    // Starts from the running clock; a repeated call leaves the monotonic time alone.
    if (!manual) manualMonotonic = monotonic();
    manual = true;
    manualNow = static_cast<double>(now);
}

void advance(double seconds) {
    manualNow += seconds;
    manualMonotonic += seconds;
}

bool isManual() {
    return manual;
}

void setAutomatic() {
    manual = false;
}

}  // namespace engine::Clock
