/*
 * Checks what is reported about the economy and when the VIP offer and the first banner may
 * appear. Tests set up a player's progress, drive the counters or the clock, and then ask the
 * settings or read the calls that reached the partner.
 */
#include "ads/VorlanManager.h"
#include "engine/Clock.h"
#include "services/SettingsManager.h"
#include "tests/ads/PartnerFixture.h"
#include "tests/world/Progress.h"
#include "world/LevelDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct PlayerFixture : PartnerFixture {
    Progress player;
    WorldManager* progress = player.world;

    // Positions below count are won, the one at count is open but unplayed, and those above are
    // locked. It sets every level of the first world, so a smaller count takes wins back.
    void win(int count) {
        for (LevelDescriptor* level : progress->worlds[0]->levels) {
            level->locked = level->position > count;
            level->stars = level->position < count ? 1 : -1;
        }
    }
};

}  // namespace

TEST_CASE_FIXTURE(PlayerFixture, "the economy is reported with the balances of the moment") {
    VorlanManager& publisher = VorlanManager::sharedInstance();
    // The balances are reported as they stand; the -1500 isn't taken off.
    progress->user->coins = 500;
    progress->user->tickets = 3;
    ValueMap expected{{"context", "skip_level"}, {"transaction_type", "consumed"},
                      {"item_name", "cash"},     {"item_quantity", -1500},
                      {"cash_balance", 500},     {"ticket_balance", 3}};
    publisher.trackGameEconomyEvent("skip_level", "consumed", "cash", -1500);
    CHECK(calls.back().arguments == std::vector<Java::Argument>{"game_economy", expected});

    expected["game_mode"] = "operations";
    expected["operation_id"] = 0;
    // The -1 adds no key, while the 0 is a real id and is reported.
    publisher.trackGameEconomyEvent("skip_level", "consumed", "cash", -1500, "operations", "", -1, 0);
    CHECK(calls.back().arguments == std::vector<Java::Argument>{"game_economy", expected});
}

// Counters run on from case to case. Ten visits or ten launches make an offer due, but only from
// 15 won levels on and not for VIPs. A granted offer sets the visits back to 0, a refused one
// keeps them. One run allows two offers, and three exhaust the total.
TEST_CASE_FIXTURE(PlayerFixture, "the VIP offer comes to players who know the game, and not too often") {
    const struct {
        const char* name;
        int won, visits, launches;
        bool isVIP, offered;
        int visitsLeft;
    } cases[] = {
        {"new to the game", 14, 10, 0, false, false, 10},
        {"is VIP", 15, 0, 0, true, false, 10},
        {"by visits", 15, 0, 0, false, true, 0},
        {"too soon", 15, 9, 9, false, false, 9},
        {"by visits and starts at once", 15, 1, 10, false, true, 0},
        {"enough for this run", 15, 10, 20, false, false, 10},
        {"next run", 15, 0, 20, false, true, 0},
        {"enough for good", 15, 10, 40, false, false, 10},
    };
    auto settings = std::make_unique<SettingsManager>();
    for (const auto& c : cases) {
        CAPTURE(c.name);
        // A new manager stands for a new run: it forgets the run's offers but still has the ten
        // visits.
        if (std::string(c.name) == "next run") settings = std::make_unique<SettingsManager>();
        win(c.won);
        progress->vip->enabled = c.isVIP;
        for (int i = 0; i < c.visits; ++i) settings->incrementVIPMainScreenCount();
        settings->incrementVIPLaunchCount(c.launches);
        // Before the remote configuration has come, even a due offer is refused. Once it is there
        // the question isn't asked here, since a yes would use up the offer.
        CHECK((settings->didReceiveVIPRemoteConfig || !settings->shouldShowVIPInterstitial()));
        settings->setDidReceiveVIPRemoteConfig();
        CHECK(settings->shouldShowVIPInterstitial() == c.offered);
        CHECK(settings->vipMainScreenCount == c.visitsLeft);
    }
    // Frequency 0 switches a counter off; the waiting visits and launches would otherwise bring
    // the offer at once.
    settings->vipMainScreenFrequency = settings->vipLaunchFrequency = 0;
    settings->vipLevelFrequency = 2;
    // Three offers have been made, so this leaves room for one more.
    settings->vipMaxTotal = 4;
    for (const bool isOffered : {false, true}) {
        settings->incrementVIPLevelCount();
        CHECK(settings->shouldShowVIPInterstitial() == isOffered);
    }
}

// 1000 - 901 gives 99 seconds, so a wait of 99 is over and one of 100 isn't. A condition of 0 is
// left out. With both set either is enough, and with neither the banner comes at once.
TEST_CASE_FIXTURE(PlayerFixture, "the first banner waits for a level or for some time") {
    Clock::setManual(1000);
    const struct {
        int level, seconds, won;
        bool shown;
    } cases[] = {
        {0, 0, 0, true},  {3, 0, 2, false},   {3, 0, 3, true},  {0, 100, 9, false},
        {0, 99, 0, true}, {3, 100, 2, false}, {3, 99, 2, true}, {3, 100, 3, true},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        win(c.won);
        SettingsManager settings;
        settings.firstBannerLevel = c.level;
        settings.firstBannerTime = c.seconds;
        settings.firstBannerReferenceDate = 901;
        calls.clear();
        settings.CreateBannerIfPossible();
        CHECK(!calls.empty() == c.shown);
    }
    Clock::setAutomatic();
}
