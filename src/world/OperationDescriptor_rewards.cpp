/*
 * Decides which rewards of an event the player has earned, and pays them. Each check builds on the
 * one before: the target is reached, the reward is meant for this player, and something of the
 * wanted type is waiting. Rewards for rank need an event that was entered, the others a run that
 * is still marked as in progress.
 */
#include "ads/VorlanManager.h"
#include "world/OperationDescriptor.h"

#include <algorithm>

bool OperationDescriptor::achievementIsAchieved(const AchievementDescriptor* achievement) {
    loadJSONIfNeeded();
    switch (achievement->achievementType) {
        case AchievementDescriptorTypeRank:
            // The rank must match exactly: a target of 2 pays the second place and not the first.
            // The other types below pay from the target upwards, so 7 stars meet targets of both 5
            // and 7.
            return playing && getLeaderboardRank() == achievement->target;
        case AchievementDescriptorTypeStars:
            return inProgress && stars >= achievement->target;
        case AchievementDescriptorTypeScore:
            return inProgress && score >= achievement->target;
        case AchievementDescriptorTypeProgression:
            return inProgress && progression >= achievement->target;
    }
    return false;
}

bool OperationDescriptor::isGranted(const AchievementDescriptor* achievement) {
    // Free rewards are for everyone, bonus rewards only while the bonus flag is set, which reset()
    // clears. Other categories are not granted.
    const bool isForPlayer = achievement->category == AchievementDescriptorCategoryFree ||
                             (bonus && achievement->category == AchievementDescriptorCategoryBonus);
    return isForPlayer && achievementIsAchieved(achievement);
}

bool OperationDescriptor::hasGranted(AchievementDescriptorType type) {
    return std::ranges::any_of(achievements(), [&](const AchievementDescriptor& achievement) {
        return achievement.achievementType == type && isGranted(&achievement);
    });
}

bool OperationDescriptor::rewardsPending() {
    // claimRewards() does not set the claimed flag, so this stays true after the payment until the
    // caller sets it.
    return isReady() && isDateComplete() && playing && !claimed && hasGranted(AchievementDescriptorTypeRank);
}

bool OperationDescriptor::progressionRewardsPending() {
    // Only rewards for stars count here, and no longer once reset() has cleared inProgress.
    return isReady() && isComplete() && playing && inProgress && hasGranted(AchievementDescriptorTypeStars);
}

// Pays everything granted of this type on each call, so the caller must see to it that it runs
// once. The pointers returned refer to entries of achievements() and own nothing.
std::vector<const AchievementDescriptor*> OperationDescriptor::claimRewards(AchievementDescriptorType type) {
    VorlanManager& publisher = VorlanManager::sharedInstance();
    std::vector<const AchievementDescriptor*> paid;
    for (const AchievementDescriptor& achievement : achievements()) {
        if (achievement.achievementType != type || !isGranted(&achievement)) continue;
        publisher.trackGameEconomyEvent("operation_summary", "earned", achievement.rewardTypeToString(),
                                        achievement.amount, "operations", "", -1, referenceId);
        publisher.trackEvent("operation_rewards", dnaEventOperationRewards(&achievement));
        achievement.claim();
        paid.push_back(&achievement);
    }
    // Stored once after all payments, and also when nothing was paid.
    persist();
    return paid;
}
