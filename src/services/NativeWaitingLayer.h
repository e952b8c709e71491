#pragma once

#include <string>

// The phone's own overlay while the player waits.
namespace NativeWaitingLayer {

void show(const std::string& text);
void hide(const std::string& text);

}  // namespace NativeWaitingLayer
