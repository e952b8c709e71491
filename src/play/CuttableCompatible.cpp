/*
 * Takes a thing as stopped after Numbers::framesToRest frames in a row below the threshold; one
 * frame at or above it restarts the count.
 */
#include "play/CuttableCompatible.h"

#include "foundation/KinematicAnimation.h"
#include "play/Numbers.h"

CuttableCompatible::CuttableCompatible() = default;
CuttableCompatible::~CuttableCompatible() = default;

void CuttableCompatible::countStillFrame(float speed, float threshold) {
    stillFrames = speed < threshold ? stillFrames + 1 : 0;
    stopped = stillFrames >= Numbers::framesToRest;
}
