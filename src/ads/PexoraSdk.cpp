/*
 * Forwards requests for ads, analytics and partner pages to one Java class, whose methods are
 * looked up by name. Most functions are a single call; events with a map go through sendEvent,
 * which first checks that the Java method exists. Rewarded videos are what needs state: openVideo
 * files a completion under its placement, and Jni_AdVideoResult later takes it out and runs it.
 * That map has no lock, so both must run on the same thread.
 */
#include "ads/PexoraSdk.h"

#include "ads/SDKHelperAndroid.h"
#include "engine/Frame.h"
#include "engine/Java.h"
#include "engine/Log.h"
#include "foundation/DeviceInfo.h"
#include "foundation/TextUtils.h"

#include <cstdlib>

namespace {

constexpr const char* bridge = "com/dravik/game/AndroidBridge";

// Result comes first so that callers can name it and leave the argument types to be deduced:
// call<bool>(...) returns an answer, plain call(...) none.
template <class Result = void, class... Arguments>
Result call(const char* method, const Arguments&... arguments) {
    return Java::get<Result>(bridge, method, arguments...);
}

void sendEvent(const char* signature, const std::string& name, const ValueMap& parameters,
               std::vector<Java::Argument> more = {}) {
    // If the Java class lacks this form of the method, the event is logged and dropped instead of
    // called.
    if (!Java::resolves(bridge, "TJCustomEvent", signature)) {
        log("PexoraSdk::event,jni not found");
        return;
    }
    // The order must follow the signature: name, map, then whatever the caller adds.
    std::vector<Java::Argument> arguments{name, SDKHelperAndroid::transformValueMapToHashMap(parameters)};
    arguments.insert(arguments.end(), more.begin(), more.end());
    Java::call(bridge, "TJCustomEvent", signature, std::move(arguments));
}

}  // namespace

PexoraSdk& PexoraSdk::sharedInstance() {
    static PexoraSdk& instance = *new PexoraSdk;
    return instance;
}

void PexoraSdk::openAd(const std::string& placement) {
    log("PexoraSdk::openAd,name=%s", placement.c_str());
    call("openAd", placement);
}

bool PexoraSdk::isAdReady(const std::string& placement) {
    return call<bool>("isAdReady", placement);
}

void PexoraSdk::closeAd(const std::string& placement) {
    log("PexoraSdk::closeAd,name=%s", placement.c_str());
    call("closeAd", placement);
}

bool PexoraSdk::isAdBeOpenInLevel(const std::string& placement, int level) {
    log("PexoraSdk::isAdBeOpenInLevel,name=%s,level=%d", placement.c_str(), level);
    return call<bool>("isAdBeOpenInLevel", placement, level);
}

void PexoraSdk::openAdInLevel(const std::string& placement, int level) {
    if (isAdBeOpenInLevel(placement, level)) openAd(placement);
}

// The partner counts whole pixels from the screen's top-left corner to the ad's.
void PexoraSdk::openOriginAd(const std::string& placement, float width, float height, float centerX, float centerY) {
    log("PexoraSdk::openOriginAd,name=%s,width=%1f,height=%1f,x=%1f,y=%1f", placement.c_str(), width, height, centerX,
        centerY);
    const Size screen = Frame::screenSize();
    log("PexoraSdk::openOriginAd,WinSize,width=%1f,height=%1f", screen.width, screen.height);
    // The game's y grows upwards from the bottom, so it is turned over here. A 200 by 100 ad
    // centred at (320, 300) on a screen 1136 high gets left 320 - 100 = 220 and top 1136 - 300 -
    // 50 = 786.
    const float left = centerX - width * 0.5f, top = screen.height - centerY - height * 0.5f;
    log("PexoraSdk::openOriginAd_Screen,name=%s,width=%1f,height=%1f,x=%1f,y=%1f", placement.c_str(), width, height,
        left, top);

    // The casts cut the fraction off: 220.9 becomes 220.
    const int w = static_cast<int>(width), h = static_cast<int>(height);
    const int x = static_cast<int>(left), y = static_cast<int>(top);
    // This placement passes one more argument than the others, so it needs a Java method that
    // takes it.
    if (placement == "mini_video") {
        call("openYsAd", placement, w, h, x, y, 1);
    } else {
        call("openYsAd", placement, w, h, x, y);
    }
}

float PexoraSdk::getBannerHeight() {
    // Width alone counts: 640 gives 640 * 1.7778 * 100 / 1136, about 100.2, however tall the
    // screen is.
    return DeviceInfo::getInstance().visibleSize.width * 1.7778f * 100 / 1136;
}

// The completion must be callable, for the answer runs it without a check.
void PexoraSdk::openVideo(const std::string& placement, std::function<void(int code)> completion) {
    // Filed before the call, so an answer finds it however soon it comes. An older completion for
    // the same placement is replaced and will not run.
    sharedInstance().pendingVideos.insert_or_assign(placement, std::move(completion));
    call("openAd", placement);
}

void PexoraSdk::Jni_AdVideoResult(const std::string& result) {
    log("PexoraSdk::Jni_AdVideoResult,%s", result.c_str());
    const std::vector<std::string> pieces = Utils::splitString(result, "#");
    // Without both a placement and a code there is nobody to answer, and pending videos stay as
    // they are.
    if (pieces.size() < 2) return;
    // Answered before the call: the completion may ask for the next video of the same placement.
    const auto answered = sharedInstance().pendingVideos.extract(pieces[0]);
    // A placement that is unknown or already answered yields an empty node, so a repeated result
    // does nothing. A code that is not a number becomes 0, which means no reward.
    if (answered) answered.mapped()(std::atoi(pieces[1].c_str()));
}

void PexoraSdk::startLevel(const std::string& level) {
    call("startLevel", level);
}

void PexoraSdk::finishLevel(const std::string& level, const std::string& value) {
    call("finishLevel", level, value);
}

void PexoraSdk::failLevel(const std::string& level, const std::string& value) {
    call("failLevel", level, value);
}

void PexoraSdk::event(const std::string& name, const std::string& value) {
    call("TJCustomEvent", name, value);
}

void PexoraSdk::event(const std::string& name, const ValueMap& parameters) {
    // Text and map in, nothing out. The string must match the Java method exactly, or sendEvent
    // finds none and drops the event.
    sendEvent("(Ljava/lang/String;Ljava/util/HashMap;)V", name, parameters);
}

void PexoraSdk::event(const std::string& name, const ValueMap& parameters, int kind) {
    sendEvent("(Ljava/lang/String;Ljava/util/HashMap;I)V", name, parameters, {kind});
}

std::string PexoraSdk::getChannel() {
    return call<std::string>("getChannel");
}

std::string PexoraSdk::getPrjid() {
    return call<std::string>("getPrjid");
}

bool PexoraSdk::isSupportExit() {
    return call<bool>("isSupportExit");
}

void PexoraSdk::openExitGame() {
    call("openExitGame");
}

bool PexoraSdk::isMoreGameBtn() {
    return call<bool>("isMoreGameBtn");
}

void PexoraSdk::openMoreGame() {
    call("openMoreGame");
}

void PexoraSdk::openProtocol() {
    log("PexoraSdk::openProtocol");
    // The Java method's name differs from this function's. It is found by its text, so a renaming
    // on the Java side is not noticed when this is compiled.
    call("openPrivacyPolicy");
}

void PexoraSdk::openUserAgreement() {
    log("PexoraSdk::openUserAgreement");
    call("openUserAgreement");
}

void PexoraSdk::showToast(const std::string& text) {
    log("PexoraSdk::showToast,name=%s", text.c_str());
    call("showToast", text);
}
