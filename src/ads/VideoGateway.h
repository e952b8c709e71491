#pragma once

#include <functional>
#include <string>

class LevelDescriptor;

// The one way to rewarded videos, open to every button that is paid by one.
namespace VideoGateway {

// Plays the placement's video without the music. One of the two is called when it has ended, or
// neither when no video is ready, which a message tells. Their view may have closed by then: what
// they touch they must hold, for the reward is the player's.
void showRewardedInterstitial(const std::string& placement, std::function<void()> success,
                              std::function<void()> failure = {});

// Does an interstitial come first? The partner shows its own ones, so callers go on at once.
inline bool showResetAd() {
    return false;
}
inline bool showGameAd(bool /*won*/) {
    return false;
}
inline bool showGameOverAd() {
    return false;
}

// Defined in world/, like all that asks levels. The level may be null.
void trackAdShowEvent(const std::string& placement, const LevelDescriptor* level, const std::string& resource,
                      int quantity, bool viewFailed);

}  // namespace VideoGateway
