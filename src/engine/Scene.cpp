#include "engine/Scene.h"

#include "engine/Frame.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Timers.h"
#include "engine/Touch.h"

namespace engine {
namespace {

// Never destroyed: when the process ends, the objects that nodes ask as they go may be gone before them.
auto& scenes = *new RefList<Scene>;
auto& stage = *new ForwardRefPtr<Scene>;            // what is shown; during a slide what leaves
auto& slide = *new ForwardRefPtr<SlideTransition>;  // running now
double slid = 0;                                    // seconds

Scene* top() {
    return scenes.empty() ? nullptr : scenes.back().get();
}

void enterStage(Scene& scene) {
    scene.setOnStage(true);
    scene.onEnter();
}

// What is neither on the stack nor on stage is cleaned up like a removed node.
void endIfGone(Scene& scene) {
    if (&scene != stage && std::find(scenes.begin(), scenes.end(), &scene) == scenes.end()) scene.endLife();
}

// The old scene is gone before the new one enters.
void giveStageTo(Scene* next) {
    const ForwardRefPtr<Scene> left = std::exchange(stage, next);
    if (!left || left == next) return;
    left->onExit();
    left->setOnStage(false);
    endIfGone(*left);
}

// The incoming scene takes the transition's place before the transition's own hook, which may pop.
void replaceByIncoming(SlideTransition& transition) {
    const auto place = std::find(scenes.begin(), scenes.end(), &transition);
    if (place == scenes.end()) return;  // done already, by a request in the incoming scene's own hook
    *place = transition.incoming;
    transition.onExit();
}

void endSlide() {
    const ForwardRefPtr<SlideTransition> ended = std::exchange(slide, nullptr);
    giveStageTo(ended->incoming);
    ended->incoming->onEnterTransitionFinished();
    replaceByIncoming(*ended);
}

// From here on no touch reaches a scene. A slide that runs or waits to begin ends at once.
void beginRequest() {
    Input::cancelLanded();
    if (slide) return endSlide();
    const ForwardRefPtr<SlideTransition> waiting = dynamic_cast<SlideTransition*>(top());
    if (waiting) replaceByIncoming(*waiting);
}

void removeTop() {
    if (scenes.empty()) return;
    const ForwardRefPtr<Scene> removed = scenes.back();
    scenes.pop_back();
    endIfGone(*removed);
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

bool Scene::isStanding() const {
    return isOnStage() && !slide && Scenes::running() == this;
}

bool SlideTransition::init(float duration, Scene* scene, Edge edge) {
    seconds = duration;
    incoming = scene;
    from = edge;
    return incoming && Scene::init();
}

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
    removeTop();
}

void replace(Scene* scene) {
    if (!scene) return log("replace: no scene");
    const ForwardRefPtr<Scene> kept = scene;
    beginRequest();
    removeTop();
    scenes.push_back(kept);
}

Scene* running() {
    auto* transition = dynamic_cast<SlideTransition*>(top());
    return transition ? transition->incoming.get() : top();
}

Scene* belowRunning() {
    return scenes.size() < 2 ? nullptr : scenes[scenes.size() - 2].get();
}

const RefList<Scene>& stack() {
    return scenes;
}

void clear() {
    if (const ForwardRefPtr<SlideTransition> cut = std::exchange(slide, nullptr)) {
        cut->incoming->onExit();
        cut->incoming->setOnStage(false);
        endIfGone(*cut->incoming);
    }
    for (const auto& scene : std::exchange(scenes, {})) endIfGone(*scene);
    giveStageTo(nullptr);
    Input::cancelAll();
    Timers::clear();
}

bool changing() {
    return slide || stage != top();
}

void change() {
    if (slide) {
        slid += Frame::seconds();
        if (slid + Frame::tolerance >= slide->seconds) endSlide();
        return;
    }
    const ForwardRefPtr<Scene> next = top();
    if (next == stage) return;
    if (auto* transition = dynamic_cast<SlideTransition*>(next.get())) {
        if (transition->incoming == stage) return replaceByIncoming(*transition);  // its cover was never shown
        slide = transition;
        slid = 0;
        if (stage) stage->onExitTransitionStarted();
        enterStage(*transition->incoming);
        return;
    }
    giveStageTo(next);
    if (!next) return;
    enterStage(*next);
    next->onEnterTransitionFinished();
}

void draw(Renderer& renderer) {
    if (!slide) {
        if (stage) stage->visit(renderer, {}, 1, 0);
        return;
    }
    const float part = slide->seconds > 0 ? std::min(1.f, static_cast<float>(slid) / slide->seconds) : 1;
    const Point away = awayFrom(slide->from), left = away * -part, coming = away * (1 - part);
    if (stage) stage->visit(renderer, {1, 0, 0, 1, left.x, left.y}, 1, 0);
    slide->incoming->visit(renderer, {1, 0, 0, 1, coming.x, coming.y}, 1, 0);
}

}  // namespace Scenes
}  // namespace engine
