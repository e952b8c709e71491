/*
 * Tests when ads may show at a placement, how a downloaded document changes that pacing, and how
 * app versions compare. The pacing tests share a fixture with a fresh manager and a clock that
 * moves only when a test advances it, so waits of seconds or hours take no time and land exactly
 * on their limits. Rows of cases hold the input beside the expected answer.
 */
#include "ads/ContentManager.h"

#include "ads/ContentManagerAppVersion.h"
#include "engine/Clock.h"
#include "engine/Store.h"

#include <doctest/doctest.h>

namespace {

using Condition = ContentManagerCondition;

struct ContentFixture {
    ContentManager manager;

    ContentFixture() {
        Store::open("");
        Clock::setManual(1700000000);
    }
    // The clock is shared by the whole program, so later tests need it running by itself again.
    ~ContentFixture() { Clock::setAutomatic(); }

    void apply(const std::string& json, const std::string& cohort = "", bool force = false) {
        manager.updateConditionLists(ApplicationUtils::documentFromJsonString(json), cohort, force);
    }
};

}  // namespace

// Writes one sign for each opportunity, plus where the ad may show. For "both" the third
// opportunity fulfils the count of 3, but the 60 seconds have passed only at the fourth, hence
// "---+". For "delay" the waits 0, 59 and 1 add up to 60, which is already enough.
TEST_CASE_FIXTURE(ContentFixture, "a placement's ad waits for its opportunities, its seconds, both or either") {
    // Each step is the wait before an opportunity, in seconds.
    const struct {
        const char* name;
        Condition condition;
        std::vector<int> waits;
        const char* answers;
    } cases[] = {
        {"counter", Condition::createWithCounter(3), {0, 99, 0, 0}, "--++"},
        {"delay", Condition::createWithDelay(60), {0, 59, 1, 0}, "--++"},
        {"both", Condition::createWithCounterAndDelay(3, 60), {0, 0, 0, 60}, "---+"},
        {"either, counted", Condition::createWithCounterOrDelay(2, 60), {0, 0, 0}, "-++"},
        {"either, waited", Condition::createWithCounterOrDelay(9, 60), {59, 1}, "-+"},
        {"unknown", {7, 0, 0}, {99, 99}, "--"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        ContentManagerConditionList& list = manager.conditionListForPlacement(c.name);
        CHECK(!list.shouldDisplayContent());  // without a condition
        list.setConditions({c.condition}, 3600);
        // The second round proves that the reset clears both count and waiting time; otherwise
        // "counter" would begin with a plus.
        for (int round = 0; round < 2; ++round) {
            std::string answers;
            for (const int wait : c.waits) {
                Clock::advance(wait);
                answers += list.shouldDisplayContent() ? '+' : '-';
            }
            CHECK(answers == c.answers);
            list.resetCurrentCondition();
        }
    }
}

TEST_CASE_FIXTURE(ContentFixture, "conditions follow each other and begin again when they expire") {
    ContentManagerConditionList& list = manager.conditionListForPlacement("");
    list.setConditions(
        {Condition::createWithCounter(1), Condition::createWithCounter(2), Condition::createWithCounter(3)});
    // An index beyond the three conditions is allowed. Without a loop the last condition stays,
    // with counter 3; with loopType 1 the index wraps, and 4 modulo 3 is 1, the condition with
    // counter 2.
    list.forceCondition(4);
    CHECK(list.currentCondition()->counter == 3);
    list.loopType = 1;
    CHECK(list.currentCondition()->counter == 2);
    list.setExpirationDelay(60);
    // Exactly 60 seconds is not yet expired, so the index stays 4. One second more resets it, and
    // the next expiration is counted from that moment.
    Clock::advance(60);
    manager.resetIfExpired();
    CHECK(list.conditionIndex == 4);
    Clock::advance(1);
    manager.resetIfExpired();
    CHECK(list.conditionIndex == 0);
    CHECK(list.expirationDate == Clock::now() + 60);
}

// The cases run in order on one manager, and each starts from what the one before left behind, so
// they can't be reordered or run alone.
TEST_CASE_FIXTURE(ContentFixture, "a document changes pacing and settings for all players or for a cohort") {
    manager.addDefaultConfiguration(ContentManagerConfiguration::create("DUEL", false, false));
    // Sums up the result as counter/delay of the current condition, or "none", and the DUEL
    // setting.
    const auto state = [&] {
        const ContentManagerConditionList& list = manager.conditionListForPlacement("WIN");
        const Condition* condition = list.currentCondition();
        const ContentManagerConfiguration& duel = *manager.configurationForKey("DUEL");
        return (condition ? std::to_string(condition->counter) + "/" + std::to_string(condition->delay) : "none") +
               (duel.value.asBool() ? " on" : " off");
    };
    // Entries of a wrong type, such as 7, 4 or {}, must be passed over. The delay 1e300 is cut to
    // 2147483647, the largest int. The condition for all players has no "t" and counts only, so
    // its "d" of 9 is dropped and the state reads 1/0.
    const std::string document = R"({"gps": [7, {"n": "red", "cs": [{"p": "WIN", "v": 1, "cds": [{"t": 3, "c": 5,
        "d": 1e300}]}], "kv": [{"k": "DUEL", "v": 1, "vl": true}]}, {"d": true, "cs": [{"p": "WIN", "cds": [{"c": 1,
        "d": 9}, 4]}, {"p": 3}, {}], "kv": [3, {"k": "OTHER", "vl": 1}]}]})";
    const auto changed = [](const char* entry) {
        return R"({"gps": [{"d": true, "cs": [{"p": "WIN", )" + std::string(entry) + "}]}]}";
    };
    const struct {
        const char* name;
        std::string document, cohort;
        bool force;
        const char* state;
    } cases[] = {
        {"not JSON", "{", "", false, "none off"},
        {"wrong types", R"({"gps": {"d": true}})", "", false, "none off"},
        {"all players", document, "", false, "1/0 off"},
        {"a cohort", document, "red", false, "5/2147483647 on"},
        {"an older entry", changed(R"("v": 1, "cds": [{"c": 8}])"), "", false, "5/2147483647 on"},
        {"the same by force", changed(R"("v": 1, "cds": [{"c": 8}])"), "", true, "8/0 on"},
        {"a cohort that has ended", changed(R"("cds": [{"t": 1, "c": 8, "d": 2.9}])"), "red", false, "0/2 on"},
        {"switched off", changed(R"("v": 2, "d": true, "cds": [{"c": 9}])"), "", false, "none on"},
    };
    manager.currentCohort = "red";
    for (const auto& c : cases) {
        CAPTURE(c.name);
        apply(c.document, c.cohort, c.force);
        CHECK(state() == c.state);
        // This document has no group "red", so from the seventh case on the player has left the
        // cohort.
        CHECK(manager.isInCohort("red") == (&c < &cases[6]));
    }
    // The switched-off entry is stored too, with its version.
    CHECK(Store::getString("CONTENTMANAGER_CURRENT_CONDITIONS_KEY") ==
          R"({"WIN":{"p":"WIN","v":2,"d":true,"cds":[{"c":9}]}})");
    CHECK(Store::getString("CONTENTMANAGER_CURRENT_CONFIGURATION_KEY") == R"([{"k":"DUEL","v":1,"vl":true}])");
    // A document can change only settings that have a default; it adds none.
    CHECK(manager.configurationForKey("OTHER") == nullptr);
}

// Missing, empty and non-numeric parts count as 0: "1..2" is read as 1.0.2 and beats 1.0.1, while
// "1.a" equals "1.0". Numbers aren't compared as text, so 10 is above 9.
TEST_CASE("versions are compared number by number") {
    const struct {
        const char *higher, *lower;
        bool equal = false;
    } cases[] = {
        {"1.10", "1.9"}, {"2", "1.9.9"},       {"1.2.0", "1.2", true},
        {"", "0", true}, {"1.a", "1.0", true}, {"1..2", "1.0.1"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.higher);
        const auto higher = ContentManagerAppVersion::create(c.higher),
                   lower = ContentManagerAppVersion::create(c.lower);
        CHECK(higher.isHigherThanVersion(lower) == !c.equal);
        CHECK(!lower.isHigherThanVersion(higher));
        CHECK(higher.isEqualToVersion(lower) == c.equal);
    }
}
