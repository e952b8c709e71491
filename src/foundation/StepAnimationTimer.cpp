/*
 * Counts an animation forward in steps: `total` is the number of steps at normal speed, and
 * `nextStep` adds the inverse of the scale to `current` until it gets there. A restart clears the
 * progress but keeps the scale.
 */
#include "foundation/StepAnimationTimer.h"

bool StepAnimationTimer::init() {
    scale = 1;
    invertScale = duration < minimumDuration ? duration / minimumDuration : 1;
    return true;
}

void StepAnimationTimer::initWithDuration(float newDuration, float newStepDuration) {
    minimumDuration = 0;
    scale = 1;
    restartWithDuration(newDuration, newStepDuration);
}

void StepAnimationTimer::restartWithDuration(float newDuration, float newStepDuration) {
    duration = newDuration;
    stepDuration = newStepDuration;
    calculateInvertScale();
    restart();
}

void StepAnimationTimer::setScale(float newScale) {
    scale = newScale;
    calculateInvertScale();
}

void StepAnimationTimer::calculateInvertScale() {
    // For 0.2 s with a minimum of 0.5 s, 0.4 is added per step, so 12 steps become 30.
    invertScale = 1 / (duration * scale < minimumDuration ? minimumDuration / duration : scale);
}

void StepAnimationTimer::restart() {
    finished = false;
    current = 0;
    total = duration * (1 / stepDuration);
}

void StepAnimationTimer::nextStep() {
    current += invertScale;
    if (current >= total) finished = true;
}
