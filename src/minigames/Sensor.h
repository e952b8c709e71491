#pragma once

#include "minigames/Block.h"

#include <cstdint>

enum SensorType : std::int32_t { SensorTypeBullet, SensorTypeCoins };

// Stands among the blocks until a bullet takes it.
class Sensor : public Block {
public:
    static Sensor* create() { return make<Sensor>(); }

    SensorType type = SensorTypeBullet;
};
