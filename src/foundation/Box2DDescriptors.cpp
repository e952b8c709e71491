/*
 * Turns settings objects into the plain definitions that Box2D takes. Neither definition is
 * complete: Box2DWorld adds position, angle and user data before it creates a body or fixture.
 */
#include "foundation/Box2DDescriptors.h"

#include <Box2D/Dynamics/b2Fixture.h>

namespace {

ForwardRefPtr<Box2DBodyDescriptor> bodyOfType(b2BodyType type) {
    auto descriptor = AssignForwardRef(new Box2DBodyDescriptor);
    descriptor->type = type;
    return descriptor;
}

}  // namespace

ForwardRefPtr<Box2DBodyDescriptor> Box2DBodyDescriptor::staticBody() {
    return bodyOfType(b2_staticBody);
}

ForwardRefPtr<Box2DBodyDescriptor> Box2DBodyDescriptor::kinematicBody() {
    return bodyOfType(b2_kinematicBody);
}

ForwardRefPtr<Box2DBodyDescriptor> Box2DBodyDescriptor::dynamicBody() {
    return bodyOfType(b2_dynamicBody);
}

ForwardRefPtr<Box2DBodyDescriptor> Box2DBodyDescriptor::copy() const {
    return AssignForwardRef(new Box2DBodyDescriptor(*this));
}

// The argument decides the body's type, not the type field; Box2DWorld passes that field in after
// a cast.
b2BodyDef Box2DBodyDescriptor::bodyDefWithType(b2BodyType bodyType) const {
    b2BodyDef definition;
    definition.type = bodyType;
    definition.angularDamping = angularDamping;
    definition.linearDamping = linearDamping;
    definition.gravityScale = gravityScale;
    definition.allowSleep = allowSleep;
    definition.fixedRotation = fixedRotation;
    definition.bullet = bullet;
    return definition;
}

ForwardRefPtr<Box2DContactFilterDescriptor> Box2DContactFilterDescriptor::copy() const {
    return AssignForwardRef(new Box2DContactFilterDescriptor(*this));
}

ForwardRefPtr<Box2DFixtureDescriptor> Box2DFixtureDescriptor::copy() const {
    auto twin = AssignForwardRef(new Box2DFixtureDescriptor(*this));
    // The copy constructor has only copied the pointer, so without this line both descriptors
    // would share one filter and a change to either would show in the other.
    twin->contactFilter = contactFilter->copy();
    return twin;
}

// Needs a contactFilter. The definition merely points to the shape, which has to last until
// CreateFixture() has cloned it.
b2FixtureDef Box2DFixtureDescriptor::fixtureDefWithShape(b2Shape* shape) const {
    b2FixtureDef definition;
    definition.shape = shape;
    definition.density = density;
    definition.restitution = restitution;
    definition.friction = friction;
    definition.isSensor = isSensor;
    definition.filter.groupIndex = contactFilter->groupIndex;
    definition.filter.categoryBits = contactFilter->categoryBits;
    definition.filter.maskBits = contactFilter->maskBits;
    return definition;
}
