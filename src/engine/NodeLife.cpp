/*
 * Runs what nodes do over time and holds their listeners, in a life that a node gets on first
 * need. The lives stand in one list, which forEachOnStage() walks. Ending a life only empties its
 * slot, and during a walk the object is kept until the outermost walk is over, so a callback may
 * end the very life it runs in.
 */
#include "engine/NodeLife.h"

#include "engine/Actions.h"
#include "engine/Frame.h"

namespace engine {
namespace {

std::vector<NodeLife*> living;  // null where a life has ended
bool hasGaps = false;
int walks = 0;
std::vector<std::unique_ptr<NodeLife>> ended;  // in this walk, perhaps from inside one of their own calls

// Moves lives to new slots, so it must not run during a walk, which goes by index. Each place is
// renumbered because end() finds the slot by it.
void closeGaps() {
    std::erase(living, nullptr);
    for (std::size_t i = 0; i < living.size(); ++i) living[i]->place = i;
    hasGaps = false;
}

}  // namespace

NodeLife::NodeLife(Node& node) : node(node), place(living.size()) {
    living.push_back(this);
}

void NodeLife::update(float seconds) {
    // An update started in frame 7 first runs in frame 8.
    if (updates && updatesSinceFrame != Frame::number()) node.update(seconds);
    steps.run(seconds, &node);
}

void NodeLife::stopActions(const Action* only) {
    // Null stops every action. Each is reset as it stops, so it keeps no progress.
    actions.end([&](const TaskList::Task& task) {
        const bool stops = !only || task.subject.get() == only;
        if (stops) static_cast<Action&>(*task.subject).reset();
        return stops;
    });
}

void LivingNodes::forEachOnStage(const std::function<void(NodeLife&)>& visit) {
    if (walks == 0 && hasGaps) closeGaps();
    ++walks;
    // The count is fixed at the start, so lives made during the walk wait for the next one.
    for (std::size_t i = 0, count = living.size(); i < count; ++i) {
        if (!living[i] || !living[i]->node.isOnStage()) continue;
        // Keeps the node alive while its own callbacks may remove it from the tree.
        const ForwardRefPtr<Node> kept = &living[i]->node;
        visit(*living[i]);
    }
    // The list is swapped out before its lives are destroyed, so it is already empty if their
    // destructors run other code.
    if (--walks == 0) std::exchange(ended, {});
}

void LivingNodes::end(std::unique_ptr<NodeLife> life) {
    living[life->place] = nullptr;
    hasGaps = true;
    for (const Events::Handle listener : life->eventListeners) Events::remove(listener);
    life->stopActions();
    life->steps.endAll();
    life->timers.endAll();
    // Outside a walk the life is destroyed on return.
    if (walks > 0) ended.push_back(std::move(life));
}

Node::Node() = default;

Node::~Node() {
    if (lively) LivingNodes::end(std::move(lively));
    removeAllChildren();
}

NodeLife& Node::life() {
    if (!lively) lively = std::make_unique<NodeLife>(*this);
    return *lively;
}

void Node::endLife() {
    if (lively) LivingNodes::end(std::move(lively));
    if (offspring.empty()) return;
    // Walks a copy, since ending a life may change the children; its references also keep them
    // alive.
    for (const auto& child : RefList<Node>(offspring)) child->endLife();
}

void Node::setOnStage(bool onStage) {
    if (staged == onStage) return;
    staged = onStage;
    if (!staged) Input::forget(this);
    for (const auto& child : offspring) child->setOnStage(onStage);
}

void Node::startUpdate() {
    // A repeated start keeps the first frame number, so it doesn't delay updates that already run.
    if (life().updates) return;
    life().updates = true;
    life().updatesSinceFrame = Frame::number();
}

void Node::stopUpdate() {
    if (lively) lively->updates = false;
}

void Node::schedule(const std::string& key, std::function<void(float)> step) {
    unschedule(key);
    const auto goOn = [step = std::move(step)](float seconds) {
        step(seconds);
        // Not finished: the task stays until unschedule() or the end of the life.
        return false;
    };
    life().steps.add(goOn, nullptr, key);
}

void Node::unschedule(const std::string& key) {
    if (lively) lively->steps.end([&](const TaskList::Task& task) { return task.key == key; });
}

void Node::callLater(float seconds, std::function<void()> callback) {
    life().timers.callLater(seconds, std::move(callback));
}

Action* Node::run(Action* action) {
    if (!action) return nullptr;
    // Running an action again restarts it instead of stepping it twice a frame.
    stop(action);
    action->reset();
    const auto step = [this, action](float seconds) {
        double time = seconds;
        return action->step(*this, time);
    };
    // The action goes along as the task's subject, by which stopActions() finds it.
    life().actions.add(step, action);
    return action;
}

void Node::stop(Action* action) {
    if (lively && action) lively->stopActions(action);
}

void Node::stopAllActions() {
    if (lively) lively->stopActions();
}

void Node::add(TouchListener* listener) {
    if (listener) life().touchListeners.emplace_back(listener);
}

void Node::add(KeyListener* listener) {
    if (listener) life().keyListeners.emplace_back(listener);
}

bool Layer::init() {
    setContentSize(Frame::screenSize());
    return Node::init();
}

void Layer::listenToKeys() {
    KeyListener* keys = KeyListener::create();
    // The listener belongs to this layer's own life, which ends with the layer, so the captured
    // pointer stays valid while it listens.
    keys->released = [this](int keyCode, Event* event) { onKeyReleased(keyCode, event); };
    add(keys);
}

}  // namespace engine
