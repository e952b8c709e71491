/*
 * Checks at which page the main screen's carousel opens and in which order its modes come, and how
 * many players a mode button reports for a given time. The fixture builds the screen by hand: it
 * gives the view its scene, keeps it from opening by itself, initializes it and only then adds it.
 * The swap setting and the stored last world have to be written before open(), since the page is
 * chosen while the view is set up.
 */
#include "engine/ScrollView.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/MainScreenView.h"
#include "mainscreen/ModeButton.h"
#include "services/SettingsManager.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>

namespace {

struct CarouselStage : PopupStage {
    // The settings are a shared singleton, so the swap of the last case would otherwise reach
    // later tests.
    ~CarouselStage() { SettingsManager::sharedInstance().swapGrenadesHostages = 0; }

    MainScreenView* open() {
        MainScreenView* view = MainScreenView::create();
        view->hubScene = stage.scene;
        view->opensByItself = false;
        view->initializeView();
        stage.scene->addChild(view);
        return view;
    }

    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(CarouselStage, "the carousel opens at the mode that was played last") {
    // The page follows the mode, not a fixed index: with the swap, hostages move from page 2 to
    // page 1. A season has no page here, so the carousel falls back to page 0.
    const struct {
        int swap, lastWorld;
        const char* modes;
        int page;
    } cases[] = {
        {0, WorldPositionClassic, " classic grenades hostages friendly_fire missions", 0},
        {0, WorldPositionMissions, " classic grenades hostages friendly_fire missions", 4},
        {0, WorldPositionHostages, " classic grenades hostages friendly_fire missions", 2},
        {1, WorldPositionHostages, " classic hostages grenades friendly_fire missions", 1},
        {0, firstSeason, " classic grenades hostages friendly_fire missions", 0},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        SettingsManager::sharedInstance().swapGrenadesHostages = c.swap;
        Store::setInt("LAST_WORLD_PLAYED_KEY", c.lastWorld);
        MainScreenView* view = open();
        std::string modes;
        for (const GameModeView* page : parts<GameModeView>(view)) modes += " " + page->world->gameMode();
        CHECK(modes == c.modes);
        CHECK(part<PageView>(view)->currentPage() == c.page);
        view->removeFromParent();
    }
}

TEST_CASE("most players are online in the evening, and at the weekend") {
    // Counted from the Unix epoch, a Thursday, whole weeks plus three days end at midnight before
    // Sunday. So the cases are Sunday at 0, 6 and 18 o'clock, Saturday at 18 and Thursday at 6.
    constexpr int hour = 60 * 60, day = 24 * hour, sunday = 1000 * 7 * day + 3 * day;
    const struct {
        int date, thousands;
    } cases[] = {
        {sunday, 350},
        {sunday + 6 * hour, 250},
        {sunday + 18 * hour, 450},
        {sunday - 6 * hour, 425},
        {sunday - 3 * day + 6 * hour, 225},
    };
    for (const auto& c : cases) {
        CAPTURE(c.date);
        CHECK(ModeButton::playersOnline(c.date) == c.thousands);
    }
}
