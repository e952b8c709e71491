#pragma once

#include "desktop/PhoneHelpers.h"
#include "desktop/StartUp.h"
#include "engine/Audio.h"
#include "engine/Store.h"

#include <chrono>

double secondsFor(auto work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// What the game needs before it draws: no sound is heard and nothing is stored.
inline void prepareGame(engine::Size screen) {
    keepMemory();
    findAssets();
    engine::Audio::useRecorder();
    engine::Store::open("");
    PhoneHelpers::instance().registerAll();
    measureScreen(screen);
}
