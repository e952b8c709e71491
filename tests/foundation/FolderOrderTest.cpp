/*
 * Reads the files under src line by line and checks their quoted includes against a ranked list of
 * folders. A file may include from its own folder or from one listed earlier, so dependencies run
 * one way.
 */
#include "tests/SourceFolder.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

TEST_CASE("includes point to their own folder or one before it") {
    const std::vector<std::string> order{"engine",  "foundation", "services", "ads",       "themes", "world",
                                         "ui",      "overlays",   "play",     "minigames", "scenes", "operations",
                                         "economy", "mainscreen", "shell",    "desktop"};
    // A name missing from the list ranks 16, past the last entry, so including from an unlisted
    // folder fails in a listed one.
    const auto rank = [&](const std::string& folder) { return std::ranges::find(order, folder) - order.begin(); };
    const std::filesystem::path source = std::string(sourceFolder) + "/src";
    const std::string include = "#include \"";
    for (const auto& file : std::filesystem::recursive_directory_iterator(source)) {
        if (!file.is_regular_file()) continue;
        const std::string name = file.path().lexically_relative(source), folder = name.substr(0, name.find('/'));
        std::ifstream lines(file.path());
        for (std::string line; std::getline(lines, line);) {
            if (!line.starts_with(include)) continue;
            // For "engine/Frame.h" in quotes the slash is at 16 and the prefix is 10 long, which
            // leaves the 6 letters of engine.
            const std::string named = line.substr(include.size(), line.find('/') - include.size());
            CHECK_MESSAGE(rank(named) <= rank(folder), name, ": ", line);
        }
    }
}
