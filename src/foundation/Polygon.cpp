/*
 * Builds outlines from local points, reshapes and measures them, tests points and segments against
 * them, and fills float pairs for the renderer. Tests bring the asked point into local space
 * instead of placing the vertices. Texture places are computed from a box and a tile size, then
 * shifted to align, so a shift must follow the calculation. After the vertices change, area and
 * buffers keep their old values until their own methods run.
 */
#include "foundation/Polygon.h"

#include "foundation/Geometry.h"
#include "foundation/UCGContext.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Shapes {
namespace {

using std::numbers::pi;

// Calls back with both ends of each edge, the closing one last, until it answers true.
template <class Test>
bool anyEdge(const std::vector<Point>& vertices, Test test) {
    // With no vertices the test never runs and the answer is false.
    for (std::size_t i = 0; i < vertices.size(); ++i)
        if (test(vertices[i], vertices[(i + 1) % vertices.size()])) return true;
    return false;
}

Point toLocal(Point point, Point position, float rotation) {
    return Utils::rotatePointAroundCenterRadians(point - position, -rotation);
}

// Appends the arc that replaces a corner.
void appendRoundedCorner(std::vector<Point>& outline, Point previous, Point corner, Point next, float radius,
                         int segments, bool keepShortCorners) {
    using namespace Utils;
    const float before = distanceBetweenPoints(previous, corner), after = distanceBetweenPoints(corner, next);
    const float angle = innerAngleRadian(previous, next, corner);
    // Both corners of an edge take a radius from it, so 2.1 radii leave a gap between their arcs.
    // Shorter edges give at most 0.4 of their length to each end: with radius 10 and both edges
    // 20, the radius drops to 8.
    const bool isShort = before < 2.1f * radius || after < 2.1f * radius;
    if (isShort) radius = std::min(0.4f * before, 0.4f * after);

    // The chord from edge to edge, and how far its middle lies from the corner.
    const Point from = barycenterOfPointA(corner, previous, radius / before);
    const Point to = barycenterOfPointA(corner, next, radius / after);
    const Point middle = middleBetweenPoints(from, to);
    const float chord = distanceBetweenPoints(from, to), depth = distanceBetweenPoints(middle, corner);

    // The negation makes an angle that is not a number count as straight too.
    const bool isStraight = !(angle < pi) || depth <= 1e-4f * chord;
    if ((isShort && keepShortCorners) || isStraight) {
        outline.push_back(corner);
        return;
    }

    // A sharp corner's arc touches both edges, a wide one's passes half-way to the corner.
    const float turn =
        angle < static_cast<float>(pi / 2) ? static_cast<float>(pi - angle) : 4 * std::atan(depth / chord);
    // The centre lies on the chord's inner side, left of it where the outline turns left.
    const float side = crossProduct(corner - previous, next - corner) > 0 ? 1 : -1;
    const Point half = to - middle;
    // Half the chord, turned a quarter and divided by the tangent of half the turn, leads to the
    // centre. A 60 degree corner turns by 120, so a chord of 10 puts the centre 5 / 1.732, about
    // 2.89, from its middle.
    const Point center = middle + Point{-half.y, half.x} * (side / std::tan(turn / 2));
    const float step = side * turn / segments;
    Point point = from;
    for (int i = 0; i <= segments; ++i) {
        outline.push_back(point);
        point = rotatePointAroundPointRadians(point, center, step);
    }
}

}  // namespace

Polygon::Polygon() : Shape(ShapeTypePolygon) {
    ++polygonsCreated;
}

Polygon::~Polygon() {
    if (debugType >= 0) --debugTypeCount[debugType];
}

bool Polygon::init() {
    if (!Shape::init()) return false;
    vertices.clear();
    vertexCount = 0;
    closed = true;
    ++polygonsInited;
    return true;
}

// Other types would index past the counters. Tag a polygon once: each call counts up, but the
// destructor counts down only for the last type.
void Polygon::debug(int type) {
    if (type < 0 || type > 7) return;
    debugType = type;
    ++debugTypeCount[type];
}

// The vertices come last because the step before empties them. The source must be another polygon,
// or it would be emptied too.
void Polygon::copyFrom(const Polygon* other) {
    Shape::copyFrom(other);
    copyWithoutVerticesFrom(other);
    copyVertices(other);
}

// Takes the count without the points, for drawing from the other's buffers. The area goes back to
// 0, over the value the base just copied.
void Polygon::copyWithoutVerticesFrom(const Polygon* other) {
    Shape::copyFrom(other);
    vertices.clear();
    vertexCount = other->vertexCount;
    closed = other->closed;
    area = 0;
}

void Polygon::copyVertices(const Polygon* other) {
    vertices = other->vertices;
    updateCount();
}

void Polygon::addVertex(Point vertex) {
    vertices.push_back(vertex);
    updateCount();
}

std::vector<Point> Polygon::reversedVertices(const std::vector<Point>& vertices) {
    return {vertices.rbegin(), vertices.rend()};
}

void Polygon::reverseVerticesOrder() {
    std::ranges::reverse(vertices);
}

void Polygon::setAsBoxOfSize(Size size) {
    setAsBoxOfSizeAtCenter(size, {});
}

void Polygon::setAsBoxOfSizeAtCenter(Size size, Point center) {
    setAsBoxOfSizeAtOrigin(size, {center.x - size.width * 0.5f, center.y - size.height * 0.5f});
}

void Polygon::setAsBoxOfSizeAtOrigin(Size size, Point o) {
    vertices = {o, {o.x + size.width, o.y}, {o.x + size.width, o.y + size.height}, {o.x, o.y + size.height}};
    updateCount();
}

void Polygon::setAsPolygonOfRadius(float radius, int count, float startAngle) {
    setAsPolygonOfRadius(radius, count, startAngle, {});
}

void Polygon::setAsPolygonOfRadius(float radius, int count, float startAngle, Point center) {
    vertices.clear();
    Point vertex = Utils::rotatePointAroundPointRadians({center.x + radius, center.y}, center, startAngle);
    const float step = static_cast<float>(2 * pi / count);
    for (int i = 0; i < count; ++i) {
        addVertex(vertex);
        vertex = Utils::rotatePointAroundPointRadians(vertex, center, step);
    }
}

void Polygon::smoothCorners(float radius, int segments, bool keepShortCorners) {
    vertices = smoothedCornersVertices(vertices, radius, segments, keepShortCorners, closed);
}

// Builds a separate list, since each corner needs its neighbours as they were before rounding.
// With 4 segments a rounded corner becomes 5 points, so a closed square gives 20 and an open line
// of 4 vertices 12.
std::vector<Point> Polygon::smoothedCornersVertices(const std::vector<Point>& vertices, float radius, int segments,
                                                    bool keepShortCorners, bool closed) {
    std::vector<Point> outline;
    const std::size_t count = vertices.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (!closed && (i == 0 || i == count - 1))
            outline.push_back(vertices[i]);
        else
            appendRoundedCorner(outline, vertices[(i + count - 1) % count], vertices[i], vertices[(i + 1) % count],
                                radius, segments, keepShortCorners);
    }
    return outline;
}

// An edge exactly as long as the limit is merged too. With length 1, the ends (0, 0) and (0.5, 0)
// become (0.25, 0).
bool Polygon::removeEdgesSmallerThanLength(float length) {
    if (vertices.size() < 4) return false;
    bool merged = false;
    for (std::size_t i = 0; i < vertices.size();) {
        const std::size_t next = (i + 1) % vertices.size();
        if (Utils::distanceBetweenPoints(vertices[i], vertices[next]) > length) {
            ++i;
            continue;
        }
        vertices[i] = Utils::middleBetweenPoints(vertices[i], vertices[next]);
        vertices.erase(vertices.begin() + next);
        merged = true;
        // The merged point also changed the edge before it, which the scan had passed, so it
        // starts over.
        i = 0;
    }
    return merged;
}

// Sums the signed triangles between each edge and the position. Around a closed loop the choice of
// that point cancels out, so a box of 2 by 3 gives 6 wherever it lies.
void Polygon::calculateArea() {
    area = 0;
    anyEdge(vertices, [this](Point a, Point b) {
        area += 0.5f * Utils::crossProduct(a - position, b - position);
        return false;
    });
}

Rect Polygon::containingBox() const {
    if (vertices.empty()) return {};
    const auto [left, right] = std::ranges::minmax(vertices, {}, &Point::x);
    const auto [bottom, top] = std::ranges::minmax(vertices, {}, &Point::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

// The sum is minus twice the signed area: the unit square taken counter-clockwise gives -2. A sum
// of 0 answers false, fewer than two vertices true.
bool Polygon::polygonIsCCW(const std::vector<Point>& vertices) {
    if (vertices.size() < 2) return true;
    float sum = 0;
    anyEdge(vertices, [&](Point a, Point b) {
        sum += (b.x - a.x) * (a.y + b.y);
        return false;
    });
    return sum < 0;
}

// Checks each edge against all other vertices, so a star that crosses itself fails though its
// corners all turn left. A vertex in line with an edge fails as well.
bool Polygon::polygonIsConvex(const std::vector<Point>& vertices) {
    const std::size_t count = vertices.size();
    for (std::size_t i = 0; i < count; ++i) {
        const std::size_t next = (i + 1) % count;
        const Point start = vertices[i], edge = vertices[next] - start;
        for (std::size_t j = 0; j < count; ++j)
            if (j != i && j != next && Utils::crossProduct(edge, vertices[j] - start) <= 0) return false;
    }
    return true;
}

// The point must lie strictly left of all edges; the first that disagrees ends the walk. Without
// the count check an empty outline would hold every point, as no edge would object.
bool Polygon::pointIsInsidePolygon(Point point, const std::vector<Point>& vertices, Point position, float rotation) {
    if (vertices.size() < 3) return false;
    const Point p = toLocal(point, position, rotation);
    return !anyEdge(vertices, [p](Point a, Point b) { return Utils::crossProduct(b - a, p - a) <= 0; });
}

bool Polygon::pointIsInside(Point point, bool local) const {
    return pointIsInsidePolygon(point, vertices, local ? Point() : position, local ? 0 : rotation);
}

bool Polygon::pointIntersectsWithPolygon(Point point, const std::vector<Point>& vertices, Point position,
                                         float rotation, float tolerance, bool includeVertices) {
    const Point p = toLocal(point, position, rotation);
    return anyEdge(vertices, [&](Point a, Point b) {
        // The cross product is the distance from the edge's line times the edge's length, so a
        // tolerance of 1 on an edge 100 long allows only 0.01.
        if (std::abs(Utils::crossProduct(a - b, a - p)) > tolerance) return false;
        const float toA = Utils::distanceBetweenPoints(a, p), toB = Utils::distanceBetweenPoints(b, p);
        if (!includeVertices && (toA < tolerance || toB < tolerance)) return false;
        // The two distances add up to the edge's length between its ends and to more beyond them.
        return std::abs(toA + toB - Utils::distanceBetweenPoints(a, b)) <= tolerance;
    });
}

bool Polygon::pointIntersects(Point point, float tolerance, bool includeVertices, bool local) const {
    return pointIntersectsWithPolygon(point, vertices, local ? Point() : position, local ? 0 : rotation, tolerance,
                                      includeVertices);
}

bool Polygon::segmentIntersectsWithPolygon(const std::vector<Point>& vertices, Point a, Point b, Point position,
                                           float rotation) {
    if (vertices.size() < 2) return false;
    const Point from = toLocal(a, position, rotation), to = toLocal(b, position, rotation);
    return anyEdge(vertices, [&](Point c, Point d) { return Utils::twoSegmentsIntersect(from, to, c, d); });
}

bool Polygon::segmentIntersects(Point a, Point b, bool local) const {
    return segmentIntersectsWithPolygon(vertices, a, b, local ? Point() : position, local ? 0 : rotation);
}

void Polygon::calculateOpenGLLineVertices() {
    clearOpenGLLineVertices();
    for (const Point vertex : vertices) openGLLineVertices.insert(openGLLineVertices.end(), {vertex.x, vertex.y});
}

void Polygon::calculateOpenGLVertices() {
    calculateOpenGLVerticesWithContainingBox(containingBox());
}

void Polygon::calculateOpenGLVerticesWithContainingBox(Rect box) {
    calculateOpenGLVerticesWithContainingBox(box, box.size());
}

// A texture place is the distance from the box's corner, counted in tiles: with a box at x 10 and
// a tile 50 wide, a vertex at 110 gets 2. The texture's sides must not be 0.
void Polygon::calculateOpenGLVerticesWithContainingBox(Rect box, Size texture) {
    const int floats = 2 * static_cast<int>(vertices.size());
    // The buffers are resized only when the float count changes, otherwise overwritten in place.
    // The new count is stored after clearing, which sets it to 0.
    if (shouldClearOpenGLVertices(floats)) {
        clearOpenGLVertices();
        openGLVertices.resize(floats);
        openGLTextureVertices.resize(floats);
    }
    setPreviousOpenGLVertexCount(floats);
    const float perX = 1 / texture.width, perY = 1 / texture.height;
    float *place = openGLVertices.data(), *texturePlace = openGLTextureVertices.data();
    for (const Point vertex : vertices) {
        *place++ = vertex.x;
        *place++ = vertex.y;
        *texturePlace++ = (vertex.x - box.x) * perX;
        *texturePlace++ = (vertex.y - box.y) * perY;
    }
}

void Polygon::calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size texture, bool alignTop) {
    calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(texture, containingBox(), alignTop);
}

void Polygon::calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size texture, Rect box, bool alignTop) {
    calculateOpenGLVerticesWithContainingBox(box, texture);
    if (!alignTop) return;
    // Shifts away the part of a tile left over at the top. A box 250 high holds 2.5 tiles of 100,
    // so -0.5 brings its top edge to 2.
    const float tiles = box.height * (1 / texture.height);
    addOffsetYToOpenGLTextureVertices(-(tiles - std::floor(tiles)));
}

void Polygon::calculateOpenGLVerticesWithRepeatingTextureSizeCentered(Size texture, bool center) {
    calculateOpenGLVerticesWithRepeatingTextureSizeCentered(texture, containingBox(), center);
}

void Polygon::calculateOpenGLVerticesWithRepeatingTextureSizeCentered(Size texture, Rect box, bool center) {
    calculateOpenGLVerticesWithContainingBox(box, texture);
    if (!center) return;
    // Moves the box's centre to the middle of a tile. For a width of 250 and tiles of 100 it lies
    // at 1.25, and the shift of -0.75 gives 0.5.
    addOffsetToOpenGLTextureVertices({-(1 / texture.width) * ((box.width - texture.width) * 0.5f),
                                      -(1 / texture.height) * ((box.height - texture.height) * 0.5f)});
}

// Shifts add up over calls until the places are calculated again. The smaller count keeps the loop
// inside both lists.
void Polygon::addOffsetToOpenGLTextureVertices(Point offset) {
    const std::size_t pairs = std::min(vertices.size(), openGLTextureVertices.size() / 2);
    for (std::size_t i = 0; i < pairs; ++i) {
        openGLTextureVertices[2 * i] += offset.x;
        openGLTextureVertices[2 * i + 1] += offset.y;
    }
}

void Polygon::addOffsetYToOpenGLTextureVertices(float y) {
    addOffsetToOpenGLTextureVertices({0, y});
}

// The argument must be a polygon, as the cast does not check. The own vertices stay, so
// vertexCount can differ from their number.
void Polygon::copyBufferFromShape(const Shape* polygon) {
    Shape::copyBufferFromShape(polygon);
    vertexCount = static_cast<const Polygon*>(polygon)->vertexCount;
}

void Polygon::drawInContext(Utils::UCGContext* context, Point offset, Color fill) {
    Shape::drawInContext(context, offset, fill);
    // Saving the state keeps the shift and turn from later drawing. Shifting first makes the
    // outline turn around its own position.
    Utils::UCGContextSaveGState(context);
    Utils::UCGContextTranslateCTM(context, offset.x + position.x, offset.y + position.y);
    Utils::UCGContextRotateCTM(context, rotation);
    Utils::UCGContextBeginPath(context);
    for (const Point vertex : vertices) Utils::UCGContextAddLineToPoint(context, vertex.x, vertex.y);
    Utils::UCGContextClosePath(context);
    Utils::UCGContextFillPath(context);
    Utils::UCGContextRestoreGState(context);
}

}  // namespace Shapes
