/*
 * Gives scenes with a game their frame and their way in and out. Init creates the masked view, so
 * it must succeed before host can put a game into it; the panel lies above both by its z order.
 * Enter pushes the scene, and leave quiets the game, lets the subclass act in willLeave and then
 * removes the scene.
 */
#include "scenes/PlayScene.h"

#include "ads/GDPRManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "overlays/SuccessAlertView.h"
#include "play/PlayNode.h"
#include "scenes/pop_scene_with.h"
#include "services/SoundManager.h"
#include "ui/MaskedView.h"
#include "ui/PopupView.h"

namespace {

constexpr float slideTime = 0.3f;  // seconds
constexpr int successAlertZ = 10;

Rect screenFrame() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    return {0, screen.height, screen.width, screen.height};
}

}  // namespace

bool PlayScene::init() {
    if (!Scene::init()) return false;
    GDPRManager::sharedInstance().addNotGrantedBannerToScene(this);
    maskedView = MaskedView::create();
    maskedView->rect(screenFrame());
    addChild(maskedView);
    return true;
}

void PlayScene::host(PlayNode* newGame) {
    game = newGame;
    maskedView->getMaskedNode()->addChild(game);
}

void PlayScene::createSuccessAlertView(SuccessAlertViewDelegate* delegate) {
    successAlertView = SuccessAlertView::create();
    successAlertView->delegate = delegate;
    successAlertView->setFrame(screenFrame());
    addChild(successAlertView, successAlertZ);
}

void PlayScene::enter() {
    if (const Scene* below = Scenes::running()) {
        for (const auto& node : below->children())  // a popup that stays open keeps no ad over the game
            if (auto* popup = dynamic_cast<PopupView*>(node.get())) popup->closeOrginAd();
    }
    Scenes::push(this, slideTime, Edge::Bottom);
    InteractionsManager::sharedInstance().ignoreInteractionsBriefly();
}

void PlayScene::leave(std::function<void()> completion) {
    // Quit can be asked for again while the scene slides out. A second pop would take the scene
    // below as well.
    if (isLeaving) return;
    isLeaving = true;
    stopAllActions();  // cards and offers that were still to come would open in the scene below
    if (game) {
        game->stopAllActions();
        game->pauseDisplayStack();
    }
    SoundManager::sharedInstance().playClose();
    // Called while the scene still runs and game is still set, so overrides can read both.
    willLeave();
    // The sliding transition needs a scene to slide in; without one the scene is simply popped.
    if (Scenes::belowRunning()) {
        Scenes::push(pop_scene_with::create(slideTime, std::move(completion)));
    } else {
        Scenes::pop();
    }
    InteractionsManager::sharedInstance().ignoreInteractionsBriefly();
}
