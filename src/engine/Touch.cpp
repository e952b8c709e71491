#include "engine/Touch.h"

#include "engine/Frame.h"
#include "engine/NodeLife.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "engine/Widget.h"

#include <algorithm>
#include <optional>

float engine::Touch::longestTap() {
    return Frame::screenSize().width / 32;
}

namespace engine::Input {
namespace {

struct Report {
    enum class Kind { Press, Move, Lift, Cancel, Key } kind;
    int id;
    Point position;
};

// Who answered "mine" to a touch: a listener, or else the node as a widget.
struct Claim {
    ForwardRefPtr<Node> node;  // null once it has left the stage
    ForwardRefPtr<TouchListener> listener;
    bool scrolls = false;  // no scroll view can take the touch over any more
    int drags = 0;         // of the lists round a widget, until then
};

struct ClaimedTouch : Touch {
    std::vector<Claim> claims;
    bool isLate = false;  // came down while scenes changed, and nobody has been asked yet
};

std::vector<Report> reports;
RefList<ClaimedTouch> touches;

enum class Phase { Moved, Ended, Cancelled };

void tell(const Claim& claim, Touch* touch, Phase phase) {
    if (!claim.node) return;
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

ScrollView* scrollViewRound(const Node& node) {
    for (Node* outer = node.parent(); outer; outer = outer->parent()) {
        if (auto* view = dynamic_cast<ScrollView*>(outer)) return view;
    }
    return nullptr;
}

bool isRushingBy(const Node& node) {
    const ScrollView* list = scrollViewRound(node);
    return list && (list->isRushing() || isRushingBy(*list));
}

int dragsRound(const Node& node) {
    const ScrollView* list = scrollViewRound(node);
    return list ? list->dragCount() + dragsRound(*list) : 0;
}

bool askWidget(Widget& widget, ClaimedTouch& touch) {
    // It isn't tapped, but hides what lies below, and the list that it stands in scrolls or stops.
    if (!widget.isEnabled() || isRushingBy(widget)) {
        ScrollView* list = scrollViewRound(widget);
        if (widget.swallowTouches() && list && list->isTouchEnabled()) {
            list->hold(&touch);
            askWidget(*list, touch);
        }
        return widget.swallowTouches();
    }
    Event event{&widget};
    if (!widget.onTouchBegan(&touch, &event)) return false;
    if (widget.isOnStage()) touch.claims.push_back({&widget, nullptr, false, dragsRound(widget)});
    for (auto* view = scrollViewRound(widget); view; view = scrollViewRound(*view)) view->hold(&touch);
    return widget.swallowTouches();
}

bool hears(const Node& node, const TouchListener* listener) {
    const NodeLife* life = node.isOnStage() ? node.lifeIfAny() : nullptr;
    return life &&
           std::find(life->touchListeners.begin(), life->touchListeners.end(), listener) != life->touchListeners.end();
}

// Asks a node's listeners, then the node itself; true when the touch goes no further.
bool ask(Node& node, ClaimedTouch& touch) {
    if (const NodeLife* life = node.lifeIfAny()) {
        Event event{&node};
        for (const auto& listener : RefList<TouchListener>(life->touchListeners)) {
            const auto began = listener->began;
            if (!began || !hears(node, listener) || !began(&touch, &event)) continue;
            if (hears(node, listener)) touch.claims.push_back({&node, listener});
            if (listener->swallows) return true;
        }
    }
    auto* widget = dynamic_cast<Widget*>(&node);
    return widget && widget->isOnStage() && widget->isTouchEnabled() && widget->isHit(touch.position) &&
           askWidget(*widget, touch);
}

// Front to back: later children first, descendants before the node itself.
bool offer(Node& node, ClaimedTouch& touch) {
    if (!node.isVisible()) return false;
    auto* view = dynamic_cast<ScrollView*>(&node);
    if (!view || view->showsAt(touch.position)) {
        const RefList<Node> children = node.children();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if ((*child)->parent() == &node && offer(**child, touch)) return true;
        }
    }
    return !touch.isDown || ask(node, touch);
}

// Would a new touch find the widget there? Nothing: neither it nor what covers it is part of the node.
std::optional<bool> leadsTo(const Widget& widget, const Node& node, Point place) {
    if (!node.isVisible()) return {};
    if (&node == &widget) return true;
    const auto* view = dynamic_cast<const ScrollView*>(&node);
    if (!view || view->showsAt(place)) {
        for (auto child = node.children().rbegin(); child != node.children().rend(); ++child) {
            if (const auto found = leadsTo(widget, **child, place)) return found;
        }
    }
    const auto* cover = dynamic_cast<const Widget*>(&node);
    const bool covers = cover && cover->isTouchEnabled() && cover->swallowTouches() && cover->isHit(place);
    return covers ? std::optional(false) : std::nullopt;
}

bool isLost(const Claim& claim, const Touch& touch) {
    const Scene* scene = Scenes::running();
    if (!claim.node || claim.listener || !scene) return false;
    if (!claim.scrolls && dragsRound(*claim.node) != claim.drags) return true;  // another finger scrolled it away
    return !leadsTo(static_cast<const Widget&>(*claim.node), *scene, touch.position).value_or(false);
}

// Each claimant hears of the end once. When one of them takes the screen over, the touch is cancelled for the rest.
void finish(ForwardRefPtr<ClaimedTouch> touch, Phase phase) {
    touch->isDown = false;
    while (!touch->claims.empty()) {
        const Claim claim = touch->claims.front();
        touch->claims.erase(touch->claims.begin());
        tell(claim, touch, phase == Phase::Ended && isLost(claim, *touch) ? Phase::Cancelled : phase);
    }
    removeFirst(touches, touch);
}

ForwardRefPtr<ClaimedTouch> touchOf(const Report& report) {
    for (const auto& touch : touches) {
        if (touch->id == report.id) return touch;
    }
    return nullptr;
}

void cancelled(const Report& report) {
    if (const auto touch = touchOf(report)) finish(touch, Phase::Cancelled);
}

void land(const ForwardRefPtr<ClaimedTouch>& touch) {
    if (const ForwardRefPtr<Scene> scene = Scenes::running()) offer(*scene, *touch);
    // Who took the screen over meanwhile may have claimed the touch too.
    if (touch->claims.empty() || !touch->isDown) finish(touch, Phase::Cancelled);
}

void pressed(const Report& report) {
    cancelled(report);  // a finger whose lifting was never reported
    const auto touch = AssignForwardRef(new ClaimedTouch);
    touch->id = report.id;
    touch->start = touch->previous = touch->position = report.position;
    touches.push_back(touch);
    touch->isLate = Scenes::changing();
    if (!touch->isLate) land(touch);
}

// The innermost scroll view round a widget, itself included, along which the finger goes.
ScrollView* scrollViewFollowing(const Touch& touch, Node* widget) {
    auto* view = dynamic_cast<ScrollView*>(widget);
    if (!view) view = scrollViewRound(*widget);
    while (view && !view->follows(touch)) view = scrollViewRound(*view);
    return view;
}

void giveToScrollView(ClaimedTouch& touch, Claim& claim) {
    if (!claim.node || claim.listener || claim.scrolls) return;
    ScrollView* view = scrollViewFollowing(touch, claim.node);
    if (!view) return;
    claim.scrolls = true;
    if (view == claim.node) return;
    const bool hasIt =
        std::any_of(touch.claims.begin(), touch.claims.end(), [&](const Claim& c) { return c.node == view; });
    const Claim lost = std::exchange(claim, hasIt ? Claim() : Claim{view, nullptr, true});
    tell(lost, &touch, Phase::Cancelled);
}

void follow(const ForwardRefPtr<ClaimedTouch>& touch, Point position) {
    touch->previous = touch->position;
    touch->position = position;
    for (std::size_t i = 0; i < touch->claims.size(); ++i) {
        giveToScrollView(*touch, touch->claims[i]);
        if (i < touch->claims.size()) tell(Claim(touch->claims[i]), touch, Phase::Moved);
    }
}

void moved(const Report& report) {
    if (const auto touch = touchOf(report)) follow(touch, report.position);
}

// No tap disturbs a slide, yet a finger that came down in it and drags takes part in the scene that has come,
// from where it is by now: a list doesn't jump.
void landLateTouches() {
    if (Scenes::changing()) return;
    for (const auto& touch : RefList<ClaimedTouch>(touches)) {
        if (!touch->isLate || touch->position.distance(touch->start) < Touch::longestTap()) continue;
        touch->isLate = false;
        const Point position = std::exchange(touch->position, touch->start);
        land(touch);
        touch->position = position;
        if (touch->isDown) follow(touch, position);
    }
}

void lifted(const Report& report) {
    const auto touch = touchOf(report);
    if (!touch) return;
    touch->previous = touch->position;
    touch->position = report.position;
    finish(touch, Phase::Ended);
}

void releaseKeyNow(int keyCode) {
    std::vector<std::pair<ForwardRefPtr<Node>, ForwardRefPtr<KeyListener>>> hearers;
    LivingNodes::forEachOnStage([&](NodeLife& life) {
        for (const auto& listener : life.keyListeners) hearers.emplace_back(&life.node, listener);
    });
    for (const auto& [node, listener] : hearers) {
        if (Scenes::changing()) return;
        Event event{node};
        const auto released = listener->released;
        if (node->isOnStage() && released) released(keyCode, &event);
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

void cancel(int touchId) {
    reports.push_back({Report::Kind::Cancel, touchId, {}});
}

void releaseKey(int keyCode) {
    reports.push_back({Report::Kind::Key, keyCode, {}});
}

void deliver() {
    const std::vector<Report> due = std::exchange(reports, {});
    for (const Report& report : due) {
        switch (report.kind) {
            case Report::Kind::Press:
                pressed(report);
                break;
            case Report::Kind::Move:
                moved(report);
                break;
            case Report::Kind::Lift:
                lifted(report);
                break;
            case Report::Kind::Cancel:
                cancelled(report);
                break;
            case Report::Kind::Key:
                releaseKeyNow(report.id);
                break;
        }
    }
    landLateTouches();
}

void cancelAll() {
    reports.clear();
    while (!touches.empty()) finish(touches.back(), Phase::Cancelled);
}

void cancelLanded() {
    for (const auto& touch : RefList<ClaimedTouch>(touches))
        if (!touch->isLate) finish(touch, Phase::Cancelled);
}

void forget(Node* node) {
    for (const auto& touch : touches) {
        for (Claim& claim : touch->claims) {
            if (claim.node == node) claim = {};
        }
    }
}

}  // namespace engine::Input
