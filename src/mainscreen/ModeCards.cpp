/*
 * Builds mode cards that are ready for a screen to place: texts, picture, action and, where the
 * mode has them, tap event, badge key and lock are filled in, while the frame and border are left
 * to the caller. Level cards take their differences from a table with one row per world, and the
 * others share one template. The badge key is set before the lock, because handing over a lock
 * that is already open shows the badge at once.
 */
#include "mainscreen/ModeCards.h"

#include "engine/Text.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/SkinMenuModeView.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/PictureText.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

struct LevelsRow {
    WorldPosition world;
    const char *title, *picture, *event, *badge = "";
    // A member pointer, since the table is constexpr and the manager's locks exist only at run
    // time. Null means that the card gets no lock.
    ContentLockedDescriptor* WorldManager::*lock = nullptr;
};

// clang-format off
constexpr LevelsRow levelsRows[] = {
    {WorldPositionClassic,  "normal.title",   "classic_mode_main.png",  "open_classic"},
    {WorldPositionGrenades, "grenade.title",  "grenade_mode_main.png",  "open_grenades", "GRENADE_MODE_BADGE",  &WorldManager::grenadesLock},
    {WorldPositionHostages, "hostages.title", "hostage_mode_main.png",  "open_hostages", "HOSTAGE_MODE_BADGE",  &WorldManager::hostagesLock},
    {WorldPositionBackfire, "backfire.title", "backfire_mode_main.png", "open_backfire", "BACKFIRE_MODE_BADGE", &WorldManager::backfireLock},
    {WorldPositionMissions, "missions.title", "mission_mode_main.png",  "open_missions", "MISSION_MODE_BADGE",  &WorldManager::missionsLock},
};
// clang-format on

template <class Card>
Card* createCard(const char* titleKey, const char* picture, std::function<void()> action) {
    Card* card = Card::create();
    card->title = localized(titleKey);
    card->picture = picture;
    // The card hands the sender to its action, which these callers don't need, so the wrapper
    // drops it.
    card->action = [action = std::move(action)](Object*) { action(); };
    return card;
}

}  // namespace

// The position must have a row in the table: the result of the search is read without comparing it
// with the end.
GameModeView* ModeCards::createLevels(WorldPosition position) {
    const LevelsRow& row = *std::ranges::find(levelsRows, position, &LevelsRow::world);
    WorldManager& world = WorldManager::sharedInstance();
    GameModeView* card = GameModeView::create();
    card->world = world.worldAtIndex(position);
    card->title = localized(row.title);
    card->picture = row.picture;
    card->eventName = row.event;
    card->isThemed = position == WorldPositionClassic;
    card->isMissions = position == WorldPositionMissions;
    // addCount asks getCount at once, so the world is set before it.
    card->addCount(ElementViewTypeGoldStar);
    card->unlockBadgeKey = row.badge;
    if (row.lock) card->setContentLocked(world.*row.lock);
    return card;
}

std::array<WorldPosition, 3> ModeCards::specialLevels() {
    if (SettingsManager::sharedInstance().swapGrenadesHostages != 0)
        return {WorldPositionHostages, WorldPositionGrenades, WorldPositionBackfire};
    return {WorldPositionGrenades, WorldPositionHostages, WorldPositionBackfire};
}

MenuModeView* ModeCards::createMenu(const char* titleKey, const char* picture, std::function<void()> action) {
    return createCard<MenuModeView>(titleKey, picture, std::move(action));
}

SkinMenuModeView* ModeCards::createSkins(const char* titleKey, std::function<void()> action) {
    auto* card = createCard<SkinMenuModeView>(titleKey, "skin_mode_v2.png", std::move(action));
    card->titleIsCentered = true;
    card->pictureTint = tintUnderText;
    return card;
}

MenuModeView* ModeCards::createSeasons(const char* picture, bool pulses, std::function<void()> action) {
    const WorldManager& world = WorldManager::sharedInstance();
    const int seasons = static_cast<int>(world.seasons.size());
    MenuModeView* card = createMenu("seasons.title", picture, std::move(action));
    card->eventName = "open_seasons";
    card->pulses = pulses;
    // The number is part of the key, so a badge seen for 3 seasons comes back under a new key with
    // the fourth. Without seasons the key stays unset and the open lock shows no badge.
    if (seasons > 0) card->unlockBadgeKey = format("SEASON_MODE_BADGE_%i", seasons);
    card->setContentLocked(world.seasonsLock);
    return card;
}

MenuModeView* ModeCards::createDuel(std::function<void()> action) {
    MenuModeView* card = createMenu("multiplayer.duel.title", "online_mode.png", std::move(action));
    card->eventName = "open_duel";
    card->unlockBadgeKey = "DUEL_MODE_BADGE";
    card->setContentLocked(WorldManager::sharedInstance().duelLock);
    return card;
}

void ModeCards::updateMiniGamesBadge(MenuModeView* card) {
    const int games = WorldManager::sharedInstance().numberOfMiniGamesAvailable();
    // Shown directly, as unlockBadgeKey is read only for a card with a lock. Zero games leave the
    // badge as it is.
    if (games > 0) card->showNewBadge(format("MINIGAME_MODE_BADGE_%i", games));
}
