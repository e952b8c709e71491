/*
 * Holds the fixed facts of each world: its mode name, level counts, themes and title of missions.
 * A row carries no number of its own, so its place must match WorldPosition: "vip" is the sixth
 * row because WorldPositionVIP is 5.
 */
#include "world/WorldTable.h"

#include "themes/ThemeManager.h"

namespace {

// clang-format off
constexpr WorldRow rows[] = {
    {"classic",               320, 16, &ThemeManager::levelThemes},
    {"grenades",               84, 12, &ThemeManager::grenadeThemes},
    {"missions",               30, 16, &ThemeManager::missionThemes, "normal.title"},
    {"hostages",               84, 12, &ThemeManager::hostageThemes},
    {"friendly_fire",         108, 12, &ThemeManager::backfireThemes},
    {"vip",                    96, 16, &ThemeManager::VIPThemes},
    {"mission_grenade",        18, 16, &ThemeManager::missionThemes, "grenade.title"},
    {"mission_hostage",        18, 16, &ThemeManager::missionThemes, "hostages.title"},
    {"mission_friendly_fire",  24, 16, &ThemeManager::missionThemes, "backfire.title"},
    {"single_play_mode",      576, 16, &ThemeManager::singleModeThemes},
};
// clang-format on

}  // namespace

// The header's extern declaration lets other sources see this const; its length follows the table.
const std::span<const WorldRow> worldRows = rows;
