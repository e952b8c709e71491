/*
 * Plays sounds by name through SDL_mixer, or keeps a list of what would have played. play finds
 * the file, has open choose the output on first use, and gets an id from playOnDevice or record.
 * The calls that take an id look it up as the music, among the channels and in the record; the id
 * of an ended sound is found nowhere and does nothing. end doesn't reset lastId, so old ids don't
 * match new sounds.
 */
#include "engine/Audio.h"

#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Log.h"

#include <SDL_mixer.h>
#include <SDL_timer.h>
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <unordered_map>
#include <utility>

namespace engine::Audio {
namespace {

enum class Output { None, Device, Recorder };

Output output = Output::None;
int limit = 24, lastId = invalidId;

// The mixer streams one looping sound, the music. The others are decoded once and kept.
std::unordered_map<std::string, Mix_Chunk*> chunks;
std::vector<int> channels;  // the sound's id for each channel
Mix_Music* music = nullptr;
int musicId = invalidId;

constexpr std::size_t longestRecord = 10000;
std::vector<Played> recorded;

void open() {
    if (output != Output::None) return;
    // Set before the attempt, so a failed opening leaves the recorder in charge, and later calls
    // return above without trying again until end.
    output = Output::Recorder;
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 512) != 0) {
        log("No sound device: %s", Mix_GetError());
        return;
    }
    while (SDL_GetTicks() == 0) SDL_Delay(1);  // the mixer takes a pause at 0 ms for none
    output = Output::Device;
    channels.assign(Mix_AllocateChannels(limit), invalidId);
}

int mixerVolume(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME));
}

Mix_Chunk* load(const std::string& path) {
    if (const auto known = chunks.find(path); known != chunks.end()) return known->second;
    Mix_Chunk* chunk = Mix_LoadWAV(path.c_str());
    if (!chunk) log("%s can't be played: %s", path.c_str(), Mix_GetError());
    // A failed load is kept too, as null, so the file isn't tried or logged again before end.
    return chunks[path] = chunk;
}

bool startMusic(const std::string& path, float volume) {
    Mix_FreeMusic(music);
    music = Mix_LoadMUS(path.c_str());
    if (!music) log("%s can't be played: %s", path.c_str(), Mix_GetError());
    Mix_VolumeMusic(mixerVolume(volume));
    return music && Mix_PlayMusic(music, -1) == 0;
}

int playOnDevice(const std::string& path, bool loop, float volume) {
    // The music counts as one sound: with a limit of 24, 23 busy channels and the music refuse the
    // next.
    if (Mix_Playing(-1) + Mix_PlayingMusic() >= limit) return invalidId;
    // The first loop takes the music stream. Another one started while it plays goes on to a
    // channel and repeats there.
    if (loop && !Mix_PlayingMusic()) return startMusic(path, volume) ? musicId = ++lastId : invalidId;
    Mix_Chunk* chunk = load(path);
    const int channel = Mix_GroupAvailable(-1);
    if (!chunk || channel < 0) return invalidId;
    Mix_Volume(channel, mixerVolume(volume));
    Mix_PlayChannel(channel, chunk, loop ? -1 : 0);
    return channels[channel] = ++lastId;
}

bool isMusic(int id) {
    return id != invalidId && id == musicId && Mix_PlayingMusic();
}

// The channel that a sound plays on, or -1 when it has ended.
int channelOf(int id) {
    // Unused channels hold invalidId, so that id must not be searched for. An id also stays behind
    // when its sound ends, hence the question to the mixer below.
    const auto found = id == invalidId ? channels.end() : std::find(channels.begin(), channels.end(), id);
    const int channel = found == channels.end() ? -1 : static_cast<int>(found - channels.begin());
    return channel >= 0 && Mix_Playing(channel) ? channel : -1;
}

// The samples up to the last page of an Ogg Vorbis file, by its sampling rate.
double secondsOf(const std::string& path) {
    constexpr std::size_t rateAt = 40, samplesInPage = 6;
    const std::string bytes = Files::read(path);
    const std::size_t lastPage = bytes.rfind("OggS");
    std::uint32_t rate = 0;
    std::int64_t samples = 0;
    if (lastPage == std::string::npos || bytes.size() < lastPage + samplesInPage + sizeof samples) return 0;
    if (bytes.size() < rateAt + sizeof rate) return 0;
    std::memcpy(&rate, &bytes[rateAt], sizeof rate);
    std::memcpy(&samples, &bytes[lastPage + samplesInPage], sizeof samples);
    // 88200 samples at 44100 a second give 2 seconds. A file that is too short, has no page or has
    // a rate of 0 counts as 0 seconds, so its record ends at once.
    return rate ? static_cast<double>(samples) / rate : 0;
}

bool isPlaying(const Played& sound) {
    // A paused sound's ends is a remainder and not a time, so it mustn't be compared with the
    // clock.
    return !sound.stopped && (sound.loop || sound.paused || Clock::monotonic() < sound.ends);
}

int record(const std::string& name, const std::string& path, bool loop, float volume) {
    if (std::count_if(recorded.begin(), recorded.end(), isPlaying) >= limit) return invalidId;
    // At 10000 records the oldest 5000 go, even those still playing; their ids are then no longer
    // found.
    if (recorded.size() == longestRecord) recorded.erase(recorded.begin(), recorded.begin() + longestRecord / 2);
    recorded.push_back({++lastId, name, loop, volume, Clock::monotonic() + (loop ? 0 : secondsOf(path))});
    return lastId;
}

// The record of a sound that hasn't ended.
Played* recordOf(int id) {
    const auto found = std::find_if(recorded.begin(), recorded.end(), [id](const Played& p) { return p.id == id; });
    return found != recorded.end() && isPlaying(*found) ? &*found : nullptr;
}

}  // namespace

int play(const std::string& name, bool loop, float volume) {
    const std::string path = Files::find(name);
    if (path.empty()) {
        log("No sound %s", name.c_str());
        return invalidId;
    }
    open();
    return output == Output::Device ? playOnDevice(path, loop, volume) : record(name, path, loop, volume);
}

void stop(int id) {
    if (isMusic(id)) Mix_HaltMusic();
    if (const int channel = channelOf(id); channel >= 0) Mix_HaltChannel(channel);
    if (Played* sound = recordOf(id)) sound->stopped = true;
}

void stopAll() {
    if (output == Output::Device) {
        Mix_HaltMusic();
        Mix_HaltChannel(-1);
    }
    for (Played& sound : recorded) sound.stopped = true;
}

void pause(int id) {
    if (isMusic(id)) Mix_PauseMusic();
    if (const int channel = channelOf(id); channel >= 0) Mix_Pause(channel);
    // An end at 105 paused at 102 becomes 3 seconds left; resumed at 200 it becomes 203. The
    // exchange keeps a second pause from subtracting the clock again.
    if (Played* sound = recordOf(id); sound && !std::exchange(sound->paused, true)) sound->ends -= Clock::monotonic();
}

void resume(int id) {
    if (isMusic(id)) Mix_ResumeMusic();
    if (const int channel = channelOf(id); channel >= 0) Mix_Resume(channel);
    if (Played* sound = recordOf(id); sound && std::exchange(sound->paused, false)) sound->ends += Clock::monotonic();
}

void setVolume(int id, float volume) {
    if (isMusic(id)) Mix_VolumeMusic(mixerVolume(volume));
    if (const int channel = channelOf(id); channel >= 0) Mix_Volume(channel, mixerVolume(volume));
    if (Played* sound = recordOf(id)) sound->volume = volume;
}

void preload(const std::string& name, std::function<void(bool)> done) {
    open();
    const std::string path = Files::find(name);
    // The recorder needs just the file's presence; on a device the sound is decoded now and play
    // finds it in chunks.
    const bool ready = !path.empty() && (output == Output::Recorder || load(path));
    if (done) Frame::post([done, ready] { done(ready); });
}

void setMaxInstances(int count) {
    limit = count;
    // Keeps channels as long as the mixer's own list. When the number falls, the mixer stops the
    // sounds on those it drops.
    if (output == Output::Device) channels.resize(Mix_AllocateChannels(limit), invalidId);
}

void end() {
    if (output == Output::Device) {
        // Sounds stop before their chunks are freed, and all is freed while the device is still
        // open.
        Mix_HaltChannel(-1);
        Mix_FreeMusic(std::exchange(music, nullptr));
        for (const auto& [path, chunk] : chunks) Mix_FreeChunk(chunk);
        Mix_CloseAudio();
    }
    musicId = invalidId;
    chunks.clear();
    channels.clear();
    output = Output::None;
}

void vibrate(float seconds) {
    log("vibrate for %.2f s", static_cast<double>(seconds));
}

void useRecorder() {
    end();
    // With the output already chosen, open returns at once, and no device is opened until end is
    // called.
    output = Output::Recorder;
    recorded.clear();
}

std::vector<Played>& played() {
    return recorded;
}

}  // namespace engine::Audio
