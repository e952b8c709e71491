/*
 * Holds the settings of each joint kind until Box2DWorld builds the real b2Joint from them. Every
 * subclass's init() sets type, by which the world picks the class to cast to, so the two must
 * agree. Copies are made by create() followed by copyFrom(), each copyFrom() calling the base's
 * first.
 */
#include "foundation/Box2DJoint.h"

#include "foundation/Box2DWorld.h"

#include <Box2D/Dynamics/Joints/b2MouseJoint.h>

namespace {

template <class Joint>
Joint* copyOf(const Joint* joint) {
    // Joint is the caller's own class, and copyFrom() isn't virtual; a subclass without its own
    // copy() would come out as its base class.
    Joint* twin = Joint::create();
    twin->copyFrom(joint);
    return twin;
}

}  // namespace

Box2DJoint::~Box2DJoint() {
    // Destroys the b2Joint as well, whose user data would otherwise point to a dead object.
    if (world) world->detachJoint(this);
}

Box2DJoint* Box2DJoint::copy() const {
    return copyOf(this);
}

void Box2DJoint::copyFrom(const Box2DJoint* other) {
    collideConnected = other->collideConnected;
    localAnchorA = other->localAnchorA;
    localAnchorB = other->localAnchorB;
}

bool Box2DRopeJoint::init() {
    type = e_ropeJoint;
    collideConnected = true;
    return Box2DJoint::init();
}

Box2DRopeJoint* Box2DRopeJoint::copy() const {
    return copyOf(this);
}

void Box2DRopeJoint::copyFrom(const Box2DRopeJoint* other) {
    Box2DJoint::copyFrom(other);
    maxLength = other->maxLength;
}

bool Box2DRevoluteJoint::init() {
    type = e_revoluteJoint;
    return Box2DJoint::init();
}

Box2DRevoluteJoint* Box2DRevoluteJoint::copy() const {
    return copyOf(this);
}

void Box2DRevoluteJoint::copyFrom(const Box2DRevoluteJoint* other) {
    Box2DJoint::copyFrom(other);
    referenceAngle = other->referenceAngle;
    lowerAngle = other->lowerAngle;
    upperAngle = other->upperAngle;
    maxMotorTorque = other->maxMotorTorque;
    motorSpeed = other->motorSpeed;
    enableLimit = other->enableLimit;
    enableMotor = other->enableMotor;
}

void Box2DRevoluteJoint::setFixed() {
    enableLimit = true;
    // Equal limits leave no room to turn; they are measured from referenceAngle.
    lowerAngle = upperAngle = 0;
}

bool Box2DWeldJoint::init() {
    type = e_weldJoint;
    return Box2DJoint::init();
}

Box2DWeldJoint* Box2DWeldJoint::copy() const {
    return copyOf(this);
}

void Box2DWeldJoint::copyFrom(const Box2DWeldJoint* other) {
    Box2DJoint::copyFrom(other);
    referenceAngle = other->referenceAngle;
    frequencyHz = other->frequencyHz;
    dampingRatio = other->dampingRatio;
}

bool Box2DMouseJoint::init() {
    type = e_mouseJoint;
    collideConnected = true;
    return Box2DJoint::init();
}

Box2DMouseJoint* Box2DMouseJoint::copy() const {
    return copyOf(this);
}

// The target and targetShape stay behind, so a copy needs both set before it is added.
void Box2DMouseJoint::copyFrom(const Box2DMouseJoint* other) {
    Box2DJoint::copyFrom(other);
    maxForce = other->maxForce;
    frequencyHz = other->frequencyHz;
    dampingRatio = other->dampingRatio;
}

b2MouseJoint* Box2DMouseJoint::mouseJoint() const {
    // The cast holds because init() set the type to e_mouseJoint. Null until a world has built the
    // joint.
    return static_cast<b2MouseJoint*>(box2DJoint);
}

void Box2DMouseJoint::setTarget(Point newTarget) {
    // Box2D wants metres, so the world's ratio converts the point.
    mouseJoint()->SetTarget(world->addRatioToPoint(newTarget));
}
