#pragma once

#include "engine/Scene.h"
#include "foundation/Engine.h"

#include <functional>

// Slides the scene below the running one in from the top. Then the scene that left goes, and the
// transition with it.
class pop_scene_with : public SlideTransition {
public:
    static pop_scene_with* create(float seconds, std::function<void()> completion = {});  // null without a scene below
    void onExit() override;

    std::function<void()> completion;
};
