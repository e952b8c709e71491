/*
 * Simulates a hanging rope as a chain of points and draws each line between neighbours as a
 * rectangle. An update puts the ends in place, lets the points move on under gravity, then pulls
 * the lines towards a target length. updateLines turns the points into the centres, angles and
 * lengths that draw reads, so it has to run between the two.
 */
#include "foundation/CuttableRopeRepresentation.h"

#include "engine/RenderTexture.h"
#include "foundation/Geometry.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float timeStep = 1 / 60.f;  // in seconds
constexpr int stepsToRest = 200, contractions = 3;
constexpr float slack = 0.9f;    // of a line's share of the length, so that the rope is never loose
constexpr float overlap = 0.9f;  // of the thickness; hides the joints between lines

// 0 for a loose rope, 1 at its full length and beyond.
float tension(float distance, float length) {
    // The high power keeps the rope loose until it is nearly stretched: at half the length the
    // result is about 0.004, at 90 percent about 0.43. A length of 0 gives 1 without dividing.
    return distance < length ? std::pow(distance / length, 8.f) : 1;
}

}  // namespace

void CuttableRopeRepresentationPoint::update(float gravity, float seconds) {
    // Speed isn't stored; it is the difference between the last two positions, so this must be
    // read before previous is overwritten.
    const Point moved = (position - previous) * damping;
    previous = position;
    position += {moved.x, moved.y - gravity * seconds * seconds};
}

CuttableRopeRepresentation::CuttableRopeRepresentation() = default;
CuttableRopeRepresentation::~CuttableRopeRepresentation() = default;

void CuttableRopeRepresentation::init(Point from, Point to, float newGravity, float newLength, int segments,
                                      float newThickness, const Utils::ColorManagerColor& color, Node* newParent) {
    gravity = newGravity;
    length = newLength;
    thickness = newThickness;
    parent = newParent;
    startShape = Shapes::Polygon::create();
    endShape = Shapes::Polygon::create();
    // There must be at least one segment, since both the spacing here and the line length in
    // update divide by the count.
    points.assign(segments + 1, {});
    for (int i = 0; i <= segments; ++i)
        points[i].setXY(from + (to - from) * (static_cast<float>(i) / static_cast<float>(segments)));
    points.front().pinned = points.back().pinned = true;
    lines.assign(segments, {.color = color});
    // Needs the lines in place, because update divides by their number.
    for (int i = 0; i < stepsToRest; ++i) update(from, to);
}

void CuttableRopeRepresentation::update(Point from, Point to) {
    // Setting the previous position as well takes away any momentum the end gained in the last
    // step.
    points.front().setXY(from);
    points.back().setXY(to);
    startShape->position = points.front().pinnedPosition = from;
    endShape->position = points.back().pinnedPosition = to;

    for (CuttableRopeRepresentationPoint& point : points) point.update(gravity, timeStep);
    const float lineLength = slack * length / static_cast<float>(lines.size());
    // With length 100 and 10 lines a line's share is 9. Ends 50 apart give a target of about 8.96;
    // ends 100 apart give 0, which pulls the rope straight.
    const float target = (1 - tension(from.distance(to), length)) * lineLength;
    // Correcting one line disturbs the neighbour done before it, so several passes are needed to
    // come near the target. The end points get pulled along too, hence their separate pinned
    // positions for drawing.
    for (int i = 0; i < contractions; ++i)
        for (std::size_t line = 0; line < lines.size(); ++line) contractLine(line, target);
}

// Moves both ends half the way to the wanted length.
void CuttableRopeRepresentation::contractLine(std::size_t index, float target) {
    Point &a = points[index].position, &b = points[index + 1].position;
    const Point way = b - a;
    const float distance = way.length();
    // Points that coincide give no direction to move in, and the division below would blow up.
    if (distance <= 0.001f) return;
    // Distance 10 and target 8 give a factor of -0.1, so each end moves 1 towards the other. A
    // line that is too short is pushed apart the same way.
    const Point correction = way * ((target - distance) / distance * 0.5f);
    a -= correction;
    b += correction;
}

void CuttableRopeRepresentation::updateLines() {
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const Point a = points[i].pointRepresentationDraw(), b = points[i + 1].pointRepresentationDraw();
        lines[i].center = Utils::middleBetweenPoints(a, b);
        lines[i].rotation = Utils::angleRadianBetweenPoints(a, b);
        // The extra length sticks out equally at both ends: 4.5 each for a thickness of 10.
        lines[i].length = a.distance(b) + overlap * thickness;
    }
}

void CuttableRopeRepresentation::draw() {
    // The nodes are made once, on the first draw, one for each line.
    if (!context) {
        context = Utils::UCGContext::createWithParent(parent);
        for (CuttableRopeRepresentationLine& line : lines) context->addChild(line.node = DrawNode::create());
        if (endTexture) {
            context->addChild(startSprite = Sprite::create(endTexture->texture()));
            context->addChild(endSprite = Sprite::create(endTexture->texture()));
        }
    }
    for (CuttableRopeRepresentationLine& line : lines) {
        line.node->setPosition(line.center);
        line.node->setRotation(-line.rotation * Utils::degreesPerRadian);
        // Moving and turning is left to the node, so the rectangle is rebuilt only when its length
        // or colour differs from what was last drawn.
        if (line.length == line.drawnLength && line.color == line.drawnColor) continue;
        // Centred on the node's origin, so that it turns about the line's middle.
        const Point corner{line.length / 2, thickness / 2};
        line.node->clear();
        line.node->drawRect(-corner, corner, Utils::ColorManager::colorForColorStruct(line.color));
        line.drawnLength = line.length;
        line.drawnColor = line.color;
    }
    // Both sprites are created together, so checking one is enough.
    if (!startSprite) return;
    startSprite->setPosition(startShape->position);
    startSprite->setTint(tint(Utils::ColorManager::colorForColorStruct(startShape->color)));
    endSprite->setPosition(endShape->position);
    endSprite->setTint(tint(Utils::ColorManager::colorForColorStruct(endShape->color)));
}

int CuttableRopeRepresentation::indexOfSegmentIntersectingSegment(Point a, Point b) const {
    // Tests the simulated positions, which at the ends can differ from the pinned ones that are
    // drawn.
    for (std::size_t i = 0; i < lines.size(); ++i)
        if (Utils::twoSegmentsIntersect(a, b, points[i].position, points[i + 1].position)) return static_cast<int>(i);
    return -1;
}
