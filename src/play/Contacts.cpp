/*
 * Sorts the two sides of a Box2D contact by collision group and measures where, which way and how
 * hard they meet.
 */
#include "play/Contacts.h"

#include <Box2D/Dynamics/Contacts/b2Contact.h>

namespace Contacts {

Meeting meetingOf(b2Contact* contact, int firstGroups, int secondGroups) {
    b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
    // When both orders fit, as for two dynamic shapes, fixture A comes first.
    if (isIn(a, firstGroups) && isIn(b, secondGroups)) return {a, b};
    if (isIn(b, firstGroups) && isIn(a, secondGroups)) return {b, a};
    return {};
}

Hit hitOn(const b2Body* body, b2Contact* contact) {
    b2WorldManifold manifold;  // its normal points from A to B
    contact->GetWorldManifold(&manifold);
    // Turned round for body A, so that the direction points into the body that is hit.
    return {manifold.points[0], body == contact->GetFixtureB()->GetBody() ? manifold.normal : -manifold.normal};
}

float intensityOf(b2Contact* contact) {
    if (contact->GetManifold()->pointCount == 0) return 0;
    const b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
    b2WorldManifold manifold;
    contact->GetWorldManifold(&manifold);
    const b2Vec2 speed = a->GetBody()->GetLinearVelocityFromWorldPoint(manifold.points[0]) -
                         b->GetBody()->GetLinearVelocityFromWorldPoint(manifold.points[0]);
    // The whole relative speed counts, sliding included: 5 m/s with frictions 0.5 and 0.4 gives 1.
    return speed.Length() * a->GetFriction() * b->GetFriction();
}

}  // namespace Contacts
