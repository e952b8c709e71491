/*
 * Takes a GameApplication from launch through the background and back, and compares what was told,
 * what music ran and which scene stands first in the stack. Listeners write the notifications into
 * a story that told() hands over and empties, while the recorded sounds pile up over the whole
 * test. The launch makes the world itself, so the fixture's progress is ended before it.
 */
#include "shell/GameApplication.h"

#include "ads/ContentManager.h"
#include "ads/VideoGateway.h"
#include "engine/Audio.h"
#include "engine/Events.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "world/BundleDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>

namespace {

// One letter for each soundtrack in the order of playing: s for stopped, p for still playing. So
// sp is a first one that was stopped and a second that runs.
std::string music() {
    std::string played;
    for (const Audio::Played& sound : Audio::played())
        if (sound.name.starts_with("Soundtrack")) played += sound.stopped ? 's' : 'p';
    return played;
}

}  // namespace

TEST_CASE_FIXTURE(PopupStage, "the game starts, goes away and comes back") {
    Progress player;
    player.end();
    BundleManager::sharedInstance().bundles.clear();  // the launch makes the shop's packs and the progress
    Scenes::clear();
    SoundManager::sharedInstance().stopBackgroundMusic();
    SoundManager::sharedInstance().setMuteMusic(true);  // until the settings are read
    Audio::useRecorder();
    // The music is noted inside the listener, so aways shows that it had stopped by the time the
    // notification came.
    const Events::Handle listeners[] = {
        Events::listen(Notifications::applicationDidBecomeActive, [](void*) { note("active"); }),
        Events::listen(Notifications::applicationDidEnterBackground, [](void*) { note("away" + music()); }),
        Events::listen(Notifications::applicationWillEnterForeground, [](void*) { note("back"); }),
        Events::listen(Notifications::didUpdateLaunchCount, [](void*) { note("counted"); }),
    };

    GameApplication game;
    game.viewOpener = [](const std::string&) { return true; };
    REQUIRE(game.didFinishLaunching());
    const auto goAway = [&] {
        // A sound effect is running too, so that the check covers more than the music.
        Audio::play("win-nostar.ogg");
        game.didEnterBackground();
        CHECK(std::ranges::all_of(Audio::played(), &Audio::Played::stopped));
    };
    const auto comeBack = [&] { game.willEnterForeground(); };
    const auto watchVideo = [&] {
        VideoGateway::showRewardedInterstitial("sign_zudo", [] {});
        game.didEnterBackground();
    };
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    // Each row starts from the state the one before left, so their order matters. After the return
    // from the video the music reads ssp: two stopped, the third running.
    const struct {
        std::function<void()> happens;
        int frames;
        const char *story, *music, *scene;
    } moments[] = {
        {[] {}, 3, "", "", ""},
        {goAway, 200, "away", "", ""},  // before the launch, which waits
        {comeBack, 2, "counted, back", "", ""},
        {[] {}, 4, "counted, active", "p", ""},
        {[] {}, 60, "", "p", "main"},
        {goAway, 10, "aways", "s", "main"},
        {comeBack, 1, "counted, back, active", "sp", "main"},
        {watchVideo, 10, "awayss", "ss", "main"},
        {comeBack, 1, "counted, back, active", "ssp", "main"},
    };
    for (const auto& moment : moments) {
        CAPTURE(&moment - moments);
        moment.happens();
        stage.step(moment.frames);
        CHECK(told() == moment.story);
        CHECK(music() == moment.music);
        CHECK(Scenes::stack().front()->name == moment.scene);
    }
    CHECK(events().starts_with("app_loading_show=1, app_home_show=1"));
    const ContentManagerConditionList& losses =
        ContentManager::sharedInstance().conditionListForPlacement("GAMEOVER_PLACEMENT");
    CHECK(losses.currentCondition()->counter == 2);
    CHECK(losses.expirationDelay == 3600);
    for (const Events::Handle listener : listeners) Events::remove(listener);
    // The world that the launch made is handed to player before it goes out of scope.
    player.world = &WorldManager::sharedInstance();
}
