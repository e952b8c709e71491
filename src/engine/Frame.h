#pragma once

#include "engine/Geometry.h"

#include <functional>

// The frame: touches and keys; finished transfers, then queued functions; updates; timers;
// actions; change of scene; drawing; pending releases.
namespace engine::Frame {

constexpr float interval = 1 / 60.f;

void step(float seconds = interval);  // one whole frame, drawn when there is a screen
void stop();                          // the loop reads window events and does nothing else
void start();
bool isStopped();

// From any thread; runs in posting order in the next frame.
void post(std::function<void()> function);

// The frame's size is the window's, the design's and the visible size.
void setScreenSize(Size size);
Size screenSize();

}  // namespace engine::Frame
