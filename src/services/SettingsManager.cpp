/*
 * Keeps the player's switches, stores each flip, and passes the sound and music ones on to
 * SoundManager. The constructor picks the fonts and loads the pacing counters, while the switches
 * are read and applied only by initialize. A flip runs through invert, which changes and stores
 * it, then plays a click, then applies it if SoundManager has to know. Whether music sounds hangs
 * on two flags, the player's choice and a temporary one, which updateMusic joins.
 */
#include "services/SettingsManager.h"

#include "engine/Events.h"
#include "engine/Store.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SoundManager.h"

#include <algorithm>

namespace {

constexpr const char *soundKey = "SOUND_KEY", *musicKey = "MUSIC_KEY", *hapticKey = "HAPTIC_KEY",
                     *bloodKey = "BLOOD_KEY";

// The game's own fonts lack their characters.
constexpr const char* languagesInSystemFonts[] = {"ja", "ko", "zh-CN", "zh-TW"};

}  // namespace

SettingsManager& SettingsManager::sharedInstance() {
    // Allocated once and never deleted, so no destructor runs at exit and code that runs late can
    // still use the reference.
    static SettingsManager& instance = *new SettingsManager;
    return instance;
}

SettingsManager::SettingsManager() {
    const std::string& language = LocalizationManager::sharedInstance().currentLanguage();
    // The whole code must match: "zh-TW" changes both fonts, while a bare "zh" keeps the .ttf
    // files.
    if (std::ranges::find(languagesInSystemFonts, language) != std::end(languagesInSystemFonts)) {
        boldFontName = "sans-serif-medium";
        blackFontName = "sans-serif-black";
    }
    readPacing();
}

void SettingsManager::initialize() {
    soundsDisabled = Store::getBool(soundKey);
    musicDisabled = Store::getBool(musicKey);
    hapticDisabled = Store::getBool(hapticKey);
    bloodDisabled = Store::getBool(bloodKey);
    updateSounds();
    // SoundManager begins with its music muted, so this call is what starts the music when neither
    // flag is set.
    updateMusic();
}

void SettingsManager::invert(bool& toggle, const char* key) {
    toggle = !toggle;
    Store::setBool(key, toggle);
}

void SettingsManager::invertSoundsDisabled() {
    invert(soundsDisabled, soundKey);
    SoundManager& sound = SoundManager::sharedInstance();
    sound.setMute(false);  // the click is heard even when it turns sounds off
    sound.playSettings(!soundsDisabled);
    // Puts the real state back. Muting only stops effects that are started later, so the click
    // already begun plays on.
    updateSounds();
}

void SettingsManager::invertMusicDisabled() {
    invert(musicDisabled, musicKey);
    // This click is an effect, so it stays silent while sounds are off.
    SoundManager::sharedInstance().playSettings(!musicDisabled);
    updateMusic();
}

void SettingsManager::invertHapicDisabled() {
    invert(hapticDisabled, hapticKey);
    SoundManager::sharedInstance().playSettings(!hapticDisabled);
}

void SettingsManager::invertBloodDisabled() {
    invert(bloodDisabled, bloodKey);
    SoundManager::sharedInstance().playSettings(!bloodDisabled);
}

void SettingsManager::updateSounds() {
    SoundManager::sharedInstance().setMute(soundsDisabled);
}

void SettingsManager::updateMusic() {
    // Either flag mutes. When a video ends and the temporary flag falls, musicDisabled still keeps
    // the music off.
    SoundManager::sharedInstance().setMuteMusic(musicDisabled || temporaryMusicDisabled);
}

void SettingsManager::setTemporaryMusicDisabled(bool disabled) {
    if (disabled == temporaryMusicDisabled) return;
    temporaryMusicDisabled = disabled;
    updateMusic();
}

void SettingsManager::temporaryMusicDisabledFromAd() {
    setTemporaryMusicDisabled(true);
    musicDisabledFromAd = true;
}

void SettingsManager::setDuelDisabled(bool disabled) {
    // Configuration is applied again at every activation, and an unchanged value must not wake the
    // listeners.
    if (disabled == duelDisabled) return;
    duelDisabled = disabled;
    Events::post(Notifications::didUpdateDuelDisabled);
}

void SettingsManager::bannerDidPresentAd(void*) {
    bannerPresented = temporaryMusicDisabled = true;
}

void SettingsManager::bannerDidHideAd(void*) {
    if (bannerPresented) bannerPresented = temporaryMusicDisabled = false;
}
