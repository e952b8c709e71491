/*
 * Runs the same steps against a real mixer device and against the recorder, which must agree on
 * when a sound gets an id and when it is refused. The limit of four sounds is what most checks
 * lean on.
 */
#include "engine/Audio.h"

#include "tests/SourceFolder.h"

#include <SDL_mixer.h>
#include <doctest/doctest.h>
#include <stdlib.h>
#include <chrono>
#include <set>
#include <thread>

using namespace engine;

namespace {

const std::string beep = std::string(sourceFolder) + "/tests/engine/beep.ogg";  // a quarter of a second

// Plays as soon as another sound has ended.
int playWhenFree(bool loop) {
    int id = Audio::invalidId;
    // Waits up to 500 times 10 milliseconds, five seconds in all, and then gives up with the
    // invalid id.
    for (int i = 0; i < 500 && id == Audio::invalidId; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        id = Audio::play(beep, loop);
    }
    return id;
}

}  // namespace

TEST_CASE("a device and the recorder give out the same ids") {
    constexpr int most = 4;
    setenv("SDL_AUDIODRIVER", "dummy", 1);  // plays into nothing, in real time
    Audio::setMaxInstances(most);
    for (const bool device : {true, false}) {
        CAPTURE(device);
        if (device)
            Audio::end();
        else
            Audio::useRecorder();

        CHECK(Audio::play(beep + "x") == Audio::invalidId);
        const int music = Audio::play(beep, true), loop = Audio::play(beep, true), paused = Audio::play(beep),
                  ending = Audio::play(beep);
        // Five different values: four ids that differ from each other and from the invalid one.
        CHECK(std::set{Audio::invalidId, music, loop, paused, ending}.size() == 1 + most);
        CHECK(Audio::play(beep) == Audio::invalidId);

        Audio::pause(music);
        Audio::pause(paused);
        CHECK(playWhenFree(true) != Audio::invalidId);  // in place of the one that ended
        CHECK(Audio::play(beep) == Audio::invalidId);
        // Its place has gone to the loop started above, which an old id must not stop.
        Audio::stop(ending);  // long gone
        CHECK(Audio::play(beep) == Audio::invalidId);
        Audio::resume(music);
        CHECK(!Mix_PausedMusic());
        Audio::stop(music);
        Audio::stop(loop);
        Audio::resume(paused);
        // Three places come free: two sounds were stopped and the resumed one runs out. The fourth
        // still belongs to the earlier loop.
        for (int i = 1; i < most; ++i) CHECK(playWhenFree(true) != Audio::invalidId);
        CHECK(Audio::play(beep) == Audio::invalidId);
        Audio::stopAll();
        for (int i = 0; i < most; ++i) CHECK(Audio::play(beep) != Audio::invalidId);
    }
    Audio::setMaxInstances(24);
    Audio::useRecorder();
}
