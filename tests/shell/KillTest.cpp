// The game is killed, or the disk is full, in place of each write that a payment brings.
#include "economy/ShopViewItem.h"
#include "economy/VendingMachineView.h"
#include "mainscreen/DecorationUpgradeBubble.h"
#include "mainscreen/MainScreenViewSB.h"
#include "mainscreen/SeasonModePopup.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "operations/OperationView.h"
#include "overlays/SkipHintStoreView.h"
#include "overlays/SkipView.h"
#include "scenes/MiniGameScene.h"
#include "services/Doors.h"
#include "shell/InitializationManager.h"
#include "tests/FullDisk.h"
#include "tests/scenes/LevelStage.h"
#include "tests/scenes/OperationLevels.h"
#include "tests/world/LiveEvents.h"
#include "ui/LockedContentLayer.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/MiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"

#include <doctest/doctest.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>
#include <optional>

using namespace Economy;

namespace {

// Commits that still go through before the fault: 2 lets two pass and hits the third. A negative
// number only moves further from zero, so it hits nothing.
int writesLeft = 0;
bool isKilled = false;  // else its disk is full
std::optional<FullDisk> fullDisk;

// SQLite calls this just before a commit. _exit ends the process there, without destructors, so
// the transaction stays uncommitted. With a full disk the hook returns 0, which lets SQLite go on
// with the commit and run into the full disk itself; any other value would turn it into a
// rollback.
int countWrite(void*) {
    if (writesLeft-- != 0) return 0;
    if (isKilled) _exit(1);
    fullDisk.emplace();
    return 0;
}

// Runs for each connection opened while it is registered, so databases that are opened again after
// a restart are counted too.
int watch(sqlite3* database, char**, const sqlite3_api_routines*) {
    sqlite3_commit_hook(database, countWrite, nullptr);
    return SQLITE_OK;
}

// One player's world, with shortcuts for the ways below. They look the world up at each call,
// because play() ends and restarts the progress in between.
struct Life : LevelStage {
    WorldManager& world() const { return *progress.world; }
    UserDescriptor& user() const { return *world().user; }
    CharacterDescriptor* character(const char* type) const { return world().characterForType(type); }
    OperationDescriptor* operation() const { return EventManager::sharedInstance().operations.back().get(); }
    bool isOpen(const char* type) const { return character(type)->lock->unLocked(); }
    int stockOf(PowerUpType type) const { return world().powerUpForType(type)->count; }
    // Sets the stars as well, with -1 by default. The season's way reads three stars after such a
    // call, so it relies on setStars(-1) leaving a better result alone.
    LevelDescriptor* seasonLevel(int position, int stars = -1) const {
        SeasonDescriptor* season = world().seasons[0];
        world().loadSeason(season);
        season->levels[position]->setStars(stars);
        return season->levels[position];
    }
    template <class Popup>
    Popup* show() {
        Popup* popup = Popup::create();
        popup->open();
        stage.step(30);
        return popup;
    }
    void unlock(const char* type) {
        LockedContentLayer* layer = LockedContentLayer::create();
        layer->setContentLocked(character(type)->lock);
        layer->OnUnlockButtonClicked(nullptr);
        stage.step(5);
    }
    void draw(GiftType type) {
        auto* machine = show<VendingMachineView>();
        // The only gift in the machine, so the draw is certain.
        machine->gifts = {{.type = type, .amount = 100, .weight = 1}};
        machine->OnPlayButtonClicked(nullptr);
        stage.step(60);
    }

    EventClock clock;
};

// A payment and what it should bring. prepare runs before faults are counted, play runs in a child
// process under the fault, and isPaid and isGiven judge what a new start reads from the disk.
// isGiven may do a little first, such as opening a popup that hands over what is still owed.
struct Way {
    std::string name;
    void (*prepare)(Life&);
    void (*play)(Life&);
    bool (*isPaid)(Life&);
    bool (*isGiven)(Life&);
};

// An index: with 15 stars for the gift it would be 4, as levels 0 to 3 bring 12 and the fifth
// brings the last three.
constexpr int giftLevel = seasonGifts[0].stars / 3 - 1;  // whose stars complete those of a season's first gift

const Way ways[] = {
    {"a level is won", [](Life&) {},
     [](Life& life) {
         life.open(life.level(0, 0));
         life.win(1);
     },
     [](Life& life) { return life.level(0, 0)->stars == 3; },
     [](Life& life) { return life.user().coins == firstCoins + 3 * coinsPerStar; }},
    {"a level is skipped", [](Life& life) { life.user().tickets = skipTickets; },
     [](Life& life) {
         life.open(life.level(0, 0));
         life.scene->gameView->skipView->skipAction();
         life.stage.step(30);
         part<SkipHintStoreView>(life.scene)->skipTicketAction();
         life.stage.step(60);
     },
     [](Life& life) { return life.user().tickets == 0; }, [](Life& life) { return life.level(0, 0)->skipped; }},
    {"a season's gift is won",
     [](Life& life) {
         for (int i = 0; i < giftLevel; ++i) life.world().persistLevelDescriptor(life.seasonLevel(i, 3));
     },
     [](Life& life) {
         life.show<SeasonModePopup>();
         life.open(life.seasonLevel(giftLevel));
         life.win(1);
     },
     [](Life& life) { return life.seasonLevel(giftLevel)->stars == 3; },
     [](Life& life) {
         // The popup is opened before the stock is read, so a gift handed over only on the next
         // visit counts as given.
         life.show<SeasonModePopup>();
         return life.stockOf(PowerUpTypeReload) >= seasonGifts[0].amount;
     }},
    {"a mini game is lost", [](Life&) {},
     [](Life& life) {
         MiniGameScene::open(life.world().miniGameForType(MiniGameTypeFlappy));
         life.stage.step(30);
         auto* scene = dynamic_cast<MiniGameScene*>(Scenes::running());
         scene->game->score = 7;
         scene->game->coins = 15;
         scene->noPhysicsGameViewGameOver(nullptr);
     },
     [](Life& life) { return life.world().miniGameForType(MiniGameTypeFlappy)->bestScore == 7; },
     [](Life& life) { return life.user().coins == firstCoins + 15; }},
    {"a pack is bought", [](Life&) { Store::setInt("assassin", packs[3].videos - 1); },
     [](Life& life) {
         // The store holds one video less than the pack costs, so this one completes it. Any other
         // count afterwards, raised or reset, means that the video was taken.
         parts<ShopViewItem>(Doors::openShop(nullptr, nullptr))[3]->videoPurchase();
         life.stage.step(5);
     },
     [](Life&) { return Store::getInt("assassin") != packs[3].videos - 1; },
     [](Life& life) {
         return life.isOpen("killer_hitman") && life.user().coins >= firstCoins + packs[3].coins &&
                life.user().tickets >= packs[3].tickets;
     }},
    {"the room gets something new", [](Life&) {},
     [](Life& life) {
         auto* room = MainScreenViewSB::create();
         room->hubScene = life.stage.scene;
         room->opensByItself = false;
         room->initializeView();
         life.stage.scene->addChild(room);
         life.stage.step(180);
         // Offers paid by video are passed over, since isPaid looks at the coins.
         for (auto* offer : parts<DecorationUpgradeBubble>(room))
             if (!offer->isPaidByVideo) room->decorationUpgradeClicked(offer);
     },
     [](Life& life) { return life.user().coins < firstCoins; },
     [](Life&) { return Store::getInt("sb_upgrade_shop") == 1; }},
    {"an operation is entered", [](Life&) { addOperation(500, R"({"e_c":5,"c_c":2,"c_a":1})"); },
     [](Life& life) {
         giveLevels(life.operation());
         life.show<OperationView>()->buttonAction();
         life.stage.step(30);
     },
     [](Life& life) { return life.user().coins < firstCoins; },
     [](Life& life) { return life.operation()->inProgress; }},
    {"an operation's prize comes",
     [](Life&) {
         // Two prizes fall due together, and isGiven wants both: 500 coins and three grenades.
         const char* prizes = R"({"achs":[{"t":1,"r_c":2,"r_a":500},{"t":1,"r_c":1,"r_n":"4","r_a":3}]})";
         OperationDescriptor* operation = addOperation(0, prizes);
         operation->playing = true;
         operation->bestStars = 1;
         operation->persist();
     },
     [](Life& life) {
         // Nothing is tapped: the prizes come while the view is open.
         life.show<OperationView>();
         life.stage.step(240);
     },
     [](Life& life) { return life.operation()->claimed; },
     [](Life& life) { return life.user().coins >= firstCoins + 500 && life.stockOf(PowerUpTypeGrenade) >= 3; }},
    {"the vending machine gives coins", [](Life& life) { life.user().tickets = vendingTickets; },
     [](Life& life) { life.draw(GiftTypeCoins); }, [](Life& life) { return life.user().tickets == 0; },
     [](Life& life) { return life.user().coins == firstCoins + 100; }},
    {"the vending machine gives somebody", [](Life& life) { life.user().tickets = vendingTickets; },
     [](Life& life) { life.draw(GiftTypeChosenCharacter); }, [](Life& life) { return life.user().tickets == 0; },
     [](Life& life) {
         // The machine picks the character, so the sizes of two lists are compared instead of
         // asking for one by name.
         return life.world().gashaponCharacters(true).size() < life.world().gashaponCharacters(false).size();
     }},
    {"a character is bought", [](Life& life) { life.user().coins = plainSkin; },
     [](Life& life) { life.unlock("killer_mario"); }, [](Life& life) { return life.user().coins < plainSkin; },
     [](Life& life) { return life.isOpen("killer_mario"); }},
    {"a character's last video is watched",
     [](Life& life) {
         // Stops one short of proDuelist, so that the unlocking in play is the last one needed.
         for (int i = 1; i < proDuelist; ++i) life.character("killer_duel_2")->lock->achieveOnce();
     },
     [](Life& life) { life.unlock("killer_duel_2"); },
     [](Life& life) { return life.character("killer_duel_2")->lock->achieved() == proDuelist; },
     [](Life& life) { return life.isOpen("killer_duel_2"); }},
    {"a VIP's last video is watched", [](Life&) { Store::setInt("video_vip_pay", vipVideos - 1); },
     [](Life& life) {
         life.show<VIPInterstitialPopup>()->subscribeAction();
         life.stage.step(5);
     },
     [](Life&) { return Store::getInt("video_vip_pay") != vipVideos - 1; },
     [](Life& life) { return life.world().vip->enabled; }},
    {"a day's coins are claimed", [](Life&) {}, [](Life& life) { life.world().applyCurrentDailyReward(1); },
     [](Life& life) { return life.user().dailyRewardIndex == 1; },
     [](Life& life) { return life.user().coins == firstCoins + dailyRewards[0].amount; }},
    {"a day's character is claimed", [](Life& life) { life.user().dailyRewardIndex = 2; },
     [](Life& life) { life.world().applyCurrentDailyReward(1); },
     [](Life& life) { return life.user().dailyRewardIndex == 3; },
     [](Life& life) { return life.isOpen("killer_girl"); }},
    {"the game starts with a chosen character",
     [](Life& life) {
         // Nothing is paid here. isPaid is true throughout, so the chosen character must be there
         // after each fault, and the writes that are hit are those of the start itself.
         life.world().unlockCharacter(life.character("killer_girl"));
         life.world().setCurrentCharacter(life.character("killer_girl"));
     },
     [](Life&) {}, [](Life&) { return true; },
     [](Life& life) { return life.world().currentCharacter == life.character("killer_girl"); }},
};

// How a payment ends when the fault comes in place of a write. False when it has had fewer.
bool play(const Way& way, int writes) {
    // Building the world and preparing it must not be hit.
    writesLeft = -1;
    Life life;
    Store::close();
    way.prepare(life);
    life.world().persistUserDescriptor(&life.user());
    // SQLite forbids carrying an open connection through a fork, so the databases are closed
    // first, and parent and child each open their own.
    life.progress.end();
    Store::close();
    const pid_t player = fork();
    if (player == 0) {
        writesLeft = writes;
        // Takes up one number: with writes at 0 the fault is there before the game starts, with 1
        // it hits the first commit.
        countWrite(nullptr);  // the first one is the start
        life.progress.start();
        EventClock::tell();
        way.play(life);
        // Read before the return to the foreground, whose own writes also count down.
        const bool isHit = writesLeft < 0;
        fullDisk.reset();  // the player leaves, makes room and comes back
        InitializationManager::sharedInstance().willEnterForeground();
        // The same status 1 that a kill leaves. _exit also keeps the child from running on into
        // the rest of the tests.
        _exit(isHit);
    }
    int status = 0;
    waitpid(player, &status, 0);
    REQUIRE(WIFEXITED(status));
    life.progress.start();
    EventClock::tell();
    // The parent's memory knows nothing of what the child did, so these see only what reached the
    // disk. isPaid comes first, before isGiven plays on.
    const bool isPaid = way.isPaid(life), isGiven = way.isGiven(life);
    // A gift without payment is allowed, a payment without its gift is not.
    CHECK((isGiven || !isPaid));
    // A killed payment may be lost as a whole. Without a fault, or with a disk that had room
    // again, it must have gone through.
    if (status == 0 || !isKilled) CHECK(isPaid);
    return status != 0;
}

}  // namespace

TEST_CASE("neither a kill nor a full disk takes anything for nothing, at any moment") {
    // Holds for connections opened from here on, which is why play() closes the store before it
    // prepares anything.
    sqlite3_auto_extension(reinterpret_cast<void (*)()>(watch));
    for (const Way& way : ways)
        for (const bool kills : {true, false}) {
            isKilled = kills;
            CAPTURE(way.name);
            CAPTURE(isKilled);
            // Goes up until a run ends before its fault. With four commits, the runs 0 to 4 are
            // hit, and run 5 goes through and is judged as a faultless one.
            int writes = 0;
            CAPTURE(writes);
            while (play(way, writes)) ++writes;
        }
    // Otherwise the databases of later tests would still get the hook.
    sqlite3_reset_auto_extension();
}

TEST_CASE("what a full disk refused is saved when the player leaves") {
    Life life;
    {
        // Full only inside these braces. The save is refused, but the 77 coins stay in memory.
        const FullDisk disk;
        life.user().coins = 77;
        life.world().persistUserDescriptor(&life.user());
    }
    // The disk has room again, and leaving the game saves what was refused; the restart then reads
    // it back from the disk.
    InitializationManager::sharedInstance().didEnterBackground();
    life.progress.restart();
    CHECK(life.user().coins == 77);
}
