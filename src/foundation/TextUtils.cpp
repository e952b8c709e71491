/*
 * Small helpers for random identifiers, clock texts and splitting.
 */
#include "foundation/TextUtils.h"

#include "engine/Random.h"
#include "engine/Text.h"

std::string Utils::UUID() {
    std::string id = "........-....-....-....-............";
    for (char& character : id) {
        if (character == '.') character = "ABCDEF0123456789"[engine::Random::next() % 16];
    }
    return id;
}

std::string Utils::timeString(double seconds) {
    const long whole = static_cast<long>(seconds);
    // Fractions are cut off, not rounded: 75.9 gives "1:15" and 3725 gives "1:02:05".
    if (seconds < 3600) return engine::format("%li:%02li", whole / 60, whole % 60);
    return engine::format("%li:%02li:%02li", whole / 3600, whole / 60 % 60, whole % 60);
}

std::vector<std::string> Utils::splitString(const std::string& text, const std::string& delimiter) {
    std::vector<std::string> pieces;
    if (text.empty()) return pieces;
    std::size_t start = 0;
    // "a,,b" gives "a", "" and "b". The delimiter must not be empty, or `start` would never move
    // on and the loop never end.
    for (std::size_t end; (end = text.find(delimiter, start)) != std::string::npos; start = end + delimiter.size())
        pieces.push_back(text.substr(start, end - start));
    pieces.push_back(text.substr(start));
    return pieces;
}
