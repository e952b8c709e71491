/*
 * Draws one limb with its hit mark and times its bleeding. The limb's picture follows the physics
 * body each time drawPart runs, and the mark hangs on the picture's node, so it moves along
 * without being placed again.
 */
#include "play/KillablePart.h"

#include "engine/DrawNode.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"

namespace {

// Blood flows, then drips, then ends.
constexpr int dripsFrom = 100, endsAt = 150, framesPerDrip = 4;

ForwardRefPtr<DrawNode> nodeOfMark(const Shapes::Polygon* mark) {
    const ForwardRefPtr<DrawNode> node = DrawNode::create();
    node->drawPolygon(mark->vertices, Utils::ColorManager::colorForColorStruct(mark->color));
    node->setPosition(mark->position);
    node->setScale(mark->scaleX, mark->scaleY);
    node->setRotation(-mark->rotation * Utils::degreesPerRadian);
    return node;
}

}  // namespace

// Keeps GameView::didAddShape from listing the limb among the drawables.
KillablePart::KillablePart() {
    drawnByOwner = true;
}

KillablePart::~KillablePart() = default;

void KillablePart::changeRepresentation(OpenGLPolygonTexture* picture) {
    if (texture) texture->setVisible(false);
    texture = picture;
    texture->parent = parent;
    texture->setVisible(true);
    if (texture->node) drawPart();  // this frame's drawing may be over
}

void KillablePart::setOpenGLView(Node* node) {
    parent = node;
    if (texture) texture->parent = node;
}

void KillablePart::drawPart() {
    if (!texture) return;
    texture->setPosition(position, -rotation);
    texture->draw();
    // Made once, and only after texture->draw(), as it needs the picture's node.
    if (hitMark && !hitMarkNode) {
        hitMarkNode = nodeOfMark(hitMark);
        texture->node->addChild(hitMarkNode);
    }
}

bool KillablePart::shouldThrowBlood() {
    if (!hitMark) return false;
    ++bloodFrames;
    // Frames 1 to 99 all throw blood, then 100, 104 and so on up to 148; from 150 on there is
    // none.
    return bloodFrames < dripsFrom || (bloodFrames < endsAt && bloodFrames % framesPerDrip == 0);
}
