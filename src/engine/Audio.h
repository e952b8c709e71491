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
void pause(int id);
void resume(int id);
void setVolume(int id, float volume);
void preload(const std::string& name, std::function<void(bool)> done = {});  // done runs on the engine thread
void setMaxInstances(int count);
void pauseAll();
void resumeAll();
void end();
void vibrate(float seconds);

// Without a sound device everything is recorded instead, with ids given out the same way.
struct Played {
    int id;
    std::string name;
    bool loop;
    float volume;
    bool stopped = false, paused = false;
};
void useRecorder();
std::vector<Played>& played();

}  // namespace engine::Audio
