// The longest frame while each screen of the game opens, with its pictures read from their files;
// and a frame of the slot machine's reels.
#include "Bench.h"

#include "desktop/DuelRival.h"
#include "desktop/Partner.h"
#include "desktop/Screens.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "overlays/SlotMachineView.h"
#include "shell/InitializationManager.h"
#include "world/Database.h"
#include "world/EventManager.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>
#include <algorithm>
#include <ctime>

using namespace engine;

namespace {

constexpr Size size{540, 960};
// Each opening is watched for 90 frames, and each screen is opened five times.
constexpr int framesToStand = 90, openings = 5;

struct Longest {
    double frame = 0, work = 0;  // in seconds; the work is what this thread's processor did
};

double processorSeconds() {
    // This clock stands still while the thread waits or another one has the processor, so a frame
    // much longer than its work was mostly waiting.
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + 1e-9 * static_cast<double>(time.tv_nsec);
}

Longest longestFrame(const GameScreen& screen) {
    const HeadlessScreen surface(size);
    const ObjectPool pool;
    Scenes::run(sceneBelowScreens());
    // The scene below has its first frame before the measuring starts, so its cost is not put down
    // to the screen.
    Frame::step();
    Longest longest;
    for (int i = 0; i < framesToStand; ++i) {
        const double start = processorSeconds();
        const double frame = secondsFor([&] {
            // Opening belongs to the first measured frame, since the player waits for it as part
            // of that frame.
            if (i == 0) screen.open();
            Frame::step();
        });
        // The two maxima are kept apart and may come from different frames.
        longest = {std::max(longest.frame, frame), std::max(longest.work, processorSeconds() - start)};
    }
    return longest;
}

// Of several openings the one that the machine disturbed least.
void openScreen(benchmark::State& state, const GameScreen& screen) {
    for (auto _ : state) {
        Longest quietest = longestFrame(screen);
        for (int i = 1; i < openings; ++i) {
            const Longest next = longestFrame(screen);
            // The least of the longest frames: 20, 17 and 31 ms would give 17. Work is picked on
            // its own, perhaps from another opening.
            quietest = {std::min(quietest.frame, next.frame), std::min(quietest.work, next.work)};
        }
        state.SetIterationTime(quietest.frame);
        state.counters["work ms"] = 1000 * quietest.work;
    }
}

void spinReels(benchmark::State& state) {
    const HeadlessScreen surface(size);
    const ObjectPool pool;
    Scenes::run(sceneBelowScreens());
    SlotMachineView* machine = SlotMachineView::create();
    machine->open();
    // Ninety frames pass unmeasured between opening and playing; only frames after play are timed.
    for (int i = 0; i < framesToStand; ++i) Frame::step();
    machine->play();
    for (auto _ : state) Frame::step();
}

// One of them has a hundred places.
void showLiveEvents() {
    // The SQL has to run before the descriptors load, so that its events are there to be read.
    WorldManager::sharedInstance().database->executeSQL(SOURCE_FOLDER "/tests/operations/operations.sql");
    EventManager::sharedInstance().loadDescriptors();
}

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    Partner::registerHandlers();
    DuelConnection::use(&DuelRival::instance());
    InitializationManager::sharedInstance().launch();
    showLiveEvents();
    for (const GameScreen& screen : gameScreens()) {
        // Google Benchmark keeps its own copy of screen, which it needs when the runs start after
        // this loop. One iteration is enough because openScreen repeats the opening itself.
        benchmark::RegisterBenchmark(screen.name, openScreen, screen)
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(1);
    }
    benchmark::RegisterBenchmark("spin the slot machine", spinReels)->Unit(benchmark::kMillisecond);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
