#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <functional>
#include <memory>

namespace engine {
class ColorLayer;
}

class InteractionLock;

// A black page over the whole screen that tells something and goes by itself. Nothing takes
// touches meanwhile.
class CinematicView : public Widget {
public:
    CinematicView();
    ~CinematicView() override;
    bool init() override;

protected:
    void addBlackLayer();
    void holdInteractions();
    void end(std::function<void()> told);  // fades away; then it tells, and everything can be touched again
    Sprite* snapshot();                    // over the layer, which it shows as one picture

    UnownedPtr<ColorLayer> blackLayer = nullptr;  // holds everything

private:
    std::unique_ptr<InteractionLock> lock;
};
