/*
 * Keeps the latest positions with the direction of travel at each, and rebuilds a triangle strip
 * around them on every update. Drawing only queues a command, whose callback later sends the strip
 * to OpenGL. The type must be initialized before the first update, which writes into the lists
 * sized there.
 */
#include "foundation/RibbonTrail.h"

#include "engine/Sprite.h"
#include "foundation/Geometry.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>
#include <numbers>

RibbonTrail* RibbonTrail::createType(int count) {
    RibbonTrail* trail = make<RibbonTrail>();
    trail->initType(count);
    return trail;
}

void RibbonTrail::initType(int count) {
    points.assign(count, {});
    angles.assign(count, 0);
    vertices.assign(2 * count, {});
    texturePlaces.assign(2 * count, {});
    command.callback = [this] { drawTexture(); };
}

void RibbonTrail::updateWithPosition(Point position) {
    std::shift_right(points.begin(), points.end(), 1);
    std::shift_right(angles.begin(), angles.end(), 1);
    points[0] = position;
    pointCount = std::min<int>(pointCount + 1, points.size());
    if (pointCount < 2) return;
    const float motion = Utils::angleRadianBetweenPoints(points[1], points[0]);
    // The second point takes the newest direction too, since the first position ever had none. A
    // motion of 0 gives an edge of (0, half), square to the path.
    angles[0] = angles[1] = -std::numbers::pi_v<float> / 2 - motion;
    updateVertices();
}

void RibbonTrail::updateVertices() {
    for (int i = 0; i < pointCount; ++i) {
        // The caller ensures two points, so this never divides by 0. Three points get half widths
        // of 0.99, 0.495 and 0 times headWidth.
        const float way = static_cast<float>(i) / static_cast<float>(pointCount - 1);
        const float half = 0.99f * (1 - way) * headWidth;
        const Point edge{half * std::cos(angles[i]), -half * std::sin(angles[i])};
        vertices[2 * i] = points[i] + edge;
        vertices[2 * i + 1] = points[i] - edge;
        texturePlaces[2 * i] = {way, 0};
        texturePlaces[2 * i + 1] = {way, 1};
    }
}

void RibbonTrail::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    if (pointCount < 2 || !textureSprite) return;
    command.init(0, transform, flags);
    renderer.add(command);
}

void RibbonTrail::drawTexture() const {
    Renderer& renderer = Renderer::instance();
    renderer.usePositionTextureProgram(command.transform);
    // Expects colours already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glBindTexture(GL_TEXTURE_2D, textureSprite->texture()->handle());
    // These pointers lead into the vectors themselves, so no array buffer may be bound and the
    // vectors must stay unchanged until the draw call.
    glVertexAttribPointer(Renderer::positionAttribute, 2, GL_FLOAT, GL_FALSE, 0, vertices.data());
    glVertexAttribPointer(Renderer::texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 0, texturePlaces.data());
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 2 * pointCount);
    ++renderer.drawnBatches;
    renderer.drawnVertices += 2 * pointCount;
}
