#include "engine/Timers.h"

#include "engine/TaskList.h"

namespace engine {
namespace {

TaskList timers;

}  // namespace

void Timers::callLater(Object* target, float seconds, std::function<void()> callback) {
    timers.callLater(seconds, std::move(callback), target);
}

void Timers::cancelAll(Object* target) {
    timers.end([&](const TaskList::Task& task) { return task.subject.get() == target; });
}

void Timers::clear() {
    timers.endAll();
}

void Timers::run(float seconds) {
    timers.run(seconds);
}

}  // namespace engine
