// The player's progress outlives restarts, faults and the end of the process.
#include "engine/Events.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "services/Notifications.h"
#include "tests/FullDisk.h"
#include "tests/world/Progress.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/ProgressSchema.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"

#include <doctest/doctest.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>
#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

namespace {

// The coins serve as a mark in these tests: each save gets another number, which tells after a
// restart which save was found.
void saveCoins(Progress& progress, int coins) {
    progress.world->user->coins = coins;
    progress.world->persistUserDescriptor(progress.world->user);
}

}  // namespace

TEST_CASE("a new player begins with a gift, and a second start changes no table") {
    Progress progress;
    CHECK(progress.world->user->coins == Economy::firstCoins);
    CHECK(progress.world->user->skips == Economy::firstSkips);
    for (const SchemaStep& step : schemaSteps) {
        CAPTURE(step.table);
        // A step without a column stands for the table itself, which is checked by its id.
        CHECK(progress.world->database->columnExists(step.table, step.column ? step.column : "id"));
    }
    for (const WorldDescriptor* world : progress.world->worlds) {
        CAPTURE(world->position);
        CHECK(world->locked == (world->position != 0));
        // Counts the levels that aren't locked: one in each world, even in the worlds that are
        // still locked themselves.
        CHECK(std::ranges::count(world->levels, false, &LevelDescriptor::locked) == 1);
    }
    // SQLite raises this number whenever a table is made or altered. If it is the same after the
    // restart, the second start has changed no structure.
    const auto changes = [&] { return progress.world->database->intForQuery("PRAGMA schema_version"); };
    const int before = changes();
    progress.restart();
    CHECK(changes() == before);
}

TEST_CASE("a database of an earlier version gets what it lacks") {
    Progress progress;
    progress.world->user->skips = 7;
    progress.world->persistUserDescriptor(progress.world->user);
    // Without this column the table looks like one from before there were coins. The start has to
    // add it and leave the rest of the row alone, so the skips are still 7. The save of 30 then
    // shows that the new column can be written.
    progress.world->database->executeUpdate("ALTER TABLE Users DROP COLUMN coins");
    progress.restart();
    CHECK(progress.world->user->skips == 7);
    CHECK(progress.world->user->coins == 0);  // the gift is for new players
    saveCoins(progress, 30);
    progress.restart();
    CHECK(progress.world->user->coins == 30);
}

TEST_CASE("all that was saved is there after a restart") {
    Progress progress;
    {
        WorldManager& world = *progress.world;
        *world.user = {.skips = 1,
                       .coins = 5,
                       .tickets = 7,
                       .killCount = 3,
                       .headshotCount = 6,
                       .shotCount = 4,
                       .playingTime = 2.5,
                       .firstCoins = true,
                       .dailyRewardLastDate = 1700000000,
                       .dailyRewardIndex = 8};
        world.persistUserDescriptor(world.user);
        // Saved twice on purpose: the table must still have one row after the restart. The numbers
        // in the user differ from each other, so that a value read from the wrong column would
        // show.
        world.persistUserDescriptor(world.user);
        *world.vip = {.day = 3, .introductory = true, .expiration = 1600000000, .lastDate = 1700000000};
        world.persistVIPDescriptor(world.vip);
        world.powerUpForType(PowerUpTypeGrenade)->setCount(9);
        world.persistPowerUpDescriptor(world.powerUpForType(PowerUpTypeGrenade));
        world.miniGameForType(MiniGameTypeFlip)->setBestScore(11);
        world.persistMiniGameDescriptor(world.miniGameForType(MiniGameTypeFlip));
        world.onlineMiniGames[2]->setWins(5);
        world.onlineMiniGames[2]->setLoses(6);
        world.onlineMiniGames[2]->setDraws(7);
        // The first game is the duel, whose results are the sum of the others. Saving it as well
        // must not count them twice: 5 victories stay 5.
        for (const int game : {0, 2}) world.persistOnlineMiniGameDescriptor(world.onlineMiniGames[game]);
        LevelDescriptor* level = world.worlds[3]->levels[4];
        level->setStars(2);
        level->skipped = true;
        world.persistLevelDescriptor(level);
        SeasonDescriptor* season = world.seasons[0];
        // A season's levels and gifts are there only after it is loaded, so this comes before they
        // are used.
        world.loadSeason(season);
        season->levels[5]->setStars(3);
        world.persistLevelDescriptor(season->levels[5]);
        // Nothing marks the gift as claimed here. Saving it is what does, and the first gift,
        // which isn't saved, stays unclaimed.
        world.persistSeasonGiftDescriptor(season->gifts[1]);
        world.unlockCharacter(world.characterForType("killer_girl"));
        world.setCurrentCharacter(world.characterForType("killer_girl"));
    }
    progress.restart();
    WorldManager& world = *progress.world;
    CHECK(world.database->intForQuery("SELECT count(*) FROM Users") == 1);
    const UserDescriptor& user = *world.user;
    CHECK(user.skips == 1);
    CHECK(user.playingTime == 2.5);
    CHECK(user.killCount == 3);
    CHECK(user.shotCount == 4);
    CHECK(user.coins == 5);
    CHECK(user.headshotCount == 6);
    CHECK(user.tickets == 7);
    CHECK(user.firstCoins);
    CHECK(user.dailyRewardLastDate == 1700000000);
    CHECK(user.dailyRewardIndex == 8);
    CHECK(world.vip->day == 3);
    CHECK(!world.vip->enabled);
    CHECK(world.vip->introductory);
    CHECK(world.vip->expiration == 1600000000);
    CHECK(world.vip->lastDate == 1700000000);
    CHECK(world.powerUpForType(PowerUpTypeGrenade)->count == 9);
    CHECK(world.miniGameForType(MiniGameTypeFlip)->bestScore == 11);
    const OnlineMiniGameDescriptor* duel = world.onlineMiniGameForType(OnlineMiniGameTypeDuel);
    CHECK(duel->wins() == 5);
    CHECK(duel->loses() == 6);
    CHECK(duel->draws() == 7);
    CHECK(world.worlds[3]->levels[4]->stars == 2);
    CHECK(world.worlds[3]->levels[4]->skipped);
    // Two stars on the fifth level open the sixth, and the seventh stays locked. Neither of them
    // was saved.
    CHECK(!world.worlds[3]->levels[5]->locked);
    CHECK(world.worlds[3]->levels[6]->locked);
    SeasonDescriptor* season = world.seasons[0];
    world.loadSeason(season);
    // Loading the season again must not add its levels a second time, so there are 32.
    world.loadSeason(season);
    CHECK(season->levels.size() == 32);
    CHECK(season->levels[5]->stars == 3);
    CHECK(!season->gifts[0]->claimed);
    CHECK(season->gifts[1]->claimed);
    CHECK(world.currentCharacter == world.characterForType("killer_girl"));
}

TEST_CASE("a save that fails costs nothing") {
    Progress progress;
    LevelDescriptor* const* levels = progress.world->worlds[0]->levels.data();
    const auto save = [&](int position, int stars) {
        levels[position]->setStars(stars);
        progress.world->persistLevelDescriptor(levels[position]);
    };
    save(0, 1);
    Database& database = *progress.world->database;
    // SQLite checks foreign keys only where a connection asks for it. The table below puts its
    // check off until the COMMIT, so that a save can fail at its very last step.
    database.executeUpdate("PRAGMA foreign_keys = ON");
    database.executeUpdate("CREATE TABLE Orphans (level REFERENCES Levels (id) DEFERRABLE INITIALLY DEFERRED)");
    int told = 0;
    const Events::Handle listener = Events::listen(Notifications::didUpdateLevel, [&](void*) { ++told; });
    // Three places where a save can fail: at the new row, at the change of it, and at the COMMIT,
    // because no level has the id -1.
    const char* const faults[] = {
        "BEFORE INSERT ON Levels BEGIN SELECT RAISE(ABORT, 'no row'); END",
        "BEFORE UPDATE ON Levels BEGIN SELECT RAISE(ABORT, 'no change'); END",
        "AFTER UPDATE ON Levels BEGIN INSERT INTO Orphans VALUES (-1); END",  // found by the COMMIT
    };
    int position = 0;
    for (const char* fault : faults) {
        CAPTURE(fault);
        database.executeUpdate("CREATE TRIGGER Fault %s", fault);
        save(++position, 2);
        // The id is still negative, so the level counts as not stored. Had it kept the id of a row
        // that was rolled back, later saves would change a row that isn't there.
        CHECK(levels[position]->id < 0);
        database.executeUpdate("DROP TRIGGER Fault");
    }
    // Listeners are told of a level even though its save failed, once for each fault.
    CHECK(told == 3);
    Events::remove(listener);
    save(3, 3);
    // The second level isn't saved again, yet it has its 2 stars after the restart: what failed
    // was kept and went along with a later save.
    save(2, 2);
    progress.restart();
    const int stars[] = {1, 2, 2, 3};
    for (int i = 0; i < 4; ++i) CHECK(progress.world->worlds[0]->levels[i]->stars == stars[i]);
}

TEST_CASE("a damaged database is put aside with all that belongs to it") {
    // "whole" is the counterpart where nothing is touched, so the 77 coins stay and nothing is
    // logged. In the others the player starts anew. In "gone" there is no database to put aside,
    // but the journal left behind still has to go.
    const struct {
        const char *name, *content, *journal;
        bool damaged;
    } cases[] = {
        {"whole", nullptr, nullptr, false},
        {"empty", "", "-wal", true},
        {"no database", "The cat walked over the keyboard, and it was a long walk.", nullptr, true},
        {"cut off", nullptr, "-wal", true},
        {"gone", nullptr, "-journal", true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        Progress progress;
        saveCoins(progress, 77);
        // The database has to be closed before its file is changed, or the open connection would
        // still write to it.
        progress.end();
        const std::string path = progress.folder.path + "database.sqlite", name = c.name;
        if (c.content) Files::write(path, c.content);
        if (name == "cut off") std::filesystem::resize_file(path, std::filesystem::file_size(path) / 2);
        if (name == "gone") Files::remove(path);
        if (c.journal) Files::write(path + c.journal, "old changes");

        const LogRecorder log;
        progress.start();
        CHECK(progress.world->user->coins == (c.damaged ? Economy::firstCoins : 77));
        CHECK(log.lines.empty() != c.damaged);
        const std::string kept = progress.folder.path + "database.sqlite.damaged";
        CHECK(Files::exists(kept) == (c.damaged && name != "gone"));
        if (c.content) CHECK(Files::read(kept) == c.content);
        // SQLite finds these files by the database's name. One left in place would be taken for
        // the new database's own, so it moves along under the new name.
        if (c.journal) CHECK(Files::read(kept + c.journal) == "old changes");

        // The new database must be usable, not just present.
        saveCoins(progress, 88);
        progress.restart();
        CHECK(progress.world->user->coins == 88);
    }
}

namespace {

// Nobody may read the file while it is there.
class LockedFile {
public:
    explicit LockedFile(const std::string& path) : path(path) {
        // Another user has to get through the folder to the file. Otherwise the test would fail at
        // the folder and not at the file itself.
        std::filesystem::permissions(std::filesystem::path(path).parent_path(), std::filesystem::perms::all);
        std::filesystem::permissions(path, std::filesystem::perms::none);
        if (user == 0) REQUIRE(seteuid(65534) == 0);  // root reads everything
    }
    ~LockedFile() {
        // The first user comes back before the permissions do, since the other one may not change
        // them. The folder can then be removed as usual.
        if (seteuid(user) == 0) std::filesystem::permissions(path, std::filesystem::perms::all);
    }
    LockedFile(const LockedFile&) = delete;

private:
    const std::string path;
    // Initialized before the constructor's body, so this is the user from before the change.
    const uid_t user = geteuid();
};

}  // namespace

TEST_CASE("progress that is hard to read stays as it is") {
    Progress progress;
    const std::string path = progress.folder.path + "database.sqlite";
    saveCoins(progress, 77);
    progress.end();
    {
        // A start needs no room to read what is there, so a full disk must not make the player a
        // new one.
        const FullDisk disk;
        progress.start();
    }
    CHECK(progress.world->user->coins == 77);
    saveCoins(progress, 78);
    progress.world->unlockCharacter(progress.world->characterForType("killer_girl"));
    progress.world->setCurrentCharacter(progress.world->characterForType("killer_girl"));
    progress.end();
    {
        // A file that can't be opened isn't a damaged one. The player gets a fresh start for this
        // session, but the file must be neither replaced nor put aside.
        const LockedFile file(path);
        progress.start();
    }
    CHECK(progress.world->user->coins == Economy::firstCoins);
    // The file can be read again by now, but this session began without it. The 79 coins must not
    // overwrite the 78, which the next start finds.
    saveCoins(progress, 79);
    progress.restart();
    CHECK(progress.world->user->coins == 78);
    CHECK(progress.world->currentCharacter == progress.world->characterForType("killer_girl"));
    CHECK(!Files::exists(path + ".damaged"));
}

namespace {

int readsLeft = -1;

ssize_t readUnlessLast(int file, void* bytes, std::size_t count, off_t place) {
    // Counts down and fails once, when it is at 0: with 2, two reads pass, the third fails, and
    // the later ones pass again because the count is negative. With -1 no read fails.
    if (readsLeft-- != 0) return pread(file, bytes, count, place);
    errno = EIO;
    return -1;
}

int writesLeft = -1;

ssize_t writeUnlessFull(int file, const void* bytes, std::size_t count, off_t place) {
    // With 3 or more, the first writes pass until the count is down to 3, then four fail, and
    // after that there is room again. With 5, two pass and four fail. A negative count lets
    // everything pass.
    if (writesLeft < 0 || writesLeft-- > 3) return pwrite(file, bytes, count, place);
    errno = ENOSPC;
    return -1;
}

// Null: the usual one.
void useForFiles(decltype(readUnlessLast)* read, decltype(writeUnlessFull)* write) {
    // Which of the two names SQLite calls depends on how it was built, so both are replaced.
    const std::pair<const char*, sqlite3_syscall_ptr> calls[] = {
        {"pread", reinterpret_cast<sqlite3_syscall_ptr>(read)},
        {"pread64", reinterpret_cast<sqlite3_syscall_ptr>(read)},
        {"pwrite", reinterpret_cast<sqlite3_syscall_ptr>(write)},
        {"pwrite64", reinterpret_cast<sqlite3_syscall_ptr>(write)},
    };
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    // This changes the default file system of SQLite for the whole process, so a test that uses it
    // has to put the usual calls back at its end.
    for (const auto& [name, function] : calls) files->xSetSystemCall(files, name, function);
}

}  // namespace

TEST_CASE("no read that fails costs anything") {
    Progress progress;
    const std::string store = progress.folder.path + "store.sqlite";
    Store::open(store);
    useForFiles(readUnlessLast, nullptr);
    bool hasFailed = true;
    // Each round lets one more read pass before the fault, until a start gets by without reaching
    // it. So the fault strikes at each read of a start in turn.
    for (int reads = 0; hasFailed; ++reads) {
        CAPTURE(reads);
        saveCoins(progress, reads);
        Store::setInt("reads", reads);
        // Both files are closed first, so that the start below really reads them again.
        progress.end();
        Store::close();
        readsLeft = reads;
        Store::open(store);
        progress.start();
        // A negative count means that the fault has struck. Setting it to -1 also keeps the reads
        // after this point free of faults.
        hasFailed = std::exchange(readsLeft, -1) < 0;
        CHECK(progress.world->user->coins == reads);
        CHECK(Store::getInt("reads") == reads);
    }
    useForFiles(nullptr, nullptr);
    Store::open("");
}

TEST_CASE("a first session loses nothing, whenever its disk is full for some writes") {
    useForFiles(nullptr, writeUnlessFull);
    bool wasFull = true;
    // At 3 the very first write fails, and each round moves the gap of four writes one further.
    // The loop ends when a session needs too few writes to get through the gap.
    for (int writes = 3; wasFull; ++writes) {
        CAPTURE(writes);
        Progress progress;
        progress.end();
        // The constructor has already made a database. It is removed so that the making of the
        // tables falls into the gap as well.
        Files::remove(progress.folder.path + "database.sqlite");
        writesLeft = writes;
        progress.start();
        progress.world->unlockCharacter(progress.world->characterForType("killer_girl"));
        progress.world->onlineMiniGames.back()->setWins(5);
        progress.world->persistOnlineMiniGameDescriptor(progress.world->onlineMiniGames.back());
        wasFull = std::exchange(writesLeft, -1) < 0;
        // There is room again, and this save has to bring along what failed before it. The restart
        // drops whatever is still unsaved.
        saveCoins(progress, 77);
        progress.restart();
        CHECK(progress.world->characterForType("killer_girl")->lock->unLocked());
        CHECK(progress.world->onlineMiniGames.back()->wins() == 5);
        CHECK(progress.world->user->coins == 77);
    }
    useForFiles(nullptr, nullptr);
}

TEST_CASE("what still finds room overtakes nothing that doesn't") {
    Progress progress;
    const std::string store = progress.folder.path + "store.sqlite";
    Store::open(store);
    saveCoins(progress, 1);
    {
        const FullDisk disk(20000);  // more than the new file needs
        // This fits, the coins after it don't. The last value might find room again, but it must
        // wait behind the coins: otherwise a restart would show a later change without the earlier
        // one.
        Store::setInt("before", 1);
        saveCoins(progress, 2);
        Store::setInt("after", 1);
        // The end comes while the disk is still full, so what waits is lost. What remains has to
        // be a beginning of the order in which it was saved.
        progress.end();
        Store::close();
    }
    Store::open(store);
    progress.start();
    CHECK(progress.world->user->coins == 1);
    CHECK(Store::getInt("before") == 1);
    CHECK(Store::getInt("after") == 0);
    Store::open("");
}

TEST_CASE("a first start on a full disk is saved once there is room") {
    Progress progress;
    const std::string store = progress.folder.path + "store.sqlite";
    progress.end();
    Files::remove(progress.folder.path + "database.sqlite");
    {
        const FullDisk disk;
        // Neither file can be made here, so the session lives in memory: the key, the stars and
        // the tables themselves are waiting.
        Store::open(store);
        progress.start();
        Store::setInt("key", 7);
        progress.world->levels[0]->setStars(3);
        progress.world->persistLevelDescriptor(progress.world->levels[0]);
    }
    // The first save with room. It has to make the database and write what came before it, in the
    // store as well, because ending the progress forgets the rest.
    saveCoins(progress, 77);
    progress.end();
    Store::open(store);
    progress.start();
    CHECK(Store::getInt("key") == 7);
    CHECK(progress.world->user->coins == 77);
    CHECK(progress.world->levels[0]->stars == 3);
    Store::open("");
}

TEST_CASE("what a full disk kept from being saved is saved with what comes next") {
    Progress progress;
    const auto& levels = progress.world->levels;
    progress.world->database->executeUpdate("DROP TABLE VIPs");  // what can never be saved keeps nothing else back
    progress.world->persistVIPDescriptor(progress.world->vip);
    {
        const FullDisk disk;
        // The same level waits twice. Its later stars must win, and it must end up with one row.
        for (const int stars : {1, 3}) {
            levels[0]->setStars(stars);
            progress.world->persistLevelDescriptor(levels[0]);
        }
        progress.world->addPowerUps(PowerUpTypeReload, 5);
        progress.world->unlockCharacter(progress.world->characterForType("killer_girl"));
    }
    levels[1]->setStars(2);
    progress.world->persistLevelDescriptor(levels[1]);
    // A worse result than the 3 stars. The restart finds 3, so it must not replace the better one.
    levels[0]->setStars(2);
    progress.world->persistLevelDescriptor(levels[0]);
    // Two levels were saved five times in all and have two rows.
    CHECK(progress.count("Levels") == 2);
    const int reloads = progress.world->powerUpForType(PowerUpTypeReload)->count;
    progress.restart();
    CHECK(progress.world->levels[0]->stars == 3);
    CHECK(progress.world->levels[1]->stars == 2);
    CHECK(progress.world->powerUpForType(PowerUpTypeReload)->count == reloads);
    CHECK(progress.world->characterForType("killer_girl")->lock->unLocked());
}

TEST_CASE("damaged numbers neither stop the saving nor open what isn't won") {
    Progress progress;
    // Gives the Levels table a row that can be damaged below.
    progress.world->persistLevelDescriptor(progress.world->levels[0]);
    // 9e999 is too large for a double and becomes infinity, and 1e300 is far beyond an int.
    progress.world->database->executeUpdate("UPDATE Users SET playing_time=9e999, coins=1e300, tickets=-5");
    progress.world->database->executeUpdate("UPDATE Levels SET stars=1000");
    progress.restart();
    // One level with 1000 stars counts for 3 at most, so it can't open the modes that ask for
    // more.
    CHECK(progress.world->numberOfSpecialComplete() == 3);
    UserDescriptor& user = *progress.world->user;
    user.addCoins(1);
    user.addTickets(1);
    progress.world->persistUserDescriptor(&user);
    progress.restart();
    // The coins were read as the largest int, and one more doesn't wrap it around. The tickets
    // were read as 0 instead of -5, so one more makes 1.
    CHECK(progress.world->user->coins == 2147483647);
    CHECK(progress.world->user->tickets == 1);
}

TEST_CASE("a database that another program holds is waited for") {
    Progress progress;
    saveCoins(progress, 77);
    progress.end();
    sqlite3* other = nullptr;
    sqlite3_open((progress.folder.path + "database.sqlite").c_str(), &other);
    // In the exclusive mode SQLite keeps its lock after the COMMIT, until the connection is
    // closed. So the start below finds the file held, not just busy for a moment.
    const char* const hold = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; UPDATE Users SET coins = 78; COMMIT";
    REQUIRE(sqlite3_exec(other, hold, nullptr, nullptr, nullptr) == SQLITE_OK);
    std::thread release([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        sqlite3_close(other);
    });
    progress.start();
    release.join();
    // The other program's 78 shows that the start waited for the file, rather than giving up and
    // beginning with a new player.
    CHECK(progress.world->user->coins == 78);
}

namespace {

// Saves one level after the other until it is killed, and tells of each once it is done.
[[noreturn]] void playAndSave(Progress& progress, int report) {
    progress.start();
    WorldManager& world = *progress.world;
    for (int count = 0; count < static_cast<int>(world.levels.size()); ++count) {
        LevelDescriptor* level = world.levels[count];
        level->setStars(3);
        // Coins and tickets follow the number of the level, and only the level is saved. The user
        // has to go with it in one step, so that all three agree whenever the process is killed.
        world.user->coins = world.user->tickets = 1000 + count;
        world.persistLevelDescriptor(level);
        // The report comes after the save has returned, so a number that was read stands for a
        // finished save. _exit leaves without destructors, which would otherwise remove the folder
        // that the parent still uses.
        if (write(report, &count, sizeof count) != sizeof count) _exit(1);
    }
    for (;;) pause();
}

}  // namespace

TEST_CASE("no save is lost when the process is killed") {
    for (int round = 0; round < 30; ++round) {
        Progress progress;
        // SQLite's connections must not be carried over a fork, so the progress is closed before
        // it and the child opens its own.
        progress.end();
        // The odd rounds begin without a database, so the kill can strike while the tables are
        // being made. The even ones wait for a first report, so it strikes among the saves.
        const bool isFirstStart = round % 2;
        if (isFirstStart) Files::remove(progress.folder.path + "database.sqlite");
        int ends[2], count = -1;
        REQUIRE(pipe(ends) == 0);
        const pid_t player = fork();
        if (player == 0) playAndSave(progress, ends[1]);
        // The parent has to close its own writing end, or the reading below would wait for more
        // reports even after the child's death.
        close(ends[1]);
        const auto readReport = [&] { return read(ends[0], &count, sizeof count) == sizeof count; };
        if (!isFirstStart) REQUIRE(readReport());
        std::this_thread::sleep_for(std::chrono::microseconds(Random::inRange(0, 30000)));
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);
        while (readReport()) continue;
        close(ends[0]);

        progress.start();
        CAPTURE(round);
        CAPTURE(count);
        WorldManager& world = *progress.world;
        CHECK(!Files::exists(progress.folder.path + "database.sqlite.damaged"));
        CHECK(world.database->stringForQuery("PRAGMA integrity_check") == "ok");
        const int coins = world.user->coins;
        // The child may die between a save and its report, so one save more than reported is
        // possible: after a report of 4 there are 1004 or 1005 coins. Without a report it is the
        // new player's coins, or 1000 from the first level.
        CHECK((count < 0 ? coins == Economy::firstCoins || coins == 1000
                         : coins == 1000 + count || coins == 1001 + count));
        CHECK(world.user->tickets == (coins == Economy::firstCoins ? 0 : coins));
        // The levels are counted from 0, so 1004 coins mean that five of them have three stars:
        // 1004 - 999.
        CHECK(std::ranges::count(world.levels, 3, &LevelDescriptor::stars) ==
              (coins == Economy::firstCoins ? 0 : coins - 999));
    }
}
