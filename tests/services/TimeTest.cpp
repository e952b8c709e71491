#include "engine/Clock.h"
#include "services/ApplicationUtils.h"

#include <doctest/doctest.h>
#include <cstdlib>
#include <ctime>

using namespace ApplicationUtils;

TEST_CASE("a day ends at local midnight, whatever the clocks do") {
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    const struct {
        const char* day;
        Date noon, nextMidnight;
    } cases[] = {
        {"plain", 1710932400, 1710975600},
        {"before the summer", 1711796400, 1711839600},
        {"first of the summer", 1711879200, 1711922400},
        {"last of the summer", 1730026800, 1730070000},
        {"in 2050", 2540282400, 2540325600},
    };
    for (const auto& c : cases) {
        CAPTURE(c.day);
        Clock::setManual(c.noon);
        CHECK(timeIntervalSinceDateAtBeginOfDay(c.noon) == 43200);
        CHECK(timeIntervalSinceNow(c.nextMidnight) == 43200);
        CHECK(timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(c.noon, c.nextMidnight) == 86400);
        CHECK(toLocalTimeString(c.noon, "%H:%M") == "12:00");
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
