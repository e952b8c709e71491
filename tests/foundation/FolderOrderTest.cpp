#include "tests/SourceFolder.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <string>
#include <vector>

TEST_CASE("includes point to their own folder or one before it") {
    const std::vector<std::string> order{"engine",  "foundation", "services", "ads",       "themes", "world",
                                         "ui",      "overlays",   "play",     "minigames", "scenes", "operations",
                                         "economy", "mainscreen", "shell",    "desktop"};
    const auto rank = [&](const std::string& folder) { return std::ranges::find(order, folder) - order.begin(); };
    const std::filesystem::path source = std::string(sourceFolder) + "/src";
    const std::regex include("#include \"(\\w+)/.*");
    for (const auto& file : std::filesystem::recursive_directory_iterator(source)) {
        if (!file.is_regular_file()) continue;
        const std::string name = file.path().lexically_relative(source), folder = name.substr(0, name.find('/'));
        std::ifstream lines(file.path());
        std::smatch match;
        for (std::string line; std::getline(lines, line);)
            if (std::regex_match(line, match, include)) CHECK_MESSAGE(rank(match[1]) <= rank(folder), name, ": ", line);
    }
}
