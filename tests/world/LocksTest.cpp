/*
 * Checks how locks open, whom they tell and what is stored of them, on a new player's progress in
 * a folder of its own. Some locks work out their state from stars, victories or purchases whenever
 * they are asked, while others have to be opened by force and need a row to stay open. The tests
 * make progress, ask the locks, and then count rows or restart to see what lasts. Duel rooms and
 * characters are checked through the same locks, and the last test pins the numbers that stored
 * rows go by.
 */
#include "engine/Events.h"
#include "services/Notifications.h"
#include "tests/world/Progress.h"
#include "world/BundleDescriptor.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"

#include <doctest/doctest.h>

TEST_CASE("a lock opens by its own event, tells it once, and is stored when it can't be asked again") {
    Progress progress;
    WorldManager& world = *progress.world;
    BundleDescriptor* bundle = BundleManager::sharedInstance().bundles[1].get();
    // A lock that opens by asking can find out again after a restart, so it gets no row. The
    // others do, except for the scratch lock, which has neither.
    const struct {
        ContentLockedUnlockType type;
        bool opensByAsking, isStored;
    } cases[] = {
        {ContentLockedUnlockTypeCoins, false, true},           {ContentLockedUnlockTypeStars, true, false},
        {ContentLockedUnlockTypeDailyReward, false, true},     {ContentLockedUnlockTypeBundle, true, false},
        {ContentLockedUnlockTypeGashapon, false, true},        {ContentLockedUnlockTypeScratch, false, false},
        {ContentLockedUnlockTypeOnlineVictories, true, false}, {ContentLockedUnlockTypeSeasonGift, false, true},
        {ContentLockedUnlockTypeVideos, false, true},
    };
    int told = 0;
    const Events::Handle listener = Events::listen(Notifications::didUnlockContentLocked, [&](void*) { ++told; });

    std::vector<ContentLockedDescriptor*> locks, silentLocks;
    for (const auto& c : cases) {
        // Two equal locks of each type: one is asked silently, the other with telling, so that the
        // first question can't spoil the second. Both have the same number, and only one of them
        // is saved.
        for (auto* list : {&locks, &silentLocks}) {
            list->push_back(ContentLockedDescriptor::create(c.type, 3, 900 + c.type));
            list->back()->setBundle(bundle);
            world.contentLocks.push_back(list->back());
        }
        CHECK(locks.back()->locked());
    }
    // The locks were made with a 3. It is met by 2 + 1 stars, by three victories and by three
    // calls of achieveOnce, while the bundle's lock goes by the stored purchase.
    world.levels[0]->setStars(2);
    world.levels[1]->setStars(1);
    world.onlineMiniGames[2]->setWins(3);
    WorldManager::setIntegerForKey(("buy_" + bundle->key).c_str(), 1);

    int rows = 0;
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        const auto& c = cases[i];
        CAPTURE(c.type);
        // Reaching the count tells nobody, and a video lock stays closed after it until it is
        // forced open.
        for (int video = 0; video < 3; ++video) locks[i]->achieveOnce();
        CHECK(silentLocks[i]->unLocked(false) == c.opensByAsking);
        CHECK(told == 0);
        CHECK(locks[i]->unLocked() == c.opensByAsking);
        // The second question gives the same answer but tells nothing more, so told is at most 1
        // below.
        CHECK(locks[i]->unLocked() == c.opensByAsking);
        CHECK(std::exchange(told, 0) == c.opensByAsking);

        locks[i]->forceUnlocked();
        // Forcing tells once even if the lock was already open.
        CHECK(std::exchange(told, 0) == 1);
        CHECK_FALSE(locks[i]->locked());
        world.persistContentLockedDescriptor(locks[i]);
        // The rows add up over the cases: 1, 1, 2, 2, 3, 3, 3, 4, 5.
        CHECK(progress.count("ContentLocks") == (rows += c.isStored));
    }
    // The listener holds a reference to told, so it has to go before told does.
    Events::remove(listener);
}

TEST_CASE("duel rooms open by the victories in all of them, except in the two without records") {
    Progress progress;
    // One victory short of what the fourth room asks for, so that room is the first that may stay
    // closed.
    constexpr int wins = Economy::duelRooms[3].victories - 1;
    const auto& games = progress.world->onlineMiniGames;
    for (OnlineMiniGameDescriptor* game : games) {
        game->setWins(game->referenceId == 5 ? wins : 0);
        // These two get 50 victories each. If they counted, the sum checked below would be larger
        // than wins.
        if (game->referenceId == 10 || game->referenceId == 11) game->setWins(50);
    }
    const OnlineMiniGameDescriptor* duel = progress.world->onlineMiniGameForType(OnlineMiniGameTypeDuel);
    CHECK(duel == games.front());
    // The duel's own victories were set to 0 above: it answers with the sum over the other games.
    CHECK(duel->wins() == wins);
    REQUIRE(duel->rooms.size() == std::size(Economy::duelRooms));
    for (std::size_t i = 0; i < duel->rooms.size(); ++i) {
        CAPTURE(i);
        ContentLockedDescriptor* lock = duel->rooms[i]->lock;
        // A room without a lock counts as open, which has to agree with the victories it asks for.
        CHECK((!lock || lock->unLocked()) == (Economy::duelRooms[i].victories <= wins));
    }
}

TEST_CASE("a bought pack opens its character, and a character that is won stays open") {
    Progress progress;
    const auto isOpen = [&](const char* type) { return progress.world->characterForType(type)->lock->unLocked(); };
    for (const char* type : {"killer_hitman", "killer_ninja"}) CHECK_FALSE(isOpen(type));

    BundleDescriptor* bundle = BundleManager::sharedInstance().bundleForCharacterType("killer_hitman");
    CHECK(progress.world->characterForBundle(bundle)->theme ==
          progress.world->characterForType("killer_hitman")->theme);
    bundle->didGetPurchased();
    CharacterDescriptor* ninja = progress.world->characterForType("killer_ninja");
    CHECK(progress.world->characterForContentLocked(ninja->lock) == ninja);
    const std::size_t inMachine = progress.world->gashaponCharacters(true).size();
    // Winning the character again must add no second row. The bought pack adds none either, as its
    // lock goes by the purchase, so one row is expected.
    for (int time = 0; time < 2; ++time) progress.world->unlockCharacter(ninja);
    CHECK(progress.count("ContentLocks") == 1);
    // With true the list holds the characters still to be won, so it is one shorter. With false it
    // also keeps those already open.
    CHECK(progress.world->gashaponCharacters(true).size() == inMachine - 1);
    CHECK(progress.world->gashaponCharacters(false).size() == inMachine);

    progress.restart();
    for (const char* type : {"killer_hitman", "killer_ninja"}) CHECK(isOpen(type));
}

TEST_CASE("the characters that players own keep their stored numbers") {
    Progress progress;
    // A stored row finds its lock by the number. If the numbering shifted, say by a character put
    // in between, players would find another character open than the one they own.
    const struct {
        int id;
        const char* type;
    } cases[] = {
        {1001, "killer_black_suit"}, {1025, "killer_rick"},    {1026, "killer_gold"},
        {1042, "killer_dollars"},    {1043, "killer_duel"},    {1049, "killer_duel_martian"},
        {1050, "killer_girl_old"},   {1053, "killer_pumpkin"}, {1062, "killer_kong"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.type);
        CHECK(progress.world->characterForType(c.type)->lock->id == c.id);
    }
}
