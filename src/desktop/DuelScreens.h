#pragma once

// The duel, without the way through its lobby.
namespace DuelScreens {

void introduction();
void result();  // after a match that was won

}  // namespace DuelScreens
