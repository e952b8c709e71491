// A level of every element: how long it takes to load, and its frames beside Box2D's own steps.
#include "Bench.h"

#include "engine/Files.h"
#include "engine/HeadlessScreen.h"
#include "engine/Texture.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "themes/ThemeManager.h"

#include <Box2D/Box2D.h>
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

namespace {

constexpr Size size{540, 960};

ForwardRefPtr<GameView> createView() {
    ForwardRefPtr<GameView> view = GameView::create();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    return view;
}

void load(GameView* view) {
    static const rapidjson::Document file =
        ApplicationUtils::documentFromJsonString(Files::read(SOURCE_FOLDER "/tests/play/every-element.json"));
    const ObjectPool pool;
    view->loadLevel(file["cs"][0]["j"]);
}

void loadLevel(benchmark::State& state, HeadlessScreen::Kind kind) {
    const HeadlessScreen screen(size, kind);
    const ObjectPool pool;
    const auto view = createView();
    load(view);  // its pictures are read once for all levels
    for (auto _ : state) load(view);
}

void loadFirstLevel(benchmark::State& state) {
    const HeadlessScreen screen(size);
    for (auto _ : state) {
        state.PauseTiming();
        const ObjectPool pool;
        Texture::forgetFiles();
        const auto view = createView();
        state.ResumeTiming();
        load(view);
    }
}
BENCHMARK(loadFirstLevel)->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK_CAPTURE(loadLevel, withPictures, HeadlessScreen::Kind::Pictures)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(loadLevel, withoutPictures, HeadlessScreen::Kind::None)->Unit(benchmark::kMillisecond);

// The same bodies take turns: a frame of play, then Box2D's step alone.
void frameBesideBox2D(benchmark::State& state) {
    const HeadlessScreen screen(size, HeadlessScreen::Kind::None);
    const ObjectPool pool;
    const auto view = createView();
    load(view);

    double playedTotal = 0, plainTotal = 0;
    for (auto _ : state) {
        const double seconds = secondsFor([&] {
            const ObjectPool frame;
            view->drawGame();
        });
        view->world->contactListenerDelegate = nullptr;
        plainTotal += secondsFor([&] { view->world->box2DWorld->Step(1 / 60.f, 18, 14); });
        view->world->contactListenerDelegate = view;
        playedTotal += seconds;
        state.SetIterationTime(seconds);
    }
    state.counters["box2d_us"] = 1e6 * plainTotal / static_cast<double>(state.iterations());
    state.counters["ratio"] = playedTotal / plainTotal;
}
BENCHMARK(frameBesideBox2D)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(600);

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
