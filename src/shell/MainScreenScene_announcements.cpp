/*
 * Turns unlocks, rewards and wins into popups and tracked events. A lock that opens reaches
 * contentLockedNotification, which picks the news by the lock's type; star locks lead to the walk
 * over modeRows, where announce handles one mode and the seasons row also looks for new seasons.
 * Stored keys keep old news silent, so these functions can be called again at any time. The offer
 * after a win stands apart: it draws one gift from a list it builds itself.
 */
#include "ads/VorlanManager.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include "engine/Store.h"
#include "foundation/OneTimeBoolean.h"
#include "overlays/RewardPopupView.h"
#include "scenes/GameScene.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/MainScreenLayout.h"
#include "services/SettingsManager.h"
#include "shell/MainScreenScene.h"
#include "themes/CharacterTheme.h"
#include "ui/GameModePopupView.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/Economy.h"
#include "world/RandomGiftManager.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr int fewestSeasons = 5;  // to announce a new one

// The lock is a pointer to a member, not an object, so the table can be constexpr while announce
// looks the lock up in the WorldManager at run time.
struct ModeRow {
    ContentLockedDescriptor* WorldManager::*lock;
    const char *onceKey, *event, *picture, *title;
    bool canPlayNow = true;
    bool inSinglePlayTest = true;  // the test hides the others
};

// clang-format off
using World = WorldManager;
// The first flag is canPlayNow, the second inSinglePlayTest. Grenades, with true and false, can be
// played from the panel but are skipped during the single play test; duels, with false alone, are
// announced in the test but never offer to play at once.
constexpr ModeRow modeRows[] = {
    {&World::duelLock,     "DUEL_POPUP",     "Duel Unlocked",     "online_mode.png",   "multiplayer.duel.title", false},
    {&World::grenadesLock, "GRENADE_POPUP",  "Grenades Unlocked", "grenade_mode.png",  "grenade.title",  true, false},
    {&World::hostagesLock, "HOSTAGES_POPUP", "Hostages Unlocked", "hostage_mode.png",  "hostages.title", true, false},
    {&World::backfireLock, "BACKFIRE_POPUP", "Backfire Unlocked", "backfire_mode.png", "backfire.title", true, false},
    {&World::seasonsLock,  "SEASONS_POPUP",  "Seasons Unlocked",  "season_mode.png",   "seasons.title"},
    {&World::missionsLock, "MISSIONS_POPUP", "Missions Unlocked", "mission_mode.png",  "missions.title", false},
};
// clang-format on

// The panel after a mission leads to no other mode.
bool canPlayNow() {
    // The cast gives null for a scene of another kind, so outside a level the answer is false.
    const auto* level = dynamic_cast<const GameScene*>(Scenes::running());
    return level && !level->missionLevel;
}

// Leaves the popup unopened, so that the caller can still set playNow, lock or pictureKind. The
// title is a key to be localized here, while the text must come ready to show.
GameModePopupView* createAnnouncement(const std::string& picture, const char* title, const std::string& text) {
    GameModePopupView* popup = GameModePopupView::create();
    popup->picture = picture;
    popup->title = localized(title);
    popup->text = text;
    return popup;
}

const char* reportedName(DailyRewardType type) {
    switch (type) {
        case DailyRewardTypeCash:
            return "coins";
        case DailyRewardTypeTickets:
            return "tickets";
        case DailyRewardTypeCharacter:
            return "character";
        case DailyRewardTypeMiniGame:
            return "minigames";
    }
    // Reached only by a type without a case above; the event then carries an empty name.
    return "";
}

// Asking a lock can open it. That announces all modes from within the question, so the key comes after it.
bool announce(const ModeRow& mode, bool playNow) {
    ContentLockedDescriptor* lock = WorldManager::sharedInstance().*mode.lock;
    // A lock that is still closed ends the test before the key is asked, so the mode's one
    // announcement is not spent on it.
    if (!lock->unLocked() || !OneTimeBoolean::neverDoneBeforeForKey(mode.onceKey)) return false;
    VorlanManager::sharedInstance().trackEvent(mode.event);
    GameModePopupView* popup = createAnnouncement(mode.picture, mode.title, localized("mode.available"));
    popup->playNow = playNow && mode.canPlayNow;
    popup->lock = lock;
    popup->open();
    return true;
}

}  // namespace

void MainScreenScene::showModeAvailablePopupIfNecessary(bool playNow) {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    const bool isSinglePlayTest = settings.singlePlayModeTest != 0;
    const bool hasDuels = settings.mainScreenLayout != MainScreenLayoutColumn;
    for (const ModeRow& mode : modeRows) {
        // Skipped modes never reach their key, so they can still be announced by a later call when
        // the settings no longer hide them.
        if (isSinglePlayTest && !mode.inSinglePlayTest) continue;
        if (mode.lock == &WorldManager::duelLock && !hasDuels) continue;
        const bool isAnnounced = announce(mode, playNow);
        // Runs even if the mode itself wasn't announced, as a new season may have come long after
        // the unlock. The flag prevents a second popup right on top of the first.
        if (mode.lock == &WorldManager::seasonsLock) showSeasonsPopupIfNecessary(isAnnounced);
    }
}

// The seasons that were there before are known, whether the player could play them or not. The lock
// comes first: opening it announces them.
bool MainScreenScene::showSeasonsPopupIfNecessary(bool isModeAnnounced) {
    const WorldManager& world = WorldManager::sharedInstance();
    const bool isOpen = world.seasonsLock->unLocked();
    const int count = static_cast<int>(world.seasons.size());
    const auto key = [](int number) { return "SEASON_MODE_POPUP_" + std::to_string(number); };
    // The key holds the number of seasons. With 5 known and 6 now present, the key for 6 is
    // missing and the function goes on.
    if (OneTimeBoolean::boolForKey(key(count))) return false;
    // All numbers up to the present one are marked before deciding on a popup. Seasons that arrive
    // while the mode is locked, or together with its own announcement, are therefore not announced
    // afterwards.
    for (int i = 1; i <= count; ++i) Store::setBool(key(i), true);
    if (isModeAnnounced || !isOpen || count < fewestSeasons) return false;
    // The list can't be empty here, because fewer than fewestSeasons has already returned. The
    // front entry is taken as the newest.
    const SeasonDescriptor* newest = world.seasons.front();
    GameModePopupView* popup = createAnnouncement(newest->picture, "seasons.title", newest->title);
    popup->pictureKind = GameModePictureWhole;
    popup->open();
    return true;
}

void MainScreenScene::showMiniGamePopupIfNecessary() {
    const int count = WorldManager::sharedInstance().numberOfMiniGamesAvailable();
    // With no games the key isn't touched. Going from 1 game to 3 gives one popup, for 3.
    if (count < 1 || !OneTimeBoolean::neverDoneBeforeForKey("MINIGAME_POPUP_" + std::to_string(count))) return;
    createAnnouncement("games_mode.png", "games.title", localized("games.available"))->open();
}

void MainScreenScene::showUnlockCharacterPopup(CharacterDescriptor* character) {
    VorlanManager::sharedInstance().trackEvent("UNLOCK_CHARACTER", character->eventDictionary());
    Doors::showNewCharacter(character);
}

void MainScreenScene::dailyRewardNotification(const DailyRewardDescriptor* reward) {
    const WorldManager& world = WorldManager::sharedInstance();
    if (reward->type == DailyRewardTypeCharacter) showUnlockCharacterPopup(world.characterForType(reward->character));
    // An amount below 1 is reported as 1.
    const ValueMap told{{"rewaredType", reportedName(reward->type)},  // sic
                        {"count", std::max(reward->amount, 1)}};
    VorlanManager::sharedInstance().trackEvent("bonusCollected",
                                               ApplicationUtils::mergeValueMaps(world.globalEventParameters(), told));
}

void MainScreenScene::contentLockedNotification(ContentLockedDescriptor* lock) {
    const WorldManager& world = WorldManager::sharedInstance();
    // Stands before the switch because a mini-game's lock may have any unlock type, and several
    // cases return at once.
    if (world.contentLockedBelongsToMiniGame(lock)) showMiniGamePopupIfNecessary();
    CharacterDescriptor* character = world.characterForContentLocked(lock);
    switch (lock->unlockType) {
        case ContentLockedUnlockTypeStars:
            // Looks through all modes instead of this lock alone; the keys silence those announced
            // before.
            return showModeAvailablePopupIfNecessary(canPlayNow());
        case ContentLockedUnlockTypeOnlineVictories:
            if (character) showUnlockCharacterPopup(character);
            return;
        case ContentLockedUnlockTypeCoins:
            // Buying a character is only reported, without a popup. The price is negated as money
            // spent: 500 required becomes -500.
            if (character)
                VorlanManager::sharedInstance().trackGameEconomyEvent("unlock_" + character->name, "consumed", "cash",
                                                                      -lock->required);
            return;
        default:
            return;
    }
}

// Power-ups, or somebody whom the vending machine would give. A win that brings other news offers nothing.
bool MainScreenScene::showSpecialOffer() {
    SettingsManager& settings = SettingsManager::sharedInstance();
    // The settings are asked only when no popup is in the way.
    if (PopupView::isAnyShownIn(Scenes::running()) || !settings.shouldShowOfferPopup()) return false;
    std::vector<PowerUpType> powerUps{PowerUpTypeRocketLauncher, PowerUpTypeReload, PowerUpTypeGrenade};
    if (settings.defibrillatorEnabled > 0) powerUps.push_back(PowerUpTypeDefibrillator);

    std::vector<RandomGiftDescriptor> gifts;
    // Drawn once, so all power-ups in this offer come in the same number.
    const int amount = Random::inRange(Economy::fewestOffered, Economy::mostOffered);
    for (const PowerUpType powerUp : powerUps)
        gifts.push_back({GiftTypePowerUp, powerUp, amount, Economy::offeredPowerUpWeight});
    const auto characters = WorldManager::sharedInstance().gashaponCharacters(true);
    // Without this check an empty list would make the upper bound -1 and the index invalid.
    if (!characters.empty()) {
        const int drawn = Random::inRange(0, static_cast<int>(characters.size()) - 1);
        gifts.push_back({.type = GiftTypeCharacter,
                         .weight = Economy::offeredSkinWeight,
                         .character = characters[drawn]->theme->type});
    }
    // Pointers are taken only after gifts is complete, since a further push_back could move its
    // elements and leave them dangling.
    std::vector<RandomGiftDescriptor*> candidates;
    for (RandomGiftDescriptor& gift : gifts) candidates.push_back(&gift);

    RewardPopupView* popup = RewardPopupView::create();
    popup->isOffer = true;
    popup->gift = *RandomGiftManager::randomGift(candidates);
    popup->open();
    return true;
}

// True means that a popup was opened.
bool Doors::showSpecialOffer() {
    return MainScreenScene::showSpecialOffer();
}
