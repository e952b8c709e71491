#pragma once

#include "world/PowerUpType.h"

#include <string>

// A kind of power-up and the names it goes by.
class PowerUpDescriptor {
public:
    static std::string typeToStringShort(PowerUpType type);
};
