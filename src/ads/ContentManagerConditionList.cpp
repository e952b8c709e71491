/*
 * Decides whether a placement may show its content, by counting requests and comparing the clock
 * with a date. Arming a condition zeroes the count and sets the date, and shouldDisplayContent
 * measures against both without moving on to another condition. Each change of index goes through
 * forceCondition, which arms at once. The expiry is not looked at when content is asked for, only
 * in resetIfExpired.
 */
#include "ads/ContentManagerConditionList.h"

#include "services/Json.h"

#include <algorithm>
#include <limits>

using ApplicationUtils::getCurrentTime;

namespace {

constexpr int cycle = 1;  // a loop type

// Clamping while the number is still a double keeps the cast defined: 1e12 becomes 2147483647.
int wholeSeconds(const Json::Value& json) {
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<double>(Json::number(json), Limits::min(), Limits::max()));
}

}  // namespace

// The index may run past the end and is brought into range only here. With three conditions and
// index 4, a cycle gives 4 % 3 = 1, other loop types give 2. The pointer goes into the vector, so
// it must not be kept across a change of conditions.
const ContentManagerCondition* ContentManagerConditionList::currentCondition() const {
    if (disabled || conditions.empty()) return nullptr;
    if (loopType == cycle) return &conditions[conditionIndex % conditions.size()];
    return &conditions[std::min<std::size_t>(conditionIndex, conditions.size() - 1)];
}

bool ContentManagerConditionList::shouldDisplayContent() {
    if (disabled) return false;
    // Counted before the lookup, so an enabled list without conditions counts too; a disabled one
    // does not.
    ++displayCount;
    const ContentManagerCondition* condition = currentCondition();
    if (!condition) return false;
    // With a counter of 3, the third request after arming is the first that passes.
    const bool counted = displayCount >= condition->counter, waited = getCurrentTime() >= nextDate;
    switch (condition->type) {
        case ContentManagerCondition::Counter:
            return counted;
        case ContentManagerCondition::Delay:
            return waited;
        case ContentManagerCondition::CounterAndDelay:
            return counted && waited;
        case ContentManagerCondition::CounterOrDelay:
            return counted || waited;
        default:
            return false;  // a document's unknown kind
    }
}

void ContentManagerConditionList::updateForCondition() {
    displayCount = 0;
    if (const ContentManagerCondition* condition = currentCondition()) nextDate = condition->nextDate();
}

void ContentManagerConditionList::forceCondition(std::uint32_t index) {
    conditionIndex = index;
    updateForCondition();
}

void ContentManagerConditionList::setConditions(std::vector<ContentManagerCondition> replacing, bool restart) {
    // Must be read before the new list overwrites the old one.
    const bool wasEmpty = conditions.empty();
    conditions = std::move(replacing);
    // Without a reset the index, the count and the running delay carry over to the new conditions.
    if (!conditions.empty() && (wasEmpty || restart)) reset();
}

void ContentManagerConditionList::setConditions(std::vector<ContentManagerCondition> replacing, int delay,
                                                bool isDisabled) {
    setConditions(std::move(replacing));
    expirationDelay = delay;
    disabled = isDisabled;
}

void ContentManagerConditionList::updateWithDictionary(const rapidjson::Value& entry) {
    if (!entry.IsObject()) return;
    version = Json::integer(Json::member(entry, "v"));
    disabled = Json::member(entry, "d").IsTrue();
    // A disabled entry leaves the earlier conditions, loop type and expiry in place.
    if (!disabled) {
        setExpirationDelay(wholeSeconds(Json::member(entry, "ed")));
        loopType = Json::integer(Json::member(entry, "lt"));
        conditions.clear();
        for (const Json::Value& json : Json::elements(Json::member(entry, "cds"))) {
            if (!json.IsObject()) continue;
            ContentManagerCondition condition{Json::integer(Json::member(json, "t"))};
            // An unknown type reads both numbers but is still refused in shouldDisplayContent.
            if (condition.type != ContentManagerCondition::Delay)
                condition.counter = Json::integer(Json::member(json, "c"));
            if (condition.type != ContentManagerCondition::Counter)
                condition.delay = wholeSeconds(Json::member(json, "d"));
            conditions.push_back(condition);
        }
    }
    reset();
}

void ContentManagerConditionList::setExpirationDelay(int seconds) {
    expirationDelay = seconds;
    updateExpirationDate();
}

void ContentManagerConditionList::updateExpirationDate() {
    expirationDate = getCurrentTime() + expirationDelay;
}

void ContentManagerConditionList::resetIfExpired() {
    if (expirationDate == 0 || getCurrentTime() <= expirationDate) return;
    // The new period starts now, not at the old expiry, so several missed periods cause one reset.
    updateExpirationDate();
    reset();
}
