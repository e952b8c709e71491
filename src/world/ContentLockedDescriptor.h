#pragma once

#include <cstdint>
#include <string>

class BundleDescriptor;
class OnlineMiniGameDescriptor;

enum ContentLockedUnlockType : std::int32_t {
    ContentLockedUnlockTypeCoins,
    ContentLockedUnlockTypeStars,
    ContentLockedUnlockTypeDailyReward,
    ContentLockedUnlockTypeBundle,
    ContentLockedUnlockTypeGashapon,
    ContentLockedUnlockTypeScratch,
    ContentLockedUnlockTypeNone,
    ContentLockedUnlockTypeOnlineVictories,
    ContentLockedUnlockTypeSeasonGift,
    ContentLockedUnlockTypeVideos,
};

// What has to happen before a character, a mode or a game can be played. Once open, it stays open.
class ContentLockedDescriptor {
public:
    static ContentLockedDescriptor* create(ContentLockedUnlockType type, int required, int id = 0);
    void setUnlockType(ContentLockedUnlockType type);
    void setBundle(BundleDescriptor* newBundle);

    // Asking opens the lock when the player has reached what it requires.
    bool unLocked(bool notify = true);
    bool locked() { return !unLocked(); }
    void forceUnlocked(bool notify = true);
    void notifyUnlock();

    // Opened by an event that can't be asked for later; the others are asked again at each start.
    bool shouldBePersisted() const;

    int achieved() const;
    void achieveOnce();  // one more video

    ContentLockedUnlockType unlockType = ContentLockedUnlockTypeCoins;
    int required = 0;   // coins, stars, victories or videos
    int id = 0;         // stored locks only
    std::string label;  // in the player's language
    bool unlocked = false;
    OnlineMiniGameDescriptor* linkedGame = nullptr;  // whose victories count
    BundleDescriptor* bundle = nullptr;
};
