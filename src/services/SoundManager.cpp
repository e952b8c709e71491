/*
 * Plays music and effects through Audio, each behind its own mute flag, while vibration asks the
 * player's setting at the moment of use. There is one music instance at a time, known by
 * backgroundMusicId, and invalidId means there is none. Muting music pauses that instance, and
 * unmuting resumes it or starts a new one. Effects are preloaded at their first use, and their ids
 * are not kept, so muting cannot cut one short.
 */
#include "services/SoundManager.h"

#include "engine/Random.h"
#include "engine/Text.h"
#include "services/ApplicationUtils.h"
#include "services/HapticManager.h"
#include "services/SettingsManager.h"

#include <algorithm>

namespace {

constexpr int mostSounds = 24;  // at once, music included
constexpr float musicVolume = 0.3f;
constexpr double burstPause = 3;  // seconds; a longer one refills the screams

// Numbers start at 1 and have two digits: "impact-body-" with 5 gives impact-body-01.ogg to
// impact-body-05.ogg.
std::vector<std::string> numbered(const std::string& name, int count) {
    std::vector<std::string> files;
    for (int i = 1; i <= count; ++i) files.push_back(name + format("%02i.ogg", i));
    return files;
}

const std::vector<std::string> impactSoundFiles = numbered("impact-body-", 5),
                               screamSoundFiles = numbered("sound/Screams/scream-", 25);

}  // namespace

SoundManager& SoundManager::sharedInstance() {
    static SoundManager& instance = *new SoundManager;
    return instance;
}

SoundManager::SoundManager() {
    Audio::setMaxInstances(mostSounds);
}

void SoundManager::startBackgroundMusic() {
    if (musicMuted) return;
    if (backgroundMusicId != Audio::invalidId) {
        Audio::resume(backgroundMusicId);
        return;
    }
    playBackgroundMusic("Soundtrack17.ogg", true);
    // The volume is set by instance id, so this has to follow the play call that yields the id.
    setBackgroundMusicVolume(musicVolume);
}

void SoundManager::playBackgroundMusic(const std::string& path, bool loop) {
    // A known instance, even a paused one, blocks a new track, so call stopBackgroundMusic before
    // changing the music.
    if (!musicMuted && backgroundMusicId == Audio::invalidId) backgroundMusicId = Audio::play(path, loop);
}

void SoundManager::resetBackgroundMusic() {
    if (musicMuted) return;
    stopBackgroundMusic();
    startBackgroundMusic();
}

void SoundManager::stopBackgroundMusic() {
    Audio::stop(backgroundMusicId);
    // Forgetting the id makes the next startBackgroundMusic play from the beginning instead of
    // resuming a stopped instance.
    backgroundMusicId = Audio::invalidId;
}

void SoundManager::pauseBackgroundMusic() {
    Audio::pause(backgroundMusicId);
}

void SoundManager::setMuteMusic(bool mute) {
    if (mute == musicMuted) return;
    // The flag must change first, because startBackgroundMusic returns at once while musicMuted is
    // true.
    musicMuted = mute;
    if (mute) {
        pauseBackgroundMusic();
    } else {
        startBackgroundMusic();
    }
}

void SoundManager::setBackgroundMusicVolume(float volume) {
    Audio::setVolume(backgroundMusicId, volume);
}

void SoundManager::restoreCurrentMusicVolume() {
    setBackgroundMusicVolume(musicVolume);
}

void SoundManager::zeroCurrentMusicVolume() {
    setBackgroundMusicVolume(0);
}

void SoundManager::preloadEffect(const std::string& path) {
    if (std::ranges::find(preloadedEffects, path) != preloadedEffects.end()) return;
    Audio::preload(path);
    preloadedEffects.push_back(path);
}

void SoundManager::playEffect(const std::string& path, float volume) {
    if (effectsMuted) return;
    preloadEffect(path);
    Audio::play(path, false, volume);
}

void SoundManager::playImpact() {
    playEffect(impactSoundFiles[Random::next() % impactSoundFiles.size()]);
}

void SoundManager::playRandomScream() {
    const auto now = static_cast<double>(ApplicationUtils::getCurrentTime());
    // The bag holds the screams still unheard in this burst. More than 3 seconds of quiet, or an
    // empty bag, brings back all 25, so the last scream of one bag may also be the first of the
    // next.
    if (now - lastScreamTime > burstPause || screamBag.empty()) screamBag = screamSoundFiles;
    const auto scream = screamBag.begin() + Random::next() % static_cast<int>(screamBag.size());
    playEffect(*scream);
    // Erased only after playing, because playEffect receives a reference to the string inside the
    // bag. A muted scream is used up as well.
    screamBag.erase(scream);
    lastScreamTime = now;
}

void SoundManager::hapticImpact() {
    if (!SettingsManager::sharedInstance().hapticDisabled) HapticManager::impactOccurred();
}

void SoundManager::impactOccurred() {
    if (!SettingsManager::sharedInstance().hapticDisabled) Audio::vibrate(0.05f);
}
