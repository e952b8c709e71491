/*
 * Opens popups and screens of the game by name, for looking at them without playing up to them.
 * The table pairs names with functions that take no arguments; findGameScreen looks up a row and
 * its caller runs open. Variants of a screen are templates over the type, so that each becomes a
 * plain function that fits the table. Many of them put their view into the running scene or take
 * its first child as the hub's content, so a scene such as the one from sceneBelowScreens has to
 * run first. Levels, locks and characters come from the shared WorldManager.
 */
#include "desktop/Screens.h"

#include "ads/VorlanManager.h"
#include "desktop/DuelScreens.h"
#include "desktop/LevelScreens.h"
#include "desktop/LockedTile.h"
#include "desktop/ModeButtons.h"
#include "desktop/OperationScreens.h"
#include "economy/VendingMachineView.h"
#include "engine/Scene.h"
#include "engine/Store.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "overlays/RewardPopupView.h"
#include "overlays/SlotMachineView.h"
#include "scenes/MiniGameScene.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/MainScreenLayout.h"
#include "services/SettingsManager.h"
#include "shell/MainScreenScene.h"
#include "ui/ConnectView.h"
#include "ui/ExitView.h"
#include "ui/GDPRManagerPopup.h"
#include "ui/GameModePopupView.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/SettingsView.h"
#include "ui/StoreReviewManager.h"
#include "ui/TutorialView.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

namespace {

// For views that need nothing set between create and open.
template <class Popup>
void popup() {
    Popup::create()->open();
}

// The type is a template parameter because a row's function can't take arguments. It is set before
// the view opens.
template <TutorialType type>
void tutorial() {
    TutorialView* view = TutorialView::create();
    view->setType(type);
    view->open();
}

// The layer is shown first and then gets the page that says what is waited for.
void wait(LoadingLayerViewPage* page) {
    LoadingLayerView* layer = LoadingLayerView::create();
    layer->show();
    layer->pushPage(page);
}

void searching() {
    wait(LoadingLayerViewPage::cancelableLoadingPage(localized("multiplayer.searching"), {}));
}

template <LevelBasedModeType type>
void levels() {
    LevelBasedModePopup* popup = LevelBasedModePopup::create();
    // Set for all types, before initWithType, so there must be at least one season.
    popup->season = WorldManager::sharedInstance().seasons.front();
    popup->initWithType(type);
    popup->open(Scenes::running()->children().front());  // in place of the hub's cards
}

// The news that a mode is available, here with the grenades as the example. All fields are filled
// in before the view opens, and the lock is the real one of that mode.
void announcement() {
    GameModePopupView* view = GameModePopupView::create();
    view->picture = "grenade_mode.png";
    view->title = localized("grenade.title");
    view->text = localized("mode.available");
    view->playNow = true;
    view->lock = WorldManager::sharedInstance().grenadesLock;
    view->open();
}

template <MiniGameType type>
void miniGame() {
    MiniGameScene::open(WorldManager::sharedInstance().miniGameForType(type));
}

// A made-up gift of 500 coins without a power-up, so it doesn't depend on progress.
void gift() {
    RewardPopupView* popup = RewardPopupView::create();
    popup->gift = {GiftTypeCoins, PowerUpTypeNone, 500};
    popup->open();
}

// It comes after some wins only, and not over other news.
void specialOffer() {
    // The call in the condition does the work: it is repeated until it reports that the offer
    // shows, seven times at most. After that nothing opens.
    for (int wins = 0; wins < 7 && !Doors::showSpecialOffer(); ++wins) continue;
}

// Asks for the review and at once answers yes for the player, to get to what follows.
void reviewInStore() {
    StoreReviewManager::sharedInstance().askForReviewInternal();
    // The cast isn't checked. It relies on the question being the last child of the running scene,
    // so nothing may be added between these two lines.
    static_cast<StoreReviewManagerAlertView&>(*Scenes::running()->children().back()).yesAction();
}

// Returns the popup so that the row for the declined offer can cancel it right after opening.
PopupView* openVIPOfferByItself() {
    return Doors::openVIPOfferInHub(Scenes::running(), Scenes::running()->children().front(), nullptr);
}

// The first character whose lock asks for that.
void lockedCharacter(ContentLockedUnlockType type, int required) {
    // Type and amount both have to match exactly, such as 5000 coins or 3 videos. Characters
    // without a lock are passed over, and if none fits, nothing opens.
    for (CharacterDescriptor* character : WorldManager::sharedInstance().characters) {
        const ContentLockedDescriptor* lock = character->lock;
        if (lock && lock->unlockType == type && lock->required == required) return showLockedCharacter(character);
    }
}

template <MainScreenLayout layout>
void hub() {
    // Set before the scene is created, so that the scene finds the layout in place. The setting
    // stays after the screen has been opened.
    SettingsManager::sharedInstance().mainScreenLayout = layout;
    Scenes::replace(MainScreenScene::createQuiet());
    // Asks for the server's date once the new scene is on its way; the outcome isn't used here.
    WorldManager::sharedInstance().updateLastServerDate([](bool) {});
}

// In place of the hub's cards.
template <Doors::Door* door>
void fullScreen() {
    // The door is a template parameter, so one function serves all views that open in the hub's
    // place. It needs a running scene with at least one child.
    door(Scenes::running()->children().front(), nullptr);
}

// For a VIP who has played today's level and waits for the next one
void vip() {
    // Everything happens in the callback, when the request for the date has ended, whether it
    // succeeded or not. Until then the hub stays as it is.
    WorldManager::sharedInstance().updateLastServerDate([](bool) {
        WorldManager& progress = WorldManager::sharedInstance();
        // Changes the player's progress and not just the view, and comes before the levels are
        // looked at.
        progress.didPurchaseVIP();
        const LevelDescriptor* newest = progress.worldAtIndex(WorldPositionVIP)->lastUnlockedLevel();
        // Noting the newest unlocked level as the last one played leaves the player waiting for
        // the next. Without an unlocked level there is nothing to note.
        if (newest) engine::Store::setInt("VIP_LAST_LEVEL_PLAYED_KEY", newest->position);
        // Opened last, so that the view finds both the purchase and the level played.
        fullScreen<Doors::openVIP>();
    });
}

// The lambdas capture nothing, or they wouldn't convert to the plain function pointer of a row.
// Names are kept in alphabetical order for the reader; the search doesn't depend on it. "hub" does
// nothing, because the scene below the screens is the hub already. The row for a new character
// takes the first in the list, which therefore must not be empty.
constexpr GameScreen all[] = {
    {"announcement", announcement},
    {"block-breaker", miniGame<MiniGameTypeBulletz>},
    {"chapter-introduction", showChapterIntroduction},
    {"consent", [] { GDPRManagerPopup::create()->show(); }},
    {"consent-settings", [] { VorlanManager::sharedInstance().showGDPRSettings(); }},
    {"daily-rewards", [] { Doors::openDailyRewards(nullptr); }},
    {"duel", DuelScreens::bullets},
    {"duel-grenades", DuelScreens::grenades},
    {"duel-introduction", DuelScreens::introduction},
    {"duel-lobby", fullScreen<Doors::openDuels>},
    {"duel-result", DuelScreens::result},
    {"flappy", miniGame<MiniGameTypeFlappy>},
    {"gift", gift},
    {"hub", [] {}},
    {"hub-carousel", hub<MainScreenLayoutCarousel>},
    {"hub-secret-base", hub<MainScreenLayoutSecretBase>},
    {"jump-and-shoot", miniGame<MiniGameTypeFlip>},
    {"level-complete", showLevelComplete},
    {"levels-backfire", levels<LevelBasedModeTypeBackfire>},
    {"levels-classic", levels<LevelBasedModeTypeNormal>},
    {"levels-grenades", levels<LevelBasedModeTypeGrenades>},
    {"levels-hostages", levels<LevelBasedModeTypeHostages>},
    {"levels-missions", levels<LevelBasedModeTypeMissions>},
    {"levels-season", levels<LevelBasedModeTypeSeason>},
    {"levels-single-play", levels<LevelBasedModeTypeSinglePlay>},
    {"links", popup<ConnectView>},
    {"loading", [] { wait(LoadingLayerViewPage::activityOnlyPage()); }},
    {"lock-coins", [] { lockedCharacter(ContentLockedUnlockTypeCoins, 5000); }},
    {"lock-stars", [] { showLockedMode(WorldManager::sharedInstance().grenadesLock, "grenade_mode.png"); }},
    {"lock-videos", [] { lockedCharacter(ContentLockedUnlockTypeVideos, 3); }},
    {"mini-games", fullScreen<Doors::openMiniGames>},
    {"mission-lost", showMissionLost},
    {"mission-step", showMissionStep},
    {"mode-button", showModeButtons},
    {"new-character", [] { Doors::showNewCharacter(WorldManager::sharedInstance().gashaponCharacters(false)[0]); }},
    {"operation", OperationScreens::current},
    {"operation-button", [] { OperationScreens::prepare(hub<MainScreenLayoutCarousel>); }},
    {"operation-claim", OperationScreens::claim},
    {"operation-level", OperationScreens::level},
    {"operation-refill", OperationScreens::refill},
    {"operation-tutorial", tutorial<TutorialTypeOperation>},
    {"other-modes", fullScreen<Doors::openOtherModes>},
    {"past-operations", OperationScreens::past},
    {"power-up-defibrillator", [] { offerPowerUp(PowerUpTypeDefibrillator); }},
    {"power-up-grenade", [] { offerPowerUp(PowerUpTypeGrenade); }},
    {"power-up-reload", [] { offerPowerUp(PowerUpTypeReload); }},
    {"power-up-rocket-launcher", [] { offerPowerUp(PowerUpTypeRocketLauncher); }},
    {"power-up-tutorial", showPowerUpTutorial},
    {"quit", popup<ExitView>},
    {"review", [] { StoreReviewManager::sharedInstance().askForReviewInternal(); }},
    {"review-in-store", reviewInStore},
    {"searching", searching},
    {"season-gifts", [] { Doors::showSeasonGifts(WorldManager::sharedInstance().seasons.front()); }},
    {"seasons", fullScreen<Doors::openSeasons>},
    {"settings", popup<SettingsView>},
    {"shop", fullScreen<Doors::openShop>},
    {"skins", fullScreen<Doors::openSkins>},
    {"skip-store", showSkipStore},
    {"slot-machine", popup<SlotMachineView>},
    {"special-offer", specialOffer},
    {"tutorial", tutorial<TutorialTypeShoot>},
    {"vending-machine", popup<VendingMachineView>},
    {"vip", vip},
    {"vip-offer", fullScreen<Doors::openVIPOffer>},
    {"vip-offer-automatic", [] { openVIPOfferByItself(); }},
    {"vip-offer-declined", [] { static_cast<VIPInterstitialPopup*>(openVIPOfferByItself())->cancel(); }},
};

}  // namespace

// The table is static, so the span stays valid as long as the program runs.
std::span<const GameScreen> gameScreens() {
    return all;
}

const GameScreen* findGameScreen(const std::string& name) {
    // Compares characters and not pointers, since the name looked for is a std::string. The whole
    // name has to match, capitals included.
    const auto found = std::ranges::find(all, name, &GameScreen::name);
    // For an array the iterator is a pointer, so it can be returned as the row itself.
    return found == std::end(all) ? nullptr : found;
}

// A new scene with each call, made the same way as in hub(). Its first child is what the full
// screens are opened on.
Scene* sceneBelowScreens() {
    return MainScreenScene::createQuiet();
}
