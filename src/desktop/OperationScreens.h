#pragma once

#include <functional>

// Screens of the live events that the store holds, or of a stand-in where there is none.
namespace OperationScreens {

// With the time that a server would tell, and the levels that it would send. The explanation that comes
// before the first operation has a screen of its own.
void prepare(std::function<void()> open);

void current();
void level();   // of the operation that runs
void refill();  // the same without restarts
void claim();   // one that has a prize for the player
void past();

}  // namespace OperationScreens
