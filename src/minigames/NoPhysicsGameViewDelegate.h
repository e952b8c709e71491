#pragma once

class NoPhysicsGameView;

// What the owner of a mini game hears of it.
class NoPhysicsGameViewDelegate {
public:
    virtual void noPhysicsGameViewQuit(NoPhysicsGameView*) = 0;
    virtual void noPhysicsGameViewGameOver(NoPhysicsGameView*) = 0;

    // True: the owner offers the player to go on, and answers with applySecondChance or cancelSecondChance.
    virtual bool noPhysicsGameViewShouldDisplaySecondChance(NoPhysicsGameView*) = 0;

protected:
    ~NoPhysicsGameViewDelegate() = default;
};
