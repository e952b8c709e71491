#pragma once

#include "engine/Sprite.h"

namespace engine {

// A picture that nodes are drawn into. Rows are stored bottom-up: a sprite made from its
// texture shows the drawing upside down unless it is flipped. As a node in a scene it shows
// it upright, centred on its position.
class RenderTexture : public Node {
public:
    // Whole points; a side of 0 acts as 1. Fully transparent at first.
    static RenderTexture* create(int width, int height) { return make<RenderTexture>(width, height); }
    using Node::init;
    virtual bool init(int width, int height);

    // Draws a node with its subtree into the picture now, above what is there. The node needs
    // no parent and no scene, and nothing that its parents set counts.
    void drawNow(Node* node);
    void drawNow(Node* node, Color clear);
    void clear(Color color);

    Texture* texture() const { return picture; }
    Sprite* sprite() const { return shown; }

    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;

private:
    ForwardRefPtr<Texture> picture;
    ForwardRefPtr<Sprite> shown;  // upright
};

}  // namespace engine
