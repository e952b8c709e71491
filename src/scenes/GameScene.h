#pragma once

#include "engine/Value.h"
#include "overlays/SuccessAlertViewDelegate.h"
#include "play/GameViewDelegate.h"
#include "scenes/PlayScene.h"
#include "scenes/WorldIntroductionCinematicViewDelegate.h"

#include <string>

class LevelDescriptor;

// Plays a level and goes on to the next one. A mission is a level of several steps, which share
// their shots; what is won counts when the last one is.
class GameScene : public PlayScene,
                  public GameViewDelegate,
                  public SuccessAlertViewDelegate,
                  public WorldIntroductionCinematicViewDelegate {
public:
    // GameScene.cpp: from the choice of a level to its first frame, and out again
    static void open(LevelDescriptor* level);  // over the running scene, as lists and tiles do
    static GameScene* create() { return make<GameScene>(); }
    bool init() override;
    void onEnterTransitionFinished() override;

    void loadLevel(LevelDescriptor* newLevel, bool withIntroduction);
    void startLevel(LevelDescriptor* newLevel);  // the same without introduction and tutorial
    void loadCurrentLevel(bool animated);        // a mission's present step, or the level again
    void showTutorialPopup(float delay);
    void worldIntroductionCinematicViewDidHide(WorldIntroductionCinematicView*) override;
    void quitInternal() { leave(); }

    UnownedPtr<LevelDescriptor> level = nullptr;
    bool vipLevel = false, missionLevel = false;  // as its world says
    bool forceTutorial = false;                   // the next one is shown once more
    UnownedPtr<GameView> gameView = nullptr;
    using PlayScene::successAlertView;

private:
    void willLeave() override;
    void showLevel();  // of a mission its present step
    WorldIntroductionCinematicView* createIntroduction();
    bool tutorialOnEnter = false;

public:
    // GameScene_completion.cpp: what a win brings
    void gameViewLevelComplete(GameView*) override;
    int addCoinsForStars(LevelDescriptor* wonLevel);  // since its saved state; stored with the level
    void playVictory(GameView* view);
    void showResult(float delay);  // in seconds; the panel knows stars and coins
    void showMissionStep(float delay);

private:
    void completeLevel();
    int saveResult(int stars, bool skipped);
    void saveCounters();

public:
    // GameScene_replies.cpp: to the play view, and to the panel after a win
    void gameViewQuit(GameView*) override;
    void gameViewReset(GameView*) override;
    void gameViewDidReset(GameView*) override;
    void gameViewGameOver(GameView*) override;
    void successAlertViewDidGet3Stars(SuccessAlertView*, LevelDescriptor* wonLevel) override;
    bool successAlertViewShouldDelayIndex(SuccessAlertView*) override;
    void successAlertViewQuit(SuccessAlertView*) override;
    void successAlertViewNext(SuccessAlertView*) override;
    void successAlertViewRestart(SuccessAlertView*) override;
    void successAlertViewStopGameView(SuccessAlertView*) override;
    void successAlertViewStartGameView(SuccessAlertView*) override;
    bool successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView* view, ContentLockedDescriptor* lock) override;

private:
    void goOnTo(LevelDescriptor* nextLevel);
    void rewindMission();
    void changeBehindMask(std::function<void()> change, std::function<void()> done = {});

public:
    // GameScene_reports.cpp: to the publisher and to the game service
    void trackDNAEvent(const std::string& name);
    void eventAccount(int complete);  // 1 or, after a loss, 0

private:
    ValueMap levelParameters() const;
    void trackCompletion(int coins, int stars);
    void trackMilestone();
    void trackPlayNow(const std::string& mode);
    void reportScore(const LevelDescriptor* wonLevel);
};
