/*
 * Checks how SettingsManager spaces its offers by counting how often it is asked. The counts live
 * in the Store, so a new SettingsManager carries on where the former one stopped. The answers are
 * gathered in one string, which shows the whole rhythm at once.
 */
#include "engine/Clock.h"
#include "engine/Store.h"
#include "foundation/Engine.h"
#include "services/SettingsManager.h"

#include <doctest/doctest.h>
#include <memory>
#include <string>

TEST_CASE("the special offer comes after 5, 6 and 7 opportunities, also across starts") {
    Store::open("");
    auto settings = std::make_unique<SettingsManager>();
    std::string shown;
    for (int opportunity = 1; opportunity <= 23; ++opportunity) {
        if (settings->shouldShowOfferPopup()) shown += std::to_string(opportunity) + " ";
        if (opportunity == 8) settings = std::make_unique<SettingsManager>();
    }
    // The gaps are 5, 6 and 7, then 5 again: 5, 11, 18, 23. The change of settings after 8 falls
    // inside the second gap.
    CHECK(shown == "5 11 18 23 ");
}

TEST_CASE("the defibrillator is offered at every fifth occasion, up to a number a day") {
    Store::open("");
    constexpr std::int64_t noon = 1699963200, day = 86400;  // no zone's midnight lies in the minutes after it
    const struct {
        const char* name;
        std::int64_t time;
        int enabled, everyFails, popupsPerDay;
        const char* offers;
    } cases[] = {
        {"off", noon, 0, 5, 10, "-------"},
        {"first day", noon, 1, 5, 2, "+----+-------"},
        {"a later start", noon + 600, 1, 5, 2, "------"},
        {"next day", noon + day, 1, 5, 2, "----+----+---"},
        {"never", noon + 2 * day, 1, 0, 10, "---"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        Clock::setManual(c.time);
        SettingsManager settings;
        settings.setupDefibrillatorPowerup(c.enabled, c.everyFails, c.popupsPerDay);
        std::string offers;
        while (offers.size() < std::string(c.offers).size()) offers += settings.canShowDefibrillatorPopup() ? '+' : '-';
        // On the first day asks 1 and 6 get an offer, then the limit of two holds through the
        // later start. A day on, asks 5 and 10 get one. An interval of 0 gives none.
        CHECK(offers == c.offers);
    }
    Clock::setAutomatic();
}
