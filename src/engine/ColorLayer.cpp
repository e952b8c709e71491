#include "engine/ColorLayer.h"

#include "engine/Frame.h"
#include "engine/Renderer.h"

namespace engine {

bool ColorLayer::init(ByteColor color, Size size) {
    fill = color;
    setOpacity(color.a);
    setContentSize(size == Size() ? Frame::screenSize() : size);
    return Node::init();
}

void ColorLayer::setColor(ByteColor color) {
    fill = color;
}

void ColorLayer::draw(Renderer& renderer, const Transform& transform, std::uint32_t) {
    const float opacity = drawnOpacity();
    const auto fade = [opacity](std::uint8_t c) { return static_cast<std::uint8_t>(c * opacity + 0.5f); };
    const ByteColor color{fade(fill.r), fade(fill.g), fade(fill.b), fade(255)};
    Vertex corners[4];
    for (int i = 0; i < 4; ++i) {
        const Point place = transform * Point{i & 1 ? width() : 0, i & 2 ? height() : 0};
        corners[i] = {place.x, place.y, 0, 0, color};
    }
    renderer.drawQuad(corners, nullptr);
}

}  // namespace engine
