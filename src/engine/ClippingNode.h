#pragma once

#include "engine/Node.h"

namespace engine {

// Shows its children only where the stencil node draws anything, whatever its colours: the
// union of its shapes. Clips inside clips intersect.
class ClippingNode : public Node {
public:
    static ClippingNode* create(Node* stencil = nullptr) { return make<ClippingNode>(stencil); }
    bool init() override { return true; }
    virtual bool init(Node* stencil);
    ~ClippingNode() override;

    void setStencil(Node* stencil);
    Node* stencil() const { return mask; }
    void setInverted(bool inverted) { inverts = inverted; }

    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;

private:
    ForwardRefPtr<Node> mask;
    bool inverts = false;
};

}  // namespace engine
