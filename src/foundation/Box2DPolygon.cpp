/*
 * Copies a polygon with its physics settings and checks whether Box2D can take it as a solid body.
 * Lengths are in points, and ratio is points per metre.
 */
#include "foundation/Box2DPolygon.h"

#include "foundation/Box2DWorld.h"
#include "foundation/Geometry.h"

#include <Box2D/Common/b2Settings.h>

void Box2DPolygon::copyFrom(const Box2DPolygon* other) {
    Shapes::Polygon::copyFrom(other);
    Box2DWorld::copyShapeBox2DProperties(other, this);
}

void Box2DPolygon::copyWithoutVerticesFrom(const Box2DPolygon* other) {
    Shapes::Polygon::copyWithoutVerticesFrom(other);
    Box2DWorld::copyShapeBox2DProperties(other, this);
}

bool Box2DPolygon::isValidForBox2D(float ratio) {
    const std::size_t count = vertices.size();
    if (count < 3 || count > b2_maxPolygonVertices) return false;
    float around = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const Point a = vertices[i], b = vertices[(i + 1) % count];
        // The modulo above makes the last pass test the edge from the last vertex back to the
        // first.
        if (!edgeIsValidForBox2D(a, b, ratio)) return false;
        around += Utils::distanceBetweenPoints(a, b);
    }
    // Zero stands for an area not yet calculated.
    if (area == 0) calculateArea();
    // Box2D merges corners that lie close together, and needs three of them to be left.
    const float thinnest = b2_linearSlop / 2 * ratio;
    // Clockwise outlines have a negative area and fail here too.
    return area / (ratio * ratio) > minimumArea && area > thinnest * around;
}

bool Box2DPolygon::edgeIsValidForBox2D(Point a, Point b, float ratio) const {
    return Utils::distanceBetweenPoints(a, b) / (ratio * ratio) > minimumEdgeLength;
}

void Box2DPolygon::removeEdgesTooSmallForBox2D(float ratio) {
    // Uses the limit of edgeIsValidForBox2D(): at ratio 32 it is 1024 * 9e-6, about 0.0092 points.
    while (removeEdgesSmallerThanLength(ratio * ratio * minimumEdgeLength)) {
    }
}
