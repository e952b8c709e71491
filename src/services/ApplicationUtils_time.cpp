/*
 * Measures spans between dates and writes dates as text. A date counts seconds since 1970 in UTC;
 * where a day begins is decided by the phone's zone through wallTime, on which nextMidnight and
 * the begin-of-day spans rest.
 */
#include "engine/Clock.h"
#include "services/ApplicationUtils.h"

#include <algorithm>
#include <ctime>
#include <ranges>

namespace {

using ApplicationUtils::Date;

constexpr Date day = 24 * 60 * 60;

// What the clock on the wall shows, as seconds since its own 1970.
Date wallTime(Date date) {
    const std::time_t time = date;
    std::tm local{};
    localtime_r(&time, &local);
    // In a zone two hours ahead of UTC tm_gmtoff is 7200, so date 0 becomes 7200, which reads
    // 02:00.
    return date + local.tm_gmtoff;
}

Date nextMidnight(Date date) {
    const auto isSameDay = [today = wallTime(date) / day](Date later) { return wallTime(later) / day == today; };
    // A binary search for the first second that falls on another local day. The range spans two
    // days because a clock change can make a local day longer than 24 hours.
    return *std::ranges::partition_point(std::views::iota(date, date + 2 * day), isSameDay);
}

std::string written(const std::tm* moment, const std::string& format) {
    // localtime_r and gmtime_r return null when the year doesn't fit into a tm.
    if (!moment) return "";
    char text[100];
    // strftime returns 0 when the result doesn't fit into the buffer, which gives an empty string.
    if (!format.empty()) return {text, std::strftime(text, sizeof text, format.c_str(), moment)};
    return {text, std::strftime(text, sizeof text, "%a %b %e %H:%M:%S %Y\n", moment)};
}

}  // namespace

Date ApplicationUtils::getCurrentTime() {
    return Clock::now();
}

double ApplicationUtils::timeIntervalSinceDate(Date date) {
    return timeIntervalBetweenOldAndRecentDate(date, getCurrentTime());
}

double ApplicationUtils::timeIntervalSinceNow(Date date) {
    // Positive for a date still to come, the reverse of timeIntervalSinceDate.
    return timeIntervalBetweenOldAndRecentDate(getCurrentTime(), date);
}

double ApplicationUtils::timeIntervalBetweenOldAndRecentDate(Date old, Date recent) {
    return std::difftime(recent, old);
}

double ApplicationUtils::timeIntervalSinceDateAtBeginOfDay(Date date) {
    return timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(date, getCurrentTime());
}

double ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(Date old, Date recent) {
    const Date midnight = nextMidnight(old);
    // On the same day the span is counted back from the next midnight, as if the day had 24 hours:
    // at 15:00 nine hours are left, so 86400 - 32400 = 54000.
    if (recent < midnight) return static_cast<double>(day - (midnight - recent));
    // Later days count by the wall clock from the start of the old day: Monday 22:00 to Tuesday
    // 01:00 gives 25 hours, 90000.
    return static_cast<double>(wallTime(recent) - wallTime(old) / day * day);
}

std::string ApplicationUtils::toLocalTimeString(Date date, const std::string& format) {
    const std::time_t time = date;
    std::tm moment{};
    return written(localtime_r(&time, &moment), format);
}

std::string ApplicationUtils::toGMTTimeString(Date date, const std::string& format) {
    const std::time_t time = date;
    std::tm moment{};
    return written(gmtime_r(&time, &moment), format);
}

Date ApplicationUtils::convertToLocalTime(Date date) {
    return date - getTimezoneOffset();
}
