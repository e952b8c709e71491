/*
 * Checks the player's settings for sound, music, vibration and fonts by what they cause: sounds in
 * the recorder, calls to Java, values in the Store. Player works on the shared managers and resets
 * them in place, so the Store is what carries a setting over a restart. Tests that set the clock
 * or the language put it back at the end, as both are shared with other tests.
 */
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Java.h"
#include "engine/Store.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"

#include <doctest/doctest.h>
#include <set>

namespace {

// A player who starts the game anew, with sounds on record.
struct Player {
    Player() {
        Files::addSearchPath("sound");
        Store::open("");
        // The recorder has to be in use before restart, which starts the music.
        Audio::useRecorder();
        restart();
    }

    void restart() {
        // Fresh values are assigned to the shared objects, so the references below stay valid
        // while everything held in memory is lost; initialize then brings the saved settings back.
        sound = SoundManager();
        settings = SettingsManager();
        settings.initialize();
    }

    // Needs a sound on record; the music from the constructor is the first.
    const Audio::Played& last() { return Audio::played().back(); }

    SoundManager& sound = SoundManager::sharedInstance();
    SettingsManager& settings = SettingsManager::sharedInstance();
};

}  // namespace

TEST_CASE("a toggle is heard, works at once and is there after a restart") {
    // The member pointers let one body test four settings; the two flags tell which of them mutes
    // something.
    const struct {
        const char* key;
        void (SettingsManager::*invert)();
        bool SettingsManager::*disabled;
        bool mutesEffects, mutesMusic;
    } cases[] = {
        {"SOUND_KEY", &SettingsManager::invertSoundsDisabled, &SettingsManager::soundsDisabled, true, false},
        {"MUSIC_KEY", &SettingsManager::invertMusicDisabled, &SettingsManager::musicDisabled, false, true},
        {"HAPTIC_KEY", &SettingsManager::invertHapicDisabled, &SettingsManager::hapticDisabled, false, false},
        {"BLOOD_KEY", &SettingsManager::invertBloodDisabled, &SettingsManager::bloodDisabled, false, false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.key);
        Player player;
        REQUIRE(Audio::played().size() == 1);  // the music
        CHECK(player.last().loop);

        (player.settings.*c.invert)();
        // Also heard when the sounds themselves are switched off, so it has to be played before
        // the mute takes hold.
        CHECK(player.last().name == "DT8_29c.ogg");
        CHECK(Audio::played()[0].paused == c.mutesMusic);
        // The first run sees the change at work, the second sees it loaded after a restart.
        for (int run = 0; run < 2; ++run) {
            CHECK(player.settings.*c.disabled);
            CHECK(Store::getBool(c.key));
            CHECK(player.sound.effectsMuted == c.mutesEffects);
            CHECK(player.sound.musicMuted == c.mutesMusic);
            player.restart();
        }

        (player.settings.*c.invert)();
        // When the music is switched on again, the newest sound on record is the soundtrack and
        // not the toggle's own.
        CHECK(player.last().name == (c.mutesMusic ? "Soundtrack17.ogg" : "DT8_30c.ogg"));
        CHECK_FALSE(Store::getBool(c.key));
        CHECK_FALSE(player.sound.effectsMuted);
        CHECK_FALSE(player.sound.musicMuted);
    }
}

TEST_CASE("music goes on after a mute and starts anew after a stop") {
    Player player;
    const int first = player.sound.backgroundMusicId;
    player.settings.setTemporaryMusicDisabled(true);
    CHECK(player.last().paused);
    player.settings.setTemporaryMusicDisabled(false);
    // The same id means that the paused music resumes; after a stop, a new start gets a new id.
    CHECK(player.sound.backgroundMusicId == first);
    CHECK_FALSE(player.last().paused);

    player.sound.stopBackgroundMusic();
    CHECK(player.last().stopped);
    player.sound.startBackgroundMusic();
    CHECK(player.sound.backgroundMusicId != first);
    CHECK(player.last().volume == 0.3f);
}

TEST_CASE("no scream comes twice in a burst, muted ones included") {
    Player player;
    Clock::setManual(1'000'000);
    std::set<std::string> heard;
    for (int i = 0; i < 25; ++i) {
        player.sound.setMute(i == 7);
        player.sound.playRandomScream();
        // A muted scream isn't on record, so last() would give the one before it.
        if (i != 7) heard.insert(player.last().name);
        Clock::advance(1);
    }
    // The 24 heard and the muted one are all different, so the mute has used up a scream of the
    // bag too.
    CHECK(heard.size() == 24);
    const struct {
        int pause;
        std::size_t left;
    } cases[] = {{0, 24}, {3, 23}, {4, 24}};
    // 25 screams have emptied the bag, so the next one refills it and leaves 24. After a pause of
    // 3 the same bag goes on, with 23 left; a pause of 4 ends the burst and fills it again, so 24
    // are left.
    for (const auto& c : cases) {
        Clock::advance(c.pause);
        player.sound.playRandomScream();
        CHECK(player.sound.screamBag.size() == c.left);
    }
    Clock::setAutomatic();
}

TEST_CASE("the phone shakes unless the player is against it") {
    Player player;
    Java::calls().clear();
    player.sound.hapticImpact();
    player.settings.invertHapicDisabled();
    player.sound.hapticImpact();
    // The one call is from the first impact: neither the toggle nor the impact after it may add
    // another.
    CHECK(Java::calls().size() == 1);
}

TEST_CASE("languages without letters in the game's fonts get the phone's") {
    std::string& language = LocalizationManager::sharedInstance().languageOverride;
    const std::string former = language;
    const struct {
        const char* language;
        bool ownFonts;
    } cases[] = {{"en", true}, {"fr", true}, {"ja", false}, {"zh-TW", false}, {"", false}};
    for (const auto& c : cases) {
        CAPTURE(c.language);
        language = c.language;
        // Made after the language is set, since the font names are chosen during construction.
        const SettingsManager settings;
        // The game's own fonts are files among the assets; the phone's have names that match no
        // file.
        CHECK(Files::exists(settings.boldFontName) == c.ownFonts);
        CHECK(Files::exists(settings.blackFontName) == c.ownFonts);
    }
    language = former;
}
