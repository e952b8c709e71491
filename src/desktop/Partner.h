#pragma once

#include <string>

// Stands in for the advertising partner's side of the phone. All that the game asks of it is
// found among the recorded Java calls.
namespace Partner {

enum class VideoEnd { Paid, Unpaid, Unanswered, NotReady };

struct Settings {
    VideoEnd videoEnd = VideoEnd::Paid;
    float videoSeconds = 3;  // 0: a video ends at once
    bool adsInLevels = false;
};
Settings& settings();
bool setVideoEnd(const std::string& name);  // false for an unknown one

// Also answers requests for the server's time, in milliseconds.
void registerHandlers();

// Shows the video that covers the game, if there is one; no frame runs meanwhile.
bool playVideo(float seconds);

}  // namespace Partner
