/*
 * Checks how many stars open the game's modes. Saving a level makes the world look at its mode
 * locks and tell of those that have just opened, and two settings can change the stars that these
 * locks require. The settings outlive a test's progress, so they are put back at the end.
 */
#include "engine/Events.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/world/Progress.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"

#include <doctest/doctest.h>

TEST_CASE("a saved level opens the modes whose stars it completes, each told once") {
    Progress progress;
    WorldManager& world = *progress.world;
    // The other mini games have locks of their own that could open on the way. Without them the
    // lists below hold just the modes.
    for (std::size_t i = 1; i < world.miniGames.size(); ++i) std::erase(world.contentLocks, world.miniGames[i]->lock);
    std::vector<void*> opened;
    const Events::Handle listener =
        Events::listen(Notifications::didUnlockContentLocked, [&](void* lock) { opened.push_back(lock); });
    // Rounds up, as a level gives three stars: 10 stars take (10 + 2) / 3 = 4 levels.
    const auto levelsFor = [](int stars) { return (stars + 2) / 3; };
    // The cases go on from each other, so each lists only what it opens anew, in the order it is
    // told. The first is one level short and opens nothing. It still needs a level to save, so the
    // grenades must ask for more than three stars.
    const struct {
        int levels;  // of three stars
        std::vector<void*> opened;
    } cases[] = {
        {levelsFor(Economy::starsForGrenades) - 1, {}},
        {levelsFor(Economy::starsForGrenades), {world.grenadesLock}},
        {levelsFor(Economy::starsForBulletz),
         {world.miniGames[0]->lock, world.duelLock, world.hostagesLock, world.seasonsLock}},
        {levelsFor(Economy::starsForMissions), {world.backfireLock, world.missionsLock}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.levels);
        for (int i = 0; i < c.levels; ++i) world.levels[i]->setStars(3);
        // The last level is saved twice, and the second time must tell nothing.
        for (int time = 0; time < 2; ++time) world.persistLevelDescriptor(world.levels[c.levels - 1]);
        CHECK(std::exchange(opened, {}) == c.opened);
    }
    Events::remove(listener);
}

TEST_CASE("tests with the order of the modes change the stars that they need") {
    Progress progress;
    WorldManager& world = *progress.world;
    SettingsManager& settings = SettingsManager::sharedInstance();
    // The swap exchanges the stars of grenades and hostages and leaves backfire alone. The single
    // play test goes before the swap and gives all three 10000.
    const struct {
        int swap, singlePlay, grenades, hostages, backfire;
    } cases[] = {
        {0, 0, Economy::starsForGrenades, Economy::starsForHostages, Economy::starsForBackfire},
        {1, 0, Economy::starsForHostages, Economy::starsForGrenades, Economy::starsForBackfire},
        {1, 1, 10000, 10000, 10000},
    };
    for (const auto& c : cases) {
        settings.swapGrenadesHostages = c.swap;
        settings.singlePlayModeTest = c.singlePlay;
        world.changeModeContentLockRequirements();
        CHECK(world.grenadesLock->required == c.grenades);
        CHECK(world.hostagesLock->required == c.hostages);
        CHECK(world.backfireLock->required == c.backfire);
    }
    settings.swapGrenadesHostages = settings.singlePlayModeTest = 0;
}
