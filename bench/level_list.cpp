// The longest frame while a player looks through the classic levels from the first to the last, and
// while a level slides over them.
#include "Bench.h"

#include "desktop/Partner.h"
#include "desktop/Screens.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "scenes/GameScene.h"
#include "shell/InitializationManager.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>
#include <algorithm>

using namespace engine;

namespace {

// Finds the longest frame while the classic list scrolls and while a level slides over it. slide()
// plays a movement in five rounds, each with a new scene, and Frames keeps the shortest time for
// each place in the round; the longest of these is the result. Times are matched by place alone,
// so a movement has to take the same steps in each round.
constexpr Size size{540, 960};
constexpr int framesToOpen = 30, framesToScroll = 400, rounds = 5;

// Depth first; null when no scroll view lies below the node.
ScrollView* scrollViewIn(const Node* node) {
    for (const auto& child : node->children()) {
        if (auto* view = dynamic_cast<ScrollView*>(child.get())) return view;
        if (ScrollView* view = scrollViewIn(child)) return view;
    }
    return nullptr;
}

// Each frame counts as in the round that the machine disturbed least.
class Frames {
public:
    void step() {
        const double seconds = secondsFor([] { Frame::step(); });
        // The first round fills the list, later ones can only lower it: 9, 4 and 7 ms at the same
        // place leave 4.
        if (place == quietest.size()) quietest.push_back(seconds);
        quietest[place] = std::min(quietest[place], seconds);
        ++place;
    }
    // Has to come before each round, or its times would be added behind those of the last.
    void startRound() { place = 0; }
    double longest() const { return *std::ranges::max_element(quietest); }

private:
    std::vector<double> quietest;
    std::size_t place = 0;
};

void lookThrough(Frames& frames) {
    ScrollView* view = scrollViewIn(Scenes::running());
    const float way = view->innerSize().height - view->height();
    for (int i = 1; i <= framesToScroll; ++i) {
        // From almost -way, the top, to exactly 0, the bottom.
        view->setOffset({0, way * (static_cast<float>(i) / framesToScroll - 1)});
        frames.step();
    }
}

void openLevel(Frames& frames) {
    GameScene::open(WorldManager::sharedInstance().worlds[0]->levels[1]);
    // Stepped without frames, so that this work stays out of the result.
    Frame::step();  // the level's own pictures are made
    while (Scenes::changing()) frames.step();
}

void slide(benchmark::State& state, void (*move)(Frames&)) {
    for (auto _ : state) {
        Frames frames;
        for (int i = 0; i < rounds; ++i) {
            // Screen and pool last for one round; the pool, made later, goes first.
            const HeadlessScreen surface(size);
            const ObjectPool pool;
            Scenes::run(sceneBelowScreens());
            Frame::step();
            findGameScreen("levels-classic")->open();
            // Lets the list finish opening before frames are counted.
            for (int frame = 0; frame < framesToOpen; ++frame) Frame::step();
            frames.startRound();
            move(frames);
        }
        state.SetIterationTime(frames.longest());
    }
}

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    Partner::registerHandlers();
    InitializationManager::sharedInstance().launch();
    const auto add = [](const char* name, void (*move)(Frames&)) {
        benchmark::RegisterBenchmark(name, slide, move)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(1);
    };
    add("look through the list", lookThrough);
    add("slide a level over it", openLevel);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
