#include "engine/DrawNode.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
constexpr int outlineSegments = 10;  // of a half circle at the end of a line

bool keepsAnyway = false;

ByteColor premultiplied(Color c) {
    return byteColor({c.r * c.a, c.g * c.a, c.b * c.a, c.a});
}

Point onCircle(Point center, float radius, float angle) {
    return {center.x + radius * std::cos(angle), center.y + radius * std::sin(angle)};
}

}  // namespace

bool DrawNode::init(float width) {
    lineWidth = width;
    return Node::init();
}

bool DrawNode::keeps() const {
    return keepsAnyway || Renderer::instance().hasContext();
}

void DrawNode::keepGeometry(bool keep) {
    keepsAnyway = keep;
}

void DrawNode::addTriangle(Point a, Point b, Point c, ByteColor color) {
    vertices.push_back({a.x, a.y, 0, 0, color});
    vertices.push_back({b.x, b.y, 0, 0, color});
    vertices.push_back({c.x, c.y, 0, 0, color});
    shownStale = true;
}

void DrawNode::drawPolygon(std::span<const Point> points, Color color) {
    if (!keeps()) return;
    const ByteColor fill = premultiplied(color);
    for (std::size_t i = 2; i < points.size(); ++i) addTriangle(points[0], points[i - 1], points[i], fill);
}

void DrawNode::drawTriangle(Point a, Point b, Point c, Color color) {
    if (keeps()) addTriangle(a, b, c, premultiplied(color));
}

void DrawNode::drawRect(Point corner, Point opposite, Color color) {
    const Point points[] = {corner, {opposite.x, corner.y}, opposite, {corner.x, opposite.y}};
    drawPolygon(points, color);
}

void DrawNode::drawDisc(Point center, float radius, float startAngle, int segments, float scaleX, float scaleY,
                        Color color) {
    if (!keeps() || radius == 0 || segments < 3 || !std::isfinite(scaleX) || !std::isfinite(scaleY)) return;
    std::vector<Point> points;
    for (int i = 0; i < segments; ++i) {
        const Point unit =
            onCircle({}, radius, startAngle + fullTurn * static_cast<float>(i) / static_cast<float>(segments));
        points.push_back({center.x + unit.x * scaleX, center.y + unit.y * scaleY});
    }
    drawPolygon(points, color);
}

void DrawNode::drawDot(Point center, float radius, Color color) {
    const int segments = std::clamp(static_cast<int>(4 * std::sqrt(std::abs(radius))) + 8, 12, 96);
    drawDisc(center, radius, 0, segments, 1, 1, color);
}

void DrawNode::drawSegment(Point from, Point to, float radius, Color color) {
    if (!keeps()) return;
    const float direction = std::atan2(to.y - from.y, to.x - from.x), quarter = fullTurn / 4;
    std::vector<Point> outline;
    for (int i = 0; i <= outlineSegments; ++i) {
        outline.push_back(
            onCircle(to, radius, direction - quarter + fullTurn / 2 * static_cast<float>(i) / outlineSegments));
    }
    for (int i = 0; i <= outlineSegments; ++i) {
        outline.push_back(
            onCircle(from, radius, direction + quarter + fullTurn / 2 * static_cast<float>(i) / outlineSegments));
    }
    drawPolygon(outline, color);
}

void DrawNode::drawCircle(Point center, float radius, float angle, int segments, bool lineToCenter, Color color) {
    if (!keeps() || segments < 3) return;
    const float inner = std::max(0.f, radius - lineWidth / 2), outer = radius + lineWidth / 2;
    const ByteColor ink = premultiplied(color);
    for (int i = 0; i < segments; ++i) {
        const float a = angle + fullTurn * static_cast<float>(i) / static_cast<float>(segments);
        const float b = angle + fullTurn * static_cast<float>(i + 1) / static_cast<float>(segments);
        const Point corners[] = {onCircle(center, inner, a), onCircle(center, outer, a), onCircle(center, outer, b),
                                 onCircle(center, inner, b)};
        addTriangle(corners[0], corners[1], corners[2], ink);
        addTriangle(corners[0], corners[2], corners[3], ink);
    }
    if (lineToCenter) drawSegment(center, onCircle(center, radius, angle), lineWidth / 2, color);
}

void DrawNode::drawPolygonBorder(std::span<const Point> points, float width, Color color) {
    for (std::size_t i = 0; i < points.size(); ++i) {
        drawSegment(points[i], points[(i + 1) % points.size()], width / 2, color);
    }
}

void DrawNode::clear() {
    vertices.clear();
    shownStale = true;
}

void DrawNode::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    if (vertices.empty() || !renderer.hasContext()) return;
    if (shownStale || flags & moved || shownWithOpacity != drawnOpacity()) {
        shownStale = false;
        shownWithOpacity = drawnOpacity();
        ++renderer.geometryRebuilds;
        shown = vertices;
        const float opacity = shownWithOpacity;
        const auto fade = [opacity](std::uint8_t c) { return static_cast<std::uint8_t>(c * opacity + 0.5f); };
        for (Vertex& vertex : shown) {
            const Point place = transform * Point{vertex.x, vertex.y};
            vertex.x = place.x;
            vertex.y = place.y;
            if (opacity != 1)
                vertex.color = {fade(vertex.color.r), fade(vertex.color.g), fade(vertex.color.b), fade(vertex.color.a)};
        }
    }
    renderer.drawTriangles(shown);
}

}  // namespace engine
