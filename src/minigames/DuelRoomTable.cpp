#include "minigames/DuelRoomTable.h"

namespace {

constexpr const char *practice = "multiplayer.duel.room.name.4", *bronze = "multiplayer.duel.room.name.0",
                     *silver = "multiplayer.duel.room.name.1", *gold = "multiplayer.duel.room.name.2",
                     *platinum = "multiplayer.duel.room.name.3";

// clang-format off
constexpr DuelRoomContentRow rows[] = {
    {DuelRoomModeBullets,    0, ThemeTypeCity,       practice, {"duel0"}},
    {DuelRoomModeBullets,   50, ThemeTypeWestern,    bronze,   {"duel0"}},
    {DuelRoomModeBullets,  100, ThemeTypeCastle,     silver,   {"duel0", "duel1"}},
    {DuelRoomModeBullets,  250, ThemeTypeJapan,      gold,     {"duel1", "duel2"}},
    {DuelRoomModeBullets,  500, ThemeTypeNightCity,  platinum, {"duel1", "duel2", "duel3"}},
    {DuelRoomModeGrenades,   0, ThemeTypeForest,     practice, {"duel4"}},
    {DuelRoomModeGrenades,  50, ThemeTypeVampire,    bronze,   {"duel4"}},
    {DuelRoomModeGrenades, 100, ThemeTypePrehistory, silver,   {"duel4", "duel5"}},
    {DuelRoomModeGrenades, 250, ThemeTypePirates,    gold,     {"duel5", "duel6"}},
    {DuelRoomModeGrenades, 500, ThemeTypeLaboratory, platinum, {"duel5", "duel6", "duel7"}},
};
// clang-format on

}  // namespace

const std::span<const DuelRoomContentRow> duelRoomContentRows = rows;
