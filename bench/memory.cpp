// What a long sitting keeps in memory: many levels, and many rounds of each mini game.
#include "Bench.h"

#include "desktop/Partner.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "scenes/GameScene.h"
#include "scenes/MiniGameScene.h"
#include "shell/MainScreenScene.h"
#include "world/BundleManager.h"
#include "world/LevelDescriptor.h"
#include "world/MiniGameDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Both counts must divide by 4, or repeat would miss its exact checks: 120 levels are measured
// after 30 and 60, 60 rounds after 15 and 30.
constexpr Size size{540, 960};
constexpr int levels = 120, rounds = 60;
constexpr int framesOfSlide = 40, framesOfPlay = 60;

void play(int frames) {
    for (int i = 0; i < frames; ++i) Frame::step();
}

// What the process holds when a quarter, half and all is done.
void repeat(benchmark::State& state, int times, auto once) {
    // The benchmarks are registered for a single iteration, so the repetition happens in the inner
    // loop and each counter is set once.
    for (auto _ : state) {
        for (int done = 1; done <= times; ++done) {
            once(done);
            play(framesOfPlay);
            if (4 * done == times) state.counters["MB of a quarter"] = megabytes();
            if (2 * done == times) state.counters["MB of half"] = megabytes();
        }
        state.counters["MB of all"] = megabytes();
    }
}

// Half of them from the hub, half from the level before.
void playLevels(benchmark::State& state) {
    Scenes::run(MainScreenScene::createQuiet());
    play(1);
    repeat(state, levels, [](int number) {
        // The number runs from 1 to 120, so level 0 is left out and the world needs at least 121
        // levels.
        LevelDescriptor* level = WorldManager::sharedInstance().worldAtIndex(0)->levels[number];
        auto* scene = dynamic_cast<GameScene*>(Scenes::running());
        // Level 1 finds the main screen running, the cast gives null and a new scene opens. Level
        // 2 loads into that scene, level 3 quits it first, and so on.
        if (scene && number % 2) {
            scene->quitInternal();
            play(framesOfSlide);
            // The scene that was quit must not be used again; null sends the line below to
            // GameScene::open.
            scene = nullptr;
        }
        const ObjectPool pool;
        scene ? scene->loadLevel(level, false) : GameScene::open(level);
    });
}

template <MiniGameType type>
void playMiniGame(benchmark::State& state) {
    MiniGameScene* scene = MiniGameScene::create();
    scene->setMiniGame(WorldManager::sharedInstance().miniGameForType(type));
    Scenes::run(scene);
    // One scene plays all the rounds, so whatever a round leaves behind adds up in the counters.
    repeat(state, rounds, [&](int) { scene->successAlertViewRestart(nullptr); });
}

void add(const char* name, void (*run)(benchmark::State&)) {
    // The lambda holds a copy of run because it is called long after add has returned. Its pool is
    // declared after the screen and so ends before it.
    const auto onScreen = [run](benchmark::State& state) {
        const HeadlessScreen screen(size);
        const ObjectPool pool;
        run(state);
    };
    benchmark::RegisterBenchmark(name, onScreen)->Iterations(1)->Unit(benchmark::kSecond);
}

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    Partner::registerHandlers();
    BundleManager::sharedInstance().initialize();
    WorldManager::sharedInstance().loadDescriptors();
    add("levels", playLevels);
    add("block breaker", playMiniGame<MiniGameTypeBulletz>);
    add("jump-and-shoot", playMiniGame<MiniGameTypeFlip>);
    add("flappy", playMiniGame<MiniGameTypeFlappy>);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
