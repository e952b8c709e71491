#pragma once

#include <string>

class GameScene;
class LevelDescriptor;

// A level by its place, FILE:ENTRY. The file may be an asset or a path.
class ChosenLevel {
public:
    explicit ChosenLevel(const std::string& place);

    // Of one of the game's worlds? Any other file's levels are a world of their own.
    bool isOfGame() const { return !kind.empty(); }

    // Once the game's worlds are loaded. Null names the reason in `error`.
    GameScene* open(std::string& error) const;

private:
    LevelDescriptor* findInGame() const;

    std::string file;
    int entry = 0;
    std::string kind;  // the file's name in the game: kind, world and page
    int world = 0, page = 0;
};
