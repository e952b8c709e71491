/*
 * Moves a bullet one step per draw() and lets a dot and its ribbon trail follow.
 */
#include "minigames/FlipBullet.h"

#include "engine/Sprite.h"

namespace {

constexpr int trailLength = 20;  // in frames

}  // namespace

FlipBullet::FlipBullet(Node* parent, float radius, const Utils::ColorManagerColor& color, Sprite* trailSprite)
    : trail(RibbonTrail::createType(trailLength)), dot(DrawNode::create()) {
    trail->headWidth = radius;
    trail->textureSprite = trailSprite;
    dot->drawDot({}, radius, Utils::ColorManager::colorForColorStruct(color));
    parent->addChild(trail.get());
    parent->addChild(dot.get());
}

bool FlipBullet::draw() {
    position += velocity;
    // The direction counts too: a bullet that is still beyond the edge after its turn would
    // otherwise turn again and stick there.
    const bool bounces = velocity.x > 0 ? position.x > maxX : velocity.x < 0 && position.x < minX;
    if (bounces) velocity.x = -velocity.x;
    trail->updateWithPosition(position);
    dot->setPosition(position);
    return bounces;
}
