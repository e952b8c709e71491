#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <map>
#include <string>

// The publisher's layer over the partner: what players do is reported through it.
class VorlanManager {
public:
    static VorlanManager& sharedInstance();
    void trackEvent(const std::string& name, const ValueMap& parameters);

    // "" for a key without a value: whoever asks keeps a built-in default then.
    std::string configurationVariableForKey(const std::string& key) const;

    std::map<std::string, std::string> remoteConfiguration;  // empty unless the host fills it
};
