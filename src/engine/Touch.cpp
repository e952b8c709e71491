#include "engine/Touch.h"

#include "engine/NodeLife.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "engine/Widget.h"

#include <algorithm>

namespace engine::Input {
namespace {

struct Report {
    enum class Kind { Press, Move, Lift, Key } kind;
    int id;
    Point position;
};

// Who answered "mine" to a touch: a listener, or else the node as a widget.
struct Claim {
    ForwardRefPtr<Node> node;
    ForwardRefPtr<TouchListener> listener;
    ForwardRefPtr<ScrollView> scroll;  // round the widget; may take the touch over
};

struct Active {
    ForwardRefPtr<Touch> touch;
    std::vector<Claim> claims;
};

std::vector<Report> reports;
std::vector<Active> active;

enum class Phase { Moved, Ended, Cancelled };

void tell(const Claim& claim, Touch* touch, Phase phase) {
    if (!claim.node->isOnStage()) return;
    Event event{claim.node};
    if (claim.listener) {
        const TouchListener& listener = *claim.listener;
        const auto call = phase == Phase::Moved   ? listener.moved
                          : phase == Phase::Ended ? listener.ended
                                                  : listener.cancelled;
        if (call) call(touch, &event);
        return;
    }
    Widget& widget = static_cast<Widget&>(*claim.node);
    if (phase == Phase::Moved) widget.onTouchMoved(touch, &event);
    if (phase == Phase::Ended) widget.onTouchEnded(touch, &event);
    if (phase == Phase::Cancelled) widget.onTouchCancelled(touch, &event);
}

// Asks a node's listeners, then the node itself; true when the touch goes no further.
bool ask(Node& node, ScrollView* scroll, Active& now) {
    const ForwardRefPtr<Node> kept = &node;
    Event event{&node};
    if (NodeLife* life = node.lifeIfAny()) {
        for (const auto& listener : RefList<TouchListener>(life->touchListeners)) {
            const auto began = listener->began;
            if (!began || !began(now.touch, &event)) continue;
            now.claims.push_back({kept, listener, nullptr});
            if (listener->swallows) return true;
        }
    }
    auto* widget = dynamic_cast<Widget*>(&node);
    if (!widget || !widget->isTouchEnabled() || !widget->isHit(now.touch->position)) return false;
    if (!widget->isEnabled()) return widget->swallowTouches();
    if (!widget->onTouchBegan(now.touch, &event)) return false;
    now.claims.push_back({kept, nullptr, scroll});
    if (scroll) scroll->interceptBegan(now.touch);
    return widget->swallowTouches();
}

// Front to back: later children first, descendants before the node itself.
bool offer(Node& node, ScrollView* scroll, Active& now) {
    if (!node.isVisible()) return false;
    auto* view = dynamic_cast<ScrollView*>(&node);
    if (!view || view->showsAt(now.touch->position)) {
        const RefList<Node> children = node.children();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if ((*child)->parent() == &node && offer(**child, view ? view : scroll, now)) return true;
        }
    }
    return ask(node, scroll, now);
}

void begin(const Report& report) {
    Scene* scene = Scenes::running();
    if (!scene || Scenes::changing()) return;
    Active now{AssignForwardRef(new Touch), {}};
    now.touch->id = report.id;
    now.touch->start = now.touch->previous = now.touch->position = report.position;
    const ForwardRefPtr<Scene> kept = scene;
    offer(*scene, nullptr, now);
    if (Scenes::changing()) {  // a scene was asked for while the touch began
        for (const Claim& claim : now.claims) tell(claim, now.touch, Phase::Cancelled);
    } else if (!now.claims.empty()) {
        active.push_back(std::move(now));
    }
}

void goOn(const Report& report, Phase phase) {
    const auto found =
        std::find_if(active.begin(), active.end(), [&](const Active& a) { return a.touch->id == report.id; });
    if (found == active.end()) return;
    Active now = *found;
    now.touch->previous = now.touch->position;
    now.touch->position = report.position;
    if (phase == Phase::Ended) active.erase(found);

    for (Claim& claim : now.claims) {
        if (claim.scroll && phase == Phase::Moved && claim.scroll->interceptMoved(now.touch)) {
            tell(claim, now.touch, Phase::Cancelled);
            claim = {ForwardRefPtr<Node>(claim.scroll.get()), nullptr, nullptr};
            continue;
        }
        tell(claim, now.touch, phase);
    }
    if (phase == Phase::Ended) return;
    for (Active& still : active) {
        if (still.touch == now.touch) still.claims = now.claims;
    }
}

void releaseKeyNow(int keyCode) {
    if (Scenes::changing()) return;
    std::vector<std::pair<ForwardRefPtr<Node>, ForwardRefPtr<KeyListener>>> hearers;
    LivingNodes::forEachOnStage([&](NodeLife& life) {
        for (const auto& listener : life.keyListeners) hearers.emplace_back(&life.node, listener);
    });
    for (const auto& [node, listener] : hearers) {
        if (!node->isOnStage()) continue;
        Event event{node};
        const auto released = listener->released;
        if (released) released(keyCode, &event);
    }
}

}  // namespace

void press(int touchId, Point position) {
    reports.push_back({Report::Kind::Press, touchId, position});
}

void move(int touchId, Point position) {
    reports.push_back({Report::Kind::Move, touchId, position});
}

void lift(int touchId, Point position) {
    reports.push_back({Report::Kind::Lift, touchId, position});
}

void releaseKey(int keyCode) {
    reports.push_back({Report::Kind::Key, keyCode, {}});
}

void deliver() {
    const std::vector<Report> due = std::exchange(reports, {});
    for (const Report& report : due) {
        switch (report.kind) {
            case Report::Kind::Press:
                begin(report);
                break;
            case Report::Kind::Move:
                goOn(report, Phase::Moved);
                break;
            case Report::Kind::Lift:
                goOn(report, Phase::Ended);
                break;
            case Report::Kind::Key:
                releaseKeyNow(report.id);
                break;
        }
    }
}

void cancelAll() {
    const std::vector<Active> cancelled = std::exchange(active, {});
    for (const Active& now : cancelled) {
        for (const Claim& claim : now.claims) tell(claim, now.touch, Phase::Cancelled);
    }
}

void discard() {
    reports.clear();
}

}  // namespace engine::Input
