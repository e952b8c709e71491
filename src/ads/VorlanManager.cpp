#include "ads/VorlanManager.h"

#include "ads/PexoraSdk.h"

VorlanManager& VorlanManager::sharedInstance() {
    static VorlanManager& instance = *new VorlanManager;
    return instance;
}

void VorlanManager::trackEvent(const std::string& name, const ValueMap& parameters) {
    PexoraSdk::event(name, parameters);
}
