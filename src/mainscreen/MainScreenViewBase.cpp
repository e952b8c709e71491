/*
 * Keeps the hub's state in step with what lies over it and decides when something may open
 * unasked. One counter, visibility, goes down when a level or popup covers the hub and up when it
 * leaves; work that is of use only in sight waits until it is back at 0 or above. initializeView
 * builds the layout first and then listens to events, since the handlers reach into views that
 * layoutView makes. Offers and operation popups all pass through canOpenByItself, and whatever is
 * refused there is tried again by showWhatIsDue at the next return or launch count event.
 */
#include "mainscreen/MainScreenViewBase.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Scene.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/BulletPatternBackground.h"
#include "mainscreen/MenuModeView.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/GameModePopupView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

using Utils::ColorManager::addUIColorToUIColorWithAlpha;

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float bulletShade = 0.02f;
constexpr int launchesBeforeOperations = 4;

constexpr float barTop = 0.1f;      // of the bar's height
constexpr float cornerIcon = 0.6f;  // of its button

constexpr float borderWidth = 2;

constexpr float firstLevelDelay = 0.1f, seasonsDelay = 0.5f;  // seconds

}  // namespace

// Both are defined here because the header only declares InteractionLock, and destroying the
// unique_ptr to it needs the whole type.
MainScreenViewBase::MainScreenViewBase() = default;
MainScreenViewBase::~MainScreenViewBase() = default;

bool MainScreenViewBase::init() {
    if (!Layer::init()) return false;
    listenToKeys();
    return true;
}

void MainScreenViewBase::initializeView() {
    layoutView();
    updateForBanners();

    Events::listen(this, Notifications::didUpdateConsent, [this](void*) { updateForBanners(); });
    Events::listen(this, Notifications::didUpdateRemoveAds, [this](void*) { updateForBanners(); });
    // This handler and the next are a pair: a shown game takes one from the counter and a hidden
    // one gives it back. The stars are counted first, so the tiles are up to date before offers
    // may open.
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) {
        updateStarCounts();
        setAsVisible();
    });
    Events::listen(this, Notifications::gameSceneWillBeShown, [this](void*) { setAsInvisible(); });
    Events::listen(this, Notifications::gameSceneWillHideForMode, [this](void* lock) {
        // Other locks are ignored. A layout without a seasons tile opens the screen directly.
        if (lock == WorldManager::sharedInstance().seasonsLock)
            callLater(seasonsDelay, [this] { seasonsTile ? seasonsTile->forcedButtonClick() : openSeasons(); });
    });
    Events::listen(this, Notifications::didUpdateCurrentCharacter, [this](void*) { updateKiller(); });
    Events::listen(this, Notifications::didUpdateLastServerDate, [this](void*) {
        // While covered, nothing is lost: setAsVisible comes to the same update through
        // showOperationPopupIfNecessary.
        if (isUncovered()) updateOperationVisibility();
    });
    Events::listen(this, Notifications::newOperation, [this](void*) { showOperationPopupIfNecessary(); });
    Events::listen(this, Notifications::didUpdateLaunchCount, [this](void*) { showWhatIsDue(); });
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void* userData) {
        const WorldManager& world = WorldManager::sharedInstance();
        auto* const lock = static_cast<ContentLockedDescriptor*>(userData);
        const auto modes = {world.grenadesLock, world.hostagesLock, world.backfireLock, world.missionsLock};
        // The pointer is only compared with the modes' locks; one that is neither among them nor
        // part of a mini game changes nothing here.
        if (world.contentLockedBelongsToMiniGame(lock) || std::ranges::find(modes, lock) != modes.end())
            updateOtherGameModes(lock);
    });
    updateOtherGameModes(nullptr);
    // Last, since a layout may move views that have to exist by now.
    updateOperationVisibility();
}

void MainScreenViewBase::layoutView() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setContentSize(screen);
    // Made before the root is added, so the cards lie over it.
    if (hasBackground) {
        const Color fill = Utils::ColorManager::colorForHex(backgroundColor);
        createBulletPatternBackground(this, fill, addUIColorToUIColorWithAlpha(black, fill, bulletShade),
                                      addUIColorToUIColorWithAlpha(tint, fill, strokeBlend));
    }
    addChild(contentRoot = NodeWithTopPadding::create());
    contentRoot->setContentSize(screen);
}

void MainScreenViewBase::addBar(float width, bool hasShopPicture) {
    const float height = TitleBarView::barHeight(), top = contentRoot->height();
    titleBar = TitleBarView::create();
    // The settings button is a square as high as the bar. In a root 400 wide with a bar of 50, the
    // shop gets 350 and the button takes the last 50.
    titleBar->shopRoom = contentRoot->width() - height;  // up to the settings
    titleBar->addShopButton();
    if (hasShopPicture) titleBar->addShopButton2();
    titleBar->addCoins();
    titleBar->addTickets();
    titleBar->setFrame({0, top - barTop * height, width, height});
    contentRoot->addChild(titleBar);
    addCornerButton(IconSprite::IconViewTypeSettings, contentRoot->width() - height, [this] { openSettings(); });
}

IconSpriteButtonWithHighlightedAlpha* MainScreenViewBase::addCornerButton(IconSprite::IconViewType icon, float x,
                                                                          std::function<void()> action) {
    const float side = TitleBarView::barHeight();
    auto* button = IconSpriteButtonWithHighlightedAlpha::create();
    button->setType(icon, cornerIcon);
    button->setColor(black);
    // The action is kept as long as the button, so whatever it captures has to live that long too.
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    button->setFrame({x, contentRoot->height(), side, side});
    contentRoot->addChild(button);
    return button;
}

// About its middle, where it pulses.
void MainScreenViewBase::addTile(Node* parent, ModeView* tile, Rect frame) {
    tile->setFrame(frame);
    tile->addBorder(plainPt(borderWidth), black);
    tile->setAnchor(0.5f, 0.5f);
    // The frame's y is its upper edge, so the middle lies below it: {10, 200, 100, 60} gives (60,
    // 170). This has to follow setFrame, whose position no longer fits the new anchor.
    tile->setPosition(frame.x + frame.width / 2, frame.y - frame.height / 2);
    parent->addChild(tile);
}

// The lock is taken on stage: the hub's entry opens all locks.
bool MainScreenViewBase::startFirstLevel(const WorldDescriptor* world, std::function<void()> play) {
    // Without a world there is no newest level, and the answer is false.
    const LevelDescriptor* newest = world ? world->lastUnlockedLevel() : nullptr;
    // If the newest unlocked level is at position 0, nothing beyond the first has been opened.
    const bool isNewPlayer = newest && newest->position == 0;
    if (!opensByItself || !isNewPlayer || SettingsManager::sharedInstance().ftueLevel1 < 1) return false;
    run(Actions::sequence({Actions::call([this] { firstLevelLock = std::make_unique<InteractionLock>(); }),
                           Actions::delay(firstLevelDelay), Actions::call([this, play = std::move(play)] {
                               // Released before the scene is checked, so the lock doesn't outlast
                               // the delay even if the player has moved elsewhere, and before
                               // play, so the level doesn't open under it.
                               firstLevelLock = nullptr;
                               if (Scenes::running() != hubScene) return;
                               play();
                               if (didStartFirstLevel) didStartFirstLevel();
                           })}));
    // Says that the start is scheduled; the level may still be dropped if the hub isn't the
    // running scene after the delay.
    return true;
}

void MainScreenViewBase::updateForBanners() {
    // contentHeight is 0 until a layout sets it, so a layout that changes it has to call this
    // again.
    contentRoot->fitBetweenBanners(contentHeight);
}

void MainScreenViewBase::setAsVisible() {
    // With a popup over a popup the counter is -2. Closing one makes it -1 and ends here; closing
    // the other makes it 0, and the hub wakes up.
    if (++visibility < 0) return;
    SettingsManager& settings = SettingsManager::sharedInstance();
    settings.CreateBannerIfPossible();
    settings.incrementVIPMainScreenCount();
    showWhatIsDue();
    updateOtherGameModes(nullptr);
}

void MainScreenViewBase::showWhatIsDue() {
    // The offer goes first. Once it lies over the hub, canOpenByItself refuses the operation's
    // popup, which stays due.
    showVIPInterstitialIfNecessary();
    showOperationPopupIfNecessary();
}

bool MainScreenViewBase::canOpenByItself() const {
    // The counter knows just the popups that report to this view. Others have the scene as their
    // delegate, so the scene itself is searched too.
    return opensByItself && isUncovered() && hubScene->isStanding() && !PopupView::isAnyShownIn(hubScene);
}

void MainScreenViewBase::showVIPInterstitialIfNecessary() {
    SettingsManager& settings = SettingsManager::sharedInstance();
    // Told at each check, even if nothing may open now.
    settings.incrementVIPLaunchCount(VorlanManager::sharedInstance().launchCount());
    // The settings are asked only if the hub could show the offer at once.
    if (canOpenByItself() && settings.shouldShowVIPInterstitial()) openVIPOfferByItself();
}

void MainScreenViewBase::openVIPOfferByItself() {
    // The cast gives null if the scene is no popup delegate.
    Doors::openVIPOfferInHub(hubScene, this, dynamic_cast<PopupViewDelegate*>(hubScene));
}

void MainScreenViewBase::showOperationPopupIfNecessary() {
    OperationDescriptor* operation = EventManager::sharedInstance().lastDisplayableOperation();
    const bool isRunning = operation && !operation->isDateComplete() && !operation->isFuture();
    // Three launches are too few, the fourth is enough.
    const bool knowsGame = VorlanManager::sharedInstance().launchCount() >= launchesBeforeOperations;
    // isRunning has to stand before the popup flag: it is false for a null operation, so the flag
    // isn't read through null.
    if (canOpenOperations() && canOpenByItself() && isRunning && !operation->popup && knowsGame) announce(operation);
    // Done whether or not something was announced, because the operation may have begun or ended
    // meanwhile.
    if (isUncovered()) updateOperationVisibility();
}

void MainScreenViewBase::announce(OperationDescriptor* operation) {
    // Marked and stored before the popup is built, so the operation isn't announced again even if
    // the game ends while the popup is open.
    operation->popup = true;
    operation->persist();
    GameModePopupView* popup = GameModePopupView::create();
    popup->pictureKind = GameModePictureOperation;
    popup->picture = operation->getPictureResourcePath();
    // Without texts for the player's language the popup keeps its own title.
    if (const LocalizationDescriptor* texts = operation->getLocalizationForLocale()) popup->title = texts->title;
    popup->text = localized("operation.popup");
    popup->setTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    popup->delegate = dynamic_cast<PopupViewDelegate*>(hubScene);
    popup->show(hubScene);
}

// Asking for a reward finds the player's rank in the past operations, up to one that has one.
bool MainScreenViewBase::hasOperation() {
    const EventManager& events = EventManager::sharedInstance();
    // Until a server date is known, no operation counts, not even a past one with a reward.
    if (WorldManager::sharedInstance().lastServerDate < 1) return false;
    // A displayable operation ends the search before any ranking. Otherwise the past ones are
    // ranked in turn, and those after the first with a reward are left as they are. The default
    // updateOperationVisibility drops the result and calls this for the ranking alone.
    return events.lastDisplayableOperation() || std::ranges::any_of(events.operations, [](const auto& operation) {
               operation->updateSortedOpponents(true);
               return operation->rewardsPending();
           });
}
