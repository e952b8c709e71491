/*
 * Holds the rules of a live event: it reads the settings from JSON, prices the next run, and
 * decides whether the present run is over and how it ended. The settings are mostly asked for
 * through accessors that go through loaded(), while the state of the run lies in plain fields that
 * other code changes. Changes last beyond the object only through persist().
 */
#include "world/OperationDescriptor.h"

#include "services/Json.h"
#include "services/LocalizationManager.h"
#include "themes/ThemeManager.h"
#include "world/Count.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"

#include <algorithm>

// The player's own entry is in the sorted list from the start, so the leaderboard has a place for
// the player even without opponents.
OperationDescriptor::OperationDescriptor() : sortedOpponents{&playerEntry} {
    playerEntry.displayName = localized("operation.leaderboard.me");
    playerEntry.isPlayer = true;
}

OperationDescriptor::~OperationDescriptor() = default;

bool OperationDescriptor::loadJSONIfNeeded() {
    if (!Achievable::loadJSONIfNeeded()) return false;
    const auto number = [this](const char* key) { return Json::integer(Json::member(document, key)); };
    leaderboardCapacity = number("c");
    operationType = static_cast<OperationType>(number("t_c"));
    modeCode = number("m_c");
    themeType = number("t");
    progressionGoal = number("e_c");
    restartLimitOnFail = number("r_l_f");
    restartLimitOnVictory = number("r_l_v");
    entryCostType = static_cast<OperationCostType>(number("c_c"));
    entryCostIncrement = number("c_r_i");
    // A negative fee in the file becomes 0.
    entryCostAmount = std::max(number("c_a"), 0);
    contentAddress = Json::text(Json::member(document, "c_u"));
    contentKey = resourceKeyFromURL(contentAddress, "c-");
    return true;
}

Theme* OperationDescriptor::getTheme() {
    return ThemeManager::sharedInstance().themeForType(static_cast<ThemeType>(theme()));
}

int OperationDescriptor::increasedCostAmount() {
    // The product is worked out in 64 bits, so that many runs times a large increment do not
    // overflow an int before countOf() gets the sum. With the settings loaded, a fee of 100, an
    // increment of 50 and 2 runs entered give 200.
    return countOf(costAmount() + std::int64_t{completes} * entryCostIncrement);
}

std::string OperationDescriptor::costTypeToString() {
    switch (costType()) {
        case OperationCostTypeFree:
            return "free";
        case OperationCostTypeCash:
            return "cash";
        case OperationCostTypeTicket:
            return "ticket";
    }
    return "not_defined";
}

int OperationDescriptor::restartsLeft() {
    // Without a limit this is 0 as well, so ask hasLimitedRestarts() first. A limit of 3 with 1
    // restart leaves 2.
    return std::max(restartLimitFail() - restarts, 0);
}

bool OperationDescriptor::waitingForReplay() {
    if (isFuture() || isDateComplete() || inProgress || completes < 1 || restartLimitVictory() < 1) return false;
    // Zero still counts here, unlike in isReplayable(): with a limit of 2 and 2 runs entered this
    // is true while that is false.
    return replaysLeft() >= 0;
}

bool OperationDescriptor::isRewardVideoPlayButtonAvailable() {
    if (inProgress && !isDateComplete()) return false;
    return costType() != OperationCostTypeFree || !isReplayable();
}

std::string OperationDescriptor::callToAction() {
    const char* key = inProgress ? "operation.continue" : completes >= 1 ? "operation.replay" : "level.play";
    return localized(key);
}

bool OperationDescriptor::isComplete() {
    // type() goes through loaded(), and the raw field below is read only after it. Reaching the
    // goal ends a run of levels; using up the restarts ends either kind.
    if (type() == OperationTypeLevels && progressionIsComplete()) return true;
    return (operationType == OperationTypeLevels || operationType == OperationTypeMiniGame) && usedUpRestarts();
}

OperationResultType OperationDescriptor::resultType() {
    if (!isComplete()) return OperationResultTypeExpires;
    // The goal is looked at first, so a run that reached it passes even if its restarts are used
    // up too. A mini game has no such goal and can only fail or expire.
    const bool isPassed = operationType == OperationTypeLevels && progressionIsComplete();
    return isPassed ? OperationResultTypePass : OperationResultTypeFail;
}

// The best results, the number of runs and the claimed flag survive. Claim the rewards for stars,
// score and progression before this, because they need inProgress and the run's numbers.
void OperationDescriptor::reset() {
    inProgress = bonus = false;
    progression = restarts = stars = score = 0;
}

void OperationDescriptor::persist() {
    EventManager::sharedInstance().persistOperationProgression(this);
}
