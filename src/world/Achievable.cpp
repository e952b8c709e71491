/*
 * Loads the achievements of a dated period from its JSON and answers questions about them by
 * category and type. The queries go through achievements(), while those about reached ones also
 * ask the virtual achievementIsAchieved, which says no unless a subclass overrides it. For
 * reports, the period's own values are joined with its dates or with those of one achievement.
 */
#include "world/Achievable.h"

#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "world/WorldManager.h"

#include <algorithm>

// The list is appended to without being cleared, so a false from the base class has to end the
// method first; otherwise repeated calls would double the entries.
bool Achievable::loadJSONIfNeeded() {
    if (!JSONAbleLocalizable::loadJSONIfNeeded()) return false;
    for (const Json::Value& entry : Json::elements(Json::member(document, "achs")))
        if (entry.IsObject()) achievementList.emplace_back(entry);
    return true;
}

bool Achievable::isFuture() const {
    return WorldManager::sharedInstance().currentDateBasedOnServerDate() < startDate;
}

// The start belongs to the period and the end doesn't: from 100 to 200, it is future at 99, runs
// from 100 to 199 and is complete at 200.
bool Achievable::isDateComplete() const {
    return WorldManager::sharedInstance().currentDateBasedOnServerDate() >= endDate;
}

bool Achievable::hasAchievementsOfCategory(AchievementDescriptorCategory category) {
    return std::ranges::find(achievements(), category, &AchievementDescriptor::category) != achievementList.end();
}

bool Achievable::hasAchievementsOfType(AchievementDescriptorType type) {
    return std::ranges::find(achievements(), type, &AchievementDescriptor::achievementType) != achievementList.end();
}

bool Achievable::hasAchievementsAchievedOfCategory(AchievementDescriptorCategory category) {
    return std::ranges::any_of(achievements(), [&](const AchievementDescriptor& achievement) {
        // Both conditions must hold for the same entry, and the virtual check runs just for
        // entries of the category.
        return achievement.category == category && achievementIsAchieved(&achievement);
    });
}

bool Achievable::hasAchievementsAchievedOfTypeAndCategory(AchievementDescriptorType type,
                                                          AchievementDescriptorCategory category) {
    return std::ranges::any_of(achievements(), [&](const AchievementDescriptor& achievement) {
        return achievement.achievementType == type && achievement.category == category &&
               achievementIsAchieved(&achievement);
    });
}

// Targets of 20, 5 and 10 give 5 here and 20 from maxTargetOfType. Without a match the minimum of
// 100000 lies above the maximum of -100000, which tells callers that there was none.
int Achievable::minTargetOfType(AchievementDescriptorType type) {
    int target = 100000;
    for (const AchievementDescriptor& achievement : achievements())
        if (achievement.achievementType == type) target = std::min(target, achievement.target);
    return target;
}

int Achievable::maxTargetOfType(AchievementDescriptorType type) {
    int target = -100000;
    for (const AchievementDescriptor& achievement : achievements())
        if (achievement.achievementType == type) target = std::max(target, achievement.target);
    return target;
}

// The pointers lead into achievementList, so they hold no longer than this object and its entries.
// Appending to a deque leaves them valid.
std::vector<const AchievementDescriptor*> Achievable::sortedAchievements(AchievementDescriptorCategory category,
                                                                         AchievementDescriptorType type) {
    std::vector<const AchievementDescriptor*> sorted;
    for (const AchievementDescriptor& achievement : achievements())
        if (achievement.category == category && achievement.achievementType == type) sorted.push_back(&achievement);
    // A stable sort keeps entries with equal targets in the order of the list: 20, 10, 10 becomes
    // the first 10, the second 10, then 20.
    std::ranges::stable_sort(sorted, compareAchievements);
    return sorted;
}

ValueMap Achievable::dnaEventDictionaryWithDates() const {
    // Gives dates such as 1970-01-01 00:00:00 for 0, in GMT and not in the phone's time zone.
    const auto text = [](std::int64_t date) { return ApplicationUtils::toGMTTimeString(date, "%F %T"); };
    ValueMap parameters = dnaEventDictionary();
    parameters.insert({{"start_date", text(startDate)}, {"end_date", text(endDate)}});
    return parameters;
}

ValueMap Achievable::dnaEventOperationRewards(const AchievementDescriptor* achievement) const {
    return ApplicationUtils::mergeValueMaps(dnaEventDictionary(), achievement->dnaEventDictionary());
}

// Equal starts compare false in both directions, as sorting requires of an order.
bool compareAchievable(const Achievable* a, const Achievable* b) {
    return a->startDate > b->startDate;
}

bool compareAchievableDesc(const Achievable* a, const Achievable* b) {
    return a->startDate < b->startDate;
}
