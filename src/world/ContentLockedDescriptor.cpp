/*
 * Decides whether a lock is open. Asking through unLocked() compares live counts or a bundle's
 * purchase with the requirement, while locks of the stored types only report their flag and wait
 * for forceUnlocked(). Both ways end in forceUnlocked(), which sets the flag and may post the
 * event; nothing here clears the flag again.
 */
#include "world/ContentLockedDescriptor.h"

#include "engine/Events.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "world/BundleDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/WorldManager.h"

namespace {

// Lock 1043 counts its videos under "video_num_1043", so two video locks need different ids.
std::string videoKey(const ContentLockedDescriptor* lock) {
    return "video_num_" + std::to_string(lock->id);
}

const char* labelKey(ContentLockedUnlockType type) {
    switch (type) {
        case ContentLockedUnlockTypeDailyReward:
            return "unlock.daily";
        case ContentLockedUnlockTypeGashapon:
            return "unlock.gashapon";
        case ContentLockedUnlockTypeScratch:
            return "unlock.scratch";
        default:
            return nullptr;
    }
}

}  // namespace

ContentLockedDescriptor* ContentLockedDescriptor::create(ContentLockedUnlockType type, int required, int id) {
    ContentLockedDescriptor* lock = new ContentLockedDescriptor;
    lock->setUnlockType(type);
    lock->required = required;
    lock->id = id;
    return lock;
}

void ContentLockedDescriptor::setUnlockType(ContentLockedUnlockType type) {
    unlockType = type;
    // A type without a key keeps the label that was there.
    if (const char* key = labelKey(type)) label = localized(key);
}

void ContentLockedDescriptor::setBundle(BundleDescriptor* newBundle) {
    bundle = newBundle;
    // newBundle must not be null. A pack bought earlier opens the lock without an event.
    if (bundle->purchased()) forceUnlocked(false);
}

bool ContentLockedDescriptor::unLocked(bool notify) {
    // Stored types stop here: a video lock with enough videos stays shut until forceUnlocked() is
    // called.
    if (unlocked || shouldBePersisted()) return unlocked;
    const bool isBundle = unlockType == ContentLockedUnlockTypeBundle;
    // A lock of type None with required 0 opens at the first question, since achieved() gives 0. A
    // bundle lock without a bundle stays shut.
    if (isBundle ? bundle && bundle->purchased() : achieved() >= required) forceUnlocked(notify);
    return unlocked;
}

void ContentLockedDescriptor::forceUnlocked(bool notify) {
    unlocked = true;
    if (notify) notifyUnlock();
}

void ContentLockedDescriptor::notifyUnlock() {
    Events::post(Notifications::didUnlockContentLocked, this);
}

bool ContentLockedDescriptor::shouldBePersisted() const {
    switch (unlockType) {
        case ContentLockedUnlockTypeCoins:
        case ContentLockedUnlockTypeDailyReward:
        case ContentLockedUnlockTypeGashapon:
        case ContentLockedUnlockTypeSeasonGift:
        case ContentLockedUnlockTypeVideos:
            return true;
        default:
            return false;
    }
}

int ContentLockedDescriptor::achieved() const {
    const WorldManager& world = WorldManager::sharedInstance();
    switch (unlockType) {
        case ContentLockedUnlockTypeStars:
            return world.numberOfSpecialComplete();
        case ContentLockedUnlockTypeOnlineVictories:
            return linkedGame ? linkedGame->wins() : world.numberOfOnlineVictories();
        case ContentLockedUnlockTypeVideos:
            return WorldManager::getIntegerForKey(videoKey(this).c_str(), 0);
        default:
            return 0;
    }
}

// Other types are left alone, and reaching the required number doesn't open the lock by itself.
void ContentLockedDescriptor::achieveOnce() {
    if (unlockType == ContentLockedUnlockTypeVideos)
        WorldManager::setIntegerForKey(videoKey(this).c_str(), achieved() + 1);
}
