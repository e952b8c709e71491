/*
 * Covers the popup that lists the other modes, with its cards for VIPs and mini games. The popup
 * is opened the way the game does it, and then the world underneath is changed: VIP time is bought
 * or ends, a lock opens, a record is set. Most checks look at a popup that is already open, so
 * they show that cards follow such changes without being built anew. Settings have to be in place
 * before the popup opens.
 */
#include "engine/Events.h"
#include "engine/Text.h"
#include "mainscreen/MiniGameItem.h"
#include "mainscreen/ModeViewNewBadge.h"
#include "mainscreen/OtherModesPopupView.h"
#include "mainscreen/VIPMenuModeView.h"
#include "mainscreen/VIPPopup.h"
#include "scenes/MiniGameScene.h"
#include "services/Doors.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/scenes/LevelStage.h"
#include "tests/world/LiveEvents.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/MiniGameDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>

namespace {

struct ModesStage : LevelStage {
    // Assigning a fresh object brings back the defaults of all settings at once, as the tests
    // change several.
    ~ModesStage() { SettingsManager::sharedInstance() = SettingsManager(); }

    OtherModesPopupView* open() {
        const engine::ObjectPool pool;
        Doors::openOtherModes(nullptr, nullptr);
        stage.step(40);
        return part<OtherModesPopupView>(stage.scene);
    }
};

}  // namespace

TEST_CASE_FIXTURE(ModesStage, "the other modes are listed as the tests and the hub's layout ask") {
    const struct {
        // Layout 2 adds the modes that layout 1 leaves out: classic, seasons and duel. The single
        // play test takes grenades, hostages and backfire away.
        int layout, swap, singlePlay;
        const char* modes;
    } cases[] = {
        {1, 0, 0, "Grenades, Hostages, Backfire, Missions, Mini games"},
        {1, 1, 0, "Hostages, Grenades, Backfire, Missions, Mini games"},
        {1, 0, 1, "Missions, Mini games"},
        {2, 0, 0, "Classic, Grenades, Hostages, Backfire, Seasons, Missions, Mini games, Duel"},
    };
    SettingsManager& settings = SettingsManager::sharedInstance();
    for (const auto& c : cases) {
        CAPTURE(c.modes);
        settings.mainScreenLayout = c.layout;
        settings.swapGrenadesHostages = c.swap;
        settings.singlePlayModeTest = c.singlePlay;
        OtherModesPopupView* popup = open();
        std::vector<ModeView*> cards = parts<ModeView>(popup);
        // y grows upwards, so the largest comes first and the names read from top to bottom,
        // whatever the order in which the cards were added.
        std::ranges::sort(cards, std::greater(), [](const ModeView* card) { return card->position().y; });
        std::string modes;
        for (const ModeView* card : cards) modes += (modes.empty() ? "" : ", ") + card->title;
        CHECK(modes == c.modes);
        popup->hideStatic();
    }
}

TEST_CASE_FIXTURE(ModesStage, "the VIPs' card comes with the VIP time, and leads to their levels while that lasts") {
    OtherModesPopupView* popup = open();
    CHECK(!part<VIPMenuModeView>(popup));
    // The popup is already open, so its card has to be added by the purchase itself.
    progress.world->didPurchaseVIP();
    auto* card = part<VIPMenuModeView>(popup);
    REQUIRE(card);
    card->forcedButtonClick();
    stage.step(40);
    VIPPopup* screen = part<VIPPopup>(stage.scene);
    REQUIRE(screen);
    // The list is only hidden below the VIPs' screen and still belongs to the scene; the event
    // that follows is what removes it.
    CHECK(!popup->isVisible());

    // The player goes on to a new mode from a level: the list closes below the screen that covers it.
    Events::post(Notifications::gameSceneWillHideForMode, progress.world->seasonsLock);
    stage.step(30);
    CHECK(!part<OtherModesPopupView>(stage.scene));
    // With the list gone, closing the screen must not bring it back, so the scene ends up empty.
    screen->hide();
    stage.step(40);
    CHECK(stage.scene->children().empty());

    popup = open();
    // The card stays in the open list when the VIP time ends, but its click no longer leads
    // anywhere.
    progress.world->updateVIPAndNotify(false);
    part<VIPMenuModeView>(popup)->forcedButtonClick();
    stage.step(40);
    CHECK(!part<VIPPopup>(stage.scene));
}

TEST_CASE_FIXTURE(ModesStage, "the VIPs' card counts down once the day's level was played") {
    const EventClock clock;
    progress.world->didPurchaseVIP();
    const auto* card = part<VIPMenuModeView>(open());
    CHECK(textsOf(card) == "");
    // Named in full because this fixture's own open() hides the one that starts a level.
    LevelStage::open(level(WorldPositionVIP, 0));
    // No win is needed: opening the level and quitting it already starts the countdown on the
    // card.
    scene->quitInternal();
    stage.step(30);
    CHECK(textsOf(card).starts_with("NEXT LEVEL IN"));
}

TEST_CASE_FIXTURE(ModesStage, "a mini game opens with its lock, and shows the record") {
    OtherModesPopupView* modes = open();
    modes->openMiniGames();
    stage.step(40);
    MiniGameDescriptor* game = progress.world->miniGames.front();
    const MiniGameItem* item = part<MiniGameItem>(stage.scene);
    // While it is locked, the item shows the stars collected so far out of those needed, and a tap
    // on it leaves the scene as it is.
    CHECK(textsOf(item) == engine::format("BRICK COUNTDOWN, 0/%d, COLLECT STARS", Economy::starsForBulletz));
    tap(item);
    CHECK(Scenes::running() == stage.scene);

    game->lock->forceUnlocked();
    CHECK(textsOf(item) == "BRICK COUNTDOWN, PLAY");
    // The list below the mini games' popup learns of the unlocking too.
    CHECK(textsOf(modes).ends_with("MINI GAMES, NEW"));
    tap(part<TextMaskedButtonWithBackground>(item));
    stage.step(30);
    auto* played = dynamic_cast<MiniGameScene*>(Scenes::running());
    REQUIRE(played);
    CHECK(played->miniGame == game);
    // The record is set while the game covers the item, which must show it once the player is
    // back.
    game->setBestScore(12);
    played->quitInternal(false);
    stage.step(45);
    CHECK(textsOf(item) == "BRICK COUNTDOWN, BEST: 12, PLAY");
}

TEST_CASE_FIXTURE(ModesStage, "a mini game may open before its card is there") {
    const engine::ObjectPool pool;
    auto* popup = OtherModesPopupView::create();
    // Unlocked between create() and open(), when the popup exists but its cards don't: the news
    // must neither fail for want of a card nor be lost.
    progress.world->miniGames.front()->lock->forceUnlocked();
    popup->open();
    CHECK(textsOf(popup).ends_with("MINI GAMES, NEW"));
}
