#pragma once

#include <cstdint>

enum PowerUpType : std::int32_t {
    PowerUpTypeNone,
    PowerUpTypeGoldenGun,
    PowerUpTypeReload,
    PowerUpTypeRocketLauncher,
    PowerUpTypeGrenade,
    PowerUpTypeDefibrillator,
    PowerUpTypeEnd,  // no power-up
};
