/*
 * Keeps the fixed facts of each power-up in one table and hands out rows by type. The table is
 * checked while compiling, so a new type without a row stops the build. powerUpRow() always has a
 * row to refer to, since types outside the table get one of two substitutes, and the rows live as
 * long as the program.
 */
#include "world/PowerUpTable.h"

#include <algorithm>
#include <ranges>

namespace {

// Readable values for the second column of the rows.
constexpr bool weapon = true, atOnce = false;

// clang-format off
constexpr PowerUpRow rows[] = {
    {PowerUpTypeGrenade, weapon, "grenade", "powerup_supergrenade", "power_up_grenade",
     "powerups.4", "powerups.4.active", "PowerUps/super_grenade.png",
     {"PowerUps/grenade_tutorial.png", "powerups.4", "powerups.grenade.use", "powerups.blow.away"}, "gift_zudo"},

    {PowerUpTypeReload, atOnce, "reload", "powerup_reload", "power_up_reload",
     "powerups.2", "powerups.2.active", "PowerUps/reload.png",
     {"PowerUps/reload_tutorial.png", "powerups.no.bullets", "powerups.reload.use"}, "add_energy_zudo"},

    {PowerUpTypeGoldenGun, weapon, "goldengun", "powerup_goldengun", "power_up_golden_gun",
     "vip.popup.powerup", "powerups.1.active", "PowerUps/golden_gun_2.png",
     {}, "buff_zudo", "PowerUps/powerup_button.png"},

    {PowerUpTypeRocketLauncher, weapon, "rocketlauncher", "powerup_rocketlauncher", "power_up_launcher",
     "powerups.3", "powerups.3.active", "PowerUps/rocket_launcher.png",
     {"PowerUps/bazooka_tutorial.png", "powerups.3", "powerups.bazooka.use", "powerups.blow.away"}},

    {PowerUpTypeDefibrillator, atOnce, "defibrillator", "powerup_defibrillator", "power_up_defibrillator",
     "powerups.5", "powerups.5.active", "PowerUps/defibrillator.png",
     {"PowerUps/defib_tutorial.png", "powerups.save.hostages", "powerups.defibrillator.use"}},
};
// clang-format on

constexpr PowerUpRow none{PowerUpTypeNone, weapon, "none", "powerup_none", "power_up_none"},
    unknown{PowerUpTypeNone, weapon, "undefined", "powerup_undefined", "power_up_not_defined"};

// Compares the type only, so the order of the rows is free. It gives the end of the table when no
// row matches.
constexpr auto rowOf(int type) {
    return std::ranges::find(rows, type, &PowerUpRow::type);
}

constexpr bool isComplete(int type) {
    const auto row = rowOf(type);
    // The golden gun is let off because its row has an empty lesson.
    return row != std::end(rows) && (row->lesson.use || type == PowerUpTypeGoldenGun);
}
// Counts from 1 up to the value before PowerUpTypeEnd, so a new type must stand before that one to
// be checked. The plus sign turns the enum value into a plain number that iota can count to.
static_assert(std::ranges::all_of(std::views::iota(1, +PowerUpTypeEnd), isComplete),
              "Each power-up needs a row here, and a lesson if it can be offered");

}  // namespace

// A view of the table without the two substitutes, so a loop over it meets real power-ups only.
const std::span<const PowerUpRow> powerUpRows = rows;

const PowerUpRow& powerUpRow(PowerUpType type) {
    if (const auto row = rowOf(type); row != std::end(rows)) return *row;
    // PowerUpTypeNone is a proper value with names of its own, while other types without a row are
    // reported as undefined. Both substitutes carry PowerUpTypeNone, so the type in the row can
    // differ from the one asked for.
    return type == PowerUpTypeNone ? none : unknown;
}
