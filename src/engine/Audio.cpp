#include "engine/Audio.h"

#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Log.h"

#include <SDL_mixer.h>
#include <algorithm>
#include <cmath>
#include <unordered_map>

namespace engine::Audio {
namespace {

enum class Output { None, Device, Recorder };

Output output = Output::None;
int limit = 24, lastId = invalidId;
std::unordered_map<std::string, Mix_Chunk*> chunks;
std::vector<int> channels;  // the sound's id for each channel
std::vector<Played> recorded;

void open() {
    if (output != Output::None) return;
    output = Output::Recorder;
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 512) != 0) {
        log("No sound device: %s", Mix_GetError());
        return;
    }
    output = Output::Device;
    channels.assign(Mix_AllocateChannels(limit), invalidId);
}

Mix_Chunk* load(const std::string& name) {
    const std::string path = Files::find(name);
    if (path.empty()) return nullptr;
    if (const auto known = chunks.find(path); known != chunks.end()) return known->second;
    return chunks[path] = Mix_LoadWAV(path.c_str());
}

// The channel that a sound plays on, or -1 when it has ended.
int channelOf(int id) {
    const auto found = id == invalidId ? channels.end() : std::find(channels.begin(), channels.end(), id);
    const int channel = found == channels.end() ? -1 : static_cast<int>(found - channels.begin());
    return channel >= 0 && Mix_Playing(channel) ? channel : -1;
}

Played* recordOf(int id) {
    const auto found = std::find_if(recorded.begin(), recorded.end(), [id](const Played& p) { return p.id == id; });
    return found == recorded.end() ? nullptr : &*found;
}

int mixerVolume(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME));
}

}  // namespace

int play(const std::string& name, bool loop, float volume) {
    open();
    if (!Files::exists(name)) {
        log("No sound %s", name.c_str());
        return invalidId;
    }
    if (output == Output::Recorder) {
        recorded.push_back({++lastId, name, loop, volume});
        return lastId;
    }
    Mix_Chunk* chunk = load(name);
    const int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : -1;
    if (channel < 0) return invalidId;
    Mix_Volume(channel, mixerVolume(volume));
    return channels[channel] = ++lastId;
}

void stop(int id) {
    if (const int channel = channelOf(id); channel >= 0) Mix_HaltChannel(channel);
    if (Played* record = recordOf(id)) record->stopped = true;
}

void pause(int id) {
    if (const int channel = channelOf(id); channel >= 0) Mix_Pause(channel);
    if (Played* record = recordOf(id)) record->paused = true;
}

void resume(int id) {
    if (const int channel = channelOf(id); channel >= 0) Mix_Resume(channel);
    if (Played* record = recordOf(id)) record->paused = false;
}

void setVolume(int id, float volume) {
    if (const int channel = channelOf(id); channel >= 0) Mix_Volume(channel, mixerVolume(volume));
    if (Played* record = recordOf(id)) record->volume = volume;
}

void preload(const std::string& name, std::function<void(bool)> done) {
    open();
    const bool loaded = output == Output::Recorder ? Files::exists(name) : load(name) != nullptr;
    if (done) Frame::post([done, loaded] { done(loaded); });
}

void setMaxInstances(int count) {
    limit = count;
    if (output == Output::Device) channels.resize(Mix_AllocateChannels(limit), invalidId);
}

void pauseAll() {
    if (output == Output::Device) Mix_Pause(-1);
    for (Played& record : recorded) record.paused = true;
}

void resumeAll() {
    if (output == Output::Device) Mix_Resume(-1);
    for (Played& record : recorded) record.paused = false;
}

void end() {
    if (output == Output::Device) {
        Mix_HaltChannel(-1);
        for (const auto& [path, chunk] : chunks) Mix_FreeChunk(chunk);
        Mix_CloseAudio();
    }
    chunks.clear();
    channels.clear();
    output = Output::None;
}

void vibrate(float seconds) {
    log("vibrate for %.2f s", static_cast<double>(seconds));
}

void useRecorder() {
    end();
    output = Output::Recorder;
    recorded.clear();
}

std::vector<Played>& played() {
    return recorded;
}

}  // namespace engine::Audio
