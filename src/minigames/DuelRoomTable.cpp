/*
 * Lists the rooms at compile time, five with bullets and then five with grenades, and hands them
 * out as a read-only span. Each row takes its fee from the entry of duelRooms at the same index,
 * so the two tables must keep the same order.
 */
#include "minigames/DuelRoomTable.h"

#include "world/Economy.h"

using namespace Economy;

namespace {

// The key numbers do not follow the lobby: the practice room comes first in each mode but has
// number 4.
constexpr const char *practice = "multiplayer.duel.room.name.4", *bronze = "multiplayer.duel.room.name.0",
                     *silver = "multiplayer.duel.room.name.1", *gold = "multiplayer.duel.room.name.2",
                     *platinum = "multiplayer.duel.room.name.3";

// clang-format off
constexpr DuelRoomContentRow rows[] = {
    {DuelRoomModeBullets,  duelRooms[0].fee, ThemeTypeCity,       practice, {"duel0"}},
    {DuelRoomModeBullets,  duelRooms[1].fee, ThemeTypeWestern,    bronze,   {"duel0"}},
    {DuelRoomModeBullets,  duelRooms[2].fee, ThemeTypeCastle,     silver,   {"duel0", "duel1"}},
    {DuelRoomModeBullets,  duelRooms[3].fee, ThemeTypeJapan,      gold,     {"duel1", "duel2"}},
    {DuelRoomModeBullets,  duelRooms[4].fee, ThemeTypeNightCity,  platinum, {"duel1", "duel2", "duel3"}},
    {DuelRoomModeGrenades, duelRooms[5].fee, ThemeTypeForest,     practice, {"duel4"}},
    {DuelRoomModeGrenades, duelRooms[6].fee, ThemeTypeVampire,    bronze,   {"duel4"}},
    {DuelRoomModeGrenades, duelRooms[7].fee, ThemeTypePrehistory, silver,   {"duel4", "duel5"}},
    {DuelRoomModeGrenades, duelRooms[8].fee, ThemeTypePirates,    gold,     {"duel5", "duel6"}},
    {DuelRoomModeGrenades, duelRooms[9].fee, ThemeTypeLaboratory, platinum, {"duel5", "duel6", "duel7"}},
};
// clang-format on

}  // namespace

// The span copies nothing; it views the static array above, which lasts as long as the program.
const std::span<const DuelRoomContentRow> duelRoomContentRows = rows;
