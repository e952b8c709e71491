#pragma once

#include "engine/Object.h"

#include <functional>
#include <list>
#include <string>

namespace engine {

class Node;

// Things that are done frame by frame. While the list runs, any of them may end itself,
// another or all, and add new ones.
class TaskList {
public:
    using Step = std::function<bool(float seconds)>;  // tells whether the task has ended

    struct Task {
        Step step;
        ForwardRefPtr<Object> subject;  // what the task is about; it lives as long
        std::string key;
        int sinceFrame;  // the first elapsed time is the next frame's
        bool ended = false;
    };

    void add(Step step, Object* subject = nullptr, const std::string& key = "");
    void callLater(float seconds, std::function<void()> callback, Object* subject = nullptr);
    void end(const std::function<bool(const Task&)>& matches);
    void endAll();

    void run(float seconds, const Node* owner = nullptr);  // stops where the owner leaves the stage

private:
    void removeEnded();

    std::list<Task> tasks;
    bool running = false;
};

}  // namespace engine
