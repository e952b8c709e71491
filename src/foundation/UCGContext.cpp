/*
 * Turns path and painting calls into polygons, segments and discs on a draw node. Path calls only
 * collect points in the context; a fill, stroke or clip then reads them together with the current
 * colours and line width. All painting goes through `getDrawable`, which is the context itself
 * until the first clip makes a clipping node, and that node's content from then on. Strokes and
 * rings are put together from four-cornered pieces, while images become child sprites that take
 * the rotation and scale set at that moment.
 */
#include "foundation/UCGContext.h"

#include "engine/Sprite.h"

#include <array>
#include <cmath>
#include <numbers>

namespace Utils {
namespace {

constexpr float segmentAngle = 0.09817477f;  // a 64th of a turn
constexpr double fullTurn = 2 * std::numbers::pi;

// The corners must come in order around the outline, or the piece would cross itself.
void fillQuad(UCGContext* context, Point a, Point b, Point c, Point d, Color color) {
    context->getDrawable()->drawPolygon(std::array{a, b, c, d}, color);
}

Point onCircle(Point center, float radius, float angle) {
    return center + Point{std::cos(angle), std::sin(angle)} * radius;
}

Point onEllipse(const Rect& rect, float angle) {
    return rect.center() + Point{rect.width / 2 * std::cos(angle), rect.height / 2 * std::sin(angle)};
}

// Clockwise from the left edge; each corner is a quarter circle of five points.
std::array<Point, 21> squircle(const Rect& rect, float radius) {
    constexpr float k1 = 0.076120496f, k2 = 0.29289323f, k3 = 0.61731654f;
    // The factors are 1 - cos and 1 - sin of 0, 22.5, 45, 67.5 and 90 degrees. As one list is the
    // other reversed, swapping their roles from corner to corner keeps the direction of travel.
    constexpr float in[5] = {0, k1, k2, k3, 1}, out[5] = {1, k3, k2, k1, 0};
    const float left = rect.x, bottom = rect.y, right = rect.maxX(), top = rect.maxY();
    std::array<Point, 21> points;
    // The fourth corner ends on this same point, so the outline is closed for strokes too.
    points[0] = {left, bottom + radius};
    for (int i = 0; i < 5; ++i) {
        const float a = in[i] * radius, b = out[i] * radius;
        points[1 + i] = {left + a, top - b};
        points[6 + i] = {right - b, top - a};
        points[11 + i] = {right - a, bottom + b};
        points[16 + i] = {left + b, bottom + a};
    }
    return points;
}

}  // namespace

UCGContext* UCGContext::createWithParent(Node* parent) {
    UCGContext* context = new UCGContext;
    if (!context->initWithParent(parent)) {
        // Nothing else holds a context whose setup failed, so it is given up here at once.
        context->release();
        return nullptr;
    }
    context->releaseLater();
    return context;
}

bool UCGContext::initWithParent(Node* parent) {
    // Comes before `addChild`, so that a failure leaves the parent untouched.
    if (!init()) return false;
    parent->addChild(this);
    // Taken once: a parent resized later doesn't resize the context, and flipped rectangles and
    // images count from this height.
    setSize(parent->contentSize());
    setAnchor(0, 0);
    return true;
}

Color UCGContext::getFillColour() const {
    const Color& c = state.fillColour;
    // A colour of alpha 0.5 under a state alpha of 0.5 is painted with 0.25.
    return {c.r, c.g, c.b, c.a * state.alpha};
}

Color UCGContext::getStrokeColour() const {
    const Color& c = state.strokeColour;
    return {c.r, c.g, c.b, c.a * state.alpha};
}

void UCGContext::createClipper() {
    // Made once, since a second clipper would leave the first one's shapes and drawing behind.
    // Setting `clipped` is also what redirects `getDrawable`, so even asking for the stencil
    // changes where later drawing goes.
    if (clipper) return;
    stencil = DrawNode::create();
    clipped = DrawNode::create();
    clipper = ClippingNode::create(stencil);
    clipper->addChild(clipped);
    addChild(clipper);
}

DrawNode* UCGContext::getStencil() {
    createClipper();
    return stencil;
}

ClippingNode* UCGContext::getClipper() {
    createClipper();
    return clipper;
}

DrawNode* UCGContext::getClipped() {
    createClipper();
    return clipped;
}

ForwardRefPtr<UCGContext> UIGraphicsGetCurrentContext(Node* parent) {
    return UCGContext::createWithParent(parent);
}

void UCGContextSetFillColorWithColor(UCGContext* context, Color color) {
    context->state.fillColour = color;
}

void UCGContextSetStrokeColorWithColor(UCGContext* context, Color color) {
    context->state.strokeColour = color;
}

void UCGContextSetAlpha(UCGContext* context, float alpha) {
    context->state.alpha = alpha;
}

void UCGContextSetLineWidth(UCGContext* context, float width) {
    context->lineWidth = width;
    // Reaches only the node that receives drawing now; `createClipper` doesn't pass the width on
    // to the node it makes.
    context->getDrawable()->setLineWidth(width);
}

void UCGContextSaveGState(UCGContext* context) {
    context->saveState();
}

void UCGContextRestoreGState(UCGContext* context) {
    context->restoreState();
}

void UCGContextRotateCTM(UCGContext* context, float radians) {
    // Turns add up, while scales multiply. Both wait in the state until an image is drawn.
    context->state.rotation += radians;
}

void UCGContextScaleCTM(UCGContext* context, float x, float y) {
    Point& scale = context->state.scale;
    scale = {scale.x * x, scale.y * y};
}

void UCGContextBeginPath(UCGContext* context) {
    context->path.clear();
}

void UCGContextMoveToPoint(UCGContext* context, float x, float y) {
    // Doesn't begin a separate outline: a stroke also joins this point to the one before it.
    context->path.push_back({x, y});
}

void UCGContextAddLineToPoint(UCGContext* context, float x, float y) {
    context->path.push_back({x, y});
}

void UCGContextAddQuadCurveToPoint(UCGContext* context, float, float, float x, float y) {
    context->path.push_back({x, y});
}

void UCGContextAddRect(UCGContext* context, Rect rect) {
    // Adds the corners without returning to the first, so stroking this path leaves one side open;
    // `UCGContextStrokeRect` draws them all.
    for (const Point corner : rect.corners()) context->path.push_back(corner);
}

void UCGContextAddEllipseInRect(UCGContext* context, Rect rect) {
    context->path.clear();
    // Runs counter-clockwise from the right end.
    for (float angle = 0; angle <= fullTurn; angle += segmentAngle) context->path.push_back(onEllipse(rect, angle));
}

void UCGContextCreateSquirclePath(UCGContext* context, Rect rect, float radius) {
    const auto points = squircle(rect, radius);
    context->path.assign(points.begin(), points.end());
}

void UCGContextAddPath(UCGContext* context, const PointArray* path) {
    context->path.insert(context->path.end(), path->points.begin(), path->points.end());
}

UCGPath UCGPathCreateMutable(int capacity) {
    return PointArray::create(capacity);
}

void UCGPathMoveToPoint(PointArray* path, const Transform*, float x, float y) {
    path->append({x, y});
}

void UCGPathAddLineToPoint(PointArray* path, const Transform*, float x, float y) {
    path->append({x, y});
}

void UCGPathCloseSubpath(PointArray* path) {
    // Strokes only join neighbours in the list, so this repeated point gives them their last side.
    // The path must already have a point.
    path->append(path->get(0));
}

void UCGPathTranslatePath(PointArray* path, float x, float y) {
    for (Point& point : path->points) point += {x, y};
}

void UCGPathRotatePathAboutPoint(PointArray* path, Point center, float radians) {
    for (Point& point : path->points) point = rotatePointAroundPointRadians(point, center, radians);
}

void UCGPathCreateSquirclePath(PointArray* path, Rect rect, float radius) {
    for (const Point point : squircle(rect, radius)) path->append(point);
}

void UCGContextFillPath(UCGContext* context) {
    // Being a fan, the fill is right for convex outlines, and for others only if the first point
    // sees the whole shape.
    context->getDrawable()->drawPolygon(context->path, context->getFillColour());
}

void UCGContextStrokePath(UCGContext* context) {
    const auto& path = context->path;
    // Starting at 1 also keeps an empty path or a single point from drawing anything.
    for (std::size_t i = 1; i < path.size(); ++i)
        DrawThickLine(context, path[i - 1], path[i], context->lineWidth, context->state.strokeColour);
}

void UCGContextStrokePathRounded(UCGContext* context) {
    const auto& path = context->path;
    // Segments take a radius, hence half the width.
    for (std::size_t i = 1; i < path.size(); ++i)
        context->getDrawable()->drawSegment(path[i - 1], path[i], context->lineWidth / 2, context->state.strokeColour);
}

void UCGContextFillRect(UCGContext* context, Rect r) {
    context->getDrawable()->drawRect({r.x, r.y}, {r.maxX(), r.maxY()}, context->getFillColour());
}

void UCGContextFillRectFlipped(UCGContext* context, Rect r) {
    // In a context 100 high, a rectangle at y 10 with height 20 covers 70 to 90.
    const float top = context->height() - r.y;
    context->getDrawable()->drawRect({r.x, top}, {r.maxX(), top - r.height}, context->getFillColour());
}

void UCGContextClearRect(UCGContext* context, Rect r) {
    const float top = context->height() - r.y;
    context->getDrawable()->drawRect({r.x, top}, {r.maxX(), top - r.height}, {});
}

void UCGContextStrokeRect(UCGContext* context, Rect rect) {
    const auto corners = rect.corners();
    // The remainder leads the fourth side back to the first corner. Each side reaches half a width
    // past its ends, which fills the square notches at the corners.
    for (int i = 0; i < 4; ++i)
        DrawThickLine(context, corners[i], corners[(i + 1) % 4], context->lineWidth, context->state.strokeColour);
}

void UCGContextFillEllipseInRect(UCGContext* context, Rect r) {
    // A disc as wide as the rectangle, squeezed upright: 40 by 20 gives radius 20 and a factor of
    // 0.5. The width must not be 0.
    context->getDrawable()->drawDisc(r.center(), r.width / 2, 0, 64, 1, r.height / r.width, context->getFillColour());
}

void UCGContextStrokeEllipseInRect(UCGContext* context, Rect rect) {
    // Angles are multiplied out rather than summed, so rounding doesn't build up and neighbouring
    // pieces share their end points.
    for (int i = 1; i <= 64; ++i)
        DrawThickLine(context, onEllipse(rect, (i - 1) * segmentAngle), onEllipse(rect, i * segmentAngle),
                      context->lineWidth, context->state.strokeColour);
}

void DrawThickLine(UCGContext* context, Point from, Point to, float width, Color color) {
    const float length = distanceBetweenPoints(from, to);
    // Half a width in the line's direction. Equal ends have no direction, so a fixed one stands in
    // and the line becomes a square dot instead of a division by zero.
    const Point along = (length > 0 ? (to - from) / length : Point{-1, 0}) * (width / 2);
    const Point across = {along.y, -along.x};
    // From (0, 0) to (10, 0) with width 4, the corners are (-2, -2), (-2, 2), (12, 2) and (12,
    // -2).
    fillQuad(context, from + across - along, from - across - along, to - across + along, to + across + along, color);
}

void DrawThickLine(UCGContext* context, Point from, Point to, float width) {
    // Uses the fill colour, not the stroke colour, and without the state's alpha.
    DrawThickLine(context, from, to, width, context->state.fillColour);
}

void DrawThickCircle(UCGContext* context, Point center, float radius1, float radius2, float start, float end) {
    // Lets an arc run past the zero angle: 5 to 1 becomes 5 to about 7.28. Equal angles draw
    // nothing.
    if (end < start) end = static_cast<float>(end + fullTurn);
    for (float next; start < end; start = next) {
        next = start + segmentAngle;
        // Cuts the last piece short, so that the arc ends exactly at `end`.
        const float stop = std::min(next, end);
        fillQuad(context, onCircle(center, radius2, start), onCircle(center, radius1, start),
                 onCircle(center, radius1, stop), onCircle(center, radius2, stop), context->state.fillColour);
    }
}

void UCGContextClip(UCGContext* context) {
    // The stencil must get the path before it is cleared; clearing lets the next shape start
    // afresh.
    UCGContextAddPathToClip(context);
    context->path.clear();
}

void UCGContextAddPathToClip(UCGContext* context) {
    context->getStencil()->drawPolygon(context->path, {1, 0, 1, 1});
}

void UCGContextDrawImage(UCGContext* context, Rect rect, Sprite* sprite) {
    const UCGContext::State& state = context->state;
    // As a child of the drawable, an image added after the first clip is clipped too.
    context->getDrawable()->addChild(sprite);
    sprite->setAnchor(0.5f, 0.5f);
    // The centre, with y turned over: in a context 100 high, a rectangle at y 10 with height 20
    // puts it at 80.
    sprite->setPosition(state.translation +
                        Point{rect.x + rect.width / 2, context->height() - rect.y - rect.height / 2});
    sprite->setRotation(state.rotation * degreesPerRadian);
    sprite->setScale(state.scale.x, state.scale.y);
}

void UCGContextDrawImageScaled(UCGContext* context, Rect rect, Sprite* sprite) {
    // The context's scale still comes on top, so a scale of 2 makes the image twice the rectangle.
    sprite->setContentSize(rect.size());
    UCGContextDrawImage(context, rect, sprite);
}

}  // namespace Utils
