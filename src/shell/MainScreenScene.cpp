/*
 * Builds the hub around one of three layouts and orders what appears on it: daily reward, VIP
 * state, due popups and ads. Work starts from the delayed entry sequence, from entering the scene
 * again, or from an event. Most of it leads to updateWithServerDate, whose answer drives the
 * reward and the VIP state. What cannot be shown yet is kept in a flag or a static member and
 * taken up at a later entry.
 */
#include "shell/MainScreenScene.h"

#include "ads/GDPRManager.h"
#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "foundation/InteractionsManager.h"
#include "mainscreen/MainScreenView.h"
#include "mainscreen/MainScreenViewSB.h"
#include "mainscreen/MainScreenViewV2.h"
#include "scenes/DuelScene.h"
#include "scenes/MiniGameScene.h"
#include "services/Doors.h"
#include "services/GameServiceManager.h"
#include "services/MainScreenLayout.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr float entryDelay = 0.1f, adDelay = 0.4f;            // seconds after the hub has come
constexpr int serverDatePeriod = 30, operationsPeriod = 600;  // seconds

// Notes the time when the period since the last one is over.
bool isDue(ApplicationUtils::Date& last, int period) {
    // A zero date means never, so the first call is due. With a period of 30, a call after 30
    // seconds is refused and one after 31 passes. A refusal leaves the date alone, so frequent
    // calls do not push the next one back.
    if (last != 0 && ApplicationUtils::timeIntervalSinceDate(last) <= period) return false;
    last = ApplicationUtils::getCurrentTime();
    return true;
}

MainScreenViewBase* createLayout() {
    switch (SettingsManager::sharedInstance().mainScreenLayout) {
        case MainScreenLayoutCarousel:
            return MainScreenView::create();
        case MainScreenLayoutSecretBase:
            return MainScreenViewSB::create();
        // Takes every value without a case of its own, including the default,
        // MainScreenLayoutColumn.
        default:
            return MainScreenViewV2::create();
    }
}

// No page tears a player out of his round: a duel goes on behind it and is lost.
bool isRoundRunning() {
    const Scene* scene = Scenes::running();
    // A dynamic_cast of a null pointer gives null, so having no running scene counts as no round.
    return dynamic_cast<const MiniGameScene*>(scene) || dynamic_cast<const DuelScene*>(scene);
}

}  // namespace

MainScreenScene* MainScreenScene::mInstance = nullptr;
bool MainScreenScene::mStartEnterGame = false;
// Static, so that an ad can be queued while no hub exists; an empty string means none is waiting.
std::string MainScreenScene::mAdOpenPlace;

bool MainScreenScene::init(bool opensByItself) {
    if (!Scene::init()) return false;
    mInstance = this;
    name = hubSceneName;
    GDPRManager::sharedInstance().addNotGrantedBannerToScene(this);
    checkABTests();

    view = createLayout();
    view->hubScene = this;
    view->opensByItself = opensByItself;
    view->tint = {1, 1, 1, 1};
    // The flag is static and outlasts this view. The next onEnter clears it and asks for the
    // server date when the player returns.
    view->didStartFirstLevel = [] { mStartEnterGame = true; };
    // The hub, the opening flag and the callback are set before this call, so the view has them
    // while it builds itself.
    view->initializeView();
    addChild(view);

    if (opensByItself) callLater(entryDelay, [this] { startEntrySequence(); });
    Events::listen(this, Notifications::applicationWillEnterForeground, [this](void*) { updateHitlists(); });
    Events::listen(this, Notifications::didGetDailyReward,
                   [](void* reward) { dailyRewardNotification(static_cast<DailyRewardDescriptor*>(reward)); });
    Events::listen(this, Notifications::didUnlockContentLocked,
                   [](void* lock) { contentLockedNotification(static_cast<ContentLockedDescriptor*>(lock)); });
    checkVorlanConfiguration();
    return true;
}

void MainScreenScene::onEnter() {
    Scene::onEnter();
    // Needed besides the one in init, because onExit clears the pointer and a hub kept on the
    // stack comes back without a new init.
    mInstance = this;
    if (std::exchange(mStartEnterGame, false)) callLater(entryDelay, [this] { updateWithServerDate(); });
    if (!mAdOpenPlace.empty()) callLater(adDelay, [this] { openQueuedAd(); });
    InteractionsManager::sharedInstance().ignoreCount = 0;
    VorlanManager::sharedInstance().createBanner();
}

// The ad can't slide, and a popup would replace what still slides away.
void MainScreenScene::onEnterTransitionFinished() {
    Scene::onEnterTransitionFinished();
    // The flag is cleared before the call, because showDailyReward may set it again if the reward
    // still has to wait.
    if (std::exchange(isRewardWaiting, false)) showDailyReward();
    // exchange returns the old value: false at the first entry, which shows nothing here, and true
    // at each later one.
    if (std::exchange(hasEntered, true)) view->showWhatIsDue();  // at first the day's reward may come before it
    if (!PopupView::isAnyShownIn(this)) view->showAdPush();
}

void MainScreenScene::onExitTransitionStarted() {
    Scene::onExitTransitionStarted();
    view->closeAdPush();
}

void MainScreenScene::onExit() {
    Scene::onExit();
    view->closeAdPush();
    mInstance = nullptr;
}

void MainScreenScene::startEntrySequence() {
    showModeAvailablePopupIfNecessary(false);
    showMiniGamePopupIfNecessary();
    updateWithServerDate();
    GameServiceManager::sharedInstance().authenticatePlayer();
    updateHitlists();
}

void MainScreenScene::openQueuedAd() {
    // Emptied as it is read, so if two entries have each scheduled a call, the second finds
    // nothing and the ad opens once.
    const std::string placement = std::exchange(mAdOpenPlace, {});
    if (!placement.empty()) PexoraSdk::openAd(placement);
}

// Only notes the placement. The ad opens 0.4 seconds after the hub is next entered.
void Doors::openAdInHub(const char* placement) {
    MainScreenScene::mAdOpenPlace = placement;
}

void MainScreenScene::updateWithServerDate() {
    if (!isDue(lastServerDateRequest, serverDatePeriod)) return;
    // The answer may come when the hub has already left the stack, so the callback holds this
    // reference instead of a bare pointer.
    const ForwardRefPtr<MainScreenScene> hub = this;
    WorldManager::sharedInstance().updateLastServerDate([hub](bool isKnown) {
        // Without a known date only the reward is skipped; the VIP state and the due popups still
        // get their turn.
        if (isKnown) hub->showDailyReward();
        hub->updateVIP();
        hub->view->showWhatIsDue();
    });
}

void MainScreenScene::showDailyReward() {
    if (std::ranges::find(Scenes::stack(), this) == Scenes::stack().end()) return;  // the answer came too late
    // A reward that comes during a round or a scene change is only noted.
    // onEnterTransitionFinished finds the note and asks again.
    isRewardWaiting = isRoundRunning() || !Scenes::running()->isStanding();
    if (isRewardWaiting) return;
    WorldManager::sharedInstance().showDailyReward([this](bool isDue) {
        // A popup that is still held blocks a second one when two answers arrive.
        if (isDue && !dailyRewardPopup) dailyRewardPopup = Doors::openDailyRewards(this);
    });
}

void MainScreenScene::updateHitlists() {
    // Runs at the entry sequence and at each return to the foreground; the period limits that to
    // one refresh in 600 seconds.
    if (isDue(lastOperationsRefresh, operationsPeriod)) WorldManager::sharedInstance().updateOperations();
}

void MainScreenScene::updateOffers() {
    if (isDue(lastOffersRefresh, operationsPeriod)) WorldManager::sharedInstance().updateOffers();
}

void MainScreenScene::updateVIP() {
    WorldManager& world = WorldManager::sharedInstance();
    world.updateVIP(true);
    // By a phone's clock that is ahead the period seemed to be over.
    if (!world.vip->enabled && world.lastServerDate > 0) world.updateVIPWithExpiration();
    // Comes last, so that the daily content follows the VIP state the updates above have settled.
    world.updateDailyVIPContent();
}
