/*
 * Rewrites strings for SQL, JSON and HTTP headers and builds labels. The quoting functions share
 * one replace loop, and the header lookup goes through toLowercase when case doesn't count.
 */
#include "services/ApplicationUtils.h"

namespace {

std::string replaced(std::string text, const std::string& old, const std::string& with) {
    // The search goes on behind the inserted text, so a replacement that contains `old` isn't
    // replaced again: it's becomes it''s and the loop ends. `old` must not be empty.
    for (std::size_t at = 0; (at = text.find(old, at)) != std::string::npos; at += with.size())
        text.replace(at, old.size(), with);
    return text;
}

}  // namespace

std::string ApplicationUtils::escapeSQLiteStringWithSimpleQuote(const std::string& text) {
    return replaced(text, "'", "''");
}

std::string ApplicationUtils::jsonStringToEscapedString(const std::string& text) {
    // The outer quotes added here stay when escapedStringToJsonString turns the inner ones back.
    return '"' + replaced(text, "\"", "\\\"") + '"';
}

std::string ApplicationUtils::escapedStringToJsonString(const std::string& text) {
    return replaced(text, "\\\"", "\"");
}

std::string ApplicationUtils::vectorToString(const std::vector<char>* bytes) {
    return {bytes->begin(), bytes->end()};
}

std::vector<std::string> ApplicationUtils::getURIPathComponents(const std::string&) {
    return {};
}

std::string ApplicationUtils::valueForHTTPHeader(const std::map<std::string, std::string>& headers,
                                                 const std::string& name, bool exactCase) {
    const std::string wanted = exactCase ? name : toLowercase(name);
    // Among names that differ only in case, the first in the map's order wins.
    for (const auto& [header, value] : headers) {
        if ((exactCase ? header : toLowercase(header)) == wanted) return value;
    }
    return "";
}

Label* ApplicationUtils::createLabel(const std::string& text, const std::string& font, float size, Size dimensions,
                                     HorizontalAlign horizontal, VerticalAlign vertical) {
    return Label::create(text, font, size, dimensions, horizontal, vertical);
}
