/*
 * Opens single screens of the duel directly, with fixed names, characters and prices. The
 * introduction gets a scene of its own and takes it off the stack when it ends; the two matches go
 * through the lobby, where the fitting room is started at once and DuelRival is told to answer
 * without delay. The result popup reports to a listener that lives as long as the process.
 */
#include "desktop/DuelScreens.h"

#include "desktop/DuelRival.h"
#include "engine/Scene.h"
#include "mainscreen/PVPCinematicView.h"
#include "minigames/DuelRoomTable.h"
#include "minigames/OnlinePopup.h"
#include "minigames/OnlinePopupRoom.h"
#include "minigames/PVPGameOverView.h"
#include "minigames/PVPGameOverViewDelegate.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "themes/ThemeManager.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr const char *playerName = "operation.leaderboard.me", *opponent = "killer_duel_king", *opponentName = "Robin";

// Each choice that the player can pay for closes the popup.
struct : PVPGameOverViewDelegate {
    void pVPGameOverViewQuit(PVPGameOverView* view) override { view->hide(); }
    bool pVPGameOverViewReplay(PVPGameOverView* view) override {
        // Without enough coins the popup stays open and the caller gets false.
        const bool paid = WorldManager::sharedInstance().user->canSpendCoin(view->price);
        if (paid) view->hide();
        return paid;
    }
    bool pVPGameOverViewRematch(PVPGameOverView* view) override { return pVPGameOverViewReplay(view); }
    bool pVPGameOverViewShouldDelayAction(PVPGameOverView*, bool) override { return false; }
} listener;

constexpr int fee = 50;

void play(DuelRoomMode mode) {
    // The lobby is given the running scene's first child, so a scene with a child has to be on
    // stage.
    auto* lobby = static_cast<OnlinePopup*>(Doors::openDuels(Scenes::running()->children().front(), nullptr));
    // Must come before internal_play, as the flag holds for the next search.
    DuelRival::instance().answersAtOnce = true;
    for (OnlinePopupRoom* room : lobby->rooms)
        if (room->mode == mode && room->entryFee == fee) lobby->internal_play(room);
}

}  // namespace

void DuelScreens::introduction() {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    PVPCinematicView* view = PVPCinematicView::create();
    view->theme = looks.themeForType(ThemeTypeCity);
    view->left = {looks.currentCharacter, localized(playerName), 12};
    view->right = {looks.characterForType(opponent), opponentName};
    view->completion = [] { Scenes::pop(); };
    Scene* scene = Scene::create();
    Scenes::push(scene);
    scene->addChild(view);
    view->prepare();
    view->animate();
}

void DuelScreens::bullets() {
    play(DuelRoomModeBullets);
}

void DuelScreens::grenades() {
    play(DuelRoomModeGrenades);
}

void DuelScreens::result() {
    PVPGameOverView* popup = PVPGameOverView::create();
    popup->gameOverDelegate = &listener;
    popup->opponentCharacter = ThemeManager::sharedInstance().characterForType(opponent);
    popup->playerName = localized(playerName);
    popup->opponentName = opponentName;
    popup->price = fee;
    // Twice the fee: 100 coins for 50.
    popup->rewardCoins = 2 * popup->price;
    popup->open();
}
