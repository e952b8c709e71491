#pragma once

#include <cstdint>
#include <string>
#include <vector>

class ContentLockedDescriptor;

enum OnlineMiniGameType : std::int32_t {
    OnlineMiniGameTypeDuel,
};

// The duel or one of its rooms, with the player's results.
class OnlineMiniGameDescriptor {
public:
    static OnlineMiniGameDescriptor* create(OnlineMiniGameType type, const std::string& title, const std::string& name,
                                            int referenceId, OnlineMiniGameDescriptor* parent,
                                            ContentLockedDescriptor* lock, const std::string& picture);
    void setParent(OnlineMiniGameDescriptor* newParent);

    // Who has rooms answers with their sums. A frozen one keeps what it has.
    int wins() const { return sum(&OnlineMiniGameDescriptor::ownWins); }
    int draws() const { return sum(&OnlineMiniGameDescriptor::ownDraws); }
    int loses() const { return sum(&OnlineMiniGameDescriptor::ownLoses); }
    void setWins(int count);
    void setDraws(int count);
    void setLoses(int count);
    void setBestScore(int score);  // only ever higher

    OnlineMiniGameType type = OnlineMiniGameTypeDuel;
    bool statsFrozen = false;
    std::string title;  // in the player's language
    std::string name, leaderboardKey, picture;
    int referenceId = 0;                      // in its row
    int id = -1;                              // its row; -1: not stored yet
    ContentLockedDescriptor* lock = nullptr;  // may be null
    OnlineMiniGameDescriptor* parent = nullptr;
    std::vector<OnlineMiniGameDescriptor*> rooms;
    int bestScore = 0;

private:
    int sum(int OnlineMiniGameDescriptor::*result) const;

    int ownWins = 0, ownDraws = 0, ownLoses = 0;
};
