#pragma once

#include "engine/Label.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace ApplicationUtils {

// ApplicationUtils_time.cpp: dates are seconds since 1970 UTC, intervals are seconds
using Date = std::int64_t;
Date getCurrentTime();
double timeIntervalSinceDate(Date date);
double timeIntervalSinceNow(Date date);  // positive for a date in the future
double timeIntervalBetweenOldAndRecentDate(Date old, Date recent);

// By the clock on the wall, from the midnight of the (old) date's day. Every day ends after 24 hours:
// where the clocks change on it, it begins an hour before or after 0.
double timeIntervalSinceDateAtBeginOfDay(Date date);
double timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(Date old, Date recent);

// As strftime writes it, at most 99 bytes; an empty format gives asctime's line.
std::string toLocalTimeString(Date date, const std::string& format);
std::string toGMTTimeString(Date date, const std::string& format);
Date convertToLocalTime(Date date);

// ApplicationUtils_text.cpp
std::string escapeSQLiteStringWithSimpleQuote(const std::string& text);
std::string jsonStringToEscapedString(const std::string& text);
std::string escapedStringToJsonString(const std::string& text);
std::string vectorToString(const std::vector<char>* bytes);
std::vector<std::string> getURIPathComponents(const std::string& uri);  // none
std::string valueForHTTPHeader(const std::map<std::string, std::string>& headers, const std::string& name,
                               bool exactCase);

// In a font file, else in the phone's font family of that name.
Label* createLabel(const std::string& text, const std::string& font, float size, Size dimensions = {},
                   HorizontalAlign horizontal = HorizontalAlign::Left, VerticalAlign vertical = VerticalAlign::Top);

// ApplicationUtils_json.cpp: a text that doesn't parse, or nests too deep, gives a null document
rapidjson::Document documentFromJsonString(const std::string& json);
rapidjson::Document valueToRapidjsonDocument(const Value& value);
rapidjson::Value valueToRapidjsonValue(const Value& value,
                                       rapidjson::MemoryPoolAllocator<rapidjson::CrtAllocator>& allocator);
Value rapidjsonValueToValue(const rapidjson::Value& json);
std::string rapidjsonValueToJsonString(const rapidjson::Value& json);
std::string valueToJsonString(const Value& value);
std::string valueMapToJsonString(const ValueMap& map);
ValueMap mergeValueMaps(ValueMap base, const ValueMap& overriding);

// ApplicationUtils_phone.cpp: the app's helper class on the phone. Without it numbers are 0, texts empty.
std::string toUppercase(const std::string& text);
std::string toLowercase(const std::string& text);
std::string getCurrentCountryCode();  // two capitals
std::string getCurrentLocaleCode();
std::string getCountryEmoji(const std::string& countryCode);
float getTopPadding();  // in screen units
float getBottomPadding();
int getTimezoneOffset();
std::string getSystemVersion();
std::string generateUniqueIdentifier();
void askReview(const std::string& storeIdentifier);
void openEmail(const std::string& recipient, const std::string& subject);
void copyToClipboard(const std::string& text);

}  // namespace ApplicationUtils
