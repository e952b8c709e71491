/*
 * Moves a body by velocity, one offset at a time, and watches for the end of each segment. update
 * picks the offset, startSegment turns its direction into a velocity, and forceCenter moves the
 * shape and its body together.
 */
#include "foundation/KinematicAnimation.h"

#include "foundation/Box2DWorld.h"
#include "foundation/Geometry.h"
#include "foundation/Shape.h"

#include <Box2D/Dynamics/b2Body.h>
#include <cmath>

namespace {

// In points: a path takes the same number of frames however its lengths are rounded.
constexpr float tolerance = 0.01f;

}  // namespace

void KinematicAnimation::update() {
    if (index == 0) {
        pathStart = shape->position;
        index = 1;
        startSegment();
    } else if (segmentStart.distance(shape->position) + tolerance >= offsets[index].length()) {
        const Point segmentEnd = segmentStart + offsets[index];
        const bool isPathEnd = ++index == offsets.size();
        // Back to 1, as offset 0 is the origin: three offsets are travelled as 1, 2, 1, 2.
        if (isPathEnd) index = 1;
        // Snaps to the exact point, so that the overshoot of single frames doesn't add up.
        forceCenter(isPathEnd ? pathStart : segmentEnd);
        startSegment();
    }
}

void KinematicAnimation::startSegment() {
    segmentStart = shape->position;
    const float direction = Utils::angleRadianBetweenPoints({}, offsets[index]);
    shape->body->SetLinearVelocity({std::cos(direction) * speed, std::sin(direction) * speed});
}

void KinematicAnimation::forceCenter(Point position) {
    shape->position = position;
    shape->body->SetTransform(world->addRatioToPoint(position), shape->body->GetAngle());
}
