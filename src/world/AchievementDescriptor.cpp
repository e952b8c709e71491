/*
 * Adds to a reward the category it belongs to and the target to reach, taken from arguments or
 * from JSON. Claiming hands the reward to the world or its user, depending on the reward's type.
 * The text forms of category and type go into the event parameters.
 */
#include "world/AchievementDescriptor.h"

#include "world/CharacterDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

#include <cstdlib>

AchievementDescriptor::AchievementDescriptor(AchievementDescriptorCategory category, AchievementDescriptorType type,
                                             int target, RewardDescriptorType rewardType, int amount,
                                             const std::string& name)
    : RewardDescriptor(amount, name, rewardType), category(category), achievementType(type), target(target) {}

AchievementDescriptor::AchievementDescriptor(const Json::Value& json) : RewardDescriptor(json) {
    // The member's initializer has already set category to free, so that is the fallback passed
    // here. The cast checks no range: a number such as 7 is kept and becomes "undefined" in
    // categoryToString.
    category = static_cast<AchievementDescriptorCategory>(Json::integer(Json::member(json, "c_c"), category));
    achievementType = static_cast<AchievementDescriptorType>(Json::integer(Json::member(json, "t_c")));
    target = Json::integer(Json::member(json, "t"));
}

std::string AchievementDescriptor::categoryToString() const {
    switch (category) {
        case AchievementDescriptorCategoryFree:
            return "free";
        case AchievementDescriptorCategoryBonus:
            return "iap";
    }
    return "undefined";
}

std::string AchievementDescriptor::typeToString() const {
    switch (achievementType) {
        case AchievementDescriptorTypeRank:
            return "rank";
        case AchievementDescriptorTypeStars:
            return "stars";
        case AchievementDescriptorTypeProgression:
            return "progression";
        default:
            return "undefined";
    }
}

// Keeps no record of the payment, so a second call pays again; callers have to prevent that. Coins
// and tickets need a user in the world.
void AchievementDescriptor::claim() const {
    WorldManager& world = WorldManager::sharedInstance();
    switch (rewardType) {
        case RewardDescriptorTypePowerUp:
            // For power-ups the name holds the type's number as text: "3" becomes 3, and text
            // without a leading number becomes 0.
            return world.addPowerUps(static_cast<PowerUpType>(std::atoi(name.c_str())), amount);
        case RewardDescriptorTypeCash:
            return world.user->addCoins(amount);
        case RewardDescriptorTypeTicket:
            return world.user->addTickets(amount);
        case RewardDescriptorTypeCharacter:
            // Here the name is the character's type, and the amount plays no part. An unknown type
            // unlocks nothing.
            if (CharacterDescriptor* character = world.characterForType(name)) world.unlockCharacter(character);
    }
}

ValueMap AchievementDescriptor::dnaEventDictionary() const {
    // The item is the kind of reward, while operation_reward_type is what has to be reached, such
    // as "rank" or "stars".
    ValueMap parameters{{"operation_reward_item", rewardTypeToString()},
                        {"operation_reward_qty", amount},
                        {"operation_reward_category", categoryToString()},
                        {"operation_reward_type", typeToString()}};
    if (!name.empty()) parameters["operation_reward_name"] = name;
    return parameters;
}

bool compareAchievements(const AchievementDescriptor* a, const AchievementDescriptor* b) {
    return a->target < b->target;
}
