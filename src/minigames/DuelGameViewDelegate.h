#pragma once

class DuelGameView;
struct DuelTurnDescriptor;

// What a duel's owner hears of it.
class DuelGameViewDelegate {
public:
    // How the match ends, before the players see it
    virtual void duelGameViewDraw(DuelGameView* view) = 0;
    virtual void duelGameViewVictory(DuelGameView* view) = 0;
    virtual void duelGameViewDefeat(DuelGameView* view) = 0;

    // From whoever connects the players; the view itself never tells them
    virtual void duelGameViewForfait(DuelGameView* view) = 0;  // the opponent gave up
    virtual void duelGameViewRematchError(DuelGameView* view) = 0;
    virtual void duelGameViewError(DuelGameView* view) = 0;

    virtual void duelGameViewFinish(DuelGameView* view) = 0;  // now they have seen it

    // The local player has decided. With both turns set, now or later, startSimulation goes on.
    virtual void duelGameViewDidPlay(DuelGameView* view, const DuelTurnDescriptor& turn) = 0;
    virtual void duelGameViewDidSendEmoji(DuelGameView*, int /*index*/) {}

protected:
    ~DuelGameViewDelegate() = default;
};
