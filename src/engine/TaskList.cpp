/*
 * Calls each task's step once a frame until it reports its end. While run() goes through the list,
 * ending a task only marks it; the marked ones leave together afterwards, so the loop never stands
 * on a removed task.
 */
#include "engine/TaskList.h"

#include "engine/Frame.h"
#include "engine/Node.h"

#include <cassert>

namespace engine {

void TaskList::add(Step step, Object* subject, const std::string& key) {
    tasks.push_back({std::move(step), subject, key, Frame::number()});
}

void TaskList::callLater(float seconds, std::function<void()> callback, Object* subject) {
    add(
        [left = double(seconds), callback = std::move(callback)](float elapsed) mutable {
            left -= elapsed;
            if (left > Frame::tolerance) return false;
            callback();
            return true;
        },
        subject);
}

void TaskList::end(const std::function<bool(const Task&)>& matches) {
    for (Task& task : tasks) task.ended = task.ended || matches(task);
    if (!running) removeEnded();
}

void TaskList::endAll() {
    end([](const Task&) { return true; });
}

void TaskList::run(float seconds, const Node* owner) {
    if (tasks.empty()) return;
    assert(!running);
    running = true;
    bool anyEnded = false;
    for (Task& task : tasks) {
        // Tasks that a step adds are reached by this same loop, and wait because they carry the
        // current frame's number.
        const bool waits = task.sinceFrame == Frame::number() || (owner && !owner->isOnStage());
        // The step is called before the mark is read again: it may end its own task through end()
        // and still return false.
        if (!waits && !task.ended) task.ended = task.step(seconds) || task.ended;
        anyEnded = anyEnded || task.ended;
    }
    running = false;
    if (anyEnded) removeEnded();
}

// What a task holds may look at the list when it is destroyed: by then the list is whole.
void TaskList::removeEnded() {
    std::list<Task> ended;
    for (auto task = tasks.begin(); task != tasks.end();) {
        const auto present = task++;
        if (present->ended) ended.splice(ended.end(), tasks, present);
    }
}

}  // namespace engine
