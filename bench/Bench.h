#pragma once

#include "desktop/StartUp.h"

#include <chrono>
#include <fstream>

double secondsFor(auto work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// What the process holds in memory
inline double megabytes() {
    std::ifstream file("/proc/self/statm");
    double all = 0, resident = 0;
    file >> all >> resident;
    return resident * 4096 / 1e6;
}

// What the game needs before it draws
inline void prepareGame(engine::Size screen) {
    startTool();
    measureScreen(screen);
}
