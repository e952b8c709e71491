/*
 * Checks shapes from their outlines up to their place in a group. The first cases cover area, hit
 * tests, rounded corners, merged edges, texture places and containing boxes; the later ones cover
 * who owns a child, what a copy takes along and which collision groups meet. Cases that create
 * shapes open an ObjectPool first, so that it outlasts them. Where reference counts matter, the
 * shapes are held through AssignForwardRef instead.
 */
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Circle.h"
#include "foundation/ComposedShape.h"
#include "foundation/Line.h"
#include "foundation/Polygon.h"
#include "foundation/Rectangle.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Shapes;
using Outline = std::vector<Point>;

namespace {

Polygon* polygonOf(const Outline& vertices) {
    Polygon* polygon = Polygon::create();
    for (const Point vertex : vertices) polygon->addVertex(vertex);
    return polygon;
}

// Outlines of different length are unequal; there is no match on a common beginning.
bool near(const Outline& a, const Outline& b) {
    return std::ranges::equal(a, b, [](Point p, Point q) { return p.distance(q) < 1e-3f; });
}

}  // namespace

TEST_CASE("outlines know their orientation, area and inside") {
    ObjectPool pool;
    // Area is signed: 10 * 4 = 40 counter-clockwise, -40 clockwise. The clockwise box also fails
    // the inside test for a point in its middle, so outlines must run counter-clockwise for hit
    // tests. A straight corner is enough to lose convexity. The arrow's notch reaches to (-1, 0),
    // which leaves (-2, 0) outside.
    const struct {
        const char* name;
        Outline vertices;
        float area;
        bool ccw, convex, holdsMiddle;
    } cases[] = {
        {"box", {{-5, -2}, {5, -2}, {5, 2}, {-5, 2}}, 40, true, true, true},
        {"clockwise box", {{-5, 2}, {5, 2}, {5, -2}, {-5, -2}}, -40, false, false, false},
        {"box with a straight corner", {{-5, -2}, {0, -2}, {5, -2}, {5, 2}, {-5, 2}}, 40, true, false, true},
        {"arrow", {{-5, -5}, {5, 0}, {-5, 5}, {-1, 0}}, 30, true, false, false},
        {"line", {{-5, 0}, {5, 0}}, 0, false, true, false},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        Polygon* polygon = polygonOf(c.vertices);
        polygon->calculateArea();
        CHECK(polygon->area == doctest::Approx(c.area));
        CHECK(polygon->isCCW() == c.ccw);
        CHECK(polygon->isConvex() == c.convex);
        CHECK(polygon->pointIsInside({-2, 0}, true) == c.holdsMiddle);
    }
}

TEST_CASE("hit tests follow position and rotation unless they are local") {
    ObjectPool pool;
    Polygon* box = Polygon::create();
    box->setAsBoxOfSize({10, 4});
    box->position = {100, 0};
    // After the quarter turn about (100, 0) the box spans x from 98 to 102 and y from -5 to 5.
    // Local tests still see it 10 wide and 4 high around the origin.
    box->rotation = std::numbers::pi_v<float> / 2;
    CHECK(box->pointIsInside({100, 4}, false));
    CHECK_FALSE(box->pointIsInside({104, 0}, false));
    CHECK(box->pointIsInside({4, 0}, true));
    CHECK_FALSE(box->pointIsInside({5, 0}, true));  // on an edge
    // This one crosses both long sides. What counts is meeting an edge, so the next segment, which
    // touches none, does not intersect.
    CHECK(box->segmentIntersects({90, 4}, {110, 4}, false));
    CHECK_FALSE(box->segmentIntersects({99, 0}, {101, 0}, false));  // wholly inside

    // These points lie on the line x = 102, along an edge that runs from y = -5 to 5. Its end
    // (102, 5) is accepted only with the third argument set.
    CHECK(box->pointIntersects({102, 1}, 0.01f, false, false));
    CHECK_FALSE(box->pointIntersects({102, 5}, 0.01f, false, false));
    CHECK(box->pointIntersects({102, 5}, 0.01f, true, false));
    CHECK_FALSE(box->pointIntersects({102, 6}, 0.01f, true, false));  // past the end of an edge
}

TEST_CASE("corners are rounded") {
    const Outline corner{{0, 0}, {100, 0}, {100, 100}};
    const auto round = [](const Outline& vertices, float radius, bool keepShort, bool closed = false) {
        return Polygon::smoothedCornersVertices(vertices, radius, 4, keepShort, closed);
    };
    const Outline rounded = round(corner, 10, false);
    // The arc has 4 pieces and so 5 points, which replace the corner between the two ends: 1 + 5 +
    // 1.
    REQUIRE(rounded.size() == 7);
    // The radius is the length cut from both edges. At a right angle the arc is a quadratic curve
    // with the corner as its control point: the middle x is 90 / 4 + 100 / 2 + 100 / 4 = 97.5,
    // where a circle would pass at about 97.07.
    CHECK(near({rounded[0], rounded[1], rounded[3], rounded[5], rounded[6]},
               {{0, 0}, {90, 0}, {97.5f, 2.5f}, {100, 10}, {100, 100}}));

    // A cut of 48 is too long for edges of 100. With keepShort the corner stays sharp; without it
    // the cut shrinks to 40, so the arc starts at x = 60.
    CHECK(round(corner, 48, true) == corner);
    CHECK(near({round(corner, 48, false)[1]}, {{60, 0}}));

    // A sharp corner gets the circle that touches both edges.
    const Outline sharp = round({{0, 0}, {100, 0}, {0, 100}}, 10, false);
    // The corner measures 45 degrees. A circle that touches both edges 10 away from it has radius
    // 10 * tan(22.5 degrees), about 4.14, and its centre lies straight above (90, 0).
    const float inset = 10 * std::tan(std::numbers::pi_v<float> / 8);  // that circle's radius
    for (int i = 1; i <= 5; ++i) CHECK(sharp[i].distance({90, inset}) == doctest::Approx(inset).epsilon(0.001));

    // A spike without width is cut short.
    CHECK(near(round({{0, 0}, {100, 0}, {50, 0}}, 10, false),
               {{0, 0}, {90, 0}, {90, 0}, {90, 0}, {90, 0}, {90, 0}, {50, 0}}));

    // Turning the other way mirrors the arc; a closed outline has no ends.
    CHECK(near({round({{0, 0}, {100, 0}, {100, -100}}, 10, false)[3]}, {{97.5f, -2.5f}}));
    // Four corners of 5 points each, with no end points added.
    CHECK(round({{0, 0}, {100, 0}, {100, 100}, {0, 100}}, 10, false, true).size() == 20);
}

TEST_CASE("a corner that is none stays one point") {
    for (int i = 0; i < 500; ++i) {
        const Point along{3 * std::cos(i * 0.1f), 3 * std::sin(i * 0.1f)};
        // The three points are collinear but for rounding, in many directions and with arms of
        // changing length. The result must equal the input exactly, so a nearly straight angle has
        // to be recognised and not rounded.
        const Outline line{along * -17.3f, {0, 0}, along * (10 + i * 0.37f)};
        CAPTURE(i);
        CHECK(Polygon::smoothedCornersVertices(line, 8, 5, false, false) == line);
    }
    // The doubled point makes an edge without length or direction. Both copies must stay, and
    // neither may turn into an arc.
    const Outline doubled{{0, 0}, {50, 0}, {50, 0}, {50, 50}};
    CHECK(Polygon::smoothedCornersVertices(doubled, 8, 5, false, false) == doubled);
}

TEST_CASE("short edges are merged into their middle") {
    ObjectPool pool;
    Polygon* polygon = polygonOf({{0, 0}, {10, 0}, {10, 10}, {9, 10}});
    // The edge from (10, 10) to (9, 10) has length 1, so its two ends become their middle, (9.5,
    // 10).
    CHECK(polygon->removeEdgesSmallerThanLength(2));
    CHECK(polygon->vertices == Outline{{0, 0}, {10, 0}, {9.5f, 10}});
    CHECK(polygon->vertexCount == 4);  // until it is updated
    // A triangle is refused, though its edges are all shorter than 100. With a fourth vertex the
    // same call returns true and empties the outline, so true says that something changed, not
    // that a shape is left.
    CHECK_FALSE(polygon->removeEdgesSmallerThanLength(100));
    polygon->addVertex({0, 1});
    CHECK(polygon->removeEdgesSmallerThanLength(100));
    CHECK(polygon->vertices.empty());
}

TEST_CASE("a texture stretches or repeats over an outline") {
    ObjectPool pool;
    Polygon* box = Polygon::create();
    box->setAsBoxOfSize({60, 100});
    // A reference, so it shows each recalculation below. x and y alternate: index 0 and 1 are the
    // lower-left corner, 4 and 5 the upper-right one.
    const auto& places = box->openGLTextureVertices;  // from the lower-left corner on

    box->calculateOpenGLVertices();
    CHECK(places == std::vector<float>{0, 0, 1, 0, 1, 1, 0, 1});

    box->calculateOpenGLVerticesWithRepeatingTextureSizeFromTop({20, 30}, true);
    // 100 / 30 is 3 1/3 tiles. With the top at 3 the bottom falls at -1/3, so the incomplete tile
    // is the lowest.
    CHECK(places[1] == doctest::Approx(-1 / 3.));
    CHECK(places[5] == doctest::Approx(3));  // a whole tile ends at the top

    box->calculateOpenGLVerticesWithRepeatingTextureSizeCentered({20, 30}, true);
    // Opposite corners average to 0.5, so the middle of a tile sits in the middle of the box.
    // Across, 60 / 20 = 3 tiles run from -1 to 2.
    CHECK((places[0] + places[4]) / 2 == doctest::Approx(0.5));
    CHECK((places[1] + places[5]) / 2 == doctest::Approx(0.5));

    // A fifth vertex must lengthen the arrays to 5 pairs; its x is at index 8.
    box->addVertex({-40, 0});
    box->calculateOpenGLVertices();
    CHECK(places.size() == 10);
    CHECK(box->openGLVertices[8] == -40);
}

TEST_CASE("the containing box of each kind") {
    ObjectPool pool;
    Rectangle* rectangle = Rectangle::create();
    rectangle->setSize({10, 4});
    Circle* circle = make<Circle>();
    circle->radius = 3;
    circle->center = {1, 0};
    Line* line = Line::create();
    line->startPoint = {8, 1};
    line->endPoint = {2, 7};
    Polygon* polygon = polygonOf({{0, 0}, {4, 0}, {4, 9}});
    for (Shape* shape : {static_cast<Shape*>(rectangle), static_cast<Shape*>(circle), static_cast<Shape*>(line),
                         static_cast<Shape*>(polygon)})
        shape->position = {100, 100};
    CHECK(rectangle->containingBox() == Rect(95, 98, 10, 4));  // the only one at its position
    // The position of (100, 100) is not in this box or the next two, so a caller has to add it.
    // Here x is 1 - 3 = -2.
    CHECK(circle->containingBox() == Rect(-2, -3, 6, 6));
    // The line starts at its right end, so the box takes the smaller coordinates, not the start
    // point.
    CHECK(line->containingBox() == Rect(2, 1, 6, 6));
    CHECK(polygon->containingBox() == Rect(0, 0, 4, 9));

    ComposedShape* group = ComposedShape::create();
    CHECK(group->containingBox() == Rect());
    group->addShape(circle);
    group->addShape(polygon);
    // The union reaches from x = -2 to 4 and from y = -3, the circle's lowest point, to 9, the
    // polygon's top.
    CHECK(group->containingBox() == Rect(-2, -3, 6, 12));
}

TEST_CASE("a child belongs to one group and survives it") {
    ObjectPool pool;
    const auto child = AssignForwardRef(new Rectangle);
    child->init();
    child->setSize({2, 3});
    const auto first = AssignForwardRef(new ComposedShape), second = AssignForwardRef(new ComposedShape);
    second->position = {7, 8};
    second->rotation = 1;

    first->addShape(child);
    // Joining the second group takes the child out of the first, and the child takes over the
    // second group's position and rotation.
    second->addShape(child);
    CHECK(first->shapes.empty());
    CHECK(second->shapes.size() == 1);
    // One reference is held here and one by the second group; a third would mean that the first
    // had not let go.
    CHECK(child->referenceCount() == 2);
    CHECK(child->parentShape == second.get());
    CHECK(child->position == Point{7, 8});
    CHECK(child->rotation == 1);
    second->calculateArea();
    CHECK(second->area == 6);

    first->addShape(second);  // a group can't be a child
    CHECK(first->shapes.empty());
}

TEST_CASE("the parent link ends with the parent") {
    ObjectPool pool;
    const auto child = AssignForwardRef(new Rectangle);
    auto group = AssignForwardRef(new ComposedShape);
    group->addShape(child);
    // Drops the last reference to the group while the child is still held here. The link to the
    // parent must be cleared then, or it would point to a deleted group.
    group.reset();
    CHECK(child->parentShape == nullptr);
}

TEST_CASE("a copy has settings of its own and no body") {
    ObjectPool pool;
    Polygon *source = polygonOf({{0, 0}, {4, 0}, {4, 9}}), *copy = Polygon::create();
    source->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
    source->fixtureDescriptor->contactFilter->groupIndex = 3;
    source->bodyDescriptor = Box2DBodyDescriptor::staticBody();
    source->body = reinterpret_cast<b2Body*>(8);
    source->closed = false;
    source->color = {1, 0, 0, 1};

    // Polygon's version takes the outline, closed and the colour, but no fixture settings.
    copy->copyFrom(source);
    CHECK(copy->vertices == source->vertices);
    CHECK_FALSE(copy->closed);
    CHECK(copy->color == source->color);
    CHECK(copy->fixtureDescriptor == nullptr);

    // The qualified call runs the Box2DShape version, which brings the descriptors over and leaves
    // the body out, so two shapes never share one.
    copy->Box2DShape::copyFrom(source);
    CHECK(copy->body == nullptr);
    CHECK(copy->bodyDescriptor->type == b2_staticBody);
    // The filter must be a copy too: with a shared one this would change the source's 3 to 5.
    copy->fixtureDescriptor->contactFilter->groupIndex = 5;
    CHECK(source->fixtureDescriptor->contactFilter->groupIndex == 3);
    // Cleared before the pool lets go of the source, since no Box2D world made this body.
    source->body = nullptr;
}

TEST_CASE("groups collide until they are told not to") {
    const auto matrix = AssignForwardRef(new Box2DCollisionMatrix(11));
    // Without a second group this applies to group 0 against all groups. The exception for 0 and 4
    // must come afterwards, or it would be overwritten.
    matrix->setShouldCollide(false, 0);
    matrix->setShouldCollide(false, 3, 3);
    matrix->setShouldCollide(true, 0, 4);
    for (short a = 0; a < 11; ++a) {
        for (short b = 0; b < 11; ++b) {
            CAPTURE(a);
            CAPTURE(b);
            // min and max make the rule the same for (0, 4) and (4, 0). groupIndex is expected to
            // be 1 for pairs that collide and 0 for the others.
            const bool apart = (std::min(a, b) == 0 && std::max(a, b) != 4) || (a == 3 && b == 3);
            CHECK(matrix->groupIndex(a, b) == !apart);
        }
    }
}
