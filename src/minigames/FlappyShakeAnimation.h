#pragma once

#include "foundation/StepAnimationTimer.h"

// Swings the world from side to side after a crash.
class FlappyShakeAnimation : public StepAnimationTimer {
public:
    static FlappyShakeAnimation* create() { return make<FlappyShakeAnimation>(); }
    void restart() override;
    void nextStep() override;

    float offset = 0;     // of the world, to the side
    float threshold = 0;  // the part of the way at which it changes sides next
};
