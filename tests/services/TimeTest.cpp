/*
 * Checks the day arithmetic and date formatting of ApplicationUtils in a zone with summer time,
 * with the process's time zone and the engine's clock set by hand and given back at the end.
 */
#include "engine/Clock.h"
#include "services/ApplicationUtils.h"

#include <doctest/doctest.h>
#include <cmath>
#include <cstdlib>
#include <ctime>

using namespace ApplicationUtils;

TEST_CASE("a day ends at local midnight, whatever the clocks do") {
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    const struct {
        const char* day;
        Date noon, nextMidnight;
        int hours;
    } cases[] = {
        {"plain", 1710932400, 1710975600, 24},
        {"before the summer", 1711796400, 1711839600, 24},
        {"first of the summer", 1711879200, 1711922400, 23},
        {"last of the summer", 1730026800, 1730070000, 25},
        {"in 2050", 2540282400, 2540325600, 24},
    };
    for (const auto& c : cases) {
        CAPTURE(c.day);
        CHECK(toLocalTimeString(c.noon, "%H:%M") == "12:00");
        const Date halfPastMidnight = c.nextMidnight - c.hours * 3600 + 1800;
        CHECK(toLocalTimeString(halfPastMidnight, "%H:%M") == "00:30");
        for (const Date moment : {halfPastMidnight, c.noon}) {
            Clock::setManual(moment);
            const double left = timeIntervalSinceNow(c.nextMidnight);
            CHECK(left == c.nextMidnight - moment);
            // The day is taken to begin 86400 seconds before the next midnight: at 00:30 on the
            // 23-hour day 81000 are left, so 5400 have passed, not 1800.
            CHECK(timeIntervalSinceDateAtBeginOfDay(moment) == 86400 - left);
            CHECK(timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(moment, c.nextMidnight) == 86400);
        }
        // Both ends are midnights, so whole days must come out, even where the real span to the
        // end of the first summer day is 1033200 seconds, an hour short of twelve days.
        const double sinceWinter = timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(cases[0].noon, c.nextMidnight);
        CHECK(std::fmod(sinceWinter, 86400) == 0);
    }
    Clock::setAutomatic();
    unsetenv("TZ");
    tzset();
}

TEST_CASE("dates are written as asked") {
    CHECK(toGMTTimeString(4102444800, "%F %T") == "2100-01-01 00:00:00");
    CHECK(toGMTTimeString(0, "") == "Thu Jan  1 00:00:00 1970\n");
    CHECK(toGMTTimeString(0, std::string(100, '-')).empty());
}
