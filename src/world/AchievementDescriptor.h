#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"
#include "world/RewardDescriptor.h"

enum AchievementDescriptorCategory : std::int32_t {
    AchievementDescriptorCategoryFree = 1,
    AchievementDescriptorCategoryBonus,  // for those whose operation has the bonus
};

enum AchievementDescriptorType : std::int32_t {
    AchievementDescriptorTypeRank,
    AchievementDescriptorTypeStars,
    AchievementDescriptorTypeScore,
    AchievementDescriptorTypeProgression,
};

// A reward and what has to be reached for it.
class AchievementDescriptor : public RewardDescriptor {
public:
    AchievementDescriptor() = default;
    AchievementDescriptor(AchievementDescriptorCategory category, AchievementDescriptorType type, int target,
                          RewardDescriptorType rewardType, int amount, const std::string& name);
    explicit AchievementDescriptor(const Json::Value& json);

    std::string categoryToString() const;
    std::string typeToString() const;
    void claim() const;  // pays the reward; the caller stores the wallet
    ValueMap dnaEventDictionary() const;

    AchievementDescriptorCategory category = AchievementDescriptorCategoryFree;
    AchievementDescriptorType achievementType = AchievementDescriptorTypeRank;
    int target = 0;
};

bool compareAchievements(const AchievementDescriptor* a, const AchievementDescriptor* b);  // the lowest target first
