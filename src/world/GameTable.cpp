#include "world/GameTable.h"

namespace {

// clang-format off
constexpr MiniGameRow games[] = {
    {MiniGameTypeBulletz, "bulletz", 1, "Misc/riroz_game.png",  ContentLockedUnlockTypeStars,       0, 180},
    {MiniGameTypeFlip,    "flip",    2, "Misc/flip_game.png",   ContentLockedUnlockTypeDailyReward, 2},
    {MiniGameTypeFlappy,  "flappy",  3, "Misc/flappy_game.png", ContentLockedUnlockTypeDailyReward, 3},
};
// clang-format on

constexpr DuelRoomRow rooms[] = {
    {10, 0, true}, {2}, {3, 5}, {4, 10}, {5, 20}, {11, 0, true}, {6, 3}, {7, 8}, {8, 15}, {9, 25},
};

}  // namespace

const std::span<const MiniGameRow> miniGameRows = games;
const std::span<const DuelRoomRow> duelRoomRows = rooms;
