/*
 * Drives rewarded videos from the request to the payout. A test asks, hands in the partner's
 * result itself through Jni_AdVideoResult, and reads back the notes, the events, the music flag
 * and the button lock. The fixture leaves requests unanswered, so the test decides when an answer
 * comes and what it says. A refusal is noted at once but a payment only after some frames, so each
 * check has its place before or after the steps.
 */
#include "ads/VideoGateway.h"

#include "ads/PexoraSdk.h"
#include "foundation/InteractionsManager.h"
#include "services/SettingsManager.h"
#include "tests/ads/PartnerFixture.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

namespace {

struct VideoFixture : PartnerFixture {
    VideoFixture() { Partner::settings().videoEnd = Partner::VideoEnd::Unanswered; }

    void ask(const std::string& asker) {
        VideoGateway::showRewardedInterstitial(
            "sign_zudo", [=] { note(asker + " is paid"); }, [=] { note(asker + " gets nothing"); });
    }
    static bool isSilent() { return SettingsManager::sharedInstance().temporaryMusicDisabled; }
};

}  // namespace

TEST_CASE_FIXTURE(VideoFixture, "a video pays when its result says so, and music and buttons return") {
    // A result of -1 pays just like 1, while 0 or nothing after the # refuses. A result for
    // another name leaves the request open, so music stays off and buttons stay locked.
    const struct {
        const char *result, *atOnce, *later, *events;
        bool silent = false;
    } cases[] = {
        {"sign_zudo#1", "", "the player is paid", "video_sucess=sign_zudo"},
        {"sign_zudo#-1", "", "the player is paid", "video_sucess=sign_zudo"},
        {"sign_zudo#0", "the player gets nothing", "", ""},
        {"sign_zudo#", "the player gets nothing", "", ""},
        {"box_zudo#1", "", "", "", true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.result);
        ask("the player");
        CHECK(isSilent());
        PexoraSdk::Jni_AdVideoResult(c.result);
        CHECK(isSilent() == c.silent);
        CHECK(told() == c.atOnce);
        CHECK(events() == c.events);
        stage.step(3);
        CHECK(told() == c.later);
        CHECK(InteractionsManager::sharedInstance().isIgnoring() == c.silent);
    }
    // The last case never got a result for its own name, so its lock is still on; 120 more frames
    // lift it without one.
    stage.step(120);
    CHECK(!InteractionsManager::sharedInstance().isIgnoring());
}

TEST_CASE_FIXTURE(VideoFixture, "the newest request is the one that is paid") {
    ask("the first");  // its answer is lost
    ask("the second");
    PexoraSdk::Jni_AdVideoResult("sign_zudo#1");
    // Finds no request left to answer, so two results still make one note and one event.
    PexoraSdk::Jni_AdVideoResult("sign_zudo#1");
    stage.step(3);
    CHECK(told() == "the second is paid");
    CHECK(events() == "video_sucess=sign_zudo");
}

TEST_CASE_FIXTURE(VideoFixture, "a video can be asked for when the last one paid nothing") {
    // The refusal asks again from inside the handling of the first result, so cleaning up after
    // the old request must not end the new one.
    VideoGateway::showRewardedInterstitial(
        "sign_zudo", [] {}, [&] { ask("the second try"); });
    PexoraSdk::Jni_AdVideoResult("sign_zudo#0");
    CHECK(isSilent());
    PexoraSdk::Jni_AdVideoResult("sign_zudo#1");
    CHECK(!isSilent());
    stage.step(3);
    CHECK(told() == "the second try is paid");
}

TEST_CASE_FIXTURE(VideoFixture, "a scene that ends doesn't take the reward with it") {
    ask("the player");
    PexoraSdk::Jni_AdVideoResult("sign_zudo#1");
    Scenes::replace(stage.scene = Scene::create());
    stage.step(3);
    CHECK(told() == "the player is paid");
}

TEST_CASE_FIXTURE(VideoFixture, "without a video there is only a message") {
    Partner::settings().videoEnd = Partner::VideoEnd::NotReady;
    ask("the player");
    stage.step(3);
    CHECK(told() == "");
    CHECK(!isSilent());
    CHECK(calls.back().method == "showToast");
    CHECK(calls.back().arguments == std::vector<Java::Argument>{"NO VIDEO READY. TRY AGAIN LATER."});
}
