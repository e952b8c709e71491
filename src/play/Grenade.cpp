#include "play/Grenade.h"

#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/RibbonTrail.h"

namespace {

constexpr int grenadeFramesToLive = 150, rocketFramesToLive = 600;

}  // namespace

Grenade::Grenade() {
    isGrenade = true;
    hitsLeft = grenadeFramesToLive;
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

Rocket::Rocket() {
    explodesOnContact = true;
    hitsLeft = rocketFramesToLive;
}

bool Rocket::init() {
    texture = OpenGLPolygonTexture::create();
    return Grenade::init();
}
