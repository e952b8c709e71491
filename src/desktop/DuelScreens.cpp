#include "desktop/DuelScreens.h"

#include "minigames/PVPGameOverView.h"
#include "minigames/PVPGameOverViewDelegate.h"
#include "services/LocalizationManager.h"
#include "themes/ThemeManager.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

// Each choice that the player can pay for closes the popup.
struct : PVPGameOverViewDelegate {
    void pVPGameOverViewQuit(PVPGameOverView* view) override { view->hide(); }
    bool pVPGameOverViewReplay(PVPGameOverView* view) override {
        const bool paid = WorldManager::sharedInstance().user->canSpendCoin(view->price);
        if (paid) view->hide();
        return paid;
    }
    bool pVPGameOverViewRematch(PVPGameOverView* view) override { return pVPGameOverViewReplay(view); }
    bool pVPGameOverViewShouldDelayAction(PVPGameOverView*, bool) override { return false; }
} listener;

}  // namespace

void DuelScreens::result() {
    PVPGameOverView* popup = PVPGameOverView::create();
    popup->gameOverDelegate = &listener;
    popup->opponentCharacter = ThemeManager::sharedInstance().characterForType("killer_duel_king");
    popup->playerName = LocalizationManager::sharedInstance().getLocalizedString("operation.leaderboard.me");
    popup->opponentName = "Robin";
    popup->price = 50;
    popup->rewardCoins = 2 * popup->price;
    popup->open();
}
