/*
 * Plays an item covered by a lock overlay and opens the lock with coins or with videos. Taps go to
 * the overlay, the lock's descriptor changes, and the overlay tells its delegate, which writes to
 * the story that told() returns and empties. Progress holds the world and can restart it, which
 * shows what was stored.
 */
#include "engine/Label.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/LockedContentLayer.h"
#include "ui/LockedContentLayerDelegate.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

// An item that drops its overlay as soon as it hears that the lock is open.
struct LockedItem : PopupStage, LockedContentLayerDelegate {
    Progress progress;
    // Doesn't keep the overlay alive, so it mustn't be used once the scene has let go of it.
    LockedContentLayer* layer = nullptr;

    // Looks the lock up at each call, so a check after restart() reads the world as it is then.
    ContentLockedDescriptor* lockOf(const char* character) { return progress.world->characterForType(character)->lock; }

    void cover(const char* character) {
        layer = LockedContentLayer::create();
        layer->delegate = this;
        layer->setContentLocked(lockOf(character));
        layer->textStyle.size = 100;
        stage.scene->addChild(layer);
        layer->setFrame({0, 1280, 720, 1280});
    }
    void tapButton() { tap(stage, {460, 640}, {460, 640}); }

    void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer* opened) override {
        opened->removeFromParent();
        note("open");
    }
    void lockedContentLayerNoCoins(LockedContentLayer*) override { note("too few coins"); }
};

}  // namespace

TEST_CASE_FIXTURE(LockedItem, "coins open a lock, and both are stored") {
    progress.world->user->coins = Economy::plainSkin - 1;
    cover("killer_mario");
    tapButton();
    CHECK(told() == "too few coins");
    progress.world->user->coins = Economy::plainSkin;
    // Opening another item's lock mustn't reach this overlay's delegate.
    lockOf("killer_luigi")->forceUnlocked();
    CHECK(told() == "");
    tapButton();
    // The first tap has paid and removed the overlay, so this one finds nothing to open or charge.
    tapButton();
    CHECK(told() == "open");
    CHECK(progress.count("ContentLocks") == 1);
    progress.restart();
    CHECK(lockOf("killer_mario")->unlocked);
    CHECK(progress.world->user->coins == 0);
}

TEST_CASE_FIXTURE(LockedItem, "the last video opens a lock, also when the item is gone by then") {
    for (const bool itemStays : {true, false}) {
        // Each pass needs a lock of its own, as the first one stays open.
        const char* character = itemStays ? "killer_duel_king" : "killer_duel_2";
        ContentLockedDescriptor* lock = lockOf(character);
        cover(character);
        for (int watched = 0; watched < lock->required; ++watched) {
            CHECK(part<Label>(layer)->text() == std::to_string(watched) + "/" + std::to_string(lock->required));
            CHECK(!lock->unlocked);
            tapButton();
            // Removed after the last tap but before the steps in which the video ends: the lock
            // still opens, but nobody is told.
            if (!itemStays && watched == lock->required - 1) layer->removeFromParent();
            stage.step(5);
        }
        CHECK(told() == (itemStays ? "open" : ""));
        CHECK(lock->unlocked);
    }
    CHECK(progress.count("ContentLocks") == 2);
}
