/*
 * Holds the fixed rows of the mini games and duel rooms and offers them to other code as read-only
 * spans, with the numbers that open them taken from Economy.
 */
#include "world/GameTable.h"

#include "world/Economy.h"

using namespace Economy;

namespace {

// clang-format off
constexpr MiniGameRow games[] = {
    {MiniGameTypeBulletz, "bulletz", 1, "Misc/riroz_game.png",  ContentLockedUnlockTypeStars,       0, starsForBulletz},
    {MiniGameTypeFlip,    "flip",    2, "Misc/flip_game.png",   ContentLockedUnlockTypeDailyReward, 2},
    {MiniGameTypeFlappy,  "flappy",  3, "Misc/flappy_game.png", ContentLockedUnlockTypeDailyReward, 3},
};

// Row i takes its victories from duelRooms[i], so both tables keep one order: reference id 4
// stands fourth and opens at 10.
constexpr DuelRoomRow rooms[] = {
    {10, duelRooms[0].victories, true},
    {2,  duelRooms[1].victories},
    {3,  duelRooms[2].victories},
    {4,  duelRooms[3].victories},
    {5,  duelRooms[4].victories},
    {11, duelRooms[5].victories, true},
    {6,  duelRooms[6].victories},
    {7,  duelRooms[7].victories},
    {8,  duelRooms[8].victories},
    {9,  duelRooms[9].victories},
};
// clang-format on

}  // namespace

const std::span<const MiniGameRow> miniGameRows = games;
const std::span<const DuelRoomRow> duelRoomRows = rooms;
