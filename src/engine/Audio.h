#pragma once

#include <functional>
#include <string>
#include <vector>

// Ogg Vorbis files by their asset names.
namespace engine::Audio {

constexpr int invalidId = -1;

// The invalid id when the file is missing or too many sounds play.
int play(const std::string& name, bool loop = false, float volume = 1);
void stop(int id);
void stopAll();
void pause(int id);
void resume(int id);  // from where it was paused
void setVolume(int id, float volume);
void preload(const std::string& name, std::function<void(bool)> done = {});  // done runs on the engine thread
void setMaxInstances(int count);
void end();  // the next sound opens the device again
void vibrate(float seconds);

// Without a sound device everything is recorded instead. Sounds end by the clock, so ids and
// the limit are the same as on a device.
struct Played {
    int id;
    std::string name;
    bool loop;
    float volume;
    double ends;  // by the monotonic clock; while paused, the seconds left
    bool stopped = false, paused = false;
};
void useRecorder();             // with an empty record
std::vector<Played>& played();  // the latest, oldest first

}  // namespace engine::Audio
