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
    CHECK(shown == "5 11 18 23 ");
}

TEST_CASE("the defibrillator is offered at every fifth occasion, up to a number a day") {
    Store::open("");
    const struct {
        const char* name;
        std::int64_t time;
        int enabled, everyFails, popupsPerDay;
        const char* offers;
    } cases[] = {
        {"off", 1700000000, 0, 5, 10, "-------"},         {"first day", 1700000000, 1, 5, 2, "+----+-------"},
        {"a later start", 1700003600, 1, 5, 2, "------"}, {"next day", 1700086400, 1, 5, 2, "----+----+---"},
        {"never", 1700172800, 1, 0, 10, "---"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        Clock::setManual(c.time);
        SettingsManager settings;
        settings.setupDefibrillatorPowerup(c.enabled, c.everyFails, c.popupsPerDay);
        std::string offers;
        while (offers.size() < std::string(c.offers).size()) offers += settings.canShowDefibrillatorPopup() ? '+' : '-';
        CHECK(offers == c.offers);
    }
    Clock::setAutomatic();
}
