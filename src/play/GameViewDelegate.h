#pragma once

class GameView;

// What a level's owner hears of it, often while its world steps: load the next level later.
class GameViewDelegate {
public:
    virtual void gameViewDidLayout(GameView*) {}
    virtual void gameViewDidSlice(GameView*) {}
    virtual void gameViewLevelComplete(GameView*) {}  // once, perhaps after gameViewGameOver: call resetMenu
    virtual void gameViewQuit(GameView*) {}
    virtual void gameViewReset(GameView*) {}       // the player wants to restart: that's up to the owner
    virtual void gameViewDidReset(GameView*) {}    // the view restarts, and builds the level next
    virtual void gameViewGameOver(GameView*) {}    // lost, unless what still moves wins it
    virtual void gameViewNeedsReset(GameView*) {}  // the reset bar comes

protected:
    ~GameViewDelegate() = default;
};
