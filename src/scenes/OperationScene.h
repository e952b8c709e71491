#pragma once

#include "overlays/SuccessAlertViewDelegate.h"
#include "play/GameViewDelegate.h"
#include "scenes/PlayScene.h"

#include <string>

class LevelDescriptor;
class OperationDescriptor;
class OperationSceneDelegate;

// Plays a run of an operation, one level after the other. Who sets the operation creates the game
// and enters the scene.
class OperationScene : public PlayScene, public GameViewDelegate, public SuccessAlertViewDelegate {
public:
    static OperationScene* create() { return make<OperationScene>(); }
    bool init() override;
    void createGame();  // nothing for an operation without levels
    void loadLevel(LevelDescriptor* level);
    LevelDescriptor* newLevel();  // that comes next in the run; null without levels
    void quitInternal() { leave(); }

    void gameViewLevelComplete(GameView*) override;
    void gameViewQuit(GameView*) override;
    void gameViewDidReset(GameView*) override;

    bool successAlertViewShouldDelayIndex(SuccessAlertView*) override;
    void successAlertViewQuit(SuccessAlertView*) override { quitInternal(); }
    void successAlertViewNext(SuccessAlertView*) override;
    void successAlertViewRestart(SuccessAlertView*) override {}
    bool successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView*, ContentLockedDescriptor*) override { return false; }

    UnownedPtr<OperationDescriptor> operation = nullptr;
    UnownedPtr<OperationSceneDelegate> operationView = nullptr;  // that opened the scene
    UnownedPtr<GameView> gameView = nullptr;
    using PlayScene::successAlertView;

private:
    void willLeave() override;
    void showSuccessLayer(float delay, bool threeStars);
    void trackDNAEvent(const std::string& name, bool withDuration);
};
