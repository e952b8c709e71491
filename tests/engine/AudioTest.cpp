#include "engine/Audio.h"

#include <doctest/doctest.h>
#include <stdlib.h>
#include <chrono>
#include <set>
#include <thread>

using namespace engine;

TEST_CASE("a device and the recorder give out the same ids") {
    constexpr int most = 4;
    const std::string beep = SOURCE_FOLDER "/tests/engine/beep.ogg";  // a quarter of a second
    setenv("SDL_AUDIODRIVER", "dummy", 1);                            // plays into nothing, in real time
    Audio::setMaxInstances(most);
    for (const bool device : {true, false}) {
        CAPTURE(device);
        if (device)
            Audio::end();
        else
            Audio::useRecorder();
        const auto wait = [] { std::this_thread::sleep_for(std::chrono::milliseconds(500)); };

        CHECK(Audio::play(beep + "x") == Audio::invalidId);
        const int music = Audio::play(beep, true), loop = Audio::play(beep, true), paused = Audio::play(beep),
                  ending = Audio::play(beep);
        CHECK(std::set{Audio::invalidId, music, loop, paused, ending}.size() == 1 + most);
        CHECK(Audio::play(beep) == Audio::invalidId);

        Audio::pause(music);
        Audio::pause(paused);
        wait();
        CHECK(Audio::play(beep) != Audio::invalidId);  // in place of the one that ended
        CHECK(Audio::play(beep) == Audio::invalidId);
        Audio::stop(music);
        Audio::stop(loop);
        Audio::resume(paused);
        wait();
        for (int i = 0; i < most; ++i) CHECK(Audio::play(beep) != Audio::invalidId);
        CHECK(Audio::play(beep) == Audio::invalidId);
        Audio::stop(ending);  // long gone
        CHECK(Audio::play(beep) == Audio::invalidId);
    }
    Audio::setMaxInstances(24);
    Audio::useRecorder();
}
