#pragma once

#include "engine/Geometry.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>

// What the player or a developer asked for on the command line.
struct Options {
    engine::Size size{540, 960};
    int frames = 0;  // 0: until the window is closed
    std::string picture, touches, gallery, screen, level, theme, dataFolder, eventLog, video = "paid";
    std::optional<std::int64_t> clock;          // the time at the start, since 1970
    std::map<std::string, std::string> remote;  // configuration values by key

    static const char* const usage;
    static constexpr const char* noPicture = "none";
};

// Nothing when an argument can't be understood; the reason is in `error`.
std::optional<Options> parseOptions(int count, const char* const* arguments, std::string& error);
