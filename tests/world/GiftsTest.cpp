/*
 * Covers what the player receives and spends: the claim of each kind of gift, the draw among
 * weighted prizes, and the limits of coins and tickets. The claims run through one Progress, with
 * the partner's fixture collecting the reported events, and are compared before and after a
 * restart. The draw and the spending need no world and work on descriptors made on the spot.
 */
#include "engine/Random.h"
#include "tests/ads/PartnerFixture.h"
#include "tests/world/Progress.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/PowerUpDescriptor.h"
#include "world/RandomGiftDescriptor.h"
#include "world/RandomGiftManager.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

TEST_CASE("a gift is paid out, reported and still there after a restart") {
    PartnerFixture partner;
    Progress progress;
    // Flattens what a gift can change into one list: coins, skips, tickets, grenades, and 1 if the
    // character is unlocked. It goes through progress.world each time, so it also serves after a
    // restart.
    const auto wallet = [&] {
        const UserDescriptor& user = *progress.world->user;
        return std::vector{user.coins, user.skips, user.tickets,
                           progress.world->powerUpForType(PowerUpTypeGrenade)->count,
                           progress.world->characterForType("killer_kong")->lock->unLocked() ? 1 : 0};
    };
    constexpr int coins = Economy::firstCoins + 7, skips = Economy::firstSkips + 7;
    // The wallets add up from row to row, as nothing is reset in between. A chosen character
    // changes and reports nothing when claimed, though the gift names one; only GiftTypeCharacter
    // unlocks it.
    const struct {
        GiftType type;
        const char* events;
        std::vector<int> wallet;
    } gifts[] = {
        {GiftTypeCoins, "game_economy=0", {coins, Economy::firstSkips, 0, 0, 0}},
        {GiftTypeSkips, "game_economy=0", {coins, skips, 0, 0, 0}},
        {GiftTypeTickets, "game_economy=0", {coins, skips, 7, 0, 0}},
        {GiftTypeChosenCharacter, "", {coins, skips, 7, 0, 0}},
        {GiftTypePowerUp, "", {coins, skips, 7, 7, 0}},
        {GiftTypeCharacter, "universal_skin_click=0, UNLOCK_CHARACTER=0", {coins, skips, 7, 7, 1}},
    };
    // Takes away what was reported so far, so that each later call returns one gift's events
    // alone.
    partner.events();
    for (const auto& gift : gifts) {
        CAPTURE(gift.type);
        RandomGiftDescriptor{gift.type, PowerUpTypeGrenade, 7, 0, "killer_kong"}.claim();
        CHECK(partner.events() == gift.events);
        CHECK(wallet() == gift.wallet);
        progress.restart();
        CHECK(wallet() == gift.wallet);
    }
}

TEST_CASE("prizes are drawn by their weight, the first one a little more often") {
    // A fixed seed makes the draws the same on every run, so the tolerance below can't fail by
    // chance.
    engine::Random::seed(1);
    const auto draw = [](const std::vector<int>& weights) {
        std::vector<RandomGiftDescriptor> gifts;
        for (const int weight : weights) gifts.push_back({.weight = weight});
        std::vector<RandomGiftDescriptor*> list;
        // The addresses are taken only once the vector is full, because push_back() may move its
        // elements.
        for (RandomGiftDescriptor& gift : gifts) list.push_back(&gift);
        std::vector<int> drawn(weights.size());
        // The drawn pointer leads into gifts, so its distance from the start is the prize's index.
        for (int time = 0; time < 9000; ++time) ++drawn[RandomGiftManager::randomGift(list) - gifts.data()];
        return drawn;
    };
    const std::vector<int> drawn = draw({2, 1, 1, 4});
    // The weights 2, 1, 1 and 4 make 8, and the first prize gets one share more. Of 9 shares it
    // has 3, which is 3000 of 9000 draws.
    const int expected[] = {3000, 1000, 1000, 4000};
    for (std::size_t i = 0; i < 4; ++i) CHECK(std::abs(drawn[i] - expected[i]) < 150);
    // Without any weight the first prize's extra share is the only one, so it wins every time.
    CHECK(draw({0, 0}) == std::vector{9000, 0});
    CHECK(RandomGiftManager::randomGift({}) == nullptr);
}

TEST_CASE("nothing is spent that the player doesn't have") {
    UserDescriptor user;
    user.addCoins(500);
    user.addTickets(1);
    // Spending down to exactly zero is allowed; a refused payment leaves the balance as it was.
    CHECK(user.spendCoins(500));
    CHECK_FALSE(user.spendCoins(1));
    CHECK_FALSE(user.spendTickets(2));
    CHECK(user.coins == 0);
    CHECK(user.tickets == 1);
}
