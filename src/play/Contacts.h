#pragma once

#include "foundation/Shape.h"

#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2Fixture.h>
#include <cstdint>

class b2Contact;

// Of a body's fixtures; play views may use the free ones, 8 to 10, for their own.
enum CollisionGroup : std::int16_t {
    CollisionGroupScreen,  // touches nothing
    CollisionGroupFixed,
    CollisionGroupDynamic,
    CollisionGroupVictim,
    CollisionGroupBullet,
    CollisionGroupGrenade,     // and rockets
    CollisionGroupSilent = 6,  // free as well, and never heard
    CollisionGroupSwitch = 7,
    CollisionGroupCount = 11,
};

// Tells who meets whom in a contact, for the rules of play views.
namespace Contacts {

// Sets of collision groups; others are made the same way.
constexpr int fixedShapes = 1 << CollisionGroupFixed, dynamicShapes = 1 << CollisionGroupDynamic,
              victimParts = 1 << CollisionGroupVictim, flyingBullets = 1 << CollisionGroupBullet,
              flyingGrenades = 1 << CollisionGroupGrenade, switchSensors = 1 << CollisionGroupSwitch;
constexpr int levelShapes = fixedShapes | dynamicShapes, everything = -1;

inline bool isIn(const b2Fixture* fixture, int groups) {
    return groups & 1 << fixture->GetFilterData().groupIndex;
}

// The sides of a contact in the order asked for; null when other groups meet.
struct Meeting {
    b2Fixture *first = nullptr, *second = nullptr;
    explicit operator bool() const { return first; }
};
Meeting meetingOf(b2Contact* contact, int firstGroups, int secondGroups);

// Null when another kind of shape has the body, or none.
template <class Kind>
Kind* shapeOf(const b2Fixture* fixture) {
    return fixture ? dynamic_cast<Kind*>(static_cast<Shapes::Shape*>(fixture->GetBody()->GetUserData())) : nullptr;
}

// Where a body is hit and in which direction, in metres.
struct Hit {
    b2Vec2 point, direction;
};
Hit hitOn(const b2Body* body, b2Contact* contact);

// How fast the bodies meet, in m/s, times both frictions. Sensors have no point of contact.
float intensityOf(b2Contact* contact);

}  // namespace Contacts
