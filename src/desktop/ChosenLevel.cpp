/*
 * Turns a place such as FILE:3 into a running GameScene. The constructor splits off the entry and
 * finds out whether the file is one of the game's own; open then reads the levels, checks the
 * entry and takes the descriptor either from the game's worlds or from a world built around the
 * file. The scene is started with that descriptor, and a mission is wound forward to its entry.
 */
#include "desktop/ChosenLevel.h"

#include "desktop/LevelFile.h"
#include "engine/Files.h"
#include "engine/Store.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "services/SettingsManager.h"
#include "world/LevelDescriptor.h"
#include "world/MissionDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

namespace {

constexpr float tutorialDelay = 0.2f;  // seconds

// A world whose levels all lie in one file.
struct FileWorld : WorldDescriptor {
    const rapidjson::Document* worldDictionary(int) override { return &file; }
    rapidjson::Document file;
};

LevelDescriptor* levelOfFile(const rapidjson::Document& levels, int entry) {
    auto* world = new FileWorld;  // as long as the process, like all worlds
    rapidjson::Document::AllocatorType& memory = world->file.GetAllocator();
    // Copied with the new document's allocator, since levels belongs to the caller and is gone
    // after open.
    world->file.SetObject().AddMember("cs", rapidjson::Value(levels, memory), memory);
    world->position = static_cast<int>(worldRows.size());  // none of the game's
    world->levelsPerFile = static_cast<int>(levels.Size());
    world->createLevels(world->levelsPerFile);
    return world->levels[entry];
}

}  // namespace

ChosenLevel::ChosenLevel(const std::string& place) : file(place) {
    char end = 0;
    const std::size_t colon = place.rfind(':');
    // A result of 1 means a number and nothing behind it: ":3" fits, while ":3x" gives 2 and the
    // colon stays part of the file's name.
    if (colon != std::string::npos && std::sscanf(&place[colon], ":%d%c", &entry, &end) == 1) file.resize(colon);
    const std::string name = std::filesystem::path(file).filename().string(), found = engine::Files::find(file);
    char known[10] = "";
    // A file of the same name in another folder isn't the game's: both searches have to end at the
    // same file.
    if (found.empty() || found != engine::Files::find("Levels/" + name)) return;
    // "world5-2.json" gives "world", 5 and 2; kind stays empty if one of the three is missing.
    if (std::sscanf(name.c_str(), "%9[a-z]%d-%d.json", known, &world, &page) == 3) kind = known;
}

LevelDescriptor* ChosenLevel::findInGame() const {
    WorldManager& game = WorldManager::sharedInstance();
    WorldDescriptor* found = game.worldAtIndex(world);
    int position = page;
    if (kind == "season") {
        const auto season = std::ranges::find(game.seasons, firstSeason + world, &SeasonDescriptor::position);
        if (season == game.seasons.end()) return nullptr;
        game.loadSeason(*season);
        found = *season;
    }
    if (!found) return nullptr;
    // With 20 levels per file, page 2 and entry 3 make 43. A mission's page is its position, and
    // open steps to the entry.
    if (kind != "mission") position = page * found->levelsPerFile + entry;
    return position < static_cast<int>(found->levels.size()) ? found->levels[position] : nullptr;
}

GameScene* ChosenLevel::open(std::string& error) const {
    // A text in error counts as failure, so it has to come in empty.
    const rapidjson::Document levels = readLevels(file, error);
    if (!error.empty() || !findEntry(levels, entry, error)) return nullptr;
    LevelDescriptor* level = isOfGame() ? findInGame() : levelOfFile(levels, entry);
    if (!level) {
        error = "The game has no place for " + file + ".";
        return nullptr;
    }
    GameScene* scene = GameScene::create();
    scene->startLevel(level);
    if (scene->missionLevel && entry > 0) {
        while (level->mission->currentLevelIndex() < entry) level->mission->nextLevel();
        scene->loadCurrentLevel(false);
    }
    if (SettingsManager::sharedInstance().powerupsTutorial >= 1) {
        engine::Store::remove("tutorial_powerup_rocketlauncher");  // shown each time that it is asked for
        scene->gameView->showPowerupTutorial(tutorialDelay, false);
    }
    return scene;
}
