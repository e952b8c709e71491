#include "scenes/pop_scene_with.h"

pop_scene_with* pop_scene_with::create(float seconds, std::function<void()> completion) {
    auto* transition = make<pop_scene_with>(seconds, Scenes::belowRunning(), Edge::Top);
    if (transition) transition->completion = std::move(completion);
    return transition;
}

// By now the scene below stands in the transition's place, above the one that left.
void pop_scene_with::onExit() {
    const ForwardRefPtr<pop_scene_with> kept = this;
    SlideTransition::onExit();
    Scenes::pop();
    Scenes::pop();
    if (completion) completion();
}
