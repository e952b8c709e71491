#pragma once

#include <cstdint>

// Progress and live events know them by number: a new one comes last.
enum PowerUpType : std::int32_t {
    PowerUpTypeNone,
    PowerUpTypeGoldenGun,
    PowerUpTypeReload,
    PowerUpTypeRocketLauncher,
    PowerUpTypeGrenade,
    PowerUpTypeDefibrillator,
    PowerUpTypeEnd,  // no power-up
};
