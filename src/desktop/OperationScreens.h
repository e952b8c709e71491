#pragma once

// Screens of the live events that the store holds, or of a stand-in where there is none.
namespace OperationScreens {

void current();
void level();   // of the operation that runs
void refill();  // the same without restarts
void claim();   // one that has a prize for the player
void button();
void past();

}  // namespace OperationScreens
