/*
 * Loads two consents when the shared instance is first used; later changes stay in memory until
 * synchronizeSettings stores them.
 */
#include "ads/GDPRManager.h"

#include "engine/Store.h"
#include "foundation/Engine.h"

namespace {

constexpr const char *advertisingKey = "ADVERTISING_ENABLED_KEY", *analyticsKey = "ANALYTICS_ENABLED_KEY";

}  // namespace

// A consent with no stored answer counts as given.
GDPRManager::GDPRManager()
    : advertisingEnabled(Store::getBool(advertisingKey, true)), analyticsEnabled(Store::getBool(analyticsKey, true)) {}

GDPRManager& GDPRManager::sharedInstance() {
    static GDPRManager& instance = *new GDPRManager;
    return instance;
}

void GDPRManager::synchronizeSettings() {
    Store::setBool(analyticsKey, analyticsEnabled);
    Store::setBool(advertisingKey, advertisingEnabled);
}

bool GDPRManager::shouldDisplayContentNotGrantedBanner() const {
    // One refused consent is enough for the banner, unless it is suppressed.
    return !notGrantedBannerSuppressed && !(analyticsEnabled && advertisingEnabled);
}
