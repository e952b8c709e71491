/*
 * Precomputes one full swing as a ring that next() walks round.
 */
#include "foundation/AutoreverseValue.h"

void AutoreverseValue::init(float newFrom, float to, int newSteps) {
    from = newFrom;
    steps = newSteps;
    ring.assign(1, from);
    const float delta = (to - from) / steps;
    // From 0 to 1 in 2 steps gives 0, 0.5, 1, 0.5.
    for (int i = 1; i < 2 * steps; ++i) ring.push_back(ring.back() + (i <= steps ? delta : -delta));
    reset();
}

void AutoreverseValue::next() {
    value = ring[cursor];
    cursor = (cursor + 1) % ring.size();
}

void AutoreverseValue::reset() {
    cursor = 0;
    value = from;
}
