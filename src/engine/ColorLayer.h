#pragma once

#include "engine/Node.h"

namespace engine {

// A filled rectangle; without a size it covers the screen.
class ColorLayer : public Node {
public:
    static ColorLayer* create(ByteColor color, Size size = {}) { return make<ColorLayer>(color, size); }
    using Node::init;
    virtual bool init(ByteColor color, Size size);
    void setColor(ByteColor color);  // red, green and blue; the alpha is the opacity

    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

private:
    ByteColor fill;
};

}  // namespace engine
