/*
 * Plays levels, gifts and calendar days over a quiet hub, and checks what the player is then shown
 * and what is reported. The tests share one fixture, in which saved stars, opened locks and posted
 * notifications turn into popups of the running scene. Where an exact report counts, events() is
 * read once beforehand to empty the record. The settings are a shared instance, so the tests set
 * the counters and the layout they depend on.
 */
#include "ads/PexoraSdk.h"
#include "engine/Events.h"
#include "engine/Sprite.h"
#include "overlays/RewardPopupView.h"
#include "services/MainScreenLayout.h"
#include "services/Notifications.h"
#include "shell/MainScreenScene.h"
#include "tests/scenes/LevelStage.h"
#include "ui/GameModePopupView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/ContentLockedDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/Economy.h"
#include "world/PowerUpDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>
#include <algorithm>

namespace {

// A level over the hub, which hears what the player wins.
struct HubAndLevel : LevelStage {
    // The announcements over the level, which the player sees and puts away one by one.
    std::string announcements() {
        // Reads the visible popup's title and closes it until none is visible, so one that appears
        // when another closes is read in the same call. Popups that are there but hidden don't
        // count, and more than one visible at a time fails.
        for (std::string titles;;) {
            auto popups = parts<GameModePopupView>(Scenes::running());
            std::erase_if(popups, [](const PopupView* popup) { return !popup->contentMask->isVisible(); });
            if (popups.empty()) return titles;
            CHECK(popups.size() == 1);
            CHECK(std::ranges::none_of(parts<Sprite>(popups.front()), &Sprite::isPictureMissing));
            titles += (titles.empty() ? "" : ", ") + popups.front()->title;
            popups.front()->hideStatic();
        }
    }

    const ForwardRefPtr<MainScreenScene> hub = MainScreenScene::createQuiet();
};

}  // namespace

TEST_CASE_FIXTURE(HubAndLevel, "what a win opens is announced once") {
    const auto& levels = progress.world->worlds[WorldPositionClassic]->levels;
    progress.world->miniGames.resize(1);
    // The rows build on each other: the stars never shrink, and a mode announced in one row must
    // not come again in a later one, as the repeated count for the grenades shows.
    const struct {
        int stars;  // of all levels
        const char* titles;
    } wins[] = {
        {Economy::starsForGrenades - 1, ""},
        {Economy::starsForGrenades, "Grenades"},
        {Economy::starsForGrenades, ""},
        {Economy::starsForSeasons, "Seasons, Hostages"},
        {Economy::starsForMissions, "Mini games, Missions, Backfire"},
        {Economy::starsForMissions + 9, ""},
    };
    for (const auto& win : wins) {
        CAPTURE(win.stars);
        // 20 stars, for example, are six levels with three and a seventh with two.
        for (int i = 0; i < win.stars / 3; ++i) levels[i]->stars = 3;
        levels[win.stars / 3]->stars = win.stars % 3;
        // Saving one level is enough to have the new total noticed.
        progress.world->persistLevelDescriptor(levels[0]);
        CHECK(announcements() == win.titles);
    }

    // A season that came with an update
    progress.world->seasons.insert(progress.world->seasons.begin(), progress.world->seasons.front());
    // The second round asks again with nothing new and must stay silent.
    for (const char* titles : {"Seasons", ""}) {
        MainScreenScene::showModeAvailablePopupIfNecessary(false);
        CHECK(announcements() == titles);
    }

    // Duels, as soon as the hub leads to them
    SettingsManager::sharedInstance().mainScreenLayout = MainScreenLayoutCarousel;
    MainScreenScene::showModeAvailablePopupIfNecessary(false);
    CHECK(announcements() == "Duel");
    SettingsManager::sharedInstance().mainScreenLayout = MainScreenLayoutColumn;
}

TEST_CASE_FIXTURE(HubAndLevel, "a new mode can be played at once after a level, but not after a mission") {
    const struct {
        int world;
        ContentLockedDescriptor* opens;
        const char* event;
        bool canPlayNow;
    } wins[] = {{WorldPositionClassic, progress.world->grenadesLock, "Grenades Unlocked", true},
                {WorldPositionMissions, progress.world->hostagesLock, "Hostages Unlocked", false}};
    for (const auto& win : wins) {
        open(level(win.world, 0));
        // Empties the record, so that the search below finds only what comes after it.
        events();
        win.opens->forceUnlocked();
        CHECK(events().find(win.event) != std::string::npos);
        CHECK(part<GameModePopupView>(scene)->playNow == win.canPlayNow);
        scene->quitInternal();
        stage.step(20);
    }
}

TEST_CASE_FIXTURE(HubAndLevel, "a gift is offered after five wins, six more and seven more that bring no other news") {
    hasOffers = true;
    SettingsManager::sharedInstance().offerConditionIndex = 0;
    SettingsManager::sharedInstance().offerConditionCounter = 0;
    std::string offered;
    // The wins needed go 5, 6, 7 and then 5 again. The fifth win is due, but the character popup
    // is in the way, so the offer waits for win 6; from there 6 + 6 = 12, 12 + 7 = 19 and 19 + 5 =
    // 24.
    for (int wins = 1; wins <= 24; ++wins) {
        open(level(WorldPositionClassic, 2));
        if (wins == 5) MainScreenScene::showUnlockCharacterPopup(progress.world->characters[1]);
        win(1);
        if (part<RewardPopupView>(scene)) offered += " " + std::to_string(wins);
        scene->quitInternal();
        stage.step(20);
    }
    CHECK(offered == " 6 12 19 24");

    for (int i = 0; i < 30; ++i) {
        // 99 is beyond the longest wait of seven wins, so an offer is due at once.
        SettingsManager::sharedInstance().offerConditionCounter = 99;
        REQUIRE(MainScreenScene::showSpecialOffer());
        auto* offer = part<RewardPopupView>(Scenes::running());
        CHECK(offer->gift.powerUp != PowerUpTypeDefibrillator);  // which isn't in the game yet
        offer->hideStatic();
    }
}

TEST_CASE_FIXTURE(HubAndLevel, "an offered gift is given for each video that was paid") {
    const struct {
        const char* answers;  // p paid, u unpaid, - none; c closes the popup before
        int gifts;
        bool isOpen;
    } cases[] = {{"p", 3, false}, {"u", 0, true}, {"-", 0, true}, {"-p", 3, false}, {"up", 3, false}, {"cp", 3, false}};
    const PowerUpDescriptor* grenades = progress.world->powerUpForType(PowerUpTypeGrenade);
    // No video ends by itself here; the test sends the results.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    for (const auto& c : cases) {
        CAPTURE(c.answers);
        const int before = grenades->count;
        RewardPopupView* popup = RewardPopupView::create();
        popup->gift = {GiftTypePowerUp, PowerUpTypeGrenade, 3};
        popup->isOffer = true;
        popup->open();
        stepSlide();
        // One tap for each answer. With c the popup closes after the tap, and the p behind it
        // answers that same tap: the gift must come though the popup is gone. An unanswered tap
        // gets 125 steps, after which the button must work again, as in -p.
        for (const char* answer = c.answers; *answer; ++answer) {
            tap(part<TitleIconSpriteMaskedButtonWithBackground>(popup));
            if (*answer == 'c') {
                popup->hideStatic();
                ++answer;
            }
            if (*answer != '-') PexoraSdk::Jni_AdVideoResult(*answer == 'p' ? "dj_zudo#1" : "dj_zudo#0");
            stage.step(*answer == '-' ? 125 : 5);
        }
        CHECK(grenades->count == before + c.gifts);
        CHECK(popup->isShown() == c.isOpen);
        popup->hideStatic();
    }
}

TEST_CASE_FIXTURE(HubAndLevel, "each day of the calendar is reported, and a character presented") {
    const struct {
        DailyRewardDescriptor day;
        const char* events;
    } days[] = {
        {{.type = DailyRewardTypeCash, .amount = 100}, "bonusCollected=100"},
        {{.type = DailyRewardTypeTickets, .amount = 2}, "bonusCollected=2"},
        {{.type = DailyRewardTypeCharacter, .character = "killer_kong"},
         "UNLOCK_CHARACTER=0, universal_skin_click=0, bonusCollected=1"},
        {{.type = DailyRewardTypeMiniGame}, "bonusCollected=1"},
    };
    // A copy, because the table is const and the pointer posted below is not.
    for (auto day : days) {
        events();
        Events::post(Notifications::didGetDailyReward, &day.day);
        CHECK(events() == day.events);
    }
}
