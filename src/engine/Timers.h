#pragma once

#include "engine/Object.h"

#include <functional>

// One-shot timers on objects that are no nodes: they run whatever scene is on stage. Two
// pending calls on the same target both fire.
namespace engine::Timers {

void callLater(Object* target, float seconds, std::function<void()> callback);
void cancelAll(Object* target);
void run(float seconds);  // by the frame loop

}  // namespace engine::Timers
