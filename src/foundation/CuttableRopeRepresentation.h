#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGLDrawable.h"

#include <vector>

namespace engine {
class DrawNode;
class RenderTexture;
}  // namespace engine
namespace Shapes {
class Polygon;
}

// Moves by what it moved before.
struct CuttableRopeRepresentationPoint {
    void setXY(Point place) { position = previous = place; }
    void update(float gravity, float seconds);
    Point pointRepresentation() const { return position; }
    Point pointRepresentationDraw() const { return pinned ? pinnedPosition : position; }

    Point position, previous;
    float damping = 0.98f;  // the share of its movement that a point keeps
    bool pinned = false;    // drawn at its pinned position, wherever the others pull it
    Point pinnedPosition;
};

// What is drawn between two neighbouring points.
struct CuttableRopeRepresentationLine {
    Utils::ColorManagerColor color;
    Point center;
    float rotation = 0, length = 0;

    ForwardRefPtr<DrawNode> node;
    float drawnLength = 0;
    Utils::ColorManagerColor drawnColor;
};

// What is seen of a rope: points that hang between its two ends, sagging while they are close and
// straight at the full length. Each frame: update, updateLines, draw.
class CuttableRopeRepresentation : public Object, public OpenGLDrawable {
public:
    static CuttableRopeRepresentation* create() { return make<CuttableRopeRepresentation>(); }
    CuttableRopeRepresentation();
    ~CuttableRopeRepresentation() override;
    virtual bool init() { return true; }
    // Gravity in points per second squared, downwards. The rope has come to rest afterwards.
    void init(Point from, Point to, float gravity, float length, int segments, float thickness,
              const Utils::ColorManagerColor& color, Node* parent);

    void update(Point from, Point to);
    void updateLines();
    void draw() override;

    int indexOfSegmentIntersectingSegment(Point a, Point b) const;  // the first, or -1

    ForwardRefPtr<Shapes::Polygon> startShape, endShape;  // place and tint the pictures at the ends
    ForwardRefPtr<RenderTexture> endTexture;              // set before the first draw; may be null
    ForwardRefPtr<Sprite> startSprite, endSprite;
    std::vector<CuttableRopeRepresentationPoint> points;
    std::vector<CuttableRopeRepresentationLine> lines;  // line i joins points i and i + 1
    float length = 0, thickness = 0, gravity = 0;

private:
    void contractLine(std::size_t index, float target);
};
