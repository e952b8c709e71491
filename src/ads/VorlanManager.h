#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <string>

// The publisher's layer over the partner: what players do is reported through it.
class VorlanManager {
public:
    static VorlanManager& sharedInstance();
    void trackEvent(const std::string& name, const ValueMap& parameters);
};
