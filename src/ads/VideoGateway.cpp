#include "ads/VideoGateway.h"

#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "engine/Timers.h"
#include "foundation/InteractionsManager.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"

#include <memory>

namespace {

// In seconds
constexpr float longestWait = 2;      // for a video that may never come
constexpr float rewardDelay = 0.02f;  // the game is on screen again by then

}  // namespace

void VideoGateway::showRewardedInterstitial(const std::string& placement, std::function<void()> success,
                                            std::function<void()> failure) {
    if (!PexoraSdk::isAdReady(placement)) {
        PexoraSdk::showToast(capitals("tip.ad.notready"));
        return;
    }
    // Until the video shows, no tap takes less or closes what waits for it.
    const auto wait = AssignForwardRef(new Object);
    Timers::callLater(wait, longestWait, [lock = std::make_shared<InteractionLock>()] {});
    SettingsManager::sharedInstance().setTemporaryMusicDisabled(true);
    PexoraSdk::openVideo(placement, [=](int code) {
        SettingsManager& settings = SettingsManager::sharedInstance();
        settings.setTemporaryMusicDisabled(false);
        if (code == 0) {
            Timers::cancelAll(wait);
            if (failure) failure();
            return;
        }
        settings.didWatchRewarded();
        VorlanManager& publisher = VorlanManager::sharedInstance();
        Timers::callLater(&publisher, rewardDelay, [=] {  // whatever becomes of the scene
            Timers::cancelAll(wait);
            success();
        });
        publisher.trackEvent("video_sucess", placement);
    });
}
