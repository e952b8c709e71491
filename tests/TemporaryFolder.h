#pragma once

#include <stdlib.h>
#include <filesystem>
#include <string>

// A folder of its own for one test, gone afterwards. Its path ends in "/".
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path().string() + "/game-test-XXXXXX";
        path = std::string(mkdtemp(name.data())) + "/";
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    std::string path;
};
