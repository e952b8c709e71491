/*
 * Draws the mask between beginStencil and beginClipped, then the node with its children until
 * endClipped.
 */
#include "engine/ClippingNode.h"

#include "engine/Renderer.h"

namespace engine {

bool ClippingNode::init(Node* stencil) {
    mask = stencil;
    return Node::init();
}

ClippingNode::~ClippingNode() = default;

void ClippingNode::setStencil(Node* stencil) {
    mask = stencil;
}

void ClippingNode::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    // Without a mask nothing is visited, unless the clip is inverted.
    if (!isVisible() || (!mask && !inverts)) return;
    renderer.beginStencil(inverts);
    if (mask) mask->visit(renderer, parent * transform(), 1, flags);
    renderer.beginClipped();
    Node::visit(renderer, parent, opacity, flags);
    renderer.endClipped();
}

}  // namespace engine
