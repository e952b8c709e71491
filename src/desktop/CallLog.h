#pragma once

#include "engine/Java.h"

// Writes calls to a file, each at once as a line of JSON:
// {"call": "TJCustomEvent", "arguments": ["Days Retained", {"count": 3}]}
namespace CallLog {

bool open(const std::string& path);
void write(const std::string& method, const std::vector<engine::Java::Argument>& arguments);  // nothing before that

}  // namespace CallLog
