#pragma once

#include <memory>
#include <vector>

class LevelDescriptor;

// A level that is played as a chain of steps with one budget of shots.
class MissionDescriptor {
public:
    MissionDescriptor(int worldPosition, int levelPosition);
    ~MissionDescriptor();

    void load();
    void reset() { current = 0; }
    void nextLevel() { ++current; }
    bool complete() const { return current >= numberOfLevels(); }
    int currentLevelIndex() const { return current; }
    LevelDescriptor* currentLevel() const;  // null when complete
    int numberOfLevels() const { return static_cast<int>(levels.size()); }

    int worldPosition, levelPosition;
    int totalShots = 0;  // for three stars
    int extraShots = 3;  // beyond them
    std::vector<std::unique_ptr<LevelDescriptor>> levels;

private:
    int current = 0;
};
