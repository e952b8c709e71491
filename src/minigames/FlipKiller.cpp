/*
 * Places the shooter's two pictures, his gun's muzzle and his contact discs from center and angle.
 * None of this follows by itself: after a change, the update methods must run before touches() or
 * a shot uses the points.
 */
#include "minigames/FlipKiller.h"

#include "engine/Sprite.h"
#include "foundation/Geometry.h"

using Utils::rotatePointAroundCenterRadians;

void FlipKiller::updateRepresentation(float wrapCopyOffset) {
    sprite->setPosition(center);
    wrapSprite->setPosition(center.x + wrapCopyOffset, center.y);
    // The sprite turns clockwise for positive degrees, hence the minus.
    for (Sprite* picture : {sprite, wrapSprite}) picture->setRotation(-angle * Utils::degreesPerRadian);
}

void FlipKiller::updateShootCenter() {
    shootCenter = center + rotatePointAroundCenterRadians(shootOffset, angle);
}

void FlipKiller::updateContactCenters() {
    const Point offset = rotatePointAroundCenterRadians(contactOffset, angle);
    contactCenterA = center + offset;
    contactCenterB = center - offset;
}

// Tests each disc also at the copy's place, so he can take things at the edge where only the copy
// shows.
bool FlipKiller::touches(Point place, float radius, float wrapCopyOffset) const {
    for (const Point disc : {contactCenterA, contactCenterB, center})
        for (const Point seen : {disc, disc + Point{wrapCopyOffset, 0}})
            if (place.distance(seen) <= radius + contactRadius) return true;
    return false;
}
