// What depends on the day: the server's time, the daily rewards and the VIP period.
#include "engine/Clock.h"
#include "engine/Events.h"
#include "engine/Frame.h"
#include "engine/Http.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/world/Progress.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"

#include <doctest/doctest.h>

namespace {

constexpr std::int64_t now = 1700000000, day = 24 * 60 * 60;
constexpr int days = std::size(Economy::dailyRewards);

// Takes from the date the seconds since its day began, as ApplicationUtils counts them, so the
// tests share the time zone and the day boundary of the code they check.
std::int64_t midnight(std::int64_t date) {
    return date -
           static_cast<std::int64_t>(ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(date, date));
}

// A player's progress at a fixed moment: the clock stands at now until a test moves it, and the
// VIP notifications are noted in the order they arrive.
class Days : public Progress {
public:
    Days() {
        Clock::setManual(now);
        for (const char* name :
             {Notifications::didUpdateVIPEnabled, Notifications::didGiveVIPContent, Notifications::didUpdateVIPContent})
            listeners.push_back(Events::listen(name, [this, name](void*) { told.push_back(name); }));
    }
    // The listeners hold a pointer to this object and have to go before it does. The clock is
    // shared by all tests, so it runs by itself again afterwards.
    ~Days() {
        for (const Events::Handle listener : listeners) Events::remove(listener);
        Clock::setAutomatic();
    }

    // The answer is read as soon as showDailyReward() returns, so the callback has to run within
    // the call; without one the reward counts as not due.
    bool isRewardDue() {
        bool answer = false;
        world->showDailyReward([&](bool due) { answer = due; });
        return answer;
    }

    std::vector<std::string> told;

private:
    std::vector<Events::Handle> listeners;
};

}  // namespace

TEST_CASE("the server's time is taken when it is one") {
    Days progress;
    WorldManager& world = *progress.world;
    SettingsManager::sharedInstance().configurationService = "https://service";
    SettingsManager::sharedInstance().configurationServiceKey = "secret";
    // Without a server's answer the date is 0 and not the phone's time.
    CHECK(world.currentDateBasedOnServerDate() == 0);
    // The cases build on each other, since the world stays the same: a refused answer leaves the
    // date of the last good one. The server speaks in milliseconds, so "1600000000999.9" becomes
    // 1600000000 seconds with the fraction dropped, and "999" comes to no full second and is
    // refused. A good body with status 500 counts for nothing.
    const struct {
        long status;
        std::string body;
        std::int64_t date;  // afterwards
    } cases[] = {
        {200, "", 0},
        {200, "soon", 0},
        {200, "999", 0},
        {500, "1600000000000", 0},
        {200, "1600000000999.9", 1600000000},
        {200, "-5", 1600000000},
        {200, "inf", 1600000000},
        {200, "nan", 1600000000},
        {200, "1e300", 1600000000},
        {200, "1700000000000000", 1600000000},  // microseconds
        {200, "1700000000", 1600000000},        // seconds
        {200, "1.7e12", 1700000000},
    };
    std::int64_t before = 0;
    for (const auto& c : cases) {
        CAPTURE(c.body);
        Network::replaceClient([&](const HttpRequest& request) {
            CHECK(request.url == "https://service/getTime");
            CHECK(request.headers == std::vector<std::string>{"x-api-key: secret"});
            return HttpResponse{c.status, {}, {c.body.begin(), c.body.end()}};
        });
        int answers = 0;
        world.updateLastServerDate([&](bool known) {
            ++answers;
            // Each accepted answer in the table brings a new date, so a change of date stands for
            // acceptance here.
            CHECK(known == (c.date != before));
        });
        // The answer is delivered by the frame's step, and exactly once, also when it is refused.
        Frame::step();
        CHECK(answers == 1);
        CHECK(world.lastServerDate == c.date);
        before = c.date;
    }
    // The client refers to a case of the loop above, so it must not stay installed.
    Network::replaceClient({});
    // Between answers the server's time is carried on by the phone's clock: 90 seconds later it
    // reads 1700000000 + 90.
    Clock::advance(90);
    CHECK(world.currentDateBasedOnServerDate() == 1700000090);
}

TEST_CASE("a day's reward is offered once the day has begun by the server's clock") {
    Days progress;
    const std::int64_t today = midnight(now);
    // The first reward needs stars but no server time; the later ones need a known server time.
    // They come due more than ten seconds after the midnight that follows the last claim: claimed
    // ten seconds before midnight, the next is refused at ten seconds past and offered at eleven.
    // Past the last day nothing is due.
    const struct {
        int index;
        std::int64_t lastClaim, serverDate;
        int stars;  // in the first world
        bool due;
    } cases[] = {
        {0, 0, 0, Economy::starsForFirstReward - 1, false},
        {0, 0, 0, Economy::starsForFirstReward, true},
        {4, today, 0, 6, false},
        {4, today + day - 10, today + day + 10, 6, false},
        {4, today + day - 10, today + day + 11, 6, true},
        {4, today + 5, today + day + 10, 6, false},
        {days - 1, today, today + 2 * day, 6, true},
        {days, today, today + 2 * day, 6, false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.index);
        CAPTURE(c.serverDate - today);
        WorldManager& world = *progress.world;
        world.user->dailyRewardIndex = c.index;
        world.user->dailyRewardLastDate = c.lastClaim;
        world.lastServerDate = c.serverDate;
        // The first level takes three stars and the second the rest, so that together they make
        // c.stars.
        world.levels[0]->stars = 3;
        world.levels[1]->stars = c.stars - 3;
        CHECK(progress.isRewardDue() == c.due);
    }
}

TEST_CASE("each day of the calendar gives what it promises, and is stored") {
    Days progress;
    const int multiplier = 2;
    for (int index = 0; index < days; ++index) {
        CAPTURE(index);
        const DailyRewardDescriptor* reward = progress.world->dailyRewardAtIndex(index);
        REQUIRE(reward);
        CHECK(reward->day == index + 1);
        // Finds the lock anew on each call, so the check after the restart sees the state that was
        // loaded and not the one set in memory. Days of coins or tickets have no lock.
        const auto lock = [&]() -> const ContentLockedDescriptor* {
            WorldManager& world = *progress.world;
            if (reward->type == DailyRewardTypeCharacter) return world.characterForType(reward->character)->lock;
            return reward->type == DailyRewardTypeMiniGame ? world.miniGameForType(reward->miniGame)->lock : nullptr;
        };
        const int coins = progress.world->user->coins, tickets = progress.world->user->tickets;
        if (lock()) CHECK(!lock()->unlocked);
        progress.world->applyCurrentDailyReward(multiplier);
        // Restarting before the checks makes them read what was stored.
        progress.restart();
        const UserDescriptor& user = *progress.world->user;
        CHECK(user.coins == coins + (reward->type == DailyRewardTypeCash ? multiplier * reward->amount : 0));
        CHECK(user.tickets == tickets + (reward->type == DailyRewardTypeTickets ? multiplier * reward->amount : 0));
        if (lock()) CHECK(lock()->unlocked);
        CHECK(user.dailyRewardIndex == index + 1);
        // No server time is known in this test, so the claim is dated by the phone's clock.
        CHECK(user.dailyRewardLastDate == now);
    }
    // Past the end of the calendar another claim must neither pay nor move the index on.
    const int coins = progress.world->user->coins;
    progress.world->applyCurrentDailyReward(1);
    CHECK(progress.world->user->dailyRewardIndex == days);
    CHECK(progress.world->user->coins == coins);
    CHECK(progress.world->dailyRewardAtIndex(days) == nullptr);
    CHECK(progress.world->dailyRewardAtIndex(-1) == nullptr);
}

TEST_CASE("the second day comes, though the phone's clock is ahead on the first") {
    Days progress;
    // Dated by the phone, the claim would lie 30 days ahead and the reward would not be due two
    // days later. It has to be dated by the server's time.
    Clock::setManual(now + 30 * day);
    progress.world->lastServerDate = now;
    progress.world->applyCurrentDailyReward(1);
    progress.world->lastServerDate = now + 2 * day;
    CHECK(progress.isRewardDue());
}

TEST_CASE("a server that was years ahead once holds no gift back for longer than a day") {
    Days progress;
    progress.world->user->dailyRewardIndex = 4;
    progress.world->didPurchaseVIP();
    // Far enough ahead that the VIP period outlasts the server's leap of a thousand days.
    progress.world->vip->expiration = now + 5000 * day;
    const struct {
        std::int64_t date;
        int claimed, day;  // afterwards
    } cases[] = {{now + 1000 * day, 5, 1}, {now, 5, 1}, {now + 2 * day, 6, 2}};
    // The first answer is a thousand days ahead, and a reward and a VIP day are claimed at that
    // date. When the server is back at now nothing is due, but the claims in the future must be
    // brought back then, or two days later nothing would be given either.
    for (const auto& c : cases) {
        CAPTURE(c.date);
        Network::replaceClient([&](const HttpRequest&) {
            const std::string time = std::to_string(1000 * c.date);
            return HttpResponse{200, {}, {time.begin(), time.end()}};
        });
        progress.world->updateLastServerDate([](bool) {});
        Frame::step();
        if (progress.isRewardDue()) progress.world->applyCurrentDailyReward(1);
        progress.world->updateDailyVIPContent();
        CHECK(progress.world->user->dailyRewardIndex == c.claimed);
        CHECK(progress.world->vip->day == c.day);
        // The dates must survive in storage too, so every case starts from what the last one
        // saved.
        progress.restart();
    }
    Network::replaceClient({});
}

TEST_CASE("a VIP gets seven days, whatever the phone's clock says") {
    // The zero is spelled out as std::int64_t because a braced list in a loop needs elements of
    // one type.
    for (const std::int64_t ahead : {std::int64_t(0), 30 * day, -30 * day}) {  // the server's clock
        CAPTURE(ahead);
        Days progress;
        WorldManager& world = *progress.world;
        world.lastServerDate = now + ahead;
        // Pairs the server's date with the phone's, so no time has passed since the answer and the
        // date is exactly now + ahead.
        world.lastServerDateLocalTime = now;
        // Guns held before the purchase are not added to: the count ends at the day's number.
        world.powerUpForType(PowerUpTypeGoldenGun)->setCount(7);
        world.didPurchaseVIP();
        CHECK(world.vip->enabled);
        CHECK(progress.told == std::vector<std::string>{Notifications::didUpdateVIPEnabled,
                                                        Notifications::didGiveVIPContent,
                                                        Notifications::didUpdateVIPContent});
        CHECK(world.powerUpForType(PowerUpTypeGoldenGun)->count == Economy::goldenGunsPerDay);
        CHECK(!world.worlds[5]->levels[0]->locked);
        CHECK(world.worlds[5]->levels[1]->locked);

        progress.told.clear();
        // Buying again while the period runs gives and announces nothing.
        world.didPurchaseVIP();
        CHECK(progress.told.empty());
        for (const bool over : {false, true}) {
            // The flag adds one second: after exactly seven days the period still holds, a second
            // later it is over.
            world.lastServerDate = now + ahead + 7 * day + over;
            world.updateVIP(false);
            CHECK(world.vip->enabled == !over);
        }
    }
}

TEST_CASE("a VIP's next content comes with the next day by the server's clock") {
    Days progress;
    WorldManager& world = *progress.world;
    world.didPurchaseVIP();
    CHECK(world.vip->enabled);
    CHECK(world.vip->day == 0);  // the server's time isn't known yet
    const std::int64_t today = midnight(now);
    // The first known server time starts day 1 at once. The next day begins more than 60 seconds
    // after midnight, so 60 seconds past still belongs to the old day and 61 to the new one.
    const struct {
        std::int64_t date;
        int day;
    } cases[] = {{now, 1}, {now + 60, 1}, {today + day + 60, 1}, {today + day + 61, 2}, {today + 2 * day + 61, 3}};
    for (const auto& c : cases) {
        CAPTURE(c.date - today);
        world.lastServerDate = c.date;
        world.updateDailyVIPContent();
        CHECK(world.vip->day == c.day);
        // On day n the VIP world's first n levels are open and the one after them is locked.
        CHECK(world.worlds[5]->levels[c.day - 1]->locked == false);
        CHECK(world.worlds[5]->levels[c.day]->locked);
    }
    progress.restart();
    CHECK(progress.world->vip->day == 3);
    int answers = 0;
    // No frame is stepped here, so the counts show what happens within the calls: with true no
    // answer comes at once, with false it does.
    progress.world->updateVIP(true, [&](bool) { ++answers; });
    CHECK(answers == 0);
    // One second further into the third day, which must not open a fourth level.
    progress.world->lastServerDate = today + 2 * day + 62;
    progress.world->updateVIP(false, [&](bool) { ++answers; });
    CHECK(answers == 1);
    CHECK(std::ranges::count(progress.world->worlds[5]->levels, false, &LevelDescriptor::locked) == 3);
}
