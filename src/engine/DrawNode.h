#pragma once

#include "engine/Node.h"
#include "engine/Vertex.h"

#include <span>
#include <vector>

namespace engine {

// Filled shapes in straight colours. They stay until cleared; moving the node doesn't
// rebuild them.
class DrawNode : public Node {
public:
    static DrawNode* create(float lineWidth = 2) { return make<DrawNode>(lineWidth); }
    bool init() override { return init(2); }
    virtual bool init(float lineWidth);

    void setLineWidth(float width) { lineWidth = width; }

    // A triangle fan from the first point, in either orientation; below 3 points nothing.
    void drawPolygon(std::span<const Point> points, Color color);
    void drawTriangle(Point a, Point b, Point c, Color color);
    void drawRect(Point corner, Point opposite, Color color);
    void drawDisc(Point center, float radius, float startAngle, int segments, float scaleX, float scaleY, Color color);
    void drawDot(Point center, float radius, Color color);
    void drawSegment(Point from, Point to, float radius, Color color);  // with round ends, 2 x radius thick
    // As thick as the line width.
    void drawCircle(Point center, float radius, float angle, int segments, bool lineToCenter, Color color);
    void clear();

    // Without a GL context nothing is kept, unless a test asks for it.
    static void keepGeometry(bool keep);
    std::vector<Vertex> triangles() const;

    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

protected:
    float lineWidth = 2;

private:
    bool keeps() const;
    void compute(const Transform& transform);

    // In the node's space
    std::vector<Point> corners;
    std::vector<FilledPolygon> polygons;
    Bounds area;

    // As last drawn; none while it is out of sight
    std::vector<Vertex> shown;
    Bounds shownArea;
    float shownWithOpacity = -1;
};

}  // namespace engine
