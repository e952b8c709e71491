/*
 * Makes the drawn form of a rope joint and passes drawing on to it. createRopeRepresentation(), or
 * a copy from a rope that has one, must come before draw().
 */
#include "play/CuttableRope.h"

#include "foundation/CuttableRopeRepresentation.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int fewestSegments = 5;

}  // namespace

CuttableRope::CuttableRope() = default;
CuttableRope::~CuttableRope() = default;

CuttableRope* CuttableRope::copy() const {
    CuttableRope* twin = create();
    twin->copyFrom(this);
    return twin;
}

void CuttableRope::copyFrom(const CuttableRope* other) {
    Box2DRopeJoint::copyFrom(other);
    parent = other->parent;
    representation = other->representation;
}

void CuttableRope::createRopeRepresentation(Point from, Point to, float gravity, float thickness, float segmentLength,
                                            const Utils::ColorManagerColor& color, Node* node) {
    // Rounded up, with a floor of five: a length of 95 in segments of 10 gives 10, a length of 30
    // gives 5 rather than 3.
    const int segments = std::max(static_cast<int>(std::ceil(maxLength / segmentLength)), fewestSegments);
    representation = CuttableRopeRepresentation::create();
    representation->init(from, to, gravity, maxLength, segments, thickness, color, node);
}

void CuttableRope::draw() {
    representation->draw();
}
