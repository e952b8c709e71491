/*
 * Decides when the VIP offer and the banner may appear, and puts music and ad conditions back once
 * an ad has closed.
 */
#include "ads/ContentManager.h"
#include "ads/VorlanManager.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "world/LevelDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

bool SettingsManager::shouldShowVIPInterstitial() {
    const WorldManager& world = WorldManager::sharedInstance();
    // A requirement of 0 switches this check off. The count takes in the sub-worlds of the first
    // world, but no skipped levels.
    if (vipLevelRequirement != 0 && world.worldAtIndex(0)->numberOfComplete() < vipLevelRequirement) return false;
    if (world.vip->enabled || world.vip->introductory) return false;
    return isVIPOfferDue();
}

void SettingsManager::CreateBannerIfPossible() {
    VorlanManager& publisher = VorlanManager::sharedInstance();
    if (publisher.bannerSuppressed) return;
    // Without a level or a time to wait for, the banner is due at once. When both are set,
    // reaching either is enough.
    bool isTime = firstBannerLevel <= 0 && firstBannerTime < 1;
    if (firstBannerLevel > 0) {
        const LevelDescriptor* last = WorldManager::sharedInstance().worldAtIndex(0)->lastUnlockedLevel();
        // Positions count from 0, so a firstBannerLevel of 5 waits for the sixth level.
        isTime = last && last->position >= firstBannerLevel;
    }
    if (firstBannerTime != 0)
        isTime |= ApplicationUtils::timeIntervalSinceDate(firstBannerReferenceDate) >= firstBannerTime;
    if (isTime) publisher.createBanner();
}

void SettingsManager::didCloseAd(void*) {
    // Music comes back only if the ad had silenced it; the flag is then cleared, so a second call
    // leaves the music alone.
    if (musicDisabledFromAd) setTemporaryMusicDisabled(false);
    musicDisabledFromAd = false;
    for (const char* placement : {"COMPLETE_PLACEMENT", "GAMEOVER_PLACEMENT", "AFTER_REWARDED_PLACEMENT"})
        ContentManager::sharedInstance().conditionListForPlacement(placement).resetCurrentCondition();
}
