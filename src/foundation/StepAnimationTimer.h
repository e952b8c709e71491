#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

// The progress of a short animation that moves one step a frame.
class StepAnimationTimer : public Object {
public:
    virtual bool init();
    void initWithDuration(float duration, float stepDuration);  // both in seconds
    void restartWithDuration(float duration, float stepDuration);
    void setScale(float scale);  // stretches the duration
    void calculateInvertScale();

    virtual void restart();
    virtual void nextStep();
    float percent() const { return current / total; }  // 0 to 1, or slightly more on the last step

    float invertScale = 1;  // added to `current` at each step
    float current = 0, total = 0;
    float duration = 0, stepDuration = 0;
    float scale = 1;
    float minimumDuration = 0;
    bool finished = false;
};
