#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "world/PowerUpType.h"

// Tells for two seconds which power-up is ready now. Play goes on underneath.
class PowerupUsedTextWidget : public Widget {
public:
    static PowerupUsedTextWidget* create() { return make<PowerupUsedTextWidget>(); }
    bool init() override;

    void show(PowerUpType type);  // in the running scene, until it leaves by itself
    void hide() { removeFromParent(); }
};
