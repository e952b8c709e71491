/*
 * Ranks the player among the opponents and reports a change of rank. The opponents list owns the
 * entries, while sortedOpponents only points to them and to the player's own entry. A new opponent
 * stands at the end until updateSortedOpponents() sorts, and ranks are read from that order.
 */
#include "ads/VorlanManager.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

int OperationDescriptor::getLeaderboardScore() {
    if (type() == OperationTypeLevels) return bestStars;
    return operationType == OperationTypeMiniGame ? bestScore : 0;
}

int OperationDescriptor::getLeaderboardRank() {
    // Without a score the player has no rank, although the entry is in the list.
    if (getLeaderboardScore() == 0) return noRank;
    return static_cast<int>(std::ranges::find(sortedOpponents, &playerEntry) - sortedOpponents.begin()) + 1;
}

void OperationDescriptor::updateSortedOpponents(bool track) {
    if (!playing) return;
    // The score must be copied into the entry before the sort, which compares entries only. Being
    // stable, the sort keeps opponents with equal scores in their former order.
    playerEntry.score = getLeaderboardScore();
    std::ranges::stable_sort(sortedOpponents, compareOpponents);
    if (track) trackChangeRank();
}

void OperationDescriptor::trackChangeRank() {
    const int rank = getLeaderboardRank();
    // The new rank is remembered even when it is not reported. With a capacity of 10, the ranks 4,
    // 12 and 4 in turn send two events, one for each 4.
    if (std::exchange(lastRank, rank) == rank || rank > getCapacity()) return;
    VorlanManager::sharedInstance().trackEvent("operation_leaderboard",
                                               dnaEventOperationLeaderboard(getLeaderboardScore(), rank));
}

void OperationDescriptor::addOpponent(std::unique_ptr<OpponentDescriptor> opponent) {
    // The plain pointer has to be taken first, because the move below empties the parameter.
    sortedOpponents.push_back(opponent.get());
    opponents.push_back(std::move(opponent));
}

OpponentDescriptor* OperationDescriptor::opponentForUserID(const std::string& userId) const {
    const auto found = std::ranges::find(opponents, userId, [](const auto& opponent) { return opponent->userId; });
    return found == opponents.end() ? nullptr : found->get();
}

void OpponentDescriptor::persist() {
    EventManager::sharedInstance().persistOpponentProgression(this);
}

// The player comes before all with the same score.
bool compareOpponents(const OpponentDescriptor* a, const OpponentDescriptor* b) {
    return a->score == b->score ? a->isPlayer && !b->isPlayer : a->score > b->score;
}
