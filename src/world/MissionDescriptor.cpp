/*
 * Reads the steps of a mission from the JSON file that its position names, and owns them. Until
 * load() has run the list is empty, so complete() is true and currentLevel() gives null.
 */
#include "world/MissionDescriptor.h"

#include "engine/Files.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "world/LevelDescriptor.h"

MissionDescriptor::MissionDescriptor(int worldPosition, int levelPosition)
    : worldPosition(worldPosition), levelPosition(levelPosition) {}
MissionDescriptor::~MissionDescriptor() = default;

void MissionDescriptor::load() {
    // World 2, level 5 reads Levels/mission2-5.json.
    const std::string name = "mission" + std::to_string(worldPosition) + "-" + std::to_string(levelPosition);
    const rapidjson::Document file = ApplicationUtils::documentFromJsonString(Files::read("Levels/" + name + ".json"));
    // Clearing the list and the sum first lets load() run again without doubling the steps or the
    // shots.
    levels.clear();
    totalShots = 0;
    for (const Json::Value& entry : Json::elements(Json::member(file, "cs"))) {
        levels.push_back(std::make_unique<LevelDescriptor>());
        levels.back()->readEntry(entry);
        totalShots += levels.back()->perfectShots;
    }
    reset();
}

LevelDescriptor* MissionDescriptor::currentLevel() const {
    // nextLevel() counts on without a limit, so this check is what keeps the index in range.
    return complete() ? nullptr : levels[current].get();
}
