#pragma once

#include "engine/Object.h"
#include "engine/Value.h"
#include "foundation/Engine.h"
#include "world/PowerUpType.h"

#include <cstdint>
#include <functional>
#include <mutex>
#include <string>
#include <vector>

class BundleDescriptor;
class CharacterDescriptor;
class ContentLockedDescriptor;
class DailyRewardDescriptor;
class Database;
class LevelDescriptor;
class MiniGameDescriptor;
class OnlineMiniGameDescriptor;
class PowerUpDescriptor;
class SeasonDescriptor;
class SeasonGiftDescriptor;
class UserDescriptor;
class VIPDescriptor;
class WorldDescriptor;
struct SchemaStep;
enum MiniGameType : std::int32_t;
enum OnlineMiniGameType : std::int32_t;

// Everything that can be played, won and unlocked, and what the player has reached in it. Records
// live as long as the process; whoever changes one has it stored.
class WorldManager {
public:
    // WorldManager.cpp: the registry and its database
    static WorldManager& sharedInstance();
    static WorldManager* _instance;
    WorldManager();   // opens "database.sqlite" in the writable folder; loadDescriptors() does the rest
    ~WorldManager();  // closes it; the records stay
    WorldManager(const WorldManager&) = delete;
    WorldDescriptor* worldAtIndex(int position) const;  // null where there is none
    int numberOfSpecialComplete() const;                // the stars won in all worlds
    int numberOfOnlineVictories() const;
    ValueMap globalEventParameters() const;
    void setLastLevel(LevelDescriptor* level);
    void setCurrentCharacter(CharacterDescriptor* character);
    void updateCurrentCharacter();  // to the stored one, when it is open
    static int getIntegerForKey(const char* key, int fallback);
    static void setIntegerForKey(const char* key, int value);
    LevelDescriptor *lastLevel = nullptr, *previousLevel = nullptr;
    CharacterDescriptor* currentCharacter = nullptr;
    UserDescriptor* user = nullptr;
    std::vector<ContentLockedDescriptor*> contentLocks;  // of games, rooms and characters, then of the modes
    ForwardRefPtr<Database> database;

    // Guards the database and is not recursive: whoever holds it asks no lock, posts no event and saves nothing.
    std::mutex storeMutex;

    // WorldManager_loading.cpp: from the built-in tables and the stored rows to the records
    void loadDescriptors();                     // once, before anything reads a record
    void loadSeason(SeasonDescriptor* season);  // its levels and claimed gifts; the second time nothing
    void changeModeContentLockRequirements();   // after the settings of the A/B tests
    void updateNotPersistedLocks();
    std::vector<WorldDescriptor*> worlds;  // by position
    std::vector<LevelDescriptor*> levels;  // of all worlds
    ContentLockedDescriptor *missionsLock = nullptr, *grenadesLock = nullptr, *hostagesLock = nullptr,
                            *duelLock = nullptr, *backfireLock = nullptr, *seasonsLock = nullptr;

    // WorldManager_saving.cpp: each writes one record; null writes nothing
    void persistUserDescriptor(UserDescriptor* user);
    void persistVIPDescriptor(VIPDescriptor* vip);
    void persistPowerUpDescriptor(PowerUpDescriptor* powerUp);
    void persistMiniGameDescriptor(MiniGameDescriptor* game);
    void persistOnlineMiniGameDescriptor(OnlineMiniGameDescriptor* game);  // then asks the locks that count victories
    void persistLevelDescriptor(LevelDescriptor* level);                   // then tells it and asks the star locks
    void persistWorldDescriptor(WorldDescriptor* world);
    void persistSeasonGiftDescriptor(SeasonGiftDescriptor* gift);
    void persistContentLockedDescriptor(ContentLockedDescriptor* lock);  // only what can't be computed again

    // What is stored of a record that lives as long as the game. One without a row, with a negative id, gets
    // its id once the row is stored.
    struct Row {
        int* id = nullptr;                  // null: the row is only inserted
        std::string insert, update;         // either may be empty
        std::function<ValueList()> values;  // for each "?" of the insert
        int number = -1;
    };

    // Whatever is written goes through here: one transaction under the mutex, with the wallet as it is now.
    // What is paid and what it buys are stored together, once both have changed.
    void writeRecord(Row row);

    // WorldManager_days.cpp: the server's time and the daily rewards; dates are seconds since 1970
    void updateLastServerDate(std::function<void(bool known)> completion);
    std::int64_t currentDateBasedOnServerDate() const;  // 0 until the server has told its time
    void createDailyRewards();
    DailyRewardDescriptor* dailyRewardAtIndex(int index) const;  // null outside the calendar
    void showDailyReward(std::function<void(bool due)> completion);
    void applyCurrentDailyReward(int multiplier);
    void payDailyReward(const DailyRewardDescriptor* reward, int multiplier);
    void updateOperations() {}  // live events come with the game
    void updateOffers() {}
    std::vector<DailyRewardDescriptor*> dailyRewards;
    std::int64_t lastServerDate = 0;           // 0: never told
    std::int64_t lastServerDateLocalTime = 0;  // the phone's clock at that moment
    std::int64_t lastDailyRewardCheckDate = 0;

    // WorldManager_vip.cpp: the VIP period and its daily content
    void didPurchaseVIP();
    void updateVIP(bool skip, std::function<void(bool)> completion = {});
    void updateVIPAndNotify(bool enabled);
    void updateVIPWithExpiration();
    void updateDailyVIPContent();
    VIPDescriptor* vip = nullptr;

    // WorldManager_characters.cpp: whom the player can be
    void createCharacters();
    void addCharacter(CharacterDescriptor* character);
    CharacterDescriptor* characterForType(const std::string& type) const;  // the first one for an unknown type
    CharacterDescriptor* characterForBundle(const BundleDescriptor* bundle) const;
    CharacterDescriptor* characterForContentLocked(const ContentLockedDescriptor* lock) const;
    std::vector<CharacterDescriptor*> gashaponCharacters(bool onlyLocked) const;
    void unlockCharacter(CharacterDescriptor* character);  // and stores it
    std::vector<CharacterDescriptor*> characters;

    // WorldManager_games.cpp: power-ups, mini games and the duel's rooms
    void createPowerUps();
    PowerUpDescriptor* powerUpForType(PowerUpType type) const;
    void addPowerUps(PowerUpType type, int count);  // below 0 they are spent; stores and tells it
    void createMiniGames();
    void addMiniGame(MiniGameDescriptor* game);
    MiniGameDescriptor* miniGameForType(MiniGameType type) const;
    bool contentLockedBelongsToMiniGame(const ContentLockedDescriptor* lock) const;
    int numberOfMiniGamesAvailable() const;
    void createOnlineMiniGames();
    void addOnlineMiniGame(OnlineMiniGameDescriptor* game);
    OnlineMiniGameDescriptor* onlineMiniGameForType(OnlineMiniGameType type) const;  // never a room
    std::vector<PowerUpDescriptor*> powerUps;
    std::vector<MiniGameDescriptor*> miniGames;
    std::vector<OnlineMiniGameDescriptor*> onlineMiniGames;

    // WorldManager_seasons.cpp
    void createSeasons();
    SeasonDescriptor* createSeason(int id, const std::string& name, const std::string& title,
                                   const std::string& picture, int levelFiles, int levelsPerFile);
    std::vector<SeasonDescriptor*> seasons;  // the newest first

private:
    void useCharacter(CharacterDescriptor* character);
    void createWorlds();
    void createModeLocks();
    void openDatabase();
    int updateSchema(const SchemaStep& step);  // SQLite's code
    void applyRows();
    void bringGiftsBackTo(std::int64_t date);
    bool isDailyRewardDue();

    bool storeRow(Row& row);
    Row walletRow() const;
};
