#include "engine/Clock.h"
#include "services/ApplicationUtils.h"

#include <ctime>

namespace {

using ApplicationUtils::Date;

// Keeps the date's daylight-saving flag: on the day of a change its clock time counts, not the hours gone by.
Date localMidnight(Date date) {
    const std::time_t time = date;
    std::tm day{};
    if (!localtime_r(&time, &day)) return date;
    day.tm_hour = day.tm_min = day.tm_sec = 0;
    return std::mktime(&day);
}

std::string written(const std::tm* moment, const std::string& format) {
    if (!moment) return "";
    char text[100];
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
    return timeIntervalBetweenOldAndRecentDate(getCurrentTime(), date);
}

double ApplicationUtils::timeIntervalBetweenOldAndRecentDate(Date old, Date recent) {
    return std::difftime(recent, old);
}

double ApplicationUtils::timeIntervalSinceDateAtBeginOfDay(Date date) {
    return timeIntervalSinceDate(localMidnight(date));
}

double ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(Date old, Date recent) {
    return timeIntervalBetweenOldAndRecentDate(localMidnight(old), recent);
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
