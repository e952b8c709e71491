#pragma once

#include "engine/DrawNode.h"

namespace engine {

// A filled rectangle; without a size it covers the screen.
class ColorLayer : public DrawNode {
public:
    static ColorLayer* create(ByteColor color, Size size = {}) { return make<ColorLayer>(color, size); }
    using DrawNode::init;
    virtual bool init(ByteColor color, Size size);
    void setColor(ByteColor color);  // red, green and blue; the alpha is the opacity
    void setContentSize(Size size) override;

private:
    void fill();

    ByteColor color;
};

}  // namespace engine
