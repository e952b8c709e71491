/*
 * Clips its masked node with a stencil and draws a matching ground and border. rect() and round()
 * record the shape and cut the stencil; outline() then turns that record into the points that
 * stencil, ground and border share. Ground and border are drawn once, for the shape of that
 * moment, so fill() and addBorder() have to be called again after the shape changes. Drawing
 * leaves out the clipping where it would make no difference.
 */
#include "ui/MaskedView.h"

#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Renderer.h"
#include "engine/Sprite.h"
#include "foundation/Geometry.h"

#include <algorithm>
#include <array>
#include <numbers>

namespace {

constexpr int arcSteps = 8;  // of a rounded corner
constexpr int circleSteps = 64;
constexpr float circleFrom = 0.499f;
constexpr int groundZ = -1, borderZ = 100;

}  // namespace

bool MaskedView::init() {
    if (!ClippingNode::init()) return false;
    setStencil(shape = DrawNode::create());
    addChild(ground = DrawNode::create(), groundZ);
    addChild(maskedNode = Node::create());
    return true;
}

void MaskedView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // Stencil, ground and masked node get the same centre and size, so that one set of coordinates
    // fits all three.
    for (Node* node : {static_cast<Node*>(shape), static_cast<Node*>(ground), maskedNode}) {
        node->setAnchor(0.5f, 0.5f);
        node->setPosition(bounds.center());
        node->setContentSize(bounds.size());
    }
}

void MaskedView::rect(Rect newFrame) {
    setFrame(newFrame);
    cornerFlags = 0;
    isCircle = false;
    cut();
}

void MaskedView::round(Rect newFrame, float radius, unsigned corners) {
    setFrame(newFrame);
    cornerRadius = radius;
    cornerFlags = corners;
    // In a frame 100 high a radius of 50 gives a circle, while 49 still gives a rounded rectangle.
    // A circle takes its size from the frame's width, not from the radius.
    isCircle = radius >= circleFrom * bounds.height;
    cut();
}

void MaskedView::cut() {
    shape->clear();
    // The polygon serves as a stencil, so its shape counts and its colour isn't seen.
    shape->drawPolygon(outline(0), {1, 0, 1, 1});
}

// A circle that is wider than the frame is high stands out of it; its ground doesn't.
void MaskedView::fill(Color color) {
    std::vector<Point> path = outline(0);
    // In a frame 120 wide and 100 high the circle's radius is 60 and it reaches from -10 to 110;
    // the ground is held to 0 to 100.
    for (Point& point : path) point = {std::clamp(point.x, 0.f, bounds.width), std::clamp(point.y, 0.f, bounds.height)};
    ground->clear();
    ground->drawPolygon(path, color);
}

// The inset shrinks the radius along with the rectangle, so a radius of 16 becomes 13 at an inset
// of 3 and both curves share a centre. The number of points doesn't depend on the inset, which
// drawRing() relies on.
std::vector<Point> MaskedView::outline(float inset) const {
    if (!isCircle)
        return roundedPath(Utils::rectWithPadding(inset, bounds), std::max(0.f, cornerRadius - inset), cornerFlags);
    std::vector<Point> circle;
    for (int i = 0; i < circleSteps; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / circleSteps;
        circle.push_back(bounds.center() + Point{std::cos(angle), std::sin(angle)} * (bounds.width * 0.5f - inset));
    }
    return circle;
}

std::vector<Point> MaskedView::roundedPath(Rect rect, float radius, unsigned corners) {
    // In the order of the corners below, counter-clockwise from the bottom left; the two must stay
    // in step.
    constexpr unsigned flags[] = {CornerBottomLeft, CornerBottomRight, CornerTopRight, CornerTopLeft};
    const auto all = rect.corners();
    std::vector<Point> path;
    for (int i = 0; i < 4; ++i) {
        const Point corner = all[i];
        if (!(corners & (flags[i] | CornersAll))) {
            path.push_back(corner);
            continue;
        }
        const auto towards = [&](Point neighbour) {
            const float distance = corner.distance(neighbour);
            // A side without length has no direction, so the corner itself is used and nothing is
            // divided by zero.
            return distance > 0 ? corner + (neighbour - corner) * (radius / distance) : corner;
        };
        const Point start = towards(all[(i + 3) % 4]), end = towards(all[(i + 1) % 4]);
        // Holds for right angles. For a corner at (0, 0) and a radius of 10 the arc starts at (0,
        // 10), ends at (10, 0) and turns around (10, 10).
        const Point center = start + end - corner;
        for (int step = 0; step < arcSteps; ++step) {
            const float angle = static_cast<float>(step * std::numbers::pi / (2 * arcSteps));
            path.push_back(Utils::rotatePointAroundPointRadians(start, center, angle));
        }
        // The steps stop at 78.75 degrees; the end is added as it is, free of rounding errors. A
        // rounded corner thus has nine points, whatever its radius.
        path.push_back(end);
    }
    return path;
}

// Draws one quadrilateral per edge and pairs the paths by index, the last point with the first.
// The inner path needs at least as many points as the outer one.
void MaskedView::drawRing(DrawNode* pen, const std::vector<Point>& outer, const std::vector<Point>& inner,
                          Color color) {
    for (std::size_t i = 0; i < outer.size(); ++i) {
        const std::size_t next = (i + 1) % outer.size();
        pen->drawPolygon(std::array{outer[i], outer[next], inner[next], inner[i]}, color);
    }
}

void MaskedView::addBorder(float width, Color color) {
    clearBorder();
    addChild(border = DrawNode::create(), borderZ);
    drawRing(border, outline(0), outline(width), color);
}

void MaskedView::clearBorder() {
    if (border) border->removeFromParent();
    border = nullptr;
}

// To clip takes long, and changes nothing where the shape holds all that is shown or could be seen.
void MaskedView::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    const auto isHeld = [this](const auto& child) {
        // Ground and border are drawn from the outline already. They are named here because
        // holds() turns down a visible DrawNode.
        return child == ground || child == border || holds(*child, child->transform());
    };
    const Transform placed = parent * transform();
    // b and c are zero when nothing above or here rotates or skews the view.
    const bool isUprightRectangle = cornerFlags == 0 && !isCircle && placed.b == 0 && placed.c == 0;
    if ((isUprightRectangle && renderer.showsOnly(placed * Bounds(bounds))) ||
        std::ranges::all_of(children(), isHeld)) {
        Node::visit(renderer, parent, opacity, flags);
    } else {
        ClippingNode::visit(renderer, parent, opacity, flags);
    }
}

bool MaskedView::contains(Point place) const {
    const Point center = bounds.center();
    if (isCircle) return place.distance(center) <= std::min(bounds.width, bounds.height) / 2;
    // When some corners are rounded, all four are judged as round. That may clip without need, but
    // doesn't leave out clipping that is needed.
    const float radius = cornerFlags ? cornerRadius : 0;
    // Measures how far the place lies beyond the rectangle on which the corner centres sit. In a
    // frame of 100 x 60 with a radius of 10, (98, 30) gives (8, 0) and is inside; (98, 58) gives
    // (8, 8), a distance of 11.3, and is outside.
    const Point reach{std::max(0.f, std::abs(place.x - center.x) - bounds.width / 2 + radius),
                      std::max(0.f, std::abs(place.y - center.y) - bounds.height / 2 + radius)};
    return reach.distance({}) <= radius;
}

// What draws shapes may draw them anywhere.
bool MaskedView::holds(const Node& node, const Transform& place) const {
    if (!node.isVisible()) return true;
    if (dynamic_cast<const DrawNode*>(&node)) return false;
    if (dynamic_cast<const Sprite*>(&node) || dynamic_cast<const Label*>(&node)) {
        // The shape is convex, so a rectangle whose four corners lie within it lies within it
        // completely.
        const auto corners = Rect({}, node.contentSize()).corners();
        if (!std::ranges::all_of(corners, [&](Point corner) { return contains(place * corner); })) return false;
    }
    // Children may stand out of their parent, so they are tested even where the parent itself
    // fits.
    return std::ranges::all_of(node.children(),
                               [&](const auto& child) { return holds(*child, place * child->transform()); });
}
