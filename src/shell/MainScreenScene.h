#pragma once

#include "ads/VideoGateway.h"
#include "engine/Scene.h"
#include "foundation/Engine.h"
#include "services/ApplicationUtils.h"
#include "ui/PopupView.h"
#include "ui/PopupViewDelegate.h"

#include <string>

class CharacterDescriptor;
class ContentLockedDescriptor;
class DailyRewardDescriptor;
class MainScreenViewBase;

// The hub: every other scene comes over it and leads back to it.
class MainScreenScene : public Scene, public PopupViewDelegate {
public:
    // MainScreenScene.cpp: what happens when the player comes and goes
    static MainScreenScene* create() { return make<MainScreenScene>(true); }
    static MainScreenScene* createQuiet() { return make<MainScreenScene>(false); }  // opens nothing by itself
    using Scene::init;
    bool init(bool opensByItself);
    void onEnter() override;
    void onEnterTransitionFinished() override;
    void onExitTransitionStarted() override;
    void onExit() override;

    // Each asks again after some time only.
    void updateWithServerDate();  // opens the daily reward when one is due
    void updateHitlists();
    void updateOffers();
    void updateVIP();

    static MainScreenScene* mInstance;  // while it runs
    static bool mStartEnterGame;        // the next entry asks for the server's time
    static std::string mAdOpenPlace;    // the ad for the next entry, or none

private:
    void startEntrySequence();
    void openQueuedAd();
    void showDailyReward();

    UnownedPtr<MainScreenViewBase> view = nullptr;
    bool hasEntered = false, isRewardWaiting = false;
    ApplicationUtils::Date lastServerDateRequest = 0, lastOperationsRefresh = 0, lastOffersRefresh = 0;  // 0: never

public:
    // MainScreenScene_settings.cpp: what the remote configuration changes
    static void checkABTests();
    void checkVorlanConfiguration();

    // MainScreenScene_announcements.cpp: what the player has won or can play now, over the running scene
    static void showModeAvailablePopupIfNecessary(bool playNow);    // each mode once
    static bool showSeasonsPopupIfNecessary(bool isModeAnnounced);  // when a season has come
    static void showMiniGamePopupIfNecessary();                     // for each number of games
    static void showUnlockCharacterPopup(CharacterDescriptor* character);
    static bool showSpecialOffer();  // after a win, only now and then

private:
    static void dailyRewardNotification(const DailyRewardDescriptor* reward);
    static void contentLockedNotification(ContentLockedDescriptor* lock);

public:
    // MainScreenScene_popups.cpp: the hub hears of all popups over it; their ads give way to them
    static void setPopViewDelegetMain(PopupView* popup) { ::setPopViewDelegetMain(popup); }
    void popupViewWillShow(PopupView*) override;
    void popupViewWillHide(PopupView* popup) override;
    void popupViewDidHide(PopupView*) override;

private:
    int openPopups = 0;
    UnownedPtr<PopupView> dailyRewardPopup = nullptr;

public:
    // The ways to videos, for whoever knows the hub
    static constexpr auto& showRewardedInterstitial = VideoGateway::showRewardedInterstitial;
    static constexpr auto& showResetAd = VideoGateway::showResetAd;
    static constexpr auto& showGameAd = VideoGateway::showGameAd;
    static constexpr auto& showGameOverAd = VideoGateway::showGameOverAd;
    static constexpr auto& trackAdShowEvent = VideoGateway::trackAdShowEvent;
};
