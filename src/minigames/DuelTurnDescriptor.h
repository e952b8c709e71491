#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>

// What one player of a duel decided in a turn.
struct DuelTurnDescriptor {
    ValueMap dictionaryRepresentation() const;
    void loadDictionary(const rapidjson::Value& json);

    float angle = 0;  // of the aim, in radians
    float power = 0;  // of a throw, 0 to 1
    bool didNotShoot = false;
};
