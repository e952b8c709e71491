#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <functional>
#include <string>
#include <unordered_map>

// The game's only road to the advertising and analytics partner, a Java class of the app. A
// placement names a spot for ads; the partner decides what it shows there.
class PexoraSdk {
public:
    static PexoraSdk& sharedInstance();

    // Ads
    static void openAd(const std::string& placement);
    static bool isAdReady(const std::string& placement);
    static void closeAd(const std::string& placement);
    static bool isAdBeOpenInLevel(const std::string& placement, int level);  // levels count from 1
    static void openAdInLevel(const std::string& placement, int level);      // if the partner wants one there
    static void openOriginAd(const std::string& placement, float width, float height, float centerX, float centerY);
    static float getBannerHeight();  // to keep free, shown or not

    // Rewarded videos: the completion gets 0 for no reward. A placement's newest request is the one
    // that is answered, so a lost answer costs nobody the next one.
    static void openVideo(const std::string& placement, std::function<void(int code)> completion);
    static void Jni_AdVideoResult(const std::string& result);  // "placement#code", on the engine thread

    // Analytics
    static void startLevel(const std::string& level);
    static void finishLevel(const std::string& level, const std::string& value);
    static void failLevel(const std::string& level, const std::string& value);
    static void event(const std::string& name, const std::string& value);
    static void event(const std::string& name, const ValueMap& parameters);
    static void event(const std::string& name, const ValueMap& parameters, int kind);
    static void setFirstLaunchEvent(const std::unordered_map<std::string, std::string>&) {}

    // The partner's own pages, and what it says about this copy of the game
    static std::string getChannel();
    static std::string getPrjid();
    static bool isSupportExit();  // does openExitGame show a dialog?
    static void openExitGame();
    static bool isMoreGameBtn();
    static void openMoreGame();
    static void openProtocol();
    static void openUserAgreement();
    static void showToast(const std::string& text);

private:
    std::unordered_map<std::string, std::function<void(int)>> pendingVideos;
};
