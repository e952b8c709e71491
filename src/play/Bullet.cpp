/*
 * Shows a bullet as a dot, with a trail if it has one, and moves both to the bullet's position at
 * each draw.
 */
#include "play/Bullet.h"

#include "engine/DrawNode.h"
#include "foundation/Polygon.h"
#include "foundation/RibbonTrail.h"
#include "play/Numbers.h"

Bullet::Bullet() {
    bouncesLeft = Numbers::bulletBounces;
    hitsLeft = Numbers::bulletFrames;
}

// Both nodes hang on the parent, not on the bullet, so they must be taken off here.
Bullet::~Bullet() {
    if (trail) trail->removeFromParent();
    if (dotNode) dotNode->removeFromParent();
}

bool Bullet::init() {
    polygon = Shapes::Polygon::create();
    return Box2DCircle::init();
}

void Bullet::draw() {
    if (trail) {
        if (!trail->parent()) parent->addChild(trail);
        trail->updateWithPosition(position);
    }
    // Made at the first draw; a later change of radius doesn't reach it.
    if (!dotNode) {
        dotNode = DrawNode::create();
        dotNode->drawDot({}, radius, Utils::ColorManager::colorForColorStruct(polygon->color));
        parent->addChild(dotNode);
    }
    dotNode->setPosition(position);
}
