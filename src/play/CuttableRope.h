#pragma once

#include "foundation/Box2DJoint.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGLDrawable.h"

class CuttableRopeRepresentation;

// Keeps two bodies within a length of each other.
class CuttableRope : public Box2DRopeJoint, public OpenGLDrawable {
public:
    static CuttableRope* create() { return make<CuttableRope>(); }
    CuttableRope();
    ~CuttableRope() override;
    CuttableRope* copy() const override;  // shares the drawn rope
    using Box2DRopeJoint::copyFrom;
    void copyFrom(const CuttableRope* other);

    // All in points, gravity per second squared; set the maximum length first.
    void createRopeRepresentation(Point from, Point to, float gravity, float thickness, float segmentLength,
                                  const Utils::ColorManagerColor& color, Node* node);
    void draw() override;

    ForwardRefPtr<CuttableRopeRepresentation> representation;  // what is seen of it
};
