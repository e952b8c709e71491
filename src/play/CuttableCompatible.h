#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

class KinematicAnimation;

// What the rules of play know of a body, whatever its shape.
class CuttableCompatible {
public:
    CuttableCompatible();

    // Called every frame while `canStop`; the threshold is in metres per second.
    virtual void updateStopped(float /*threshold*/) {}

    int elementIndex = 0;
    int hitsLeft = 0;  // until it breaks; a projectile's frames to live

    bool canStop = false;
    bool stopped = false;  // slow for a third of a second
    int stillFrames = 0;

    bool isFixed = false, isHeavy = false, isPassThrough = false;
    bool isBreakable = false, isExplosive = false;
    bool isBlastable = false;  // explosions reach it
    bool isGrenade = false;    // or a rocket
    bool explodesOnContact = false;
    bool queuedForRemoval = false;  // for good
    bool isDestroyed = false;       // goes with debris or an explosion

    bool hasInverseGravity = false, hasLeftGravity = false, hasRightGravity = false;
    Point sidewaysAcceleration;  // in m/s²

    float relativeArea = 0;  // in squares of 40 design points; a character's size factor

    // Beyond them the body is gone.
    float topLimit = 0, bottomLimit = 0, rightLimit = 0, leftLimit = 0;

    ForwardRefPtr<KinematicAnimation> kinematicAnimation;  // the path that it follows

protected:
    ~CuttableCompatible();

    // The stop rule: a single fast frame starts the count again.
    void countStillFrame(float speed, float threshold);
};
