#pragma once

#include "services/ApplicationUtils.h"

#include <cstdint>
#include <string>
#include <vector>

// When an ad may be shown again: after some opportunities, some seconds, both, or either.
struct ContentManagerCondition {
    enum Type : std::int32_t { Counter, Delay, CounterAndDelay, CounterOrDelay };  // documents hold the numbers

    static ContentManagerCondition createWithCounter(int counter) { return {Counter, counter, 0}; }
    static ContentManagerCondition createWithDelay(int delay) { return {Delay, 0, delay}; }
    static ContentManagerCondition createWithCounterAndDelay(int counter, int delay) {
        return {CounterAndDelay, counter, delay};
    }
    static ContentManagerCondition createWithCounterOrDelay(int counter, int delay) {
        return {CounterOrDelay, counter, delay};
    }
    ApplicationUtils::Date nextDate() const { return ApplicationUtils::getCurrentTime() + delay; }

    int type = Counter, counter = 0, delay = 0;
};

// The pacing of one placement: its conditions come into force one after the other. To arm one is
// to count its opportunities and seconds from now on.
class ContentManagerConditionList {
public:
    explicit ContentManagerConditionList(std::string placement) : placement(std::move(placement)) {}

    // Counts one opportunity. The answer stays true until the condition is armed anew.
    bool shouldDisplayContent();
    const ContentManagerCondition* currentCondition() const;  // null when disabled or empty

    void updateForCondition();  // arms the current condition
    void resetCurrentCondition() { updateForCondition(); }
    void nextCondition() { forceCondition(conditionIndex + 1); }
    void forceCondition(std::uint32_t index);
    void reset() { forceCondition(0); }

    // Without a restart the list goes on where it is, unless it was empty.
    void setConditions(std::vector<ContentManagerCondition> conditions, bool restart = true);
    void setConditions(std::vector<ContentManagerCondition> conditions, int expirationDelay, bool disabled = false);
    void updateWithDictionary(const rapidjson::Value& entry);

    // An expired list begins again with its first condition.
    void setExpirationDelay(int seconds);
    void updateExpirationDate();
    void resetIfExpired();

    int version = -1;  // of the document's entry last applied
    bool disabled = false;
    std::string placement;
    int loopType = 0;      // 1: after the last condition comes the first, otherwise the last one stays
    int displayCount = 0;  // opportunities since the condition was armed
    std::uint32_t conditionIndex = 0;
    std::vector<ContentManagerCondition> conditions;
    ApplicationUtils::Date nextDate = 0;        // when the condition's delay is over
    ApplicationUtils::Date expirationDate = 0;  // 0: never
    int expirationDelay = 0;
};
