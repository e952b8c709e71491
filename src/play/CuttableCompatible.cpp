#include "play/CuttableCompatible.h"

#include "foundation/KinematicAnimation.h"

namespace {

constexpr int framesToRest = 20;

}  // namespace

CuttableCompatible::CuttableCompatible() = default;
CuttableCompatible::~CuttableCompatible() = default;

void CuttableCompatible::countStillFrame(float speed, float threshold) {
    stillFrames = speed < threshold ? stillFrames + 1 : 0;
    stopped = stillFrames >= framesToRest;
}
