#pragma once

#include "engine/Geometry.h"

#include <string>

class GameView;

// Plays a level that is on stage, frame by frame, as a player with a steady hand would.
class Attempt {
public:
    explicit Attempt(GameView* view);

    // At a design point from the field's centre, y down, as in a level file.
    void shoot(engine::Point target);

    // Until the outcome is known, or nothing moves any more, or the frames are over.
    void wait(int longest = longestWait);
    static constexpr int longestWait = 600;

    bool isDecided() const;
    bool isWon() const;
    std::string report() const;  // as JSON

private:
    void step();
    int countAlive(bool hostages) const;

    GameView* view;
    int victims, hostages, frames = 0;
};
