/*
 * Sets up grenades and rockets, whose hitsLeft starts as a number of frames, and draws their
 * picture and trail where the body is.
 */
#include "play/Grenade.h"

#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/RibbonTrail.h"
#include "play/Numbers.h"

Grenade::Grenade() {
    isGrenade = true;
    hitsLeft = Numbers::grenadeFrames;
}

Grenade::~Grenade() {
    if (trail) trail->removeFromParent();
    if (texture) texture->stopDrawing();
}

void Grenade::draw() {
    if (trail) {
        if (!trail->parent()) parent->addChild(trail);
        trail->updateWithPosition(position);
    }
    if (!texture) return;
    texture->setPosition(position, -rotation);
    texture->draw();
}

// Grenade's constructor has already run, so 600 replaces its 150 and isGrenade stays true.
Rocket::Rocket() {
    explodesOnContact = true;
    hitsLeft = Numbers::rocketFrames;
}

bool Rocket::init() {
    texture = OpenGLPolygonTexture::create();
    return Grenade::init();
}
