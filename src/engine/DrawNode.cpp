/*
 * Turns shapes into filled polygons and hands them to the renderer. The shape methods all end in
 * drawPolygon, which appends to corners and polygons in the node's space. draw keeps a transformed
 * and faded copy in shown, and has compute fill it again after a move, a change of opacity or
 * shapes, or a time out of sight. An empty shown is the sign that it must be computed.
 */
#include "engine/DrawNode.h"

#include "engine/Renderer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;
constexpr float roundness = 0.05f;  // how far a round end may lie beside its circle, in points

bool keepsAnyway = false;

ByteColor premultiplied(Color c) {
    return byteColor({c.r * c.a, c.g * c.a, c.b * c.a, c.a});
}

Point onCircle(Point center, float radius, float angle) {
    return {center.x + radius * std::cos(angle), center.y + radius * std::sin(angle)};
}

// Of the half circle at the end of a line.
int segmentsOfEnd(float radius) {
    const float halfAngle = std::acos(std::max(0.f, 1 - roundness / std::abs(radius)));
    // Radius 1 gives a half angle of about 0.318 and so 5 segments; radius 0 gives 1, raised to 2.
    return std::clamp(static_cast<int>(std::ceil(fullTurn / 4 / halfAngle)), 2, 10);
}

// Turns one way all along, and only once around.
bool isConvex(std::span<const Point> points) {
    // Begins with the closing edge, so the turn at the first point counts too.
    Point before = points.front() - points.back();
    bool left = false, right = false;
    int turnsBack = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Point edge = points[(i + 1) % points.size()] - points[i];
        if (edge == Point()) continue;
        const float turn = before.x * edge.y - before.y * edge.x;
        left |= turn > 0;
        right |= turn < 0;
        // A convex outline changes between leftward and rightward twice. A star that winds round
        // twice may also turn one way all along, but it changes more often.
        turnsBack += (before.x < 0) != (edge.x < 0);
        before = edge;
    }
    return !(left && right) && turnsBack <= 2;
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

void DrawNode::drawPolygon(std::span<const Point> points, Color color) {
    // A polygon must fit into one batch, so one with more corners than that is left out.
    if (!keeps() || points.size() < 3 || points.size() > Batches::mostVertices) return;
    corners.insert(corners.end(), points.begin(), points.end());
    polygons.push_back(
        {static_cast<std::uint32_t>(points.size()), points.size() > 4 && isConvex(points), premultiplied(color)});
    for (const Point point : points) area.include(point);
    // Makes the next draw compute everything again, with the new shape.
    shown.clear();
}

void DrawNode::drawTriangle(Point a, Point b, Point c, Color color) {
    drawPolygon(std::array{a, b, c}, color);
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
        // The scale is applied after the turn by startAngle, so the stretch follows the node's
        // axes and not the disc's.
        const Point unit =
            onCircle({}, radius, startAngle + fullTurn * static_cast<float>(i) / static_cast<float>(segments));
        points.push_back({center.x + unit.x * scaleX, center.y + unit.y * scaleY});
    }
    drawPolygon(points, color);
}

void DrawNode::drawDot(Point center, float radius, Color color) {
    // Radius 25 gives 28 segments; small dots get 12, and from radius 484 on it stays at 96.
    const int segments = std::clamp(static_cast<int>(4 * std::sqrt(std::abs(radius))) + 8, 12, 96);
    drawDisc(center, radius, 0, segments, 1, 1, color);
}

void DrawNode::drawSegment(Point from, Point to, float radius, Color color) {
    if (!keeps()) return;
    const float direction = std::atan2(to.y - from.y, to.x - from.x), quarter = fullTurn / 4;
    const int segments = segmentsOfEnd(radius);
    std::vector<Point> outline;
    outline.reserve(2 * segments + 2);
    // Half a circle around one end, then half around the other, both in the same sense; the jumps
    // between them are the long sides. When both points are the same, the outline is a full
    // circle.
    for (const auto& [end, start] : {std::pair{to, direction - quarter}, {from, direction + quarter}}) {
        for (int i = 0; i <= segments; ++i) {
            const float angle = start + fullTurn / 2 * static_cast<float>(i) / static_cast<float>(segments);
            outline.push_back(onCircle(end, radius, angle));
        }
    }
    drawPolygon(outline, color);
}

void DrawNode::drawCircle(Point center, float radius, float angle, int segments, bool lineToCenter, Color color) {
    if (!keeps() || segments < 3) return;
    // Radius 10 with width 2 gives a ring from 9 to 11. Below 0 the inner points would cross to
    // the other side of the centre.
    const float inner = std::max(0.f, radius - lineWidth / 2), outer = radius + lineWidth / 2;
    for (int i = 0; i < segments; ++i) {
        const float a = angle + fullTurn * static_cast<float>(i) / static_cast<float>(segments);
        const float b = angle + fullTurn * static_cast<float>(i + 1) / static_cast<float>(segments);
        drawPolygon(std::array{onCircle(center, inner, a), onCircle(center, outer, a), onCircle(center, outer, b),
                               onCircle(center, inner, b)},
                    color);
    }
    if (lineToCenter) drawSegment(center, onCircle(center, radius, angle), lineWidth / 2, color);
}

void DrawNode::clear() {
    corners.clear();
    polygons.clear();
    shown.clear();
    area = {};
}

std::vector<Vertex> DrawNode::triangles() const {
    std::vector<Vertex> result;
    const Point* first = corners.data();
    for (const FilledPolygon& polygon : polygons) {
        // A fan: 5 corners give 3 triangles, which all share the polygon's first corner.
        for (std::uint32_t i = 2; i < polygon.corners; ++i)
            for (const Point p : {first[0], first[i - 1], first[i]}) result.push_back({p.x, p.y, 0, 0, polygon.color});
        first += polygon.corners;
    }
    return result;
}

void DrawNode::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    if (polygons.empty() || !renderer.hasContext()) return;
    if (shown.empty() || flags & moved || shownWithOpacity != drawnOpacity()) {
        shownArea = transform * area;
        // Stored before compute runs, which fades by it.
        shownWithOpacity = drawnOpacity();
        shown.clear();
    }
    if (!renderer.shows(shownArea)) {
        // Left empty, it makes the next draw renew the area and ask again whether it shows.
        shown = {};
        return;
    }
    if (shown.empty()) compute(transform);
    renderer.drawPolygons(shown, polygons, shownArea);
}

void DrawNode::compute(const Transform& transform) {
    ++Renderer::instance().geometryRebuilds;
    shown.reserve(corners.size());
    const auto fade = [opacity = shownWithOpacity](std::uint8_t c) {
        // Adding 0.5 rounds: 255 at opacity 0.5 gives 128. The colours are premultiplied, so all
        // four values fade alike.
        return static_cast<std::uint8_t>(static_cast<float>(c) * opacity + 0.5f);
    };
    const Point* corner = corners.data();
    for (const FilledPolygon& polygon : polygons) {
        const ByteColor c = polygon.color, faded{fade(c.r), fade(c.g), fade(c.b), fade(c.a)};
        for (std::uint32_t i = 0; i < polygon.corners; ++i) {
            // One vertex for each corner, in the same order, because polygons goes to the renderer
            // alongside with the corner counts.
            const Point place = transform * *corner++;
            shown.push_back({place.x, place.y, 0, 0, faded});
        }
    }
}

}  // namespace engine
