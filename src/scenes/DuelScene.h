#pragma once

#include "minigames/DuelConnection.h"
#include "minigames/DuelGameViewDelegate.h"
#include "minigames/DuelTurnDescriptor.h"
#include "minigames/PVPGameOverViewDelegate.h"
#include "play/GameViewDelegate.h"
#include "scenes/PlayScene.h"
#include "services/ApplicationUtils.h"

#include <optional>
#include <string>

class DuelGameView;
class LoadingLayerView;
class OnlinePopup;
class OnlinePopupRoom;
class PVPGameOverView;

// Plays duels in a room against one opponent, pays their coins and counts their results. Who
// creates it has taken the fee, and sets lobby, room and opponent.
class DuelScene : public PlayScene,
                  public DuelGameViewDelegate,
                  public GameViewDelegate,
                  public PVPGameOverViewDelegate,
                  public DuelConnectionDelegate {
public:
    static DuelScene* create() { return make<DuelScene>(); }
    DuelScene();
    ~DuelScene() override;
    bool init() override;
    void initialize(float);  // before the scene enters
    void prepareGameView();  // with the room's level
    void onEnterTransitionFinished() override;
    void quitGame(bool replay);  // back to the lobby, which may look for another opponent
    void quitMatch();

    UnownedPtr<OnlinePopup> lobby = nullptr;
    UnownedPtr<OnlinePopupRoom> room = nullptr;
    DuelOpponent opponent;
    UnownedPtr<DuelGameView> duelView = nullptr;
    UnownedPtr<PVPGameOverView> resultPopup = nullptr;

    // The last result
    int result = 0;  // DuelResult
    int coinsEarned = 0;
    bool victory = false;

    void duelGameViewDidPlay(DuelGameView* view, const DuelTurnDescriptor& turn) override;
    void duelGameViewDidSendEmoji(DuelGameView*, int index) override;
    void duelGameViewDraw(DuelGameView*) override;
    void duelGameViewVictory(DuelGameView*) override;
    void duelGameViewDefeat(DuelGameView*) override;
    void duelGameViewForfait(DuelGameView*) override;
    void duelGameViewRematchError(DuelGameView*) override;
    void duelGameViewError(DuelGameView*) override;
    void duelGameViewFinish(DuelGameView*) override;
    void gameViewQuit(GameView*) override;

    void pVPGameOverViewQuit(PVPGameOverView*) override;
    bool pVPGameOverViewReplay(PVPGameOverView*) override;
    bool pVPGameOverViewRematch(PVPGameOverView*) override;
    bool pVPGameOverViewShouldDelayAction(PVPGameOverView*, bool isRematch) override;

    void duelConnectionDidReceiveTurn(const rapidjson::Value& turn) override;
    void duelConnectionDidReceiveSteps(const rapidjson::Value& steps) override;
    void duelConnectionDidReceiveEmoji(int index) override;
    void duelConnectionDidAskRematch() override { opponentAsksRematch(true); }
    void duelConnectionDidTakeBackRematch() override { opponentAsksRematch(false); }
    void duelConnectionDidBeginRematch() override;
    void duelConnectionDidCancel() override;
    void duelConnectionDidLeave() override;
    void duelConnectionDidFail() override;

    void prepareGameOver() { victory = false; }
    void addVictory();
    void addDefeat();
    void addDraw();

private:
    void startMatch();
    void conclude(int newResult);
    void opponentGoes(int ending);  // the result of the match that he leaves
    void breakOff();
    std::optional<int> endingWithoutOpponent;  // once he has gone
    void showResult();

    // The opponent's turn may come before the player's, and even while the last one is shown.
    void simulateWhenBothPlayed();
    void takeOpponentTurn();
    std::optional<DuelTurnDescriptor> opponentTurn;

    // Messages may come twice or late: their number tells which turn they belong to.
    ValueMap numbered(ValueMap message) const;
    bool isOfThisTurn(const rapidjson::Value& message) const;
    int turnNumber = 0;  // goes on in a rematch

    // A rematch begins when the host says so.
    void waitForRematch();
    void cancelRematch();
    void endWaiting();
    void opponentAsksRematch(bool asks);
    void updateRematchButton();
    ForwardRefPtr<LoadingLayerView> waitingLayer;
    ApplicationUtils::Date waitingStart = 0;
    int rematchCount = 0;
    bool opponentWantsRematch = false;

    // What is reported
    void trackPlayEvent(const std::string& resultText) const;
    static void trackRematchQueueEvent(const std::string& reason, int count);
    std::string action;  // "Rematch" from the first one on
};
