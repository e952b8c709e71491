/*
 * Draws a joint's picture on body A and copies joints as their own kind. The pin's polygon holds
 * the picture's place in A's own coordinates, so draw() gives the node A's position, scale and
 * angle and puts the sprite at that place inside it. Fixed and motor pins draw nothing.
 */
#include "play/CuttablePin.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

namespace {

constexpr float degreesPerRadian = 57.29578f;

template <class Pin>
Pin* copyOf(const Pin* pin) {
    Pin* twin = Pin::create();
    twin->copyFrom(pin);
    return twin;
}

}  // namespace

CuttablePin::CuttablePin() = default;
CuttablePin::~CuttablePin() = default;

bool CuttablePin::init() {
    // setLocalAnchorA() and copyFrom() write to it without a check, so it is made first.
    pinPolygon = Shapes::Polygon::create();
    return Box2DRevoluteJoint::init();
}

CuttablePin* CuttablePin::copy() const {
    return copyOf(this);
}

void CuttablePin::copyFrom(const CuttablePin* other) {
    Box2DRevoluteJoint::copyFrom(other);
    parent = other->parent;
    pinImage = other->pinImage;
    pinPolygon->copyWithoutVerticesFrom(other->pinPolygon);
    isWorldAnchored = other->isWorldAnchored;
}

void CuttablePin::setLocalAnchorA(Point anchor) {
    Box2DRevoluteJoint::setLocalAnchorA(anchor);
    pinPolygon->position = anchor;
}

void CuttablePin::draw() {
    if (!pinImage) return;
    if (!context) {
        context = Utils::UCGContext::createWithParent(parent);
        pinNode = Node::create();
        context->addChild(pinNode);
        pinSprite = Sprite::create(pinImage->texture());
        pinNode->addChild(pinSprite, 5);
    }
    pinNode->setPosition(shapeA->position);
    pinNode->setScale(shapeA->scaleX, shapeA->scaleY);
    pinNode->setRotation(-shapeA->rotation * degreesPerRadian);
    pinSprite->setPosition(pinPolygon->position);
    pinSprite->setTint(tint(Utils::ColorManager::colorForColorStruct(pinPolygon->color)));
}

bool FixedCuttablePin::init() {
    if (!CuttablePin::init()) return false;
    setFixed();
    return true;
}

FixedCuttablePin* FixedCuttablePin::copy() const {
    return copyOf(this);
}

MotorCuttablePin* MotorCuttablePin::copy() const {
    // referenceBody isn't copied: the twin has none until its own updateReferenceBody().
    return copyOf(this);
}

void MotorCuttablePin::updateReferenceBody(const Shapes::Shape* world) {
    // If A is the world, B turns; otherwise A does, also when neither is the world. The polygon
    // moves to the anchor on the turning body, in that body's coordinates.
    const bool turnsB = shapeA == world;
    referenceBody = turnsB ? shapeB : shapeA;
    pinPolygon->position = turnsB ? localAnchorB : localAnchorA;
}
