#pragma once

#include "engine/Geometry.h"

#include <functional>

namespace engine {
class Node;
}

// The frame: touches and keys; finished transfers, then queued functions; updates; timers;
// actions; change of scene; drawing; pending releases.
namespace engine::Frame {

constexpr float interval = 1 / 60.f;
constexpr double tolerance = 1e-4;  // seconds by which a sum of frames may miss a moment

void step(float seconds = interval, bool drawn = true);  // one whole frame
void draw();                                             // the present state, when there is a GL context

// For each frame of a display, however fast it is, with the time since the one before, as the display
// tells it: calls waver. The game steps 60 times a second at most; in between the last picture is shown
// again. Late frames are not made up for.
void stepMeasured(float seconds);

int number();     // of the present frame, or the last one between frames
float seconds();  // elapsed time of the present frame
void stop();      // the loop reads window events and does nothing else; fingers are lost
void start();

// From any thread; runs in posting order in the next frame.
void post(std::function<void()> function);

// The frame's size is the window's, the design's and the visible size.
void setScreenSize(Size size);
Size screenSize();

// Drawn above every scene and out of reach of touches, such as what the phone lays over the
// game. The caller owns it.
void setOverlay(Node* node);

}  // namespace engine::Frame
