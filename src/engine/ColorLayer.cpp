/*
 * Keeps one rectangle as large as the node, which fill draws anew whenever the colour or size is
 * set.
 */
#include "engine/ColorLayer.h"

#include "engine/Frame.h"

namespace engine {

bool ColorLayer::init(ByteColor wanted, Size size) {
    setOpacity(wanted.a);
    setColor(wanted);
    setContentSize(size == Size() ? Frame::screenSize() : size);
    return DrawNode::init();
}

void ColorLayer::setColor(ByteColor wanted) {
    color = wanted;
    fill();
}

void ColorLayer::setContentSize(Size size) {
    DrawNode::setContentSize(size);
    fill();
}

void ColorLayer::fill() {
    clear();
    // Drawn opaque, since ByteColor's alpha defaults to 255; the node's opacity does the fading.
    drawRect({}, {width(), height()}, engine::color({color.r, color.g, color.b}));
}

}  // namespace engine
