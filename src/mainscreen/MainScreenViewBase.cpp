#include "mainscreen/MainScreenViewBase.h"

#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Scene.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "mainscreen/BulletPatternBackground.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/GameModePopupView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/SettingsView.h"
#include "ui/ViewUtils.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

using Utils::ColorManager::addUIColorToUIColorWithAlpha;

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float bulletShade = 0.02f;
constexpr int launchesBeforeOperations = 4;

}  // namespace

void MainScreenViewBase::initializeView() {
    layoutView();
    updateForBanners();

    Events::listen(this, Notifications::didUpdateConsent, [this](void*) { updateForBanners(); });
    Events::listen(this, Notifications::didUpdateRemoveAds, [this](void*) { updateForBanners(); });
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) {
        updateStarCounts();
        setAsVisible();
    });
    Events::listen(this, Notifications::gameSceneWillBeShown, [this](void*) { setAsInvisible(); });
    Events::listen(this, Notifications::didUpdateCurrentCharacter, [this](void*) { updateKiller(); });
    Events::listen(this, Notifications::didUpdateLastServerDate, [this](void*) { showOperationPopupIfNecessary(); });
    Events::listen(this, Notifications::newOperation, [this](void*) { showOperationPopupIfNecessary(); });
    Events::listen(this, Notifications::didUpdateLaunchCount, [this](void*) {
        showVIPInterstitialIfNecessary();
        showOperationPopupIfNecessary();
    });
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void* userData) {
        const WorldManager& world = WorldManager::sharedInstance();
        auto* const lock = static_cast<ContentLockedDescriptor*>(userData);
        const auto modes = {world.grenadesLock, world.hostagesLock, world.backfireLock, world.missionsLock};
        if (world.contentLockedBelongsToMiniGame(lock) || std::ranges::find(modes, lock) != modes.end())
            updateOtherGameModes(lock);
    });
    updateOtherGameModes(nullptr);
    updateOperationVisibility();
}

void MainScreenViewBase::layoutView() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setContentSize(screen);
    if (hasBackground) {
        const Color fill = Utils::ColorManager::colorForHex(backgroundColor);
        createBulletPatternBackground(this, fill, addUIColorToUIColorWithAlpha(black, fill, bulletShade),
                                      addUIColorToUIColorWithAlpha(tint, fill, strokeBlend));
    }
    addChild(contentRoot = NodeWithTopPadding::create());
    contentRoot->setContentSize(screen);
    contentRoot->setInitialPosition({0, screen.height});
}

void MainScreenViewBase::updateForBanners() {
    contentRoot->updateTopPadding(ViewUtils::completeTopPadding());
}

void MainScreenViewBase::setAsVisible() {
    if (++visibility < 0) return;
    SettingsManager& settings = SettingsManager::sharedInstance();
    settings.CreateBannerIfPossible();
    settings.incrementVIPMainScreenCount();
    showVIPInterstitialIfNecessary();
    showOperationPopupIfNecessary();
    updateOtherGameModes(nullptr);
}

void MainScreenViewBase::popupViewWillHide(PopupView* popup) {
    setAsVisible();
    if (popup != pendingVIPOffer) return;
    pendingVIPOffer = nullptr;
    if (WorldManager::sharedInstance().vip->enabled) openVIP();  // earned in the offer
}

void MainScreenViewBase::showVIPInterstitialIfNecessary() {
    SettingsManager& settings = SettingsManager::sharedInstance();
    settings.incrementVIPLaunchCount(VorlanManager::sharedInstance().launchCount());
    if (!offersItself() || !settings.shouldShowVIPInterstitial()) return;
    Doors::openVIPOfferInHub(hubScene, this, dynamic_cast<PopupViewDelegate*>(hubScene));
}

// In the hub's own scene: a level that is being left would take it along.
void MainScreenViewBase::showOperationPopupIfNecessary() {
    if (!offersItself()) return;
    OperationDescriptor* operation = EventManager::sharedInstance().lastDisplayableOperation();
    const bool isRunning = operation && !operation->isDateComplete() && !operation->isFuture();
    if (isRunning && !operation->popup && VorlanManager::sharedInstance().launchCount() >= launchesBeforeOperations) {
        operation->popup = true;
        operation->persist();
        GameModePopupView* popup = GameModePopupView::create();
        popup->pictureKind = GameModePictureOperation;
        popup->picture = operation->getPictureResourcePath();
        if (const LocalizationDescriptor* texts = operation->getLocalizationForLocale()) popup->title = texts->title;
        popup->text = LocalizationManager::sharedInstance().getLocalizedString("operation.popup");
        popup->setTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        popup->delegate = dynamic_cast<PopupViewDelegate*>(hubScene);
        popup->show(hubScene);
    }
    updateOperationVisibility();
}

// The player's rank in the past operations, up to one with a reward to claim.
void MainScreenViewBase::updateOperationVisibility() {
    const EventManager& events = EventManager::sharedInstance();
    if (WorldManager::sharedInstance().lastServerDate < 1 || events.lastDisplayableOperation()) return;
    for (const auto& operation : events.operations) {
        operation->updateSortedOpponents(true);
        if (operation->rewardsPending()) return;
    }
}

PopupView* MainScreenViewBase::openScreen(Doors::Door* door, const char* screenName) {
    PopupView* popup = door(this, this);
    if (popup) VorlanManager::sharedInstance().trackUIViewsEvent(screenName);
    return popup;
}

void MainScreenViewBase::openSettings() {
    SettingsView::create()->open(nullptr, this);
    VorlanManager::sharedInstance().trackUIViewsEvent("settings");
}

void MainScreenViewBase::openSkins() {
    openScreen(Doors::openSkins, "suits");
}

void MainScreenViewBase::openShop() {
    openScreen(Doors::openShop, "shop");
}

void MainScreenViewBase::openSeasons() {
    openScreen(Doors::openSeasons, "seasons");
}

void MainScreenViewBase::openOperations() {
    openScreen(Doors::openOperations, "operations");
}

void MainScreenViewBase::openOnline() {
    openScreen(Doors::openDuels, "duel");
}

void MainScreenViewBase::openMiniGames() {
    openScreen(Doors::openMiniGames, "mini_games");
}

void MainScreenViewBase::openVIP() {
    if (WorldManager::sharedInstance().vip->enabled) {
        openScreen(Doors::openVIP, "vip_enabled");
    } else {
        pendingVIPOffer = openScreen(Doors::openVIPOffer, "vip_disabled");
    }
}

void MainScreenViewBase::openNoAds() {
    Doors::openVIPOffer(this, nullptr);
}
