#pragma once

#include "minigames/NoPhysicsGameViewDelegate.h"
#include "overlays/SuccessAlertViewDelegate.h"
#include "play/GameViewDelegate.h"
#include "scenes/PlayScene.h"
#include "themes/ThemeType.h"

#include <span>
#include <string>
#include <vector>

class MiniGameDescriptor;
class Theme;

// Plays a mini game, tells score and record, pays the coins, and starts it again in other colours.
class MiniGameScene : public PlayScene,
                      public NoPhysicsGameViewDelegate,
                      public GameViewDelegate,
                      public SuccessAlertViewDelegate {
public:
    static void open(MiniGameDescriptor* miniGame);  // over the running scene, as lists do
    static MiniGameScene* create() { return make<MiniGameScene>(); }
    bool init() override;
    void setMiniGame(MiniGameDescriptor* newMiniGame);  // once, before the scene enters
    void quitInternal(bool fromPopup);

    int currentScore() const;
    Theme* randomTheme(const Theme* current) const;  // another one, if there is any
    static int multiplierForScore(int, int score) { return score >= 500 ? 3 : 2; }

    void noPhysicsGameViewQuit(NoPhysicsGameView*) override { quitInternal(false); }
    void noPhysicsGameViewGameOver(NoPhysicsGameView*) override { gameOver(); }
    bool noPhysicsGameViewShouldDisplaySecondChance(NoPhysicsGameView*) override { return false; }
    void gameViewQuit(GameView*) override { quitInternal(false); }
    void gameViewGameOver(GameView*) override { gameOver(); }

    bool successAlertViewShouldDelayIndex(SuccessAlertView*) override;
    void successAlertViewQuit(SuccessAlertView*) override { quitInternal(true); }
    void successAlertViewNext(SuccessAlertView*) override {}
    void successAlertViewRestart(SuccessAlertView*) override;
    bool successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView*, ContentLockedDescriptor*) override { return false; }

    UnownedPtr<MiniGameDescriptor> miniGame = nullptr;
    std::vector<Theme*> themePool;
    using PlayScene::game;
    using PlayScene::successAlertView;

private:
    void createThemesWithTypes(std::span<const ThemeType> types);
    void gameOver();
    void willLeave() override;

    // What is reported
    void trackPlaying();
    void trackDNAEvent(const std::string& name, int score, int coins = -1);  // below 0: without them
    void eventAccount();
};
