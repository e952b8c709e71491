#pragma once

// The duel, without the way through its lobby.
namespace DuelScreens {

void introduction();
void bullets();   // a match in the room for 50 coins
void grenades();  // the same with grenades
void result();    // after a match that was won

}  // namespace DuelScreens
