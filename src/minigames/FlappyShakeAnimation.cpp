/*
 * Turns offset to the other side whenever percent() reaches the threshold, which restart() sets
 * back to 0.15.
 */
#include "minigames/FlappyShakeAnimation.h"

namespace {

constexpr float swing = 0.15f;  // of the way

}  // namespace

void FlappyShakeAnimation::restart() {
    StepAnimationTimer::restart();
    threshold = swing;
}

void FlappyShakeAnimation::nextStep() {
    StepAnimationTimer::nextStep();
    if (percent() < threshold) return;
    threshold += swing;
    offset = -offset;
}
