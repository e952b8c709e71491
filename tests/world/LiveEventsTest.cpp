// Live events: what their rows say, who wins, and what is stored of it.
#include "engine/Text.h"
#include "services/ApplicationUtils.h"
#include "tests/FullDisk.h"
#include "tests/ads/PartnerFixture.h"
#include "tests/world/LiveEvents.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/OfferDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>
#include <optional>

namespace {

// The order of the members matters. The progress makes the world manager that the clock's
// constructor tells the time to, and on the way out the clock runs by itself again before the
// progress ends.
struct Events : PartnerFixture {
    void restart() {
        progress.restart();
        clock.tell();
    }

    Progress progress;
    EventClock clock;
};

}  // namespace

TEST_CASE_FIXTURE(Events, "what an operation's text doesn't say, or says wrongly, is absent") {
    // The expected text holds ten numbers in the order of the getters below, then the picture, the
    // title with its description, and the achievements. The first case is well formed. In the
    // others a string, a fraction, a list or a number beyond 32 bits reads as 0, and what stands
    // beside it is still used: t_c stays 7 next to two lists of the wrong type.
    const struct {
        const char *json, *read;
    } cases[] = {
        {R"({"c":9,"t_c":1,"m_c":11,"t":3,"e_c":4,"r_l_f":5,"r_l_v":6,"c_c":3,"c_r_i":7,"c_a":8,
             "locs":[{"l":"fr","t":"Bonjour"},{"l":"en","t":"First"},{"l":"en","t":"Hello","d":"World"}],
             "achs":[{"t_c":1,"t":2,"c_c":2,"r_c":4,"r_a":5,"r_n":"killer_girl"},{}]})",
         "9 1 11 3 4 5 6 3 7 8 flip_game.png|Hello World|2/1/2 4x5 killer_girl|1/0/0 1x1 "},
        {R"({"c":"9","t_c":null,"m_c":[2],"e_c":2.5,"r_l_f":5000000000,"c_c":true,"c_a":{},
             "locs":[7,{"l":"en","t":3,"d":[]},{"t":"?"}],"achs":["gold",{"r_c":"2","r_a":[],"r_n":5}]})",
         "0 0 0 0 0 0 0 0 0 0 classic_mode_operation.png| |1/0/0 1x1 "},
        {R"({"t_c":7,"locs":{"l":"en"},"achs":{"r_c":2}})", "0 7 0 0 0 0 0 0 0 0 operation_default.png"},
        {"[1, 2]", "0 0 0 0 0 0 0 0 0 0 classic_mode_operation.png"},
        {R"({"c": 9)", "0 0 0 0 0 0 0 0 0 0 classic_mode_operation.png"},
        {"", "0 0 0 0 0 0 0 0 0 0 classic_mode_operation.png"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.json);
        OperationDescriptor operation;
        operation.jsonText = c.json;
        std::string read = format("%i %i %i %i %i %i %i %i %i %i ", operation.getCapacity(), operation.type(),
                                  operation.modeType(), operation.theme(), operation.endCount(),
                                  operation.restartLimitFail(), operation.restartLimitVictory(), operation.costType(),
                                  operation.costRestartIncrement(), operation.costAmount()) +
                           operation.getPictureResourcePath();
        // No case has a German text, so this shows the fallback: English, although French comes
        // first, and the later of two English entries. A title and description of the wrong type
        // become empty, which leaves the lone space in the second case.
        if (const LocalizationDescriptor* texts = operation.getLocalizationForLocaleAppCodeOrDefault("de"))
            read += "|" + texts->title + " " + texts->description;
        // Entries that aren't objects, like "gold", are skipped. An object without usable values
        // still counts, with the defaults 1/0/0 and 1x1.
        for (const AchievementDescriptor& achievement : operation.achievements())
            read += format("|%i/%i/%i %ix%i ", achievement.category, achievement.achievementType, achievement.target,
                           achievement.rewardType, achievement.amount) +
                    achievement.name;
        CHECK(read == c.read);
        CHECK(operation.levelAtIndex(3) == nullptr);
    }
}

TEST_CASE_FIXTURE(Events, "a run ends at its goal or without restarts, and the next one may cost more") {
    // The goal is 5, with 3 restarts and 2 replays. Reaching the goal passes a run of levels even
    // when its restarts are used up, as in the third case. A mini game has no such goal and fails
    // at the third restart, and type 2 ends by neither. The restarts left stop at 0 (3 - 5 gives
    // 0), but the replays left don't (2 - 3 gives -1). A run costs 100 + 50 * completes, so 250
    // after three.
    const struct {
        int type, progression, restarts, completes;
        bool isComplete;
        OperationResultType result;
        int restartsLeft, replaysLeft, cost;
    } cases[] = {
        {OperationTypeLevels, 4, 2, 0, false, OperationResultTypeExpires, 1, 2, 100},
        {OperationTypeLevels, 4, 5, 1, true, OperationResultTypeFail, 0, 1, 150},
        {OperationTypeLevels, 5, 3, 2, true, OperationResultTypePass, 0, 0, 200},
        {OperationTypeMiniGame, 5, 2, 3, false, OperationResultTypeExpires, 1, -1, 250},
        {OperationTypeMiniGame, 5, 3, 0, true, OperationResultTypeFail, 0, 2, 100},
        {2, 5, 3, 0, false, OperationResultTypeExpires, 0, 2, 100},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        OperationDescriptor operation;
        operation.jsonText = format(R"({"t_c":%i,"e_c":5,"r_l_f":3,"r_l_v":2,"c_c":2,"c_a":100,"c_r_i":50})", c.type);
        operation.progression = c.progression;
        operation.restarts = c.restarts;
        operation.completes = c.completes;
        CHECK(operation.isComplete() == c.isComplete);
        CHECK(operation.resultType() == c.result);
        CHECK(operation.restartsLeft() == c.restartsLeft);
        CHECK(operation.replaysLeft() == c.replaysLeft);
        CHECK(operation.increasedCostAmount() == c.cost);
    }
}

TEST_CASE_FIXTURE(Events, "the place at the end decides what is won") {
    // The prizes are for exact places: t is the place, and r_c tells coins (2), tickets (3), a
    // power-up (1) or a character (4). The entry with c_c 2 is paid only with the bonus. The one
    // for place 1000000 goes to a run without a place, and the last, of another t_c, isn't paid by
    // a claim for the rank.
    const std::string json = R"({"t_c":%i,"c":3,"achs":[{"t":1,"r_c":2,"r_a":500},{"t":2,"r_c":2,"r_a":200},
        {"t":2,"c_c":2,"r_c":3,"r_a":2},{"t":2,"r_c":1,"r_n":"4","r_a":3},{"t":1000000,"r_c":2,"r_a":1},
        {"t":1,"r_c":4,"r_n":"killer_girl"},{"t_c":1,"t":0,"r_c":2,"r_a":70}]})";
    constexpr int none = OperationDescriptor::noRank;
    // The opponents have 15, 12 and 9. A best of 12 equals Ann's and goes before it, so it is
    // second, and 10 is third. The place is reported up to the capacity of 3, so the fourth isn't.
    // In "not over" and "claimed" nothing is pending, yet claimRewards pays 500: it is
    // rewardsPending that looks at the end and at the claim, so ask it first.
    const struct {
        const char* name;
        int type, best;  // stars or score
        std::int64_t end;
        bool playing, claimed, bonus;
        int rank;
        bool pending;
        int coins, tickets, grenades;
        bool reported;  // the place
    } cases[] = {
        {"first", 0, 16, 0, true, false, false, 1, true, 500, 0, 0, true},
        {"equal, so before", 0, 12, 0, true, false, false, 2, true, 200, 0, 3, true},
        {"with the bonus", 0, 12, 0, true, false, true, 2, true, 200, 2, 3, true},
        {"by score", 1, 12, 0, true, false, false, 2, true, 200, 0, 3, true},
        {"third of three", 0, 10, 0, true, false, false, 3, false, 0, 0, 0, true},
        {"fourth", 0, 8, 0, true, false, false, 4, false, 0, 0, 0, false},
        {"without a star", 0, 0, 0, true, false, false, none, true, 1, 0, 0, false},
        {"no leaderboard", 2, 16, 0, true, false, false, none, true, 1, 0, 0, false},
        {"not over", 0, 16, 1, true, false, false, 1, false, 500, 0, 0, true},
        {"claimed", 0, 16, 0, true, true, false, 1, false, 500, 0, 0, true},
        {"never entered", 0, 16, 0, false, false, false, 1, false, 0, 0, 0, false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        OperationDescriptor* operation = addOperation(c.end, format(json.c_str(), c.type));
        addOpponent(operation, "Ann", 12);
        addOpponent(operation, "Bob", 15);
        addOpponent(operation, "Cem", 9);
        (c.type == 1 ? operation->bestScore : operation->bestStars) = c.best;
        operation->playing = c.playing;
        operation->claimed = c.claimed;
        operation->bonus = c.bonus;

        UserDescriptor& user = *progress.world->user;
        const PowerUpDescriptor& grenades = *progress.world->powerUpForType(PowerUpTypeGrenade);
        // Earlier cases have already paid into the same progress, so what is compared below is the
        // difference.
        const int coins = user.coins, tickets = user.tickets, stock = grenades.count;
        calls.clear();
        // Sorting twice must report the place once, so the expected text holds a single event.
        operation->updateSortedOpponents(true);
        operation->updateSortedOpponents(true);
        CHECK(events() == (c.reported ? "operation_leaderboard=0" : ""));
        CHECK(operation->getLeaderboardRank() == c.rank);
        CHECK(operation->rewardsPending() == c.pending);
        operation->claimRewards(AchievementDescriptorTypeRank);
        CHECK(user.coins - coins == c.coins);
        CHECK(user.tickets - tickets == c.tickets);
        CHECK(grenades.count - stock == c.grenades);
        // The restart deletes the event manager and with it the operation, so nothing may use that
        // pointer afterwards. The coins are there again without a save of their own here: the
        // claim has stored them.
        restart();
        CHECK(progress.world->user->coins - coins == c.coins);
    }
    CHECK(progress.world->characterForType("killer_girl")->lock->unLocked());
}

TEST_CASE_FIXTURE(Events, "no number in live content turns a payment round") {
    // The fourth run costs c_a + 3 * c_r_i, held between 0 and the largest int: 100 - 60 is 40,
    // 100 - 150 becomes 0, and 2000000000 + 6000000000 becomes 2147483647.
    const struct {
        const char* fee;
        int cost;  // of the fourth run
    } fees[] = {
        {R"({"c_a":100,"c_r_i":-20})", 40},
        {R"({"c_a":100,"c_r_i":-50})", 0},
        {R"({"c_a":-100})", 0},
        {R"({"c_a":2000000000,"c_r_i":2000000000})", 2147483647},
    };
    for (const auto& fee : fees) {
        CAPTURE(fee.fee);
        OperationDescriptor operation;
        operation.jsonText = fee.fee;
        operation.completes = 3;
        CHECK(operation.increasedCostAmount() == fee.cost);
    }
    // These cases build on each other, so their order counts. An amount below one is paid as one:
    // -400 coins add 1, and -1 tickets add 1. Sums stop at the largest int instead of wrapping to
    // a negative number, and the last case pays on top of a full stock to show it.
    const struct {
        const char* prize;
        int coins, tickets, grenades;
    } prizes[] = {
        {R"({"r_c":2,"r_a":-400})", Economy::firstCoins + 1, 0, 0},
        {R"({"r_c":3,"r_a":-1})", Economy::firstCoins + 1, 1, 0},
        {R"({"r_c":2,"r_a":2147483647})", 2147483647, 1, 0},
        {R"({"r_c":3,"r_a":2147483647})", 2147483647, 2147483647, 0},
        {R"({"r_c":1,"r_n":"4","r_a":2147483647})", 2147483647, 2147483647, 2147483647},
        {R"({"r_c":1,"r_n":"4","r_a":2147483647})", 2147483647, 2147483647, 2147483647},
    };
    for (const auto& prize : prizes) {
        CAPTURE(prize.prize);
        AchievementDescriptor(ApplicationUtils::documentFromJsonString(prize.prize)).claim();
        CHECK(progress.world->user->coins == prize.coins);
        CHECK(progress.world->user->tickets == prize.tickets);
        CHECK(progress.world->powerUpForType(PowerUpTypeGrenade)->count == prize.grenades);
    }
}

TEST_CASE_FIXTURE(Events, "the hub shows the oldest event under way, or the newest for a day after its end") {
    constexpr int day = 86400;
    // An end of 0 is already over, so {0, 1, 2} shows the second event. An event that is over is
    // shown only to a player who took part, and until a full day has gone by: a second less than a
    // day is still shown, the whole day isn't. In the last case the second event is the older one,
    // but it ended long ago, so the one under way wins.
    const struct {
        std::vector<std::int64_t> ends;  // from now, the newest start last
        bool playing, isTimeKnown;
        int shown;  // of them; -1: none
    } cases[] = {
        {{}, true, true, -1},        {{5, 10, 15}, false, true, 0}, {{5, 10, 15}, false, false, -1},
        {{0, 1, 2}, false, true, 1}, {{-5, 0}, true, true, 1},      {{-5, 0}, false, true, -1},
        {{-day + 1}, true, true, 0}, {{-day}, true, true, -1},      {{5, -2 * day + 5000}, true, true, 0},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        // A case without a known time leaves the date at 0, so it is set anew for each case.
        clock.tell();
        if (!c.isTimeKnown) progress.world->lastServerDate = 0;
        EventManager& events = EventManager::sharedInstance();
        events.operations.clear();
        std::vector<const OperationDescriptor*> added;
        for (const std::int64_t end : c.ends) added.push_back(addOperation(end));
        for (const auto& operation : events.operations) operation->playing = c.playing;
        events.sortOperations();
        // Sorting moves the owning pointers and not the events themselves, so the addresses in
        // added stay good.
        CHECK(events.lastDisplayableOperation() == (c.shown < 0 ? nullptr : added[c.shown]));
    }
    EventManager::sharedInstance().operations.clear();
    // This event has 50 seconds left but names a picture, and it isn't displayable here. The cases
    // above name none.
    OperationDescriptor* waiting = addOperation(50, R"({"p_u":"https://content/events/picture.png"})");
    CHECK(EventManager::sharedInstance().lastDisplayableOperation() == nullptr);
    CHECK(waiting->pictureURL() == "https://content/events/picture.png");
}

TEST_CASE_FIXTURE(Events, "live content is found again as it was left") {
    // The quotes and the semicolon would break a statement that took the text in unescaped, and so
    // would the opponent's name below.
    const std::string title = R"({"locs":[{"l":"en","t":"Bobby'); DROP TABLE Offers; --"}],"c":3})";
    std::optional<FullDisk> fullDisk(std::in_place);
    OperationDescriptor* operation = addOperation(50, title);
    addOperation(500);
    addOpponent(operation, "D'Artagnan; \"?\"", 7);
    // Until here neither the two events nor the first opponent found room. The next save has to
    // bring them along, in an order that keeps the opponent with its event.
    fullDisk.reset();
    addOpponent(operation, "Zoé", 9);
    OfferDescriptor offer;
    offer.jsonText = R"({"t_c":3,"grs":[{"r_c":2,"w":0.5},7,{"r_c":3}]})";
    offer.referenceId = 12;
    EventManager::sharedInstance().persistOffer(&offer);
    // No event has the number 99. The loading has to get past this row without giving the opponent
    // to another event.
    progress.world->database->executeUpdate("INSERT INTO Opponents_v3 ('operation_id') VALUES (99)");

    operation->playing = operation->inProgress = operation->popup = true;
    operation->completes = 2;
    operation->stars = 5;
    operation->bestStars = 8;
    operation->progression = 3;
    operation->restarts = 1;
    operation->persist();
    // An operation that was not added has no row to update. Its persist() must neither make one
    // nor touch the others, so two events are expected below.
    OperationDescriptor unstored;
    unstored.persist();

    restart();
    const EventManager& events = EventManager::sharedInstance();
    REQUIRE(events.operations.size() == 2);
    // The events are loaded with the newest start first. The one that ends after 50 seconds
    // started before the one that ends after 500, so it comes second.
    OperationDescriptor& found = *events.operations[1];
    CHECK(found.getLocalizationForLocale()->title == "Bobby'); DROP TABLE Offers; --");
    CHECK(found.endDate == eventTime + 50);
    CHECK((found.playing && found.inProgress && found.popup && !found.claimed && !found.bonus));
    // Four numbers in one check: 2 * 1000 + 5 * 100 + 3 * 10 + 1 is 2531, so two swapped columns
    // would show.
    CHECK(found.completes * 1000 + found.stars * 100 + found.progression * 10 + found.restarts == 2531);
    CHECK(found.lastRank == 1);  // until the others are there
    found.updateSortedOpponents(true);
    // The best of 8 stars lies between Zoé's 9 and the other's 7. The sorted list has three
    // entries because the player is one of them.
    CHECK(found.lastRank == 2);
    REQUIRE(found.sortedOpponents.size() == 3);
    CHECK(found.sortedOpponents[0]->displayName == "Zoé");
    CHECK(found.sortedOpponents[2]->displayName == "D'Artagnan; \"?\"");
    REQUIRE(events.offers.size() == 1);
    CHECK(events.offers[0]->type() == 3);
    // The 7 among the rewards isn't an object and is left out.
    REQUIRE(events.offers[0]->gashaponRewards().size() == 2);
    CHECK(events.offers[0]->gashaponRewards()[0].weight == 0.5f);
}
