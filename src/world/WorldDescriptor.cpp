/*
 * Makes the levels of a world, loads their contents when asked, and sums up the player's progress.
 * The position picks the row in worldRows and the level files, and createLevels() reads it, so
 * setPosition() comes first. loadLevel() goes through the virtual worldDictionary(), which lets a
 * season bring its own files.
 */
#include "world/WorldDescriptor.h"

#include "engine/Files.h"
#include "engine/Random.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "world/LevelDescriptor.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <algorithm>

namespace {

// The position is the index into worldRows. Seasons, like other positions outside the table, give
// null, and callers here check for it.
const WorldRow* rowOf(int position) {
    const bool isKnown = position >= 0 && position < static_cast<int>(worldRows.size());
    return isKnown ? &worldRows[position] : nullptr;
}

}  // namespace

ThemeType WorldDescriptor::themeForPage(int page) {
    const WorldRow* row = rowOf(position);
    if (!row || page < 0 || page >= static_cast<int>(row->themes->size())) return ThemeTypeCity;
    return (*row->themes)[page];
}

const rapidjson::Document* WorldDescriptor::worldDictionary(int level) {
    return levelFile("world", position, level);
}

const rapidjson::Document* WorldDescriptor::levelFile(const char* kind, int number, int level) {
    // Whole division picks the file, and loadLevel() takes the remainder as the entry in it. If a
    // file held 20 levels, level 45 would be entry 5 of file 2.
    const std::string name = kind + std::to_string(number) + "-" + std::to_string(level / levelsPerFile);
    // Each file is read and parsed once. The entry stays whatever came of it, so a file that
    // couldn't be read isn't tried again.
    const auto [file, isNew] = files.try_emplace(name);
    if (isNew) file->second = ApplicationUtils::documentFromJsonString(engine::Files::read("Levels/" + name + ".json"));
    return &file->second;
}

void WorldDescriptor::setPosition(int newPosition) {
    position = newPosition;
    // The first world is open from the start; at other positions the lock stays as it was.
    if (position == 0) locked = false;
}

void WorldDescriptor::createLevels(int count) {
    for (int i = 0; i < count; ++i) {
        auto* level = new LevelDescriptor;
        level->isVIP = position == WorldPositionVIP;
        level->world = this;
        level->setPosition(i);
        if (i > 0) {
            // The new level isn't in the list yet, so back() is still the one before it.
            level->previous = levels.back();
            level->previous->next = level;
        }
        levels.push_back(level);
    }
}

std::string WorldDescriptor::gameMode() const {
    // Asked first, because seasons have no row in the table.
    if (position >= firstSeason) return "seasons";
    const WorldRow* row = rowOf(position);
    return row ? row->gameMode : "not_defined";
}

bool WorldDescriptor::hasMissions() const {
    const WorldRow* row = rowOf(position);
    return row && row->missionsTitle;
}

void WorldDescriptor::loadLevel(LevelDescriptor* level) {
    // A body that is there already has been loaded, and reading it again would be wasted.
    if (!level->body.IsNull()) return;
    const Json::Value& entries = Json::member(*worldDictionary(level->position), "cs");
    level->readEntry(Json::element(entries, level->position % levelsPerFile));
}

std::vector<LevelDescriptor*> WorldDescriptor::getLevels(int first, int count) const {
    // first and first + count must lie within this world's own levels; neither is checked here,
    // and sub-worlds aren't included.
    return {levels.begin() + first, levels.begin() + first + count};
}

LevelDescriptor* WorldDescriptor::lastUnlockedLevel() const {
    // Takes levels to be unlocked in order: the one before the first locked level counts, and an
    // unlocked one further on isn't seen. Without a locked level it is the last; with none, or the
    // first one locked, the answer is null.
    const auto end = std::ranges::find_if(levels, &LevelDescriptor::locked);
    return end == levels.begin() ? nullptr : *std::prev(end);
}

LevelDescriptor* WorldDescriptor::levelToPlay() const {
    LevelDescriptor* newest = lastUnlockedLevel();
    const bool isFinished = newest && newest->position == numberOfLevels() - 1 && newest->stars >= 0;
    // Once the last level has a result, a random one is played again; until then it is the newest.
    return isFinished ? levels[engine::Random::inRange(0, newest->position)] : newest;
}

int WorldDescriptor::numberOfLevels() const {
    int count = static_cast<int>(levels.size());
    for (const WorldDescriptor* world : subWorlds) count += world->numberOfLevels();
    return count;
}

int WorldDescriptor::numberOfComplete() const {
    // Neither a level that was skipped nor one with 0 stars counts as complete.
    const auto isComplete = [](const LevelDescriptor* level) { return level->stars > 0 && !level->skipped; };
    int count = static_cast<int>(std::ranges::count_if(levels, isComplete));
    for (const WorldDescriptor* world : subWorlds) count += world->numberOfComplete();
    return count;
}

int WorldDescriptor::numberOfSpecialComplete() const {
    // The overload with a list adds up this world's own levels; the sub-worlds then do the same
    // for theirs.
    int stars = numberOfSpecialComplete(levels);
    for (const WorldDescriptor* world : subWorlds) stars += world->numberOfSpecialComplete();
    return stars;
}

int WorldDescriptor::numberOfSpecialComplete(const std::vector<LevelDescriptor*>& levels) {
    int stars = 0;
    // Stars can be below 0, which must not lower the sum: 3, -1 and 2 give 5.
    for (const LevelDescriptor* level : levels) stars += std::max(level->stars, 0);
    return stars;
}

float WorldDescriptor::completePercentage() const {
    return static_cast<float>(numberOfComplete()) / static_cast<float>(levels.size());
}
