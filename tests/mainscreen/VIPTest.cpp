/*
 * Covers how a player becomes a VIP by watching videos, and the screen where VIPs get a level each
 * day. The offer exists in two forms, one asked for and one that comes by itself, each with its
 * own price and stored count. The VIPs' screen asks the server before it shows the level, so tests
 * replace the network client or control the frames in between. Time is moved by hand to reach the
 * next day.
 */
#include "engine/Http.h"
#include "engine/Store.h"
#include "engine/Text.h"
#include "mainscreen/VIPInterstitialPopup.h"
#include "mainscreen/VIPPopup.h"
#include "services/Doors.h"
#include "tests/scenes/LevelStage.h"
#include "tests/world/LiveEvents.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/Economy.h"
#include "world/PowerUpDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>

namespace {

struct VIPStage : LevelStage {
    // The network client is shared by all tests, so the one that answers with an error must not
    // outlive this one.
    ~VIPStage() { Network::replaceClient({}); }

    bool shows(const Node* node, const std::string& text) const {
        return textsOf(node).find(text) != std::string::npos;
    }
    // Fewer frames than the default catch the screen while it is still on its way in.
    VIPPopup* openScreen(int frames = 40) {
        const engine::ObjectPool pool;
        Doors::openVIP(nullptr, nullptr);
        stage.step(frames);
        return part<VIPPopup>(stage.scene);
    }

    EventClock clock;
};

}  // namespace

TEST_CASE_FIXTURE(VIPStage, "a VIP week costs videos, which are remembered, and fewer when it offers itself") {
    using End = Partner::VideoEnd;
    const struct {
        bool byItself;
        Partner::VideoEnd end;
        // Each form of the offer continues from its own last case: the offer that was asked for
        // goes 3, 2, 2, 2, 1, 0 and then starts again at the full price, the other goes 2, 1, 0.
        // Only a paid video counts.
        int left, leftAfter;       // videos
        // A video that is paid still counts when its popup is gone: the next case of the same form
        // begins with one video less.
        bool closesFirst = false;  // before the video has ended
    } cases[] = {
        {false, End::Paid, 3, 2},
        {false, End::Unpaid, 2, 2},
        {false, End::NotReady, 2, 2},
        {true, End::Paid, 2, 1},
        {false, End::Paid, 2, 1, true},
        {false, End::Paid, 1, 0},
        {false, End::Unpaid, Economy::vipVideos, Economy::vipVideos},
        {true, End::Paid, 1, 0},
    };
    // The store holds the videos already watched, so three below the price leaves three to watch.
    Store::setInt("video_vip_pay", Economy::vipVideos - 3);
    Store::setInt("video_vip_pay2", Economy::offeredVIPVideos - 2);
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        Partner::settings().videoEnd = c.end;
        Partner::settings().videoSeconds = 1;
        PopupView* popup = c.byItself ? Doors::openVIPOfferInHub(stage.scene, nullptr, nullptr)
                                      : Doors::openVIPOffer(nullptr, nullptr);
        stage.step(30);
        const auto offer = [&](int left) {
            const int all = c.byItself ? Economy::offeredVIPVideos : Economy::vipVideos;
            // Shows the videos watched, not those left: with 3 of 5 left it would read "WATCH
            // 2/5".
            return left ? engine::format("WATCH %d/%d", all - left, all) : "YOU ARE A VIP FOR SEVEN DAYS!";
        };
        CHECK(shows(popup, "VIP WEEK"));
        CHECK(shows(popup, offer(c.left)));
        tap(part<TitleIconSpriteMaskedButtonWithBackground>(popup));
        // From here the popup may be gone, so its texts are read below only in the other cases.
        if (c.closesFirst) popup->hideStatic();
        Partner::playVideo(2);
        stage.step(5);
        if (!c.closesFirst) {
            CHECK(shows(popup, offer(c.leftAfter)));
            popup->hideStatic();
        }
        // A restart after each case makes the next one depend on what was stored, not on what was
        // in memory.
        progress.restart();
        clock.tell();
    }
    CHECK(progress.world->vip->enabled);
}

TEST_CASE_FIXTURE(VIPStage, "an offer that came by itself asks before it closes") {
    const PopupView* popup = Doors::openVIPOfferInHub(stage.scene, nullptr, nullptr);
    stage.step(30);
    const auto tapText = [&](const char* text) {
        for (const auto* button : parts<TextMaskedButtonWithBackground>(popup))
            if (shows(button, text)) tap(button);
    };
    // "GO BACK" returns to the offer, which the first check of the next round sees, and only "YES,
    // LEAVE" closes it.
    for (const char* answer : {"GO BACK", "YES, LEAVE"}) {
        CHECK(shows(popup, "WATCH 0/"));
        tap(part<IconSpriteButtonWithHighlightedAlpha>(popup));
        CHECK(!shows(popup, "WATCH 0/"));
        CHECK(popup->isShown());
        tapText(answer);
    }
    CHECK(!popup->isShown());
}

TEST_CASE_FIXTURE(VIPStage, "the VIPs' screen asks the server first, and can be closed meanwhile") {
    const struct {
        bool hasServer, isVIP;
        const char* shown;
    } cases[] = {
        {false, true, "NO CONNECTION. PLEASE TRY AGAIN LATER."},
        {true, false, "NO CONNECTION. PLEASE TRY AGAIN LATER."},
        {true, true, "TODAY'S LEVEL"},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        if (c.isVIP) progress.world->didPurchaseVIP();
        // Undoes the client that the first case put in, so that the later cases get an answer
        // again.
        Partner::registerHandlers();
        if (!c.hasServer) Network::replaceClient([](const HttpRequest&) { return HttpResponse{500}; });
        VIPPopup* popup = openScreen();
        CHECK(shows(popup, c.shown));
        popup->hideStatic();

        // After one frame the screen hasn't asked yet, so the test can start the request itself
        // and close the screen right behind it.
        popup = openScreen(1);
        {
            const engine::ObjectPool pool;
            popup->didShow();  // asks, and the answer comes with the next frame
            popup->hideStatic();
        }
        // The request that is under way keeps the closed screen alive until its answer has come;
        // after that nothing may hold it.
        CHECK(Object::liveCount<VIPPopup>() == 1);
        stage.step();
        CHECK(Object::liveCount<VIPPopup>() == 0);
        // Ends the VIP time, so that the next case decides for itself whether the player is a VIP.
        progress.world->vip->enabled = false;
        progress.world->vip->expiration = 0;
    }
}

TEST_CASE_FIXTURE(VIPStage, "a VIP plays a new level each day") {
    progress.world->didPurchaseVIP();
    const auto& levels = progress.world->worldAtIndex(WorldPositionVIP)->levels;
    VIPPopup* popup = openScreen();
    for (int day = 0; day < 2; ++day) {
        CAPTURE(day);
        CHECK(!shows(popup, "NEXT LEVEL IN"));
        CHECK(progress.world->powerUpForType(PowerUpTypeGoldenGun)->count == Economy::goldenGunsPerDay);
        tap(part<TextMaskedButtonWithBackground>(popup));
        stage.step(20);
        scene = dynamic_cast<GameScene*>(Scenes::running());
        REQUIRE(scene);
        CHECK(scene->level == levels[day]);
        win(0);
        scene->quitInternal();
        stage.step(45);
        CHECK(shows(popup, "NEXT LEVEL IN"));
        // One gun less than the day's number: the next round expects the full number again, so the
        // new day fills them up and doesn't add a whole set.
        progress.world->addPowerUps(PowerUpTypeGoldenGun, -1);
        // A little more than a day, so that the countdown has surely run out.
        Clock::advance(24 * 3600 + 100);
        stage.step(30);
    }

    tap(part<IconSpriteMaskedButtonWithBackground>(popup));
    stage.step(30);
    CHECK(shows(popup, "2/3"));
    tap(part<IconSpriteButtonWithHighlightedAlpha>(popup));  // the head's cross, under that of the list
    stage.step(30);
    // The tap landed on the cross of the list on top, so only the list closed and the screen below
    // it stays.
    CHECK(popup->isShown());
    CHECK(!shows(popup, "2/3"));
}
