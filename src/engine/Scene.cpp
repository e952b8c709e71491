#include "engine/Scene.h"

#include "engine/Frame.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Touch.h"

namespace engine {
namespace {

RefList<Scene> scenes;
ForwardRefPtr<Scene> stage;            // what is shown; during a slide what leaves
ForwardRefPtr<SlideTransition> slide;  // running now
double slid = 0;                       // seconds

void endSlide() {
    const ForwardRefPtr<SlideTransition> ended = std::exchange(slide, nullptr);
    const ForwardRefPtr<Scene> left = std::exchange(stage, ended->incoming);
    if (left != stage) {
        left->onExit();
        left->setOnStage(false);
    }
    stage->onEnterTransitionFinished();
    for (auto& scene : scenes) {
        if (scene.get() == ended.get()) scene = ended->incoming;
    }
    ended->onExit();
}

// A new request ends a running slide at once, and from here on no touch reaches a scene.
void beginRequest() {
    if (slide) endSlide();
    Input::cancelAll();
}

Point awayFrom(Edge edge) {
    const Size screen = Frame::screenSize();
    switch (edge) {
        case Edge::Top:
            return {0, screen.height};
        case Edge::Bottom:
            return {0, -screen.height};
        case Edge::Left:
            return {-screen.width, 0};
        case Edge::Right:
            return {screen.width, 0};
    }
    return {};
}

}  // namespace

bool Scene::init() {
    setContentSize(Frame::screenSize());
    return Node::init();
}

bool SlideTransition::init(float duration, Scene* scene, Edge edge) {
    seconds = duration;
    incoming = scene;
    from = edge;
    return incoming && Scene::init();
}

void SlideTransition::onExit() {}

namespace Scenes {

void run(Scene* first) {
    push(first);
}

void push(Scene* scene) {
    if (!scene) return log("push: no scene");
    const ForwardRefPtr<Scene> kept = scene;
    beginRequest();
    scenes.push_back(kept);
}

void push(Scene* scene, float seconds, Edge from) {
    push(SlideTransition::create(seconds, scene, from));
}

void pop() {
    beginRequest();
    if (!scenes.empty()) scenes.pop_back();
}

void replace(Scene* scene) {
    if (!scene) return log("replace: no scene");
    const ForwardRefPtr<Scene> kept = scene;
    beginRequest();
    if (!scenes.empty()) scenes.pop_back();
    scenes.push_back(kept);
}

Scene* running() {
    return scenes.empty() ? nullptr : scenes.back().get();
}

Scene* belowRunning() {
    return scenes.size() < 2 ? nullptr : scenes[scenes.size() - 2].get();
}

const RefList<Scene>& stack() {
    return scenes;
}

void clear() {
    slide = nullptr;
    scenes.clear();
    change();
}

bool changing() {
    return slide || stage.get() != running();
}

void change() {
    if (slide) {
        slid += Frame::seconds();
        if (slid + 1e-4 >= slide->seconds) endSlide();
        if (slide) return;
    }
    const ForwardRefPtr<Scene> top = running();
    if (top == stage) return;
    if (auto* transition = dynamic_cast<SlideTransition*>(top.get()); transition && stage) {
        slide = transition;
        slid = 0;
        const ForwardRefPtr<Scene> incoming = transition->incoming;
        incoming->setOnStage(true);
        incoming->onEnter();
        return;
    }
    const ForwardRefPtr<Scene> left = std::exchange(stage, top);
    if (left) {
        left->onExit();
        left->setOnStage(false);
    }
    if (!top) return;
    top->setOnStage(true);
    top->onEnter();
    top->onEnterTransitionFinished();
}

void draw(Renderer& renderer) {
    if (!stage) return;
    if (!slide) return stage->visit(renderer, {}, 1, 0);
    const float part = static_cast<float>(slid / slide->seconds);
    const Point away = awayFrom(slide->from), left = away * -part, coming = away * (1 - part);
    stage->visit(renderer, {1, 0, 0, 1, left.x, left.y}, 1, 0);
    slide->incoming->visit(renderer, {1, 0, 0, 1, coming.x, coming.y}, 1, 0);
}

}  // namespace Scenes
}  // namespace engine
