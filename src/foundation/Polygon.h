#pragma once

#include "foundation/Shape.h"

namespace Shapes {

// An outline, closed or open. Hit tests, area and fills always close it; hit tests answer for
// convex counter-clockwise outlines, where an edge counts as outside.
class Polygon : public Shape {
public:
    static Polygon* create() { return make<Polygon>(); }
    Polygon();
    Polygon(const Polygon&) = delete;
    ~Polygon() override;
    bool init() override;
    void debug(int type);  // tags the polygon for the counters below

    using Shape::copyFrom;
    virtual void copyFrom(const Polygon* other);
    virtual void copyWithoutVerticesFrom(const Polygon* other);
    virtual void copyVertices(const Polygon* other);

    // Only addVertex, copyVertices and the setAs... operations keep vertexCount in step.
    void addVertex(Point vertex);
    Point vertexAtIndex(int index) const { return vertices[index]; }
    Point safeVertexAtIndex(int index) const { return vertices[static_cast<unsigned>(index) % vertices.size()]; }
    void replaceVertexAtIndex(int index, Point vertex) { vertices[index] = vertex; }
    void updateCount() { vertexCount = static_cast<int>(vertices.size()); }
    static std::vector<Point> reversedVertices(const std::vector<Point>& vertices);
    void reverseVerticesOrder();

    // Counter-clockwise from the lower-left corner.
    virtual void setAsBoxOfSize(Size size);
    virtual void setAsBoxOfSizeAtCenter(Size size, Point center);
    virtual void setAsBoxOfSizeAtOrigin(Size size, Point origin);
    virtual void setAsPolygonOfRadius(float radius, int count, float startAngle);
    virtual void setAsPolygonOfRadius(float radius, int count, float startAngle, Point center);

    // Replaces corners by arcs that start a radius away from them. A corner with an edge below
    // 2.1 radii stays sharp or gets a smaller arc. Open outlines keep their ends.
    void smoothCorners(float radius, int segments, bool keepShortCorners);
    static std::vector<Point> smoothedCornersVertices(const std::vector<Point>& vertices, float radius, int segments,
                                                      bool keepShortCorners, bool closed);
    bool removeEdgesSmallerThanLength(float length);  // merges their ends; true when there were any

    void calculateArea() override;  // positive when counter-clockwise
    Rect containingBox() const override;
    static bool polygonIsCCW(const std::vector<Point>& vertices);
    bool isCCW() const { return polygonIsCCW(vertices); }
    static bool polygonIsConvex(const std::vector<Point>& vertices);  // and counter-clockwise
    bool isConvex() const { return polygonIsConvex(vertices); }

    static bool pointIsInsidePolygon(Point point, const std::vector<Point>& vertices, Point position, float rotation);
    bool pointIsInside(Point point, bool local) const override;
    static bool pointIntersectsWithPolygon(Point point, const std::vector<Point>& vertices, Point position,
                                           float rotation, float tolerance, bool includeVertices);
    bool pointIntersects(Point point, float tolerance, bool includeVertices, bool local) const;
    static bool segmentIntersectsWithPolygon(const std::vector<Point>& vertices, Point a, Point b, Point position,
                                             float rotation);
    bool segmentIntersects(Point a, Point b, bool local) const override;

    void calculateOpenGLLineVertices() override;
    void calculateOpenGLVertices() override;  // the texture stretches over the containing box
    virtual void calculateOpenGLVerticesWithContainingBox(Rect box, Size texture);
    virtual void calculateOpenGLVerticesWithContainingBox(Rect box);

    // The texture repeats over the box: a tile ends at its top edge, or one lies at its centre.
    void calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size texture, bool alignTop) override;
    void calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size texture, Rect box, bool alignTop) override;
    virtual void calculateOpenGLVerticesWithRepeatingTextureSizeCentered(Size texture, bool center);
    virtual void calculateOpenGLVerticesWithRepeatingTextureSizeCentered(Size texture, Rect box, bool center);
    virtual void addOffsetToOpenGLTextureVertices(Point offset);
    void addOffsetYToOpenGLTextureVertices(float y) override;

    void copyBufferFromShape(const Shape* polygon) override;
    void drawInContext(Utils::UCGContext* context, Point offset, Color color) override;

    std::vector<Point> vertices;
    int vertexCount = 0;  // to draw; another polygon's when its buffers are shared
    bool closed = true;
    int debugType = -1;

    static inline int polygonsCreated = 0, polygonsInited = 0, debugTypeCount[8] = {};
};

}  // namespace Shapes
