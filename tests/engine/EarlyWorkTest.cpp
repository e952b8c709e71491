/*
 * Starts two pieces of work, finishes one at once and leaves the other to a thread, 200 times to
 * vary the timing.
 */
#include "engine/EarlyWork.h"

#include <doctest/doctest.h>
#include <chrono>
#include <thread>

using namespace engine;

namespace {

struct Count : EarlyWork {
    void run() override { ++runs; }
    std::atomic<int> runs = 0;
};

}  // namespace

TEST_CASE("work is done once, by another thread or by who needs it first") {
    for (int i = 0; i < 200; ++i) {
        const auto needed = std::make_shared<Count>(), left = std::make_shared<Count>();
        EarlyWork::begin(needed);
        EarlyWork::begin(left);
        needed->finish();
        CHECK(needed->runs == 1);
        // Nobody calls finish() on this one; the deadline keeps a failure from hanging the test.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!left->isDone() && std::chrono::steady_clock::now() < end) std::this_thread::yield();
        CHECK(left->runs == 1);
    }
}
