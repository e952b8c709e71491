/*
 * Checks that posted functions wait for a frame, and that measured display times become game steps
 * at a steady speed.
 */
#include "engine/Frame.h"

#include <doctest/doctest.h>
#include <cmath>
#include <string>
#include <thread>

using namespace engine;

TEST_CASE("functions posted from any thread run in order in the next frame") {
    std::string told;
    std::thread([&] {
        Frame::post([&] {
            told += "a";
            // Posted while the queue runs, so it waits for the next frame.
            Frame::post([&] { told += "c"; });
        });
        Frame::post([&] { told += "b"; });
    }).join();
    CHECK(told == "");
    Frame::step();
    CHECK(told == "ab");
    Frame::step();
    CHECK(told == "abc");
}

TEST_CASE("the game runs as fast on every display") {
    const struct {
        double hertz;
        // Up to about 60 Hz each display frame is a step; above that some are skipped, so 144 Hz
        // still gives 600.
        int steps;  // in 10 s
    } displays[] = {{30, 300}, {59.88, 599}, {60, 600}, {60.5, 605}, {90, 600}, {120, 600}, {144, 600}, {165, 600}};
    for (const auto& display : displays) {
        for (const double jitter : {0., 0.002}) {
            CAPTURE(display.hertz);
            CAPTURE(jitter);
            const int before = Frame::number();
            double last = 0, lived = 0;
            for (int i = 1; last < 10; ++i) {
                const double now = i / display.hertz + jitter * std::sin(i * i), former = Frame::number();
                Frame::stepMeasured(static_cast<float>(now - last));
                last = now;
                // Sums the time told to the game, which must match the 10 s that passed.
                if (Frame::number() > former) lived += Frame::seconds();
            }
            CHECK(std::abs(Frame::number() - before - display.steps) <= 1);
            CHECK(lived == doctest::Approx(10).epsilon(0.005));
        }
    }

    // A long pause is not caught up: the 12 short frames after it last 0.1 s, or 6 steps with one
    // to spare.
    Frame::stepMeasured(5);
    CHECK(Frame::seconds() < 0.1f);
    const int late = Frame::number();
    for (int i = 0; i < 12; ++i) Frame::stepMeasured(1 / 120.f);
    CHECK(Frame::number() - late <= 7);
}
