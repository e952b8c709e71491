/*
 * Gives the painting styles their shared geometry, borders and dots. clipToBody, drawBorder and
 * drawDots choose between a polygon with holes and a ball, depending on whether the body has an
 * outline, and pass the work to the static functions above them. Those scale and shift each vertex
 * into the context before drawing. No colour is set here: the caller sets stroke and fill
 * beforehand.
 */
#include "themes/BodyTheme.h"

#include "themes/ThemeManager.h"

#include <numbers>

using namespace Utils;

namespace {

Rect squareAround(Point center, float radius) {
    return {center.x - radius, center.y - radius, 2 * radius, 2 * radius};
}

}  // namespace

// Starts with low and high swapped far apart, so the first vertex replaces both. The outline needs
// at least one vertex; otherwise the start values come out as a box at 1000000 with sides of
// 2000000.
Rect BodyTheme::rectWithVertices(const VertexArray* outline, Point offset, float scale) {
    constexpr float far = 1000000;
    Point low{far, far}, high{-far, -far};
    for (const Point vertex : outline->vertices) {
        const Point p = offset + vertex * scale;
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, std::abs(high.x - low.x), std::abs(high.y - low.y)};
}

UCGPath BodyTheme::pathWithVertices(const VertexArray* outline, Point offset, float scale) {
    UCGPath path = UCGPathCreateMutable(static_cast<int>(outline->vertices.size()) + 1);
    for (const Point vertex : outline->vertices) path->append(offset + vertex * scale);
    if (path->count()) UCGPathCloseSubpath(path);
    return path;
}

// Moving the origin to the centre and back makes the centre the fixed point of the turn, so the
// order of the three calls matters. The change stays in the context for whatever is drawn next.
void BodyTheme::rotateContext(UCGContext* context, Point center, float radians) {
    UCGContextTranslateCTM(context, center.x, center.y);
    UCGContextRotateCTM(context, radians);
    UCGContextTranslateCTM(context, -center.x, -center.y);
}

void BodyTheme::drawBordersOfEnvelop(const VertexArray* outline, UCGContext* context, const Holes& holes, Point offset,
                                     float scale, float width) {
    // A stroke lies half on each side of its path: for a width of 3 the line is 6 wide.
    UCGContextSetLineWidth(context, 2 * width);
    const auto stroke = [&](const VertexArray* edge) {
        UCGContextBeginPath(context);
        UCGContextAddPath(context, pathWithVertices(edge, offset, scale));
        UCGContextStrokePathRounded(context);
    };
    stroke(outline);
    for (const auto& hole : holes) stroke(hole);
}

void BodyTheme::drawBordersOfCircleOfRadius(float radius, UCGContext* context, Point center, float width) {
    UCGContextSetLineWidth(context, 2 * width);
    UCGContextStrokeEllipseInRect(context, squareAround(center, radius));
}

// The first dot lies on the first point; the spacing runs on across corners.
void BodyTheme::drawCircleBordersOfEnvelop(const VertexArray* outline, UCGContext* context, Point offset, float scale,
                                           float dotRadius, float spacing) {
    if (spacing <= 0) return;
    const auto& vertices = outline->vertices;
    // Pretends that a dot is just due, which puts the first one at distance 0.
    float sinceLastDot = spacing;
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Point from = offset + vertices[i] * scale;
        // The modulo joins the last vertex to the first and so closes the outline.
        const Point to = offset + vertices[(i + 1) % vertices.size()] * scale;
        const float length = distanceBetweenPoints(from, to);
        // An edge that ends exactly where a dot is due leaves it to the next edge, so a corner
        // doesn't get two. Edges of length 0 also end here, before the division by length below.
        if (sinceLastDot + length <= spacing) {
            sinceLastDot += length;
            continue;
        }
        // With a spacing of 10, a first edge of 25 has dots at 0, 10 and 20 and carries 5 over. On
        // a second edge of 25, first is 5 and rest is 20, giving dots at 5, 15 and 25 and carrying
        // 0.
        const float first = spacing - sinceLastDot, rest = length - first;
        const int more = static_cast<int>(rest / spacing);
        for (int j = 0; j <= more; ++j) {
            const float along = first / length + j * spacing / length;
            ThemeManager::drawCirleOfRadius(dotRadius, barycenter(from, to, along), context, true);
        }
        sinceLastDot = rest - more * spacing;
    }
}

void BodyTheme::drawCircleBordersOfEnvelop(const VertexArray* outline, UCGContext* context, const Holes& holes,
                                           Point offset, float scale, float dotRadius, float spacing) {
    drawCircleBordersOfEnvelop(outline, context, offset, scale, dotRadius, spacing);
    // Each hole starts its own row at its own first point.
    for (const auto& hole : holes) drawCircleBordersOfEnvelop(hole, context, offset, scale, dotRadius, spacing);
}

void BodyTheme::drawCircleBordersOfCircleOfRadius(float radius, UCGContext* context, Point center, float dotRadius,
                                                  float spacing) {
    if (spacing <= 0) return;
    constexpr double turn = 2 * std::numbers::pi;
    // Rounded up, so the dots close the circle evenly and never stand further apart along it than
    // asked. Radius 10 and spacing 20 give 62.8 / 20, hence 4 dots about 15.7 apart. A radius of 0
    // gives none.
    const int count = static_cast<int>(std::ceil(static_cast<float>(radius * turn) / spacing));
    const float step = static_cast<float>(turn / count);
    Point dot{center.x, center.y + radius};
    for (int i = 0; i < count; ++i) {
        ThemeManager::drawCirleOfRadius(dotRadius, dot, context, true);
        dot = rotatePointAroundPointRadians(dot, center, step);
    }
}

void BodyTheme::clipCircleOfRadius(float radius, UCGContext* context, Point center) {
    UCGContextBeginPath(context);
    UCGContextAddEllipseInRect(context, squareAround(center, radius));
    UCGContextClip(context);
}

// Only a ball is really clipped. With an outline the context is left as it is, and the caller has
// to confine the painting to the body.
Rect BodyTheme::clipToBody(const Body& body, UCGContext* context) {
    if (body.outline) return rectWithVertices(body.outline, body.offset, body.scale);
    clipCircleOfRadius(body.radius, context, body.offset);
    return squareAround(body.offset, body.radius);
}

void BodyTheme::drawBorder(const Body& body, UCGContext* context, float width) {
    if (body.outline) {
        drawBordersOfEnvelop(body.outline, context, body.holes, body.offset, body.scale, width);
    } else {
        drawBordersOfCircleOfRadius(body.radius, context, body.offset, width);
    }
}

void BodyTheme::drawDots(const Body& body, UCGContext* context, float dotRadius, float spacing) {
    if (body.outline) {
        drawCircleBordersOfEnvelop(body.outline, context, body.holes, body.offset, body.scale, dotRadius, spacing);
    } else {
        drawCircleBordersOfCircleOfRadius(body.radius, context, body.offset, dotRadius, spacing);
    }
}

Color BodyTheme::shadeOf(Color color) const {
    // The default shadeRatio of 0.15 passes 0.85 here.
    return ColorManager::addUIColorToUIColorWithAlpha(color, shadeColor, 1 - shadeRatio);
}
