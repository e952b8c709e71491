/*
 * Leads from the operation's buttons into a run and back. A click signs in, pays the entry unless
 * a video did, stores the new run and opens the game scene; a run in progress is resumed at once,
 * without a new payment. Since answers come later, each callback holds a reference to the view and
 * checks the state again before it acts. When the scene closes, the lower area is rebuilt.
 */
#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Frame.h"
#include "engine/Scene.h"
#include "operations/OperationView.h"
#include "scenes/OperationScene.h"
#include "services/SoundManager.h"
#include "ui/LoadingLayerView.h"
#include "ui/LoadingLayerViewPage.h"
#include "ui/TitleBarView.h"
#include "world/OperationDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

constexpr float returnTime = 0.3f;  // seconds, of the scene's slide
constexpr float unseenTime = 0.2f;  // of a wait: a short one doesn't flicker

LoadingLayerView* showLoadingLayer() {
    LoadingLayerView* layer = LoadingLayerView::create();
    layer->show();
    layer->pushPage(LoadingLayerViewPage::activityOnlyPage());
    return layer;
}

}  // namespace

// didUpdateLeaderboard hides and releases this layer.
void OperationView::createLoadingLayer() {
    loadingLayer = showLoadingLayer();
}

// No service asks who the player is: everybody is signed in a frame later.
void OperationView::signInToNakama(std::function<void(bool)> completion) {
    ForwardRefPtr<LoadingLayerView> layer;
    // A wait layer is shown only if the popup is in front, so it doesn't cover a game scene. Its
    // parts appear after 0.2 seconds; the completion hides the layer a frame later, mostly before
    // they are seen.
    if (isInFront()) {
        layer = showLoadingLayer();
        for (const auto& part : layer->children()) {
            part->setVisible(false);
            part->run(Actions::sequence({Actions::delay(unseenTime), Actions::show()}));
        }
    }
    // The completion runs after the caller has returned, so callers must not count on its effects
    // right after the call.
    Frame::post([layer, completion = std::move(completion)] {
        if (layer) layer->hide();
        completion(true);
    });
}

// Answers may come when the popup has closed, or when a scene lies over it.
bool OperationView::isInFront() const {
    return isShown() && parent() == Scenes::running();
}

void OperationView::buttonAction() {
    if (operation->inProgress) return playOperation();
    const ForwardRefPtr<OperationView> kept = this;
    signInToNakama([kept](bool signedIn) {
        // The checks run from left to right, and payEntry must stay last because it spends. After
        // two quick clicks the second callback finds inProgress set and doesn't pay again.
        if (!signedIn || !kept->isInFront() || kept->operation->inProgress || !kept->payEntry()) return;
        kept->enterRun();
        kept->playOperation();
    });
}

// What is paid is stored with the run that begins.
bool OperationView::payEntry() {
    const OperationCostType type = operation->costType();
    if (type == OperationCostTypeFree) return true;
    const bool isCash = type == OperationCostTypeCash;
    // A cost type that is neither free, cash nor tickets lets nobody in.
    if (!isCash && type != OperationCostTypeTicket) return false;
    WorldManager& world = WorldManager::sharedInstance();
    const int fee = operation->increasedCostAmount();
    // If the player has too little, the matching counter shakes and no run begins. The event is
    // sent only after a payment, with the fee as a negative amount: 50 coins count as -50.
    if (!(isCash ? world.user->spendCoins(fee) : world.user->spendTickets(fee))) {
        isCash ? titleBar->shakeCoins() : titleBar->shakeTickets();
        return false;
    }
    const char* item = isCash ? "cash" : "tickets";
    VorlanManager::sharedInstance().trackGameEconomyEvent("operation_fee", "consumed", item, -fee, "operations", "", -1,
                                                          operation->referenceId);
    return true;
}

void OperationView::enterRun() {
    // The event goes out before completes is raised, so its flag tells whether there was an
    // earlier run: false for the first, true from the second on.
    VorlanManager::sharedInstance().trackEvent("operation_entry",
                                               operation->dnaEventOperationEntry(operation->completes > 0));
    operation->playing = operation->inProgress = true;
    ++operation->completes;
    operation->persist();
}

// What a video has paid for counts in any case.
void OperationView::rewardVideoButtonAction() {
    const ForwardRefPtr<OperationView> kept = this;
    VideoGateway::showRewardedInterstitial("homg_zudo", [kept] {
        if (kept->operation->inProgress) return kept->playOperation();
        kept->signInToNakama([kept](bool signedIn) {
            if (!signedIn || kept->operation->inProgress) return;
            kept->enterRun();
            kept->playOperation();
        });
    });
}

void OperationView::playOperation() {
    if (!isInFront()) return;
    SoundManager::sharedInstance().playOpen();
    OperationScene* scene = OperationScene::create();
    // The scene needs its view and operation before createGame, and is entered when the game is
    // there.
    scene->operationView = this;
    scene->operation = operation;
    scene->createGame();
    scene->enter();
}

void OperationView::willCloseGameScene() {
    // The refresh waits until the scene has slid away; it also reports the run if that is over.
    run(Actions::sequence({Actions::delay(returnTime), Actions::call([this] { refreshOperation(); })}));
}
