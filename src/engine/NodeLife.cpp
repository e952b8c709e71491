#include "engine/NodeLife.h"

#include "engine/Frame.h"

namespace engine {
namespace {

// Ended lives leave a gap until the next walk, so that a walk survives any change.
std::vector<NodeLife*> living;
int walks = 0;

void closeGaps() {
    std::erase(living, nullptr);
    for (std::size_t i = 0; i < living.size(); ++i) living[i]->place = i;
}

// Frames are floats of 1/60: their sum may miss a limit by a hair.
constexpr double tolerance = 1e-4;

}  // namespace

NodeLife::NodeLife(Node& node) : node(node), place(living.size()) {
    living.push_back(this);
}

NodeLife::~NodeLife() {
    for (const Events::Handle listener : eventListeners) Events::remove(listener);
    for (const Running& running : actions) running.action->cancel();
    living[place] = nullptr;
}

void LivingNodes::forEachOnStage(const std::function<void(NodeLife&)>& visit) {
    if (walks == 0) closeGaps();
    ++walks;
    const std::size_t count = living.size();  // what begins now waits for the next frame
    for (std::size_t i = 0; i < count; ++i) {
        if (!living[i] || !living[i]->node.isOnStage()) continue;
        const ForwardRefPtr<Node> kept = &living[i]->node;
        visit(*living[i]);
    }
    --walks;
}

void NodeLife::update(float seconds) {
    const int frame = Frame::number();
    Node& self = node;  // this life may end in any call
    if (updates && updatesSinceFrame < frame) self.update(seconds);
    if (self.lifeIfAny() != this || steps.empty()) return;
    std::vector<std::string> keys;
    for (const Step& step : steps) {
        if (step.sinceFrame < frame) keys.push_back(step.key);
    }
    for (const std::string& key : keys) {
        if (self.lifeIfAny() != this) return;
        const auto step = std::find_if(steps.begin(), steps.end(), [&](const Step& s) { return s.key == key; });
        if (step == steps.end()) continue;
        const auto call = step->call;
        call(seconds);
    }
}

void NodeLife::runTimers(float seconds) {
    const int frame = Frame::number();
    std::vector<std::function<void()>> due;
    for (Timer& timer : timers) {
        if (timer.sinceFrame >= frame) continue;
        timer.left -= seconds;
        if (timer.left <= tolerance) due.push_back(std::exchange(timer.call, nullptr));
    }
    std::erase_if(timers, [](const Timer& timer) { return !timer.call; });
    const ForwardRefPtr<Node> kept = &node;
    for (const auto& call : due) {
        if (kept->lifeIfAny() != this) return;  // an earlier call ended this life
        call();
    }
}

void NodeLife::runActions(float seconds) {
    const int frame = Frame::number();
    const ForwardRefPtr<Node> kept = &node;
    const std::vector<Running> now = actions;
    for (const Running& running : now) {
        if (running.sinceFrame >= frame || running.action->isCancelled()) continue;
        double time = seconds;
        if (!running.action->step(*kept, time)) continue;
        NodeLife* life = kept->lifeIfAny();
        if (!life) return;
        std::erase_if(life->actions, [&](const Running& r) { return r.action == running.action; });
    }
}

Node::Node() = default;

Node::~Node() {
    lively.reset();
    for (const auto& child : offspring) {
        child->owner = nullptr;
        child->setOnStage(false);
        child->endLife();
    }
}

NodeLife& Node::life() {
    if (!lively) lively = std::make_unique<NodeLife>(*this);
    return *lively;
}

void Node::endLife() {
    lively.reset();
    for (const auto& child : RefList<Node>(offspring)) child->endLife();
}

void Node::setOnStage(bool onStage) {
    if (staged == onStage) return;
    staged = onStage;
    for (const auto& child : RefList<Node>(offspring)) child->setOnStage(onStage);
}

void Node::startUpdate() {
    if (life().updates) return;
    life().updates = true;
    life().updatesSinceFrame = Frame::number();
}

void Node::stopUpdate() {
    if (lively) lively->updates = false;
}

void Node::schedule(const std::string& key, std::function<void(float)> step) {
    unschedule(key);
    life().steps.push_back({key, std::move(step), Frame::number()});
}

void Node::unschedule(const std::string& key) {
    if (lively) std::erase_if(lively->steps, [&](const NodeLife::Step& step) { return step.key == key; });
}

void Node::callLater(float seconds, std::function<void()> callback) {
    life().timers.push_back({seconds, std::move(callback), Frame::number()});
}

Action* Node::run(Action* action) {
    if (!action) return nullptr;
    action->reset();
    life().actions.push_back({action, Frame::number()});
    return action;
}

void Node::stop(Action* action) {
    if (!lively || !action) return;
    std::erase_if(lively->actions, [&](const NodeLife::Running& running) {
        if (running.action.get() != action) return false;
        running.action->cancel();
        return true;
    });
}

void Node::stopAllActions() {
    if (!lively) return;
    for (const NodeLife::Running& running : lively->actions) running.action->cancel();
    lively->actions.clear();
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
    keys->released = [this](int keyCode, Event*) { onKeyReleased(keyCode); };
    add(keys);
}

}  // namespace engine
