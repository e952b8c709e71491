#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"
#include "world/AchievementDescriptor.h"
#include "world/JSONAbleLocalizable.h"

#include <cstdint>
#include <vector>

// Live content of a period, with rewards for what players reach in it.
class Achievable : public JSONAbleLocalizable {
public:
    bool loadJSONIfNeeded() override;
    virtual bool achievementIsAchieved(const AchievementDescriptor*) { return false; }
    virtual std::vector<const AchievementDescriptor*> claimRewards(AchievementDescriptorType) { return {}; }

    // By the server's time; while that is unknown nothing has begun or ended.
    bool isFuture() const;
    bool isDateComplete() const;

    const std::deque<AchievementDescriptor>& achievements() { return loaded(achievementList); }
    void addAchievement(const AchievementDescriptor& achievement) { achievementList.push_back(achievement); }
    bool hasAchievementsOfCategory(AchievementDescriptorCategory category);
    bool hasAchievementsOfType(AchievementDescriptorType type);
    bool hasAchievementsAchievedOfCategory(AchievementDescriptorCategory category);
    bool hasAchievementsAchievedOfTypeAndCategory(AchievementDescriptorType type,
                                                  AchievementDescriptorCategory category);
    int minTargetOfType(AchievementDescriptorType type);  // at most 100000, also without any
    int maxTargetOfType(AchievementDescriptorType type);  // at least -100000
    std::vector<const AchievementDescriptor*> sortedAchievements(AchievementDescriptorCategory category,
                                                                 AchievementDescriptorType type);  // by target

    // What is reported of it
    virtual ValueMap dnaEventDictionary() const = 0;
    ValueMap dnaEventDictionaryWithDates() const;
    ValueMap dnaEventOperationRewards(const AchievementDescriptor* achievement) const;

    std::int64_t startDate = 0, endDate = 0;  // seconds since 1970
    int referenceId = 0;
    std::deque<AchievementDescriptor> achievementList;  // whose elements keep their places
};

bool compareAchievable(const Achievable* a, const Achievable* b);      // the newest start first
bool compareAchievableDesc(const Achievable* a, const Achievable* b);  // the oldest
