#pragma once

#include <string>
#include <vector>

namespace Utils {

std::string UUID();                      // 36 random characters in the usual groups
std::string timeString(double seconds);  // "0:59", "1:00:00"

// Empty pieces included; an empty text has none.
std::vector<std::string> splitString(const std::string& text, const std::string& delimiter);

}  // namespace Utils
