#pragma once

#include "engine/Node.h"

#include <functional>

namespace engine {

// One finger, or the mouse, from its press to its lifting. Positions are in screen units.
class Touch : public Object {
public:
    int id = 0;
    Point start, previous, position;
    bool isDown = true;

    static float longestTap();  // what goes farther from its start is a drag
};

struct Event {
    Node* target = nullptr;
};

// Hears the whole screen. What it claims in `began` is its own until the finger is lifted;
// with `swallows` on, nothing below hears of it.
class TouchListener : public Object {
public:
    static TouchListener* create() { return make<TouchListener>(); }
    bool init() { return true; }

    std::function<bool(Touch*, Event*)> began;
    std::function<void(Touch*, Event*)> moved, ended, cancelled;
    bool swallows = false;
};

constexpr int backKey = 6;

class KeyListener : public Object {
public:
    static KeyListener* create() { return make<KeyListener>(); }
    bool init() { return true; }
    std::function<void(int keyCode, Event*)> released;
};

// What the host reports; delivered at the start of the next frame.
namespace Input {

void press(int touchId, Point position);
void move(int touchId, Point position);
void lift(int touchId, Point position);
void cancel(int touchId);  // the system took the finger for itself: no tap, no shot
void releaseKey(int keyCode);

void deliver();           // by the frame loop
void cancelAll();         // by whatever takes the screen over; reports that wait are forgotten
void cancelLanded();      // by a change of scenes: who came down in another one still waits for its end
void forget(Node* node);  // by a node that leaves the stage: its touches are lost without a word

}  // namespace Input
}  // namespace engine
