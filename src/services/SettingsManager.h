#pragma once

#include "services/MainScreenLayout.h"

#include <cstdint>
#include <string>
#include <vector>

// The player's toggles, the fonts, what remote configuration may change, and the pacing of offers.
class SettingsManager {
public:
    static SettingsManager& sharedInstance();
    SettingsManager();
    void initialize();  // reads the toggles and applies them: the music starts

    // A toggle that is true means OFF. Each flip is stored and heard.
    void invertSoundsDisabled();
    void invertMusicDisabled();
    void invertHapicDisabled();
    void invertBloodDisabled();
    bool soundsDisabled = false, musicDisabled = false, adsRemoved = false, hapticDisabled = false,
         bloodDisabled = false, emojiBarOpen = false;

    std::string boldFontName = "fonts/HelveticaNeueCondensedBold.ttf",
                blackFontName = "fonts/HelveticaNeueCondensedBlack.ttf";

    // The partner's service that tells the time; the host fills them in.
    std::string configurationService, configurationServiceKey;

    // Thresholds and A/B tests, until remote configuration says otherwise.
    int resetAdFreeLevels = 9;  // the last level of the first world that is reset without an ad
    int mainScreenLayout = MainScreenLayoutColumn;
    int ftueLevel1 = 1;                          // above 0: a new player goes straight into the first level
    int equipNowCharacter = 0, playNowMode = 0;  // above 0: popups get an equip or a play-now button
    int swapGrenadesHostages = 0, powerupsTutorial = 0, abTestsApplied = 0, singlePlayModeTest = 0;
    int firstBannerLevel = 0, firstBannerTime = 0;  // a level's position; seconds from the reference date on
    std::int64_t firstBannerReferenceDate = 0;

    // Music is off for the moment, around a rewarded video, whatever the player chose.
    void setTemporaryMusicDisabled(bool disabled);
    void temporaryMusicDisabledFromAd();
    void updateSounds();
    void updateMusic();
    bool temporaryMusicDisabled = false, musicDisabledFromAd = false;

    void setDuelDisabled(bool disabled);  // posts "did_update_duel_disabled_notification" on a change
    bool duelDisabled = false;

    void bannerDidPresentAd(void* event);
    void bannerDidHideAd(void* event);
    void updateAds(bool /*shown*/) {}  // nothing to do on this platform
    bool bannerPresented = false;

    void didWatchRewarded() { didWatchRewardedVideo = true; }
    void resetAfterRewardedPlacement() { didWatchRewardedVideo = false; }
    bool didWatchRewardedVideo = false;

    // SettingsManager_pacing.cpp: how often offers come. To ask is to count one opportunity.
    bool shouldShowOfferPopup();
    std::vector<int> offerThresholds{5, 6, 7};  // opportunities from one offer to the next, over and over
    unsigned offerConditionIndex = 0;
    int offerConditionCounter = 0;

    void setupDefibrillatorPowerup(int enabled, int everyFails, int popupsPerDay);
    bool canShowDefibrillatorPopup();  // when one is wanted and none is owned
    int defibrillatorEnabled = 0, defibrillatorEveryFails = 5, defibrillatorFailCounter = 0,
        defibrillatorPopupsLeftToday = 10;

    void incrementVIPLevelCount();       // a level was finished
    void incrementVIPMainScreenCount();  // the hub came into sight
    void incrementVIPLaunchCount(int launches) { vipCurrentLaunchCount = launches; }
    void setDidReceiveVIPRemoteConfig() { didReceiveVIPRemoteConfig = true; }
    bool didReceiveVIPRemoteConfig = false;  // no VIP offer before that

    // What brings the VIP offer; 0 switches a trigger or a limit off.
    int vipLevelRequirement = 15;  // finished levels of the first world
    int vipLaunchFrequency = 10, vipMainScreenFrequency = 10, vipLevelFrequency = 0;
    int vipMaxPerRun = 2, vipMaxTotal = 3;
    int vipLevelCount = 0, vipMainScreenCount = 0, vipInterstitialGlobalCount = 0, vipRunCount = 0,
        vipLastLaunchCount = 0, vipCurrentLaunchCount = 0;

    // world/SettingsManager_ads.cpp: what asks the levels, the player's VIP time or the placements
    bool shouldShowVIPInterstitial();
    void CreateBannerIfPossible();
    void didCloseAd(void* event);

private:
    void readPacing();
    bool isVIPOfferDue();  // resets what brings it and counts it
    void invert(bool& toggle, const char* key);
};
