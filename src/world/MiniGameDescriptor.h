#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <string>

class ContentLockedDescriptor;

enum MiniGameType : std::int32_t {
    MiniGameTypeBulletz,
    MiniGameTypeFlip,
    MiniGameTypeFlappy,
};

// A small game beside the levels, and the player's record in it.
class MiniGameDescriptor {
public:
    static MiniGameDescriptor* create(MiniGameType type, const std::string& title, const std::string& name,
                                      int referenceId, ContentLockedDescriptor* lock, const std::string& picture);
    void setBestScore(int score);  // only ever higher

    void play();  // counts
    int playCount() const;
    std::string playKey() const;  // of the count in the key-value store

    ValueMap eventDictionary() const;
    ValueMap dnaEventDictionary(int score) const;
    ValueMap playEventDictionary() const;

    MiniGameType type = MiniGameTypeBulletz;
    std::string title;  // in the player's language
    std::string leaderboardKey, name, picture;
    int referenceId = 0;                      // in its row
    int id = -1;                              // its row; -1: not stored yet
    ContentLockedDescriptor* lock = nullptr;  // may be null
    int bestScore = 0;
};
