/*
 * Counts down one-shot calls and makes those that are due, in the order in which they were added.
 */
#include "engine/Timers.h"

#include "engine/Frame.h"

#include <vector>

namespace engine::Timers {
namespace {

constexpr double tolerance = 1e-4;

struct Timer {
    ForwardRefPtr<Object> target;
    double left;
    std::function<void()> call;
    int sinceFrame;
};
std::vector<Timer> timers;

}  // namespace

void callLater(Object* target, float seconds, std::function<void()> callback) {
    timers.push_back({target, seconds, std::move(callback), Frame::number()});
}

void cancelAll(Object* target) {
    std::erase_if(timers, [&](const Timer& timer) { return timer.target.get() == target; });
}

void run(float seconds) {
    std::vector<Timer> due, waiting;
    for (Timer& timer : timers) {
        // A timer set in this frame loses no time yet, so even one of 0 seconds waits for the next
        // frame.
        if (timer.sinceFrame < Frame::number()) timer.left -= seconds;
        (timer.left <= tolerance && timer.sinceFrame < Frame::number() ? due : waiting).push_back(std::move(timer));
    }
    // The list is complete again before the first call, so callbacks may set new timers.
    timers = std::move(waiting);
    for (const Timer& timer : due) timer.call();
}

}  // namespace engine::Timers
