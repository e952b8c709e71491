/*
 * Writes formatted lines to standard error and copies them into the living recorders, with one
 * mutex guarding both the list and the output.
 */
#include "engine/Log.h"

#include <algorithm>
#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace engine {
namespace {

std::vector<LogRecorder*> recorders;
std::mutex guard;

}  // namespace

void log(const char* format, ...) {
    char line[2048];
    va_list arguments;
    va_start(arguments, format);
    // Cuts a longer line to 2047 characters and a closing null.
    std::vsnprintf(line, sizeof line, format, arguments);
    va_end(arguments);

    const std::lock_guard lock(guard);
    std::fprintf(stderr, "%s\n", line);
    for (LogRecorder* recorder : recorders) recorder->lines.push_back(line);
}

LogRecorder::LogRecorder() {
    const std::lock_guard lock(guard);
    recorders.push_back(this);
}

LogRecorder::~LogRecorder() {
    const std::lock_guard lock(guard);
    std::erase(recorders, this);
}

}  // namespace engine
