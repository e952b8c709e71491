/*
 * Tracks what the player has reached in a level and holds its content. setStars() raises the
 * result and opens levels; saveState() before an attempt gives didChangeFromSavedState() and
 * newStars() their point of comparison. Content comes through the world, which load() asks to read
 * the level. Most names and reports need the world as well, so it has to be set before they are
 * called.
 */
#include "world/LevelDescriptor.h"

#include "services/Json.h"
#include "world/MissionDescriptor.h"
#include "world/WorldDescriptor.h"

LevelDescriptor::LevelDescriptor() = default;
LevelDescriptor::~LevelDescriptor() = default;

void LevelDescriptor::setPosition(int newPosition) {
    position = newPosition;
    if (position == 0) locked = false;
}

bool LevelDescriptor::opensChapter() const {
    return position % world->levelsPerFile == 0;
}

void LevelDescriptor::setStars(int newStars) {
    // The best result stays: 1 after 2 leaves 2. Zero stars, a skipped level, also open the next
    // one; only a negative result opens nothing.
    stars = std::max(stars, newStars);
    if (isVIP || stars < 0) return;
    locked = false;
    if (next) next->locked = false;
}

void LevelDescriptor::saveState() {
    savedStars = stars;
    savedLocked = locked;
    savedSkipped = skipped;
}

bool LevelDescriptor::didChangeFromSavedState() const {
    return stars != savedStars || locked != savedLocked || skipped != savedSkipped;
}

int LevelDescriptor::newStars() const {
    // A level never finished before has -1, which counts as 0 here: reaching 3 brings 3 new stars,
    // not 4.
    return stars - std::max(savedStars, 0);
}

void LevelDescriptor::load() {
    world->loadLevel(this);
}

void LevelDescriptor::readEntry(const rapidjson::Value& entry) {
    const auto copy = [&entry](const char* name, rapidjson::Document& document) {
        const Json::Value& member = Json::member(entry, name);
        // A deep copy into the level's own memory, so it doesn't depend on the entry's document.
        // Anything but an object leaves the target as it was.
        if (member.IsObject()) document.CopyFrom(member, document.GetAllocator());
    };
    perfectShots = shotTargetOf(entry);
    copy("j", body);
    copy("d", extra);
}

int LevelDescriptor::shotTargetOf(const rapidjson::Value& entry) {
    constexpr int largest = 100;  // each shot has a marker on the screen
    const int target = Json::integer(Json::member(entry, "tr"));
    // A target of 100 is kept, while 101 or -1 becomes 0.
    return target >= 0 && target <= largest ? target : 0;
}

MissionDescriptor* LevelDescriptor::loadMission() {
    // The mission is created and loaded once; later calls only reset it. The level keeps owning
    // it.
    if (!mission) {
        mission = std::make_unique<MissionDescriptor>(world->position, position);
        mission->load();
    }
    mission->reset();
    return mission.get();
}

ThemeType LevelDescriptor::findThemeType() {
    // Levels of one file share a theme: with 20 per file, position 45 gives page 2. A loaded
    // mission uses its position itself.
    return themeType = world->themeForPage(mission ? position : position / world->levelsPerFile);
}

std::string LevelDescriptor::getLevelStringKey() const {
    return std::to_string(world->position + 1) + "_" + std::to_string(position);
}

std::string LevelDescriptor::name() const {
    return std::to_string(world->position + 1) + "-" + std::to_string(position + 1);
}

std::string LevelDescriptor::status() const {
    if (stars < 0) return "undone";
    return stars == 0 ? "skipped" : "start:" + std::to_string(stars);
}

ValueMap LevelDescriptor::placeDictionary() const {
    ValueMap numbers{{"levelID", position + 1}};
    if (world) numbers["worldID"] = world->position + 1;
    return numbers;
}

ValueMap LevelDescriptor::eventDictionary() const {
    return {{"world", world->position + 1}, {"level", position + 1}, {"status", status()}};
}

ValueMap LevelDescriptor::dnaEventDictionaryWithShotsAllowed(int shotsAllowed, int shotsUsed) const {
    return {{"worldID", world->position + 1}, {"game_mode", world->gameMode()},
            {"levelID", position + 1},        {"stars", stars},
            {"shotsAllowed", shotsAllowed},   {"shotsUsed", shotsUsed}};
}
