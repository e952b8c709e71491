/*
 * Checks that the banner asks for attention while advertising or analytics is refused, unless it
 * is suppressed, and that both choices reach the store.
 */
#include "ads/GDPRManager.h"

#include "engine/Store.h"
#include "foundation/Engine.h"

#include <doctest/doctest.h>

TEST_CASE("the banner shows while a consent is refused") {
    Store::open("");
    GDPRManager& consents = GDPRManager::sharedInstance();
    CHECK(consents.advertisingEnabled);  // by default
    CHECK(consents.analyticsEnabled);
    const struct {
        bool advertising, analytics, suppressed, banner;
    } cases[] = {
        {true, true, false, false},  {false, true, false, true},  {true, false, false, true},
        {false, false, false, true}, {false, false, true, false},
    };
    // The consents are one shared object, so each case sets all three values instead of relying on
    // the previous case.
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        consents.setAdvertisingEnabled(c.advertising);
        consents.setAnalyticsEnabled(c.analytics);
        consents.notGrantedBannerSuppressed = c.suppressed;
        CHECK(consents.shouldDisplayContentNotGrantedBanner() == c.banner);
        consents.synchronizeSettings();
        // The fallback is true, so a false read here can only come from a refusal that was really
        // written.
        CHECK(Store::getBool("ADVERTISING_ENABLED_KEY", true) == c.advertising);
        CHECK(Store::getBool("ANALYTICS_ENABLED_KEY", true) == c.analytics);
    }
}
