// The player's progress: how long the game waits for it at the start, and for each save.
#include "Bench.h"
#include "engine/Files.h"
#include "world/Database.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>
#include <filesystem>

namespace {

void startAgain() {
    // The old manager is dropped, not deleted, so its database has to be closed by hand before
    // another one opens the same file.
    if (WorldManager::_instance) WorldManager::_instance->database->close();
    WorldManager::_instance = nullptr;  // records live as long as the process
    // The pointer is null before the delete runs, and deleting null does nothing when there was no
    // instance yet.
    delete std::exchange(EventManager::_instance, nullptr);
}

// Gives every level a stored record, so that a later start or save has a full database to deal
// with.
void saveEveryLevel() {
    WorldManager& world = WorldManager::sharedInstance();
    world.loadDescriptors();
    for (LevelDescriptor* level : world.levels) {
        level->setStars(3);
        world.persistLevelDescriptor(level);
    }
}

void firstStart(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        const ObjectPool pool;
        startAgain();
        // The file goes only after startAgain has closed it; if it is missing, remove just returns
        // false.
        std::filesystem::remove(Files::writableFolder() + "database.sqlite");
        state.ResumeTiming();
        WorldManager::sharedInstance().loadDescriptors();
    }
}
BENCHMARK(firstStart)->Unit(benchmark::kMillisecond)->Iterations(50);

void startWithEveryLevelStored(benchmark::State& state) {
    const ObjectPool pool;
    startAgain();
    saveEveryLevel();
    for (auto _ : state) {
        state.PauseTiming();
        // The file stays this time, so the measured load finds the records of all levels.
        startAgain();
        state.ResumeTiming();
        WorldManager::sharedInstance().loadDescriptors();
    }
}
BENCHMARK(startWithEveryLevelStored)->Unit(benchmark::kMillisecond)->Iterations(50);

void saveLevel(benchmark::State& state) {
    const ObjectPool pool;
    startAgain();
    saveEveryLevel();
    WorldManager& world = WorldManager::sharedInstance();
    std::size_t next = 0;
    // Goes round the levels in turn, starting over after the last. There must be at least one, as
    // the size is a divisor.
    for (auto _ : state) world.persistLevelDescriptor(world.levels[next++ % world.levels.size()]);
}
BENCHMARK(saveLevel)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame({540, 960});
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
