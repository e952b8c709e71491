#include "engine/Frame.h"

#include "engine/Clock.h"
#include "engine/Http.h"
#include "engine/NodeLife.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Timers.h"
#include "engine/Touch.h"

#include <algorithm>
#include <mutex>

namespace engine::Frame {
namespace {

constexpr float longest = 0.05f;  // seconds

// Displays are a little faster or slower than they say, and their frames come unevenly. By how much a
// step was early or late fades, so that every frame of about 60 Hz is a step.
constexpr float fading = 0.95f;

Size screen{540, 960};
bool stopped = false;
int frames = 0;
float elapsed = 0;
float gathered = 0, late = 0;  // seconds since the last measured step, and by which it was late
Node* overlay = nullptr;

std::mutex guard;
std::vector<std::function<void()>> posted;

void runPosted() {
    std::vector<std::function<void()>> due;
    {
        const std::lock_guard lock(guard);
        due.swap(posted);
    }
    for (const auto& function : due) function();
}

}  // namespace

void step(float seconds, bool drawn) {
    if (stopped) return;
    const ObjectPool pool;
    ++frames;
    elapsed = seconds;
    if (Clock::isManual()) Clock::advance(seconds);

    Input::deliver();
    Network::poll();
    runPosted();
    LivingNodes::forEachOnStage([&](NodeLife& life) { life.update(seconds); });
    LivingNodes::forEachOnStage([&](NodeLife& life) { life.timers.run(seconds, &life.node); });
    Timers::run(seconds);
    LivingNodes::forEachOnStage([&](NodeLife& life) { life.actions.run(seconds, &life.node); });
    Scenes::change();
    if (drawn) draw();
}

void draw() {
    Renderer& renderer = Renderer::instance();
    if (!renderer.hasContext()) return;
    const ObjectPool pool;
    renderer.beginFrame(screen);
    Scenes::draw(renderer);
    if (overlay) overlay->visit(renderer, {}, 1, 0);
    renderer.endFrame();
}

void stepMeasured(float seconds) {
    if (stopped) return;
    gathered += seconds;
    const float overdue = gathered + late - interval;
    if (overdue + seconds / 2 < 0) {  // the next frame is nearer to the moment
        if (!Renderer::instance().showAgain()) draw();
        return;
    }
    late = fading * std::min(overdue, interval / 2);
    step(std::min(std::exchange(gathered, 0.f), longest));
}

int number() {
    return frames;
}

float seconds() {
    return elapsed;
}

void stop() {
    stopped = true;
    Input::cancelAll();
}

void start() {
    stopped = false;
}

void post(std::function<void()> function) {
    const std::lock_guard lock(guard);
    posted.push_back(std::move(function));
}

void setScreenSize(Size size) {
    screen = size;
}

Size screenSize() {
    return screen;
}

void setOverlay(Node* node) {
    if (overlay) overlay->setOnStage(false);
    overlay = node;
    if (overlay) overlay->setOnStage(true);
}

}  // namespace engine::Frame
