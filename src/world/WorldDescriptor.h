#pragma once

#include "themes/ThemeType.h"

#include <rapidjson/document.h>
#include <map>
#include <string>
#include <vector>

class LevelDescriptor;

// A series of levels: a world or a season. Several levels share a file and a theme: they are a page.
class WorldDescriptor {
public:
    virtual ~WorldDescriptor() = default;
    virtual ThemeType themeForPage(int page);
    virtual const rapidjson::Document* worldDictionary(int level);  // the file with that level

    void setPosition(int position);
    void createLevels(int count);  // once; they live as long as the process
    std::string gameMode() const;
    bool hasMissions() const;  // in place of ordinary levels
    void loadLevel(LevelDescriptor* level);
    std::vector<LevelDescriptor*> getLevels(int first, int count) const;
    LevelDescriptor* lastUnlockedLevel() const;  // of those that are open without a gap; may be null
    LevelDescriptor* levelToPlay() const;        // the same, or any one once all are finished
    bool unlockNext() { return false; }

    // Sums that include the sub-worlds
    int numberOfLevels() const;
    int numberOfComplete() const;         // with a star, and not skipped
    int numberOfSpecialComplete() const;  // stars
    static int numberOfSpecialComplete(const std::vector<LevelDescriptor*>& levels);
    float completePercentage() const;  // from 0 to 1, of its own levels

    std::vector<LevelDescriptor*> levels;     // by position
    std::vector<WorldDescriptor*> subWorlds;  // which count as parts of this one
    WorldDescriptor *previous = nullptr, *next = nullptr;
    int position = 0;  // a WorldPosition, or a season's number
    int levelsPerFile = 0;
    int id = -1;  // its row; -1: not stored yet
    bool locked = true;

protected:
    const rapidjson::Document* levelFile(const char* kind, int number, int level);

private:
    std::map<std::string, rapidjson::Document> files;  // by name; null when it can't be read
};
