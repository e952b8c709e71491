/*
 * Reads the levels out of a file and picks single entries from them, with failures told in words
 * through error.
 */
#include "desktop/LevelFile.h"

#include "engine/Files.h"
#include "services/ApplicationUtils.h"

#include <filesystem>

// Missions have none, nor have the VIPs' levels.
bool hasSkipButton(const std::string& file) {
    // The folder doesn't count: "Levels/world5-2.json" is judged as "world5-2.json".
    const std::string name = std::filesystem::path(file).filename().string();
    return !name.starts_with("mission") && !name.starts_with("world5-");
}

rapidjson::Document readLevels(const std::string& file, std::string& error) {
    const std::string found = engine::Files::find(file);
    // An asset wins over a path; a path that isn't absolute starts at the working directory.
    const std::string text =
        engine::Files::read(found.empty() ? (std::filesystem::current_path() / file).string() : found);
    rapidjson::Document document = ApplicationUtils::documentFromJsonString(text);
    rapidjson::Document levels(rapidjson::kArrayType);
    if (document.IsObject() && document.HasMember("cs") && document["cs"].IsArray())
        levels.CopyFrom(document["cs"], levels.GetAllocator());
    // An empty file counts as unreadable; broken JSON and a missing or empty "cs" count as no
    // levels. On success error isn't cleared.
    const char* const fault = text.empty() ? " can't be read." : " holds no levels.";
    if (levels.Empty()) error = (file.empty() ? "A file without a name" : file) + fault;
    return levels;
}

const rapidjson::Value* findEntry(const rapidjson::Document& levels, int entry, std::string& error) {
    const int count = static_cast<int>(levels.Size());
    if (entry >= 0 && entry < count && levels[entry].IsObject()) return &levels[entry];
    error = "There is no level " + std::to_string(entry) + ": the file holds " + std::to_string(count) + ".";
    return nullptr;
}
