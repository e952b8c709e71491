#pragma once

#include <string>

class OperationDescriptor;

// A place on an operation's leaderboard: somebody else's, or the player's own.
class OpponentDescriptor {
public:
    void persist();  // the score

    OperationDescriptor* owningOperation = nullptr;  // none for the player's own
    std::string userId, displayName, avatarAddress, location, language;
    int databaseId = -1;  // its row; -1: not stored yet
    int score = 0;
    bool isPlayer = false, hasRandomScore = false;
};
