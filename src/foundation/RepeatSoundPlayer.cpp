/*
 * Counts the interval from the last sound played, so refused calls don't prolong it.
 */
#include "foundation/RepeatSoundPlayer.h"

#include "engine/Clock.h"

void RepeatSoundPlayer::play() {
    const double now = engine::Clock::monotonic();
    if (now - lastPlayTime < minimumInterval) return;
    lastPlayTime = now;
    playSoundToExtend();
}
