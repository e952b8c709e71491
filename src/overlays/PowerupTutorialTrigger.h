#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "world/PowerUpType.h"

namespace engine {
class ColorLayer;
}
class LevelDescriptor;
class PowerupAllButtonView;

// Has the player use a power-up for the first time: all is dark but its button in the bar, and
// nothing else can be touched. Set the three fields, then show it.
class PowerupTutorialTrigger : public Widget {
public:
    static PowerupTutorialTrigger* create() { return make<PowerupTutorialTrigger>(); }
    bool init() override;

    void show();  // in the running scene; teaches rocket launcher and grenade only
    void buttonAction();
    void hide() { removeFromParent(); }

    PowerUpType powerUpType = PowerUpTypeNone;
    UnownedPtr<PowerupAllButtonView> powerUpBar = nullptr;
    UnownedPtr<LevelDescriptor> levelDescriptor = nullptr;

private:
    UnownedPtr<ColorLayer> dimLayer = nullptr;
};
