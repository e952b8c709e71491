// A level of every element: how long it takes to load, and its frames beside Box2D's own steps. Then
// frames with many bodies, in a level and in the block breaker, with many buttons, and the turns of a duel.
#include "Bench.h"
#include "desktop/LevelFile.h"
#include "desktop/Window.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Text.h"
#include "engine/Texture.h"
#include "minigames/BBulletGameView.h"
#include "minigames/DuelGameView.h"
#include "play/Bullet.h"
#include "play/GameView.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "services/ApplicationUtils.h"
#include "themes/ThemeManager.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

#include <Box2D/Box2D.h>
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

namespace {

constexpr Size size{540, 960};

// GameView unless another view is named; the block breaker and the duel name their own.
template <class View = GameView>
ForwardRefPtr<View> createView() {
    ForwardRefPtr<View> view = View::create();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    return view;
}

void load(GameView* view) {
    // Read and parsed at the first call only, then kept for the whole process, so repeated loads
    // all take the same document.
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
        // With the textures forgotten, each round has to read its pictures again, as after a fresh
        // start. This and the making of the view stay outside the measured time.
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
            // The frame has a pool of its own, whose end is part of the measured time.
            view->drawGame();
        });
        // Without the delegate the plain step does not report contacts to the view, so no game
        // logic is counted in it. It must be put back before the next frame of play.
        view->world->contactListenerDelegate = nullptr;
        plainTotal += secondsFor([&] { view->world->box2DWorld->Step(1 / 60.f, 18, 14); });
        view->world->contactListenerDelegate = view;
        playedTotal += seconds;
        // Only the played frame is reported as time; the plain step in the same iteration goes
        // into the counters.
        state.SetIterationTime(seconds);
    }
    state.counters["box2d_us"] = 1e6 * plainTotal / static_cast<double>(state.iterations());
    state.counters["ratio"] = playedTotal / plainTotal;
}
BENCHMARK(frameBesideBox2D)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(600);

// 150 boxes in stacks between walls, in a drawn frame of their own sizes and pictures.
std::string levelOfManyBodies() {
    // These entries come first and end without a comma, because addBox writes a comma before each
    // box it adds.
    std::string bodies = R"({"by":true,"ce":[0,220],"p":[[0,0]]},{"ki":true,"ce":[-190,176],"p":[[0,-44,0,44]]},)"
                         R"({"vi":true,"rh":true,"ce":[184,176],"p":[[0,-44,0,44]]})";
    int index = 0;
    const auto addBox = [&](int x, int y, int halfWidth, int halfHeight, bool isFixed) {
        // The four corners around the centre, in order. Half sizes 9 and 12 give
        // [-9,-12,-9,12,9,12,9,-12]. The same outline serves as the "p" of the body and of its
        // "tp".
        const std::string outline = format("[%d,%d,%d,%d,%d,%d,%d,%d]", -halfWidth, -halfHeight, -halfWidth, halfHeight,
                                           halfWidth, halfHeight, halfWidth, -halfHeight);
        bodies += format(R"(,{"i":%d,"f":%s,"ce":[%d,%d],"p":[%s],"tp":{"p":%s}})", ++index, isFixed ? "true" : "false",
                         x, y, outline.c_str(), outline.c_str());
    };
    // The floor covers y from 220 to 284, and y grows downward here: the lowest row of boxes, at
    // 200, reaches 212 at most.
    addBox(0, 252, 220, 32, true);
    for (const int x : {-216, 216}) addBox(x, 0, 4, 220, true);
    // Fifteen columns 21 apart and ten rows 26 apart. The boxes are at most 20 wide and 24 high,
    // so none overlap at the start, and x from -150 to 144 keeps them between the walls.
    for (int i = 0; i < 150; ++i)
        addBox(-150 + i % 15 * 21, 200 - i / 15 * 26, (i % 15 + i / 15) % 3 ? 9 : 10, i % 2 ? 9 : 12, false);
    return R"({"poly":[)" + bodies + R"(],"pins":[],"switches":[]})";
}

// Shared by the benchmarks that draw into a window. The caller loads the view and keeps it and the
// window alive until this returns; beforeFrame runs inside the measured time.
void drawFrames(benchmark::State& state, Window& window, Node* view, const std::function<void()>& beforeFrame = {}) {
    Scene* scene = Scene::create();
    scene->addChild(view);
    scene->addChild(restlessSpeck());
    Scenes::run(scene);
    for (auto _ : state) {
        // An empty std::function would throw when called, and most callers pass none.
        if (beforeFrame) beforeFrame();
        Frame::step();
        window.show();
    }
    state.counters["batches"] = Renderer::instance().drawnBatches;
    // The scene goes while the caller's window and view still exist.
    Scenes::clear();
}

void drawManyBodies(benchmark::State& state) {
    const ObjectPool pool;
    Window window("", size, {}, true);
    const rapidjson::Document level = ApplicationUtils::documentFromJsonString(levelOfManyBodies());
    const auto view = createView();
    view->loadLevel(level);
    drawFrames(state, window, view);
}
// The reported time is that of the wall clock, while the CPU column counts all threads of the
// process, so drawing work done beside the main thread shows too.
BENCHMARK(drawManyBodies)->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond)->Iterations(600);

// A list of 600 buttons, all in sight.
void drawButtons(benchmark::State& state) {
    constexpr int columns = 20, rows = 30;
    // 540 / 20 by 960 / 30 makes cells of 27 by 32.
    constexpr Size cell{size.width / columns, size.height / rows};
    const ObjectPool pool;
    Window window("", size, {}, true);
    // The renderer is ended and begun again to take the "smooth" argument, 0 or 1, before any
    // button is made.
    Renderer::instance().end();
    Renderer::instance().begin(state.range(0));
    Node* list = Node::create();
    for (int i = 0; i < columns * rows; ++i) {
        auto* button = IconSpriteMaskedButtonWithBackground::create();
        button->cornerRadius = 6;
        button->setBackgroundColors({0.2f, 0.5f, 0.8f, 1});
        button->setType(IconSprite::IconViewTypeTick, 0.6f);
        // Button 0 is placed at (0, 32) and button 599 at (513, 960). Being 2 smaller than the
        // cell, each measures 25 by 30 and leaves a gap to its neighbours.
        button->setFrame({static_cast<float>(i % columns) * cell.width,
                          static_cast<float>(i / columns + 1) * cell.height, cell.width - 2, cell.height - 2});
        list->addChild(button);
    }
    drawFrames(state, window, list);
}
BENCHMARK(drawButtons)
    ->ArgName("smooth")
    ->Arg(0)
    ->Arg(1)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond)
    ->Iterations(200);

// The block breaker when much happens: 40 blocks, none of which breaks, and 30 bullets in flight.
void drawBlockBreaker(benchmark::State& state) {
    const ObjectPool pool;
    Window window("", size, {}, true);
    const auto view = createView<BBulletGameView>();
    view->newGame();
    const Point corner{view->leftMargin, size.height - view->topOffset};
    // i counts cells and the size counts blocks, so the loop relies on each call adding a block to
    // view->blocks.
    for (int i = 0; view->blocks.size() < 40; ++i) {
        // Centres in units of blocks, counted from the upper left corner: cell 0 is at (0.5, 2.5),
        // which leaves two rows free above. The y is negated below because the view's y grows
        // upward.
        const Point cell(static_cast<float>(i % view->columns) + 0.5f, static_cast<float>(i / view->columns) + 2.5f);
        view->createSquareBlockAtCenter(corner + Point{cell.x, -cell.y} * view->blockSize, 900);
    }
    drawFrames(state, window, view, [&] {
        const ObjectPool frame;
        // Fills up only what is lacking since the last frame. From an empty view the 30 angles fan
        // out from 0.5 to 2.53 radians, all between 0 and pi; later refills start again at 0.5.
        for (int i = 0; view->bullets.size() < 30; ++i) {
            const auto* bullet = view->createBulletAtCenter(view->killer->shoulder, true);
            GameView::push(bullet->body, Numbers::bulletImpulse, 0.5f + 0.07f * static_cast<float>(i));  // upward
        }
    });
}
BENCHMARK(drawBlockBreaker)->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond)->Iterations(600);

// Both shots, from the first frame to the last in one go: players would see more than 33 ms. Each
// turn aims elsewhere.
void simulateTurn(benchmark::State& state) {
    const HeadlessScreen screen(size, HeadlessScreen::Kind::None);
    const ObjectPool pool;
    const auto view = createView<DuelGameView>();
    std::string error;
    // The argument picks the file, duel0 to duel7, so each of them gets a result of its own.
    const rapidjson::Document levels =
        readLevels(format("Levels/duel%i.json", static_cast<int>(state.range(0))), error);
    float angle = 0;
    for (auto _ : state) {
        state.PauseTiming();
        const ObjectPool turn;
        // Every turn starts from a freshly loaded level, not from what the turn before left
        // behind; the loading is not measured.
        view->loadLevel(levels[0]["j"]);
        // Over 60 iterations the first angle runs from 0.1 to 6 and the second, twice as fast,
        // from 0.2 to 12.
        angle += 0.1f;
        view->player1.turn = {.angle = angle, .power = 0.5f};
        view->player2.turn = {.angle = 2 * angle, .power = 0.6f};
        state.ResumeTiming();
        view->startSimulation();
    }
}
BENCHMARK(simulateTurn)->DenseRange(0, 7)->Unit(benchmark::kMillisecond)->Iterations(60);

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
