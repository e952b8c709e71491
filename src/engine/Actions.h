#pragma once

#include "engine/Node.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// Changes a node over time. Made by the functions below, started by Node::run. To stop one
// later, keep it in a ForwardRefPtr.
class Action : public Object {
public:
    // Uses up time and tells whether the action has ended; what is left of the time is the
    // next step's of a sequence.
    virtual bool step(Node& node, double& time);

    // Back to the start. A step under way notices and does nothing more.
    virtual void reset();

    // What an action over some seconds does at its start and at each part of its way, 0 to 1.
    virtual void start(Node& /*node*/) {}
    virtual void progress(Node& /*node*/, float /*part*/) {}

    double seconds = 0;

protected:
    int resets = 0;

private:
    double elapsed = 0;
    bool started = false;
};

namespace Actions {

Action* delay(float seconds);
Action* call(std::function<void()> callback);
Action* show();
Action* hide();
Action* removeFromParent();
Action* sequence(std::vector<Action*> steps);
Action* repeatForever(Action* action);

Action* moveTo(float seconds, Point position);
Action* moveBy(float seconds, Point distance);
Action* scaleTo(float seconds, float scale);
Action* scaleTo(float seconds, float x, float y);
Action* fadeTo(float seconds, std::uint8_t opacity);
Action* fadeIn(float seconds);   // to 255
Action* fadeOut(float seconds);  // to 0

// Of one change over time, not of a sequence.
Action* easeIn(Action* action, float rate);
Action* easeOut(Action* action, float rate);
Action* elasticOut(Action* action, float period);

}  // namespace Actions
}  // namespace engine
