/*
 * Opens the hub in its different layouts and checks which popups and offers it brings up. The
 * fixture sets the layout before it creates the scene, as the view inside depends on it, and finds
 * that view by its type. The hubs are created quiet, so a test that wants announcements turns
 * opensByItself on, and then counts a launch or asks for the popup.
 */
#include "ads/VorlanManager.h"
#include "engine/Clock.h"
#include "engine/Events.h"
#include "mainscreen/DecorationUpgradeBubble.h"
#include "mainscreen/MainScreenView.h"
#include "mainscreen/MainScreenViewSB.h"
#include "mainscreen/SeasonModePopup.h"
#include "services/MainScreenLayout.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "tests/shell/HubStage.h"
#include "ui/ExitView.h"
#include "ui/GameModePopupView.h"
#include "world/EventManager.h"
#include "world/OperationDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct LayoutStage : HubStage {
    // The settings outlive the fixture, so the column is put back for the next test.
    ~LayoutStage() { settings.mainScreenLayout = MainScreenLayoutColumn; }

    template <class View>
    View* open(MainScreenLayout layout) {
        settings.mainScreenLayout = layout;
        HubStage::open(MainScreenScene::createQuiet());
        return part<View>(hub);
    }
    // The operation runs from 1000 before now to 1000 after, and the server's date is set equal to
    // the local one, so that both agree that it is running.
    void runOperation() const {
        auto& operation = EventManager::sharedInstance().operations.emplace_back(new OperationDescriptor);
        operation->startDate = Clock::now() - 1000;
        operation->endDate = Clock::now() + 1000;
        player.world->lastServerDate = player.world->lastServerDateLocalTime = Clock::now();
    }
    static void launch(int count) {
        // Stored one short, since appIsOpened counts the launch itself.
        Store::setInt("LAUNCH_COUNT_KEY", count - 1);
        VorlanManager::sharedInstance().appIsOpened();
    }
    SettingsManager& settings = SettingsManager::sharedInstance();
};

}  // namespace

TEST_CASE_FIXTURE(LayoutStage, "the secret base waits with its offers until its list of modes has closed") {
    auto* view = open<MainScreenViewSB>(MainScreenLayoutSecretBase);
    view->openOtherMissions();
    // Five times the 60 steps that suffice once the list is closed.
    stage.step(300);
    CHECK(parts<DecorationUpgradeBubble>(view).empty());
    part<PopupView>(hub)->hide();
    stage.step(60);
    CHECK(parts<DecorationUpgradeBubble>(view).size() == 2);
    goBack();
    CHECK(part<ExitView>(hub));
}

TEST_CASE_FIXTURE(LayoutStage, "whoever plays the seasons at once finds them in each layout") {
    for (const auto layout : {MainScreenLayoutColumn, MainScreenLayoutCarousel, MainScreenLayoutSecretBase}) {
        CAPTURE(layout);
        open<Node>(layout);
        Events::post(Notifications::gameSceneWillHideForMode, player.world->seasonsLock);
        stage.step(60);
        CHECK(part<SeasonModePopup>(hub));
    }
}

TEST_CASE_FIXTURE(LayoutStage, "a running operation is announced once, to players who know the game and can open it") {
    runOperation();
    // Silent visits come before the announced one, so they also show that a visit without the
    // popup doesn't use it up. The fifth launch is silent because the fourth announced it.
    const struct {
        MainScreenLayout layout;
        int launches;
        bool isAnnounced;
    } visits[] = {
        {MainScreenLayoutColumn, 4, false},   {MainScreenLayoutSecretBase, 4, false},
        {MainScreenLayoutCarousel, 3, false}, {MainScreenLayoutCarousel, 4, true},
        {MainScreenLayoutCarousel, 5, false},
    };
    for (const auto& visit : visits) {
        CAPTURE(&visit - visits);
        open<MainScreenViewBase>(visit.layout)->opensByItself = true;
        launch(visit.launches);
        CHECK((part<GameModePopupView>(hub) != nullptr) == visit.isAnnounced);
    }
}

TEST_CASE_FIXTURE(LayoutStage, "the carousel announces nothing while one of its popups covers it") {
    runOperation();
    launch(4);

    auto* view = open<MainScreenView>(MainScreenLayoutCarousel);
    view->openShop();
    stepSlide();
    view->opensByItself = true;
    view->showOperationPopupIfNecessary();
    CHECK(!part<GameModePopupView>(hub));
    // Closing the shop is enough: the announcement follows without another call.
    part<PopupView>(hub)->hide();
    CHECK(part<GameModePopupView>(hub));
}
