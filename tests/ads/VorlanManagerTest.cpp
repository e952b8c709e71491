/*
 * Checks what the publisher counts and reports: openings, days since the installation, minutes
 * played and cohorts. The clock is set by hand, so days and hours pass between two calls. A second
 * manager over the same store stands for a restart, which shows that the numbers come from the
 * store and not from the old object.
 */
#include "ads/VorlanManager.h"

#include "ads/ContentManager.h"
#include "ads/GDPRManager.h"
#include "engine/Clock.h"
#include "engine/Events.h"
#include "engine/Random.h"
#include "engine/Store.h"
#include "services/Notifications.h"
#include "tests/ads/PartnerFixture.h"

#include <doctest/doctest.h>
#include <cstdlib>
#include <ctime>

namespace {

constexpr std::int64_t day = 86400, installed = 1710975000;  // ten to midnight, by the clocks in the test

struct PublisherFixture : PartnerFixture {
    PublisherFixture() {
        Store::open("");
        Clock::setManual(installed);
    }
    ~PublisherFixture() { Clock::setAutomatic(); }
};

}  // namespace

TEST_CASE_FIXTURE(PublisherFixture, "each opening counts once, and each day since the installation") {
    // Days change at local midnight. One hour ahead of UTC the installation falls at 23:50, so
    // 1200 seconds later it is 00:10 of day 1; by UTC it would still be 23:10 of the same day.
    setenv("TZ", "CET-1", 1);
    tzset();
    int told = 0;
    const Events::Handle listener = Events::listen(Notifications::didUpdateLaunchCount, [&](void*) { ++told; });
    // Skipped days are told one by one: with day 1 sent, a start four days after the installation
    // tells 2, 3 and 4. A clock set back tells nothing and doesn't lower what was sent, so day 5
    // then comes alone.
    const struct {
        const char* moment;
        std::int64_t time;
        bool starts;  // else it returns from the background
        int openings;
        const char* events;
    } cases[] = {
        {"first start", installed, true, 1, ""},
        {"back at once", installed + 60, false, 2, ""},
        {"after midnight", installed + 1200, false, 3, "Days Retained=1"},
        {"same day", installed + 3600, true, 4, ""},
        {"days later", installed + 4 * day, true, 5, "Days Retained=2, Days Retained=3, Days Retained=4"},
        {"clock set back", installed, true, 6, ""},
        {"next day", installed + 5 * day, false, 7, "Days Retained=5"},
    };
    std::unique_ptr<VorlanManager> publisher;
    for (const auto& c : cases) {
        CAPTURE(c.moment);
        Clock::setManual(c.time);
        if (c.starts) {
            publisher = std::make_unique<VorlanManager>();
            publisher->initialize();
            publisher->disableCohorts();
        } else {
            publisher->applicationWillEnterForeground();
        }
        publisher->applicationDidBecomeActive();
        CHECK(publisher->launchCount() == c.openings);
        CHECK(told == c.openings);
        CHECK(publisher->installDate == installed);
        CHECK(events() == c.events);
    }
    // A stored day far below zero must start the report at day 1 again, not count up through two
    // billion days.
    Store::setInt("LAST_DAY_SENT", -2000000000);  // damaged
    publisher->applicationDidBecomeActive();
    CHECK(events().starts_with("Days Retained=1, "));
    // The highest int must send nothing; adding one to it would overflow.
    Store::setInt("LAST_DAY_SENT", 2147483647);
    publisher->applicationDidBecomeActive();
    CHECK(events().empty());
    // Neither is a usable date, and 1e300 doesn't even fit 64 bits. The present moment takes its
    // place.
    for (const double damaged : {-1e13, 1e300}) {
        CAPTURE(damaged);
        Store::setDouble("INITIAL_INSTALL_DATE_KEY", damaged);
        publisher->initialize();
        CHECK(publisher->installDate == Clock::now());
    }
    // The listener holds a reference to a local variable, so it has to go before the test returns.
    Events::remove(listener);
    unsetenv("TZ");
    tzset();
}

TEST_CASE_FIXTURE(PublisherFixture, "playing time adds up to milestones that are told once") {
    // The minutes add up to 4, 61, 180, 181 and 381. From 4 to 61 three milestones are passed at
    // once. Time without consent counts but sends nothing, so the milestone of 180 is made up for
    // one minute later.
    const struct {
        int minutes;
        bool consent;
        const char* events;
    } cases[] = {
        {4, true, ""},    {57, true, "Played 5 minutes=1, Played 30 minutes=1, Played 60 minutes=1"},
        {119, false, ""}, {1, true, "Played 180 minutes=1"},
        {200, true, ""},
    };
    VorlanManager publisher;
    for (const auto& c : cases) {
        CAPTURE(c.minutes);
        GDPRManager::sharedInstance().analyticsEnabled = c.consent;
        publisher.trackStartPlaying();
        Clock::advance(60 * c.minutes);
        publisher.trackStopPlaying();
        Clock::advance(3600);
        // A stop without a start adds nothing. Otherwise the idle hour would lift the first 4
        // minutes to 64.
        publisher.trackStopPlaying();  // nobody plays
        CHECK(events() == c.events);
    }
}

TEST_CASE_FIXTURE(PublisherFixture, "new players fall into cohorts and stay there") {
    const std::vector<VorlanManagerCohortDescriptor> cohorts{VorlanManagerCohortDescriptor::create("Blue", 50),
                                                             VorlanManagerCohortDescriptor::create("Red", 30)};
    int blue = 0, red = 0, none = 0;
    // A fixed seed repeats the same draws, so the margin of 60 around 500 and 300 can't fail by
    // chance.
    Random::seed(1);
    for (int i = 0; i < 1000; ++i) {
        Store::open("");
        // Versions compare number by number: 1.10 is newer than 1.9, though as text it would sort
        // before it.
        ContentManager::forceFirstAppVersionIntoUD("1.10");
        VorlanManager first;
        first.initializeCohort(cohorts, "1.9");
        (first.isInCohort("BLUE") ? blue : first.isInCohort("red") ? red : none)++;
        VorlanManager second;
        // With no cohorts to draw from, the second manager can only know the first one's choice
        // from the store.
        second.initializeCohort({}, "1.9");
        CHECK(second.uniqueCohortIdentifier() == first.uniqueCohortIdentifier());
        CHECK(second.isInCohort() == first.isInCohort());
    }
    CHECK(std::abs(blue - 500) < 60);
    CHECK(std::abs(red - 300) < 60);

    // Who had the game before the test's version leaves it.
    Store::setString("VORLAN_LOCAL_COHORT", "Blue");
    VorlanManager old;
    old.initializeCohort(cohorts, "1.11");
    CHECK(!old.isInCohort());
    CHECK(Store::getString("VORLAN_LOCAL_COHORT") == "");
}
