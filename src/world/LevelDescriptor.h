#pragma once

#include "engine/Geometry.h"
#include "engine/Value.h"
#include "foundation/Engine.h"
#include "themes/ThemeType.h"

#include <rapidjson/document.h>
#include <cstdint>
#include <memory>
#include <string>

class MissionDescriptor;
class WorldDescriptor;
enum TutorialType : std::int32_t;

// A level of a world and what the player has reached in it.
class LevelDescriptor {
public:
    LevelDescriptor();
    ~LevelDescriptor();

    WorldDescriptor* world = nullptr;  // none for a step of a mission: ask the mission's own level instead
    LevelDescriptor *previous = nullptr, *next = nullptr;
    int position = 0;  // in its world, from 0
    int id = -1;       // its row; -1: not stored yet
    bool isVIP = false;
    void setPosition(int position);
    bool opensChapter() const;  // is it the first level of its file?

    // Progress: stars open the level and the next one, except for VIPs, whose levels open by the day.
    void setStars(int stars);  // fewer than before change nothing
    int stars = -1;            // -1: never finished
    bool locked = true, skipped = false;

    // What an attempt has brought since saveState()
    void saveState();
    bool didChangeFromSavedState() const;
    int newStars() const;

    // Content: read from the level's file by the first load()
    void load();
    void readEntry(const rapidjson::Value& entry);  // of any file with levels
    static int shotTargetOf(const rapidjson::Value& entry);
    MissionDescriptor* loadMission();                 // at its first step
    int perfectShots = 0;                             // for three stars
    rapidjson::Document::AllocatorType memory{4096};  // in small pieces: every level that was played stays loaded
    rapidjson::Document body{&memory};                // null: nothing to play
    rapidjson::Document extra{&memory};
    std::unique_ptr<MissionDescriptor> mission;

    // How it is shown
    ThemeType findThemeType();
    ThemeType themeType = ThemeTypeCity;
    TutorialType tutorialType{};
    Rect frame;  // in the list that shows it

    // Names and reports
    std::string getLevelStringKey() const;  // "1_0" for the first one
    std::string name() const;               // "1-1"
    std::string status() const;
    ValueMap placeDictionary() const;  // its number, and its world's if it has one
    ValueMap eventDictionary() const;
    ValueMap dnaEventDictionaryWithShotsAllowed(int shotsAllowed, int shotsUsed) const;

private:
    int savedStars = 0;
    bool savedLocked = false, savedSkipped = false;
};
