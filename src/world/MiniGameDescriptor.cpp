/*
 * Builds the record of a small game and derives from its name the leaderboard key, the key of the
 * stored play counter and the parameters of events. The play count has no field of its own: it is
 * read from the key-value store whenever it is asked for.
 */
#include "world/MiniGameDescriptor.h"

#include "engine/Store.h"

#include <algorithm>

MiniGameDescriptor* MiniGameDescriptor::create(MiniGameType type, const std::string& title, const std::string& name,
                                               int referenceId, ContentLockedDescriptor* lock,
                                               const std::string& picture) {
    // The id and the best score keep their defaults, so a new record counts as not stored. The
    // object is made with new, and nothing here deletes it.
    return new MiniGameDescriptor{.type = type,
                                  .title = title,
                                  .leaderboardKey = "minigame." + name + ".leaderboard",
                                  .name = name,
                                  .picture = picture,
                                  .referenceId = referenceId,
                                  .lock = lock};
}

void MiniGameDescriptor::setBestScore(int score) {
    bestScore = std::max(bestScore, score);
}

std::string MiniGameDescriptor::playKey() const {
    return name + "_PLAYED";
}

int MiniGameDescriptor::playCount() const {
    return Store::getInt(playKey());
}

void MiniGameDescriptor::play() {
    Store::setInt(playKey(), playCount() + 1);
}

ValueMap MiniGameDescriptor::eventDictionary() const {
    return {{"name", name}};
}

ValueMap MiniGameDescriptor::dnaEventDictionary(int score) const {
    // The count is read at the moment of the call, so a play() made before it is already included.
    return {{"minigameID", name}, {"score", score}, {"count", playCount()}};
}

ValueMap MiniGameDescriptor::playEventDictionary() const {
    return {{"name", name}, {"play count", playCount()}};
}
