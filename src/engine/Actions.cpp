/*
 * Changes nodes over time. A step gets the node and the frame's time, uses what it needs and
 * leaves the rest in time, which sequences and repeats hand on to whatever runs next. Most actions
 * are a Change made of two functions; those that need the node's first value read it at the start,
 * not when the action is made. A callback may reset the action that is running it, so steps
 * compare resets before and after and stop if it has changed.
 */
#include "engine/Actions.h"

#include "engine/Frame.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

// An action that is a function of its way.
class Change : public Action {
public:
    // Either function may be empty; a delay has neither and merely uses up time.
    std::function<void(Node&)> atStart;
    std::function<void(Node&, float)> during;

    void start(Node& node) override {
        if (atStart) atStart(node);
    }
    void progress(Node& node, float part) override {
        if (during) during(node, part);
    }
};

Change* change(float seconds) {
    Change* action = new Change;
    action->seconds = seconds;
    action->releaseLater();
    return action;
}

Action* once(std::function<void(Node&)> effect) {
    // With no length it ends in its first step and leaves the time untouched for what follows.
    Change* action = change(0);
    action->atStart = std::move(effect);
    return action;
}

class Sequence : public Action {
public:
    // Several steps can pass in one frame: with 0.12 seconds, a step of 0.1 ends and the next one
    // gets the remaining 0.02.
    bool step(Node& node, double& time) override {
        const int run = resets;
        while (next < steps.size()) {
            const bool ended = steps[next]->step(node, time);
            // A reset has set next back to 0, so going on would move the index of the new run.
            if (run != resets) return true;
            if (!ended) return false;
            steps[next++]->reset();  // the same action may come again further on
        }
        return true;
    }
    void reset() override {
        Action::reset();
        next = 0;
        for (const auto& step : steps) step->reset();
    }

    RefList<Action> steps;
    std::size_t next = 0;
};

class Repeat : public Action {
public:
    // Doesn't end by itself. With 0.25 seconds, an action of 0.1 runs twice and is then halfway
    // through its third run.
    bool step(Node& node, double& time) override {
        const int run = resets;
        for (;;) {
            // Shows below whether the action used any time; one that uses none would otherwise
            // loop here forever.
            const double before = time;
            const bool ended = action->step(node, time);
            if (run != resets) return true;
            if (!ended) return false;
            action->reset();
            if (time <= Frame::tolerance || time == before) return false;  // what takes no time runs once a frame
        }
    }
    void reset() override {
        Action::reset();
        action->reset();
    }

    ForwardRefPtr<Action> action;
};

// Runs another action along a curve.
Action* eased(Action* action, std::function<float(float)> curve) {
    if (!action) return nullptr;
    // Only start and progress of the inner action are called, while sequences and repeats do their
    // work in step.
    assert(!dynamic_cast<Sequence*>(action) && !dynamic_cast<Repeat*>(action));
    Change* result = change(static_cast<float>(action->seconds));
    const ForwardRefPtr<Action> inner = action;
    result->atStart = [inner](Node& node) { inner->start(node); };
    result->during = [inner, curve](Node& node, float part) { inner->progress(node, curve(part)); };
    return result;
}

}  // namespace

bool Action::step(Node& node, double& time) {
    const int run = resets;
    if (!started) {
        started = true;
        start(node);
        if (run != resets) return true;
    }
    const double left = seconds - elapsed;
    // A rest within the tolerance counts as the end, so rounding leaves no tiny step for another
    // frame.
    const bool ends = time + Frame::tolerance >= left;
    elapsed = ends ? seconds : elapsed + time;
    // If 0.1 seconds were left and the frame brought 0.25, then 0.15 go on to the next action.
    time = ends ? std::max(0.0, time - left) : 0;
    // The division is reached only before the end, so seconds is above 0 there; an action without
    // length gets 1.
    progress(node, ends ? 1 : static_cast<float>(elapsed / seconds));
    return ends;
}

void Action::reset() {
    // Counts up and is not set back, so a step under way can tell that it was reset.
    ++resets;
    elapsed = 0;
    started = false;
}

namespace Actions {

Action* delay(float seconds) {
    return change(seconds);
}

Action* call(std::function<void()> callback) {
    return once([callback = std::move(callback)](Node&) { callback(); });
}

Action* show() {
    return once([](Node& node) { node.setVisible(true); });
}

Action* hide() {
    return once([](Node& node) { node.setVisible(false); });
}

Action* removeFromParent() {
    return once([](Node& node) { node.removeFromParent(); });
}

Action* sequence(std::vector<Action*> steps) {
    Sequence* action = new Sequence;
    for (Action* step : steps) {
        // Lets callers pass null for a step that they don't need.
        if (!step) continue;
        action->steps.emplace_back(step);
        // The sum is for whoever reads seconds; the sequence itself ends when its steps are
        // through.
        action->seconds += step->seconds;
    }
    action->releaseLater();
    return action;
}

Action* repeatForever(Action* action) {
    if (!action) return nullptr;
    Repeat* repeat = new Repeat;
    repeat->action = action;
    repeat->releaseLater();
    return repeat;
}

Action* moveTo(float seconds, Point position) {
    Change* action = change(seconds);
    // Shared, because one function writes the start and the other reads it.
    const auto from = std::make_shared<Point>();
    action->atStart = [from](Node& node) { *from = node.position(); };
    action->during = [from, position](Node& node, float part) {
        // Lands exactly on the target, without the rounding of the sum.
        node.setPosition(part == 1 ? position : *from + (position - *from) * part);
    };
    return action;
}

Action* moveBy(float seconds, Point distance) {
    Change* action = change(seconds);
    const auto from = std::make_shared<Point>();
    action->atStart = [from](Node& node) { *from = node.position(); };
    // Counted from the remembered start, so nothing adds up from frame to frame, but other moves
    // of the node meanwhile are overwritten.
    action->during = [from, distance](Node& node, float part) { node.setPosition(*from + distance * part); };
    return action;
}

Action* scaleTo(float seconds, float scale) {
    return scaleTo(seconds, scale, scale);
}

Action* scaleTo(float seconds, float x, float y) {
    Change* action = change(seconds);
    const auto from = std::make_shared<Point>();
    action->atStart = [from](Node& node) { *from = {node.scaleX(), node.scaleY()}; };
    action->during = [from, x, y](Node& node, float part) {
        node.setScale(std::lerp(from->x, x, part), std::lerp(from->y, y, part));
    };
    return action;
}

Action* fadeTo(float seconds, std::uint8_t opacity) {
    Change* action = change(seconds);
    const auto from = std::make_shared<float>();
    action->atStart = [from](Node& node) { *from = node.opacity(); };
    action->during = [from, opacity](Node& node, float part) {
        // Rounded, not cut off: halfway from 0 to 255 is 127.5 and gives 128.
        node.setOpacity(static_cast<std::uint8_t>(std::lround(std::lerp(*from, static_cast<float>(opacity), part))));
    };
    return action;
}

Action* fadeIn(float seconds) {
    return fadeTo(seconds, 255);
}

Action* fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}

Action* easeIn(Action* action, float rate) {
    // With a rate of 2, half the time makes a quarter of the way.
    return eased(action, [rate](float t) { return std::pow(t, rate); });
}

Action* easeOut(Action* action, float rate) {
    // The reverse of easeIn: with a rate of 2, a quarter of the time makes half the way.
    return eased(action, [rate](float t) { return std::pow(t, 1 / rate); });
}

Action* elasticOut(Action* action, float period) {
    return eased(action, [period](float t) {
        // The formula only comes near 1 at the end, so both ends are given exactly. Between them
        // it overshoots: with a period of 0.3 it reaches about 1.35 at 0.15. The period must not
        // be 0.
        if (t <= 0 || t >= 1) return t <= 0 ? 0.f : 1.f;
        return std::exp2(-10 * t) * std::sin((t - period / 4) * 2 * std::numbers::pi_v<float> / period) + 1;
    });
}

}  // namespace Actions
}  // namespace engine
