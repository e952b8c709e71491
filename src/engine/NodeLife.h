#pragma once

#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Touch.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// What a node does besides being drawn: its updates, timers, actions and listeners.
class NodeLife {
public:
    explicit NodeLife(Node& node);
    ~NodeLife();
    NodeLife(const NodeLife&) = delete;

    struct Step {
        std::string key;
        std::function<void(float)> call;
        int sinceFrame;
    };
    struct Timer {
        double left;
        std::function<void()> call;
        int sinceFrame;
    };
    struct Running {
        ForwardRefPtr<Action> action;
        int sinceFrame;
    };

    void update(float seconds);
    void runTimers(float seconds);
    void runActions(float seconds);

    Node& node;
    std::size_t place;  // in the list of all
    bool updates = false;
    int updatesSinceFrame = 0;
    std::vector<Step> steps;
    std::vector<Timer> timers;
    std::vector<Running> actions;
    RefList<TouchListener> touchListeners;
    RefList<KeyListener> keyListeners;
    std::vector<Events::Handle> eventListeners;
};

// All nodes with a life, in the order in which they got it.
namespace LivingNodes {

void forEachOnStage(const std::function<void(NodeLife&)>& visit);

}  // namespace LivingNodes
}  // namespace engine
