// A chapter played in a row: from the tap on "next" to the first shot, as the player waits for it.
#include "Bench.h"

#include "desktop/Partner.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "engine/Touch.h"
#include "overlays/SuccessAlertView.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "ui/PopupView.h"
#include "world/BundleManager.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>
#include <algorithm>

using namespace engine;

namespace {

constexpr Size size{540, 960};
constexpr int firstLevel = 1, lastLevel = 15, framesToTheButtons = 120;
constexpr double longestWait = 10;  // in seconds: something covers the button or the level
constexpr Point next{416, 570}, sky{270, 900};

// A frame takes its sixtieth of a second, or as long as it needs.
double step() {
    return std::max<double>(Frame::interval, secondsFor([] { Frame::step(); }));
}

void tap(Point place) {
    Input::press(0, place);
    Input::lift(0, place);
}

// With three stars, so that the buttons always lie in the same place, and without the gifts and news over them.
void win(GameView* view) {
    view->shotsUsed = 0;
    view->hostageMode = false;
    view->allVictimsKilled = true;
    view->checkIfLevelIsComplete();
    for (int i = 0; i < framesToTheButtons; ++i) Frame::step();
    while (auto* popup = dynamic_cast<PopupView*>(Scenes::running()->childNamed("popuplayer"))) popup->hideStatic();
}

void fromNextToShot(benchmark::State& state) {
    const HeadlessScreen screen(size);
    const ObjectPool pool;
    GameScene* scene = GameScene::create();
    scene->loadLevel(WorldManager::sharedInstance().worldAtIndex(0)->levels[firstLevel], false);
    Scenes::run(scene);
    Frame::step();
    double longest = 0, longestFrame = 0;
    for (auto _ : state) {
        win(scene->gameView);
        const LevelDescriptor* won = scene->level;
        double waited = 0;
        tap(next);
        do {
            const double frame = step();
            longestFrame = std::max(longestFrame, frame);
            waited += frame;
            tap(sky);
        } while ((scene->level == won || scene->gameView->shotsFired == 0) && waited < longestWait);
        if (waited >= longestWait) {
            const std::string level = std::to_string(won->position);
            return state.SkipWithError(("no shot after level " + level).c_str());
        }
        longest = std::max(longest, waited);
        state.SetIterationTime(waited);
    }
    state.counters["longest_ms"] = 1000 * longest;
    state.counters["longest_frame_ms"] = 1000 * longestFrame;
}
BENCHMARK(fromNextToShot)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(lastLevel - firstLevel);

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    Partner::registerHandlers();
    BundleManager::sharedInstance().initialize();
    WorldManager::sharedInstance().loadDescriptors();
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
