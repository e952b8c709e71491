#pragma once

#include <string>
#include <vector>

namespace engine {

// A diagnostic line on standard error.
[[gnu::format(printf, 1, 2)]] void log(const char* format, ...);

// While one is alive, lines are kept in it as well.
class LogRecorder {
public:
    LogRecorder();
    ~LogRecorder();
    LogRecorder(const LogRecorder&) = delete;

    std::vector<std::string> lines;
};

}  // namespace engine
