#pragma once

#include "engine/Node.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

// Changes a node over time. Made by the functions below, started by Node::run. Time beyond an
// action's end is handed to the next step of its sequence.
class Action : public Object {
public:
    virtual void start(Node& /*node*/) {}
    virtual void progress(Node& /*node*/, float /*part: 0 to 1*/) {}
    virtual Action* reversed() const { return nullptr; }  // only where moving back makes sense
    float seconds = 0;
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
Action* rotateBy(float seconds, float degrees);
Action* fadeTo(float seconds, std::uint8_t opacity);
Action* fadeIn(float seconds);   // to 255
Action* fadeOut(float seconds);  // to 0

Action* easeIn(Action* action, float rate);
Action* easeOut(Action* action, float rate);
Action* elasticOut(Action* action, float period);

}  // namespace Actions
}  // namespace engine
