/*
 * Links games and their rooms into a tree by plain pointers in both directions, and adds up
 * results from the bottom. The setters write a game's own numbers, but the getters go through
 * sum(), so a game with rooms does not show what was set on itself.
 */
#include "world/OnlineMiniGameDescriptor.h"

#include <algorithm>

OnlineMiniGameDescriptor* OnlineMiniGameDescriptor::create(OnlineMiniGameType type, const std::string& title,
                                                           const std::string& name, int referenceId,
                                                           OnlineMiniGameDescriptor* parent,
                                                           ContentLockedDescriptor* lock, const std::string& picture) {
    OnlineMiniGameDescriptor* game = new OnlineMiniGameDescriptor;
    game->type = type;
    game->title = title;
    game->name = name;
    game->leaderboardKey = "minigame." + name + ".leaderboard";
    game->referenceId = referenceId;
    game->setParent(parent);
    game->lock = lock;
    game->picture = picture;
    return game;
}

// Expects a game that is in no room list yet: it only appends, and sum() would count a second
// entry twice. Null makes it a game without a parent.
void OnlineMiniGameDescriptor::setParent(OnlineMiniGameDescriptor* newParent) {
    parent = newParent;
    if (parent) parent->rooms.push_back(this);
}

// The member pointer chooses which result is added up. Two rooms with 2 and 3 wins give their
// parent 5, whatever its own count is.
int OnlineMiniGameDescriptor::sum(int OnlineMiniGameDescriptor::*result) const {
    if (rooms.empty()) return this->*result;
    int total = 0;
    for (const OnlineMiniGameDescriptor* room : rooms) total += room->sum(result);
    return total;
}

void OnlineMiniGameDescriptor::setWins(int count) {
    // The flag guards this game's own numbers only; a frozen parent still follows the rooms that
    // are not frozen.
    if (!statsFrozen) ownWins = count;
}

void OnlineMiniGameDescriptor::setDraws(int count) {
    if (!statsFrozen) ownDraws = count;
}

void OnlineMiniGameDescriptor::setLoses(int count) {
    if (!statsFrozen) ownLoses = count;
}

void OnlineMiniGameDescriptor::setBestScore(int score) {
    if (!statsFrozen) bestScore = std::max(bestScore, score);
}
