#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

// Rings that pulse around a point and a hand that points at it. Play goes on underneath.
class PowerupTutorialMarkWidget : public Widget {
public:
    static PowerupTutorialMarkWidget* create() { return make<PowerupTutorialMarkWidget>(); }
    bool init() override;

    void show(Point point, float size);  // in the running scene
    void hide() { removeFromParent(); }

    // Its finger rises from the tip and comes back, each in that time.
    static Sprite* createHand(Point tip, float size, float seconds);
};
