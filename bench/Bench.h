#pragma once

#include "desktop/StartUp.h"
#include "engine/DrawNode.h"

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

// Moves in every frame, so that each is drawn.
inline engine::Node* restlessSpeck() {
    engine::DrawNode* speck = engine::DrawNode::create();
    speck->drawRect({}, {1, 1}, {1, 1, 1, 1});
    speck->schedule("move", [speck](float) { speck->setPosition(1 - speck->position().x, 0); });
    return speck;
}

// What the game needs before it draws
inline void prepareGame(engine::Size screen) {
    startTool();
    measureScreen(screen);
}
