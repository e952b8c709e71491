#pragma once

#include <limits>

// Plays a sound whenever it is asked to, but not again before its interval is over.
class RepeatSoundPlayer {
public:
    virtual ~RepeatSoundPlayer() = default;
    void play();
    void reset() { lastPlayTime = never; }

    double minimumInterval = 0;  // in seconds

protected:
    virtual void playSoundToExtend() {}

private:
    static constexpr double never = -std::numeric_limits<double>::infinity();
    double lastPlayTime = never;
};
