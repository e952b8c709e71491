#include "ads/ContentManager.h"
#include "services/SettingsManager.h"

void SettingsManager::didCloseAd(void*) {
    if (musicDisabledFromAd) setTemporaryMusicDisabled(false);
    musicDisabledFromAd = false;
    for (const char* placement : {"COMPLETE_PLACEMENT", "GAMEOVER_PLACEMENT", "AFTER_REWARDED_PLACEMENT"})
        ContentManager::sharedInstance().conditionListForPlacement(placement).resetCurrentCondition();
}
