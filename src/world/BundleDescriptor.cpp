/*
 * Remembers a pack's purchase as a stored number under its key and opens the content locked behind
 * it.
 */
#include "world/BundleDescriptor.h"

#include "world/ContentLockedDescriptor.h"
#include "world/WorldManager.h"

bool BundleDescriptor::purchased() const {
    return WorldManager::getIntegerForKey(("buy_" + key).c_str(), 0) > 0;
}

void BundleDescriptor::didGetPurchased() {
    WorldManager::setIntegerForKey(("buy_" + key).c_str(), 1);
    // Locks are matched by the pack's address, so a copy of the descriptor opens nothing.
    for (ContentLockedDescriptor* lock : WorldManager::sharedInstance().contentLocks)
        if (lock->bundle == this) lock->unLocked();
}
