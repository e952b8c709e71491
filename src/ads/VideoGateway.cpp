#include "ads/VideoGateway.h"

#include "ads/PexoraSdk.h"
#include "ads/VorlanManager.h"
#include "engine/Timers.h"
#include "engine/Touch.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"

namespace {

constexpr float rewardDelay = 0.02f;  // seconds; the game is on screen again by then

}  // namespace

void VideoGateway::showRewardedInterstitial(const std::string& placement, std::function<void()> success,
                                            std::function<void()> failure) {
    if (!PexoraSdk::isAdReady(placement)) {
        PexoraSdk::showToast(capitals("tip.ad.notready"));
        return;
    }
    Input::cancelAll();  // another finger may lie on the next video's button
    SettingsManager::sharedInstance().setTemporaryMusicDisabled(true);
    PexoraSdk::openVideo(placement, [=](int code) {
        SettingsManager& settings = SettingsManager::sharedInstance();
        settings.setTemporaryMusicDisabled(false);
        if (code == 0) {
            if (failure) failure();
            return;
        }
        settings.didWatchRewarded();
        VorlanManager& publisher = VorlanManager::sharedInstance();
        Timers::callLater(&publisher, rewardDelay, success);  // whatever becomes of the scene
        publisher.trackEvent("video_sucess", placement);
    });
}
