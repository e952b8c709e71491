#include "ads/VorlanManager.h"

#include "ads/PexoraSdk.h"

VorlanManager& VorlanManager::sharedInstance() {
    static VorlanManager& instance = *new VorlanManager;
    return instance;
}

void VorlanManager::trackEvent(const std::string& name, const ValueMap& parameters) {
    PexoraSdk::event(name, parameters);
}

std::string VorlanManager::configurationVariableForKey(const std::string& key) const {
    const auto found = remoteConfiguration.find(key);
    return found == remoteConfiguration.end() ? "" : found->second;
}
