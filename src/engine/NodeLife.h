#pragma once

#include "engine/Events.h"
#include "engine/TaskList.h"
#include "engine/Touch.h"

#include <functional>
#include <memory>
#include <vector>

namespace engine {

// What a node does besides being drawn: its updates, timers, actions and listeners.
class NodeLife {
public:
    explicit NodeLife(Node& node);
    NodeLife(const NodeLife&) = delete;

    void update(float seconds);
    void stopActions(const Action* only = nullptr);

    Node& node;
    std::size_t place;  // in the list of all
    bool updates = false;
    int updatesSinceFrame = 0;
    TaskList steps, timers, actions;
    RefList<TouchListener> touchListeners;
    RefList<KeyListener> keyListeners;
    std::vector<Events::Handle> eventListeners;
};

// All nodes with a life, in the order in which they got it.
namespace LivingNodes {

void forEachOnStage(const std::function<void(NodeLife&)>& visit);  // lives may begin and end meanwhile
void end(std::unique_ptr<NodeLife> life);                          // nothing of it is called again

}  // namespace LivingNodes
}  // namespace engine
