#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

// The shooter as he tumbles through the air. He shows twice, a screen's width apart, so that he is
// seen at both edges while he leaves by one.
struct FlipKiller {
    void updateRepresentation(float wrapCopyOffset);
    void updateShootCenter();
    void updateContactCenters();
    bool touches(Point place, float radius, float wrapCopyOffset) const;

    UnownedPtr<Sprite> sprite = nullptr, wrapSprite = nullptr;
    Point center;
    float angle = 0;  // in radians, counter-clockwise

    Point shootCenter, shootOffset;  // where bullets leave; the offset is from the centre while he stands upright

    // He feels with three discs, of which one lies in his middle.
    Point contactCenterA, contactCenterB, contactOffset;
    float contactRadius = 0;
};
