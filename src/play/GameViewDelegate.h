#pragma once

class GameView;

// What a level's owner hears of it, often while its world steps: load the next level later.
class GameViewDelegate {
public:
    virtual void gameViewDidLayout(GameView*) {}
    virtual void gameViewDidSlice(GameView*) {}
    virtual void gameViewLevelComplete(GameView*) {}  // once
    virtual void gameViewQuit(GameView*) {}
    virtual void gameViewReset(GameView*) {}     // before a restart runs
    virtual void gameViewDidReset(GameView*) {}  // an animated restart has finished
    virtual void gameViewGameOver(GameView*) {}  // the level can no longer be won
    virtual void gameViewNeedsReset(GameView*) {}

protected:
    ~GameViewDelegate() = default;
};
