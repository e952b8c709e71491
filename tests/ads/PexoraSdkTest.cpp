/*
 * Tests the game's side of the partner's SDK: video answers, placement of native ads, events,
 * server time and banner height. The fixture's partner stands in for the real one and records the
 * calls to Java. A video is requested first, and its answer arrives with a later step of the stage
 * or when a test hands in a result itself.
 */
#include "ads/PexoraSdk.h"

#include "desktop/StartUp.h"
#include "engine/Clock.h"
#include "foundation/DeviceInfo.h"
#include "services/ServiceAPIManager.h"
#include "tests/ads/PartnerFixture.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(PartnerFixture, "a video's answer comes from another thread and reaches its request once") {
    std::vector<int> codes;
    const auto keep = [&](int code) { codes.push_back(code); };

    PexoraSdk::openVideo("box_zudo", keep);
    CHECK(codes.empty());  // never inside the call
    stage.step();
    CHECK(codes == std::vector{1});
    // The first answer used up the request, so a second result for the same placement finds nobody
    // to tell.
    PexoraSdk::Jni_AdVideoResult("box_zudo#1");
    CHECK(codes.size() == 1);

    // The partner now keeps silent, so the results handed in below are the only ones.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    // A result is placement#code. Text that is no number gives 0, a blank before the number is
    // accepted, and a second # ends it. Without a # or with another placement nobody is called.
    const struct {
        const char* result;
        std::vector<int> codes;
    } cases[] = {
        {"box_zudo#0", {0}},
        {"box_zudo#abc", {0}},
        {"box_zudo# 7", {7}},
        {"box_zudo#1#0", {1}},
        {"box_zudo", {}},
        {"sign_zudo#1", {}},
        {"", {}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.result);
        codes.clear();
        PexoraSdk::openVideo("box_zudo", keep);
        PexoraSdk::Jni_AdVideoResult(c.result);
        CHECK(codes == c.codes);
        // Ends a request that the case left open, so it can't take the next case's answer.
        PexoraSdk::Jni_AdVideoResult("box_zudo#0");
    }
}

TEST_CASE_FIXTURE(PartnerFixture, "a video without a reward can be followed by the next one at once") {
    Partner::settings().videoEnd = Partner::VideoEnd::Unpaid;
    int rewards = 0;
    PexoraSdk::openVideo("box_zudo", [&](int) {
        Partner::settings().videoEnd = Partner::VideoEnd::Paid;
        PexoraSdk::openVideo("box_zudo", [&](int code) { rewards += code; });
    });
    // One step for each video: the second is opened inside the first one's answer. Only the inner
    // callback adds to rewards.
    stage.step(2);
    CHECK(rewards == 1);
}

// The game gives the ad's centre with y up; Java gets the top-left corner with y down. In the
// first row left is 360 - 300 / 2 = 210 and top is 1280 - 640 - 200 / 2 = 540. Fractions are cut
// off, and "mini_video", in just this spelling, gets an extra 1.
TEST_CASE_FIXTURE(PartnerFixture, "native ads are placed in pixels from the top-left corner") {
    using Arguments = std::vector<Java::Argument>;
    const struct {
        const char* placement;
        float width, height, x, y;
        Arguments sent;
    } cases[] = {
        {"load_msg", 300, 200, 360, 640, {"load_msg", 300, 200, 210, 540}},
        {"load_msg", 300, 200, 360, 100, {"load_msg", 300, 200, 210, 1080}},   // touches the bottom edge
        {"load_msg", 99.5f, 50, 49.05f, 1255.7f, {"load_msg", 99, 50, 0, 0}},  // -0.7 becomes 0
        {"mini_video", 300, 200, 360, 640, {"mini_video", 300, 200, 210, 540, 1}},
        {"Mini_video", 300, 200, 360, 640, {"Mini_video", 300, 200, 210, 540}},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        PexoraSdk::openOriginAd(c.placement, c.width, c.height, c.x, c.y);
        CHECK(calls.back().method == "openYsAd");
        CHECK(calls.back().arguments == c.sent);
        PexoraSdk::closeAd(c.placement);
    }
}

TEST_CASE_FIXTURE(PartnerFixture, "events carry what Java has classes for") {
    const ValueMap sent{{"int", 1},       {"float", 1.5f},
                        {"double", 1.5},  {"bool", true},
                        {"text", "t"},    {"list", ValueList{1, ValueList{2}, "a", 3u}},
                        {"unsigned", 1u}, {"byte", std::uint8_t(1)},
                        {"none", {}},     {"map", ValueMap()}};
    // Unsigned numbers, bytes, nulls and maps are left out, and so are the nested list and 3u
    // inside the list; the rest still goes through.
    const ValueMap passed{{"int", 1},     {"float", 1.5f}, {"double", 1.5},
                          {"bool", true}, {"text", "t"},   {"list", ValueList{1, "a"}}};
    PexoraSdk::event("level", sent);
    CHECK(calls.back().signature == "(Ljava/lang/String;Ljava/util/HashMap;)V");
    CHECK(calls.back().arguments == std::vector<Java::Argument>{"level", passed});
}

TEST_CASE_FIXTURE(PartnerFixture, "the server's time is known without a server") {
    Clock::setManual(1700000000);
    std::string answer;
    ServiceAPIManager::loadService("https://partner.invalid/getTime", HttpRequest::Type::Get, "", {},
                                   [&](long status, const auto*, const std::vector<char>* body) {
                                       answer = std::to_string(status) + " " + std::string(body->begin(), body->end());
                                   });
    stage.step();
    // The clock counts seconds, the answer milliseconds.
    CHECK(answer == "200 1700000000000");
    Clock::setAutomatic();
}

TEST_CASE("the banner's height is known once the screen is measured") {
    // Other tests may have measured the screen already, so the shared values are cleared first.
    DeviceInfo::getInstance() = {};
    CHECK(PexoraSdk::getBannerHeight() == 0);
    measureScreen({720, 1280});
    CHECK(PexoraSdk::getBannerHeight() == doctest::Approx(112.68).epsilon(0.0001));
}
