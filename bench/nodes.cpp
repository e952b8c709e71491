#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

struct Mover : Node {
    void update(float seconds) override {
        setRotation(rotation() + 90 * seconds);
        setPosition(position().x + seconds, position().y);
    }
};

// One frame of 10,000 nodes in groups of ten: all move in their update, and the walk that
// draws finds their places on the screen.
void updateAndPlace(benchmark::State& state) {
    const HeadlessScreen screen({540, 960}, HeadlessScreen::Kind::None);
    const ObjectPool pool;
    Scene* scene = Scene::create();
    for (int group = 0; group < 1000; ++group) {
        Node* parent = scene;
        for (int i = 0; i < 10; ++i) {
            Mover* node = make<Mover>();
            node->startUpdate();
            parent->addChild(node);
            if (i == 0) parent = node;
        }
    }
    Scenes::run(scene);
    Frame::step();
    for (auto _ : state) {
        Frame::step();
        Scenes::draw(Renderer::instance());
    }
}
BENCHMARK(updateAndPlace)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
