#pragma once

#include "engine/Geometry.h"
#include "foundation/Box2DShape.h"
#include "foundation/ColorManager.h"

#include <cstdint>
#include <vector>

namespace Utils {
class UCGContext;
}

namespace Shapes {

class ComposedShape;

enum ShapeType : std::int32_t {
    ShapeTypeRectangle,
    ShapeTypeCircle,
    ShapeTypeLine,
    ShapeTypePolygon,
    ShapeTypeComposed,
};

// A piece of geometry in points around a local origin, which lies at `position`, turned by
// `rotation`. Each class's copyFrom takes its own class and runs the base's first.
class Shape : public Box2DShape {
public:
    static Shape* create(ShapeType kind);  // a plain shape without the kind's geometry
    explicit Shape(ShapeType kind);
    Shape(const Shape& other);
    ~Shape() override;
    bool init() override;

    virtual Shape* createCopy() const;  // carries what copyFrom copies, no geometry
    virtual void copyFrom(const Shape* other);
    virtual void calculateArea() { area = 0; }

    // Buffers for the renderer, in local points. Clearing keeps their storage.
    virtual void clearOpenGL();
    virtual void clearOpenGLLineVertices();
    virtual void clearOpenGLVertices();
    virtual void calculateOpenGLLineVertices() {}
    virtual void calculateOpenGLVertices() {}
    virtual void setPreviousOpenGLVertexCount(int count) { previousOpenGLVertexCount = count; }
    virtual bool shouldClearOpenGLVertices(int count) const { return count != previousOpenGLVertexCount; }

    // Local for all kinds but the rectangle, whose box lies around its position.
    virtual Rect containingBox() const { return {}; }

    // Local tests leave position and rotation out.
    virtual bool segmentIntersects(Point /*a*/, Point /*b*/, bool /*local*/) const { return false; }
    virtual bool pointIsInside(Point /*point*/, bool /*local*/) const { return false; }

    // Where a graphics API writes its handles; shapes can share two of them.
    virtual std::uint32_t* getVertexBufferAddress() { return &vertexBuffer; }
    virtual std::uint32_t* getSourceVertexArrayAddress() { return &sourceVertexArray; }
    virtual std::uint32_t* getSourceTextureVertexArrayAddress() { return &sourceTextureVertexArray; }
    virtual void copyBufferFromShape(const Shape* other);

    // Only polygons repeat textures.
    virtual void calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size /*texture*/, bool /*alignTop*/) {}
    virtual void calculateOpenGLVerticesWithRepeatingTextureSizeFromTop(Size /*texture*/, Rect /*box*/,
                                                                        bool /*alignTop*/) {}
    virtual void addOffsetYToOpenGLTextureVertices(float /*y*/) {}

    // The colour (0, 0, 0, 0) stands for the shape's own. Only rectangles and polygons draw
    // themselves, the others just set the fill colour.
    virtual void drawInContext(Utils::UCGContext* context, Point offset, Color color);

    const ShapeType shapeType;
    Utils::ColorManagerColor color;
    UnownedPtr<ComposedShape> parentShape = nullptr;
    Point position;
    std::uint32_t sharedWord = 0;  // only copied, to children too
    float scaleX = 1, scaleY = 1;
    float rotation = 0;                                                            // in radians, counter-clockwise
    float area = 0;                                                                // signed; 0 means not computed yet
    std::uint32_t copiedWord = 0;                                                  // only copied
    std::vector<float> openGLVertices, openGLTextureVertices, openGLLineVertices;  // pairs
    std::uint32_t sourceVertexArray = 0, sourceVertexBuffer = 0;
    std::uint32_t sourceTextureVertexArray = 0, sourceTextureVertexBuffer = 0;
    std::uint32_t vertexBuffer = 0;
    int previousOpenGLVertexCount = 0;  // in floats

    // For leak hunts.
    static inline int shapeCount = 0, shapeTypeCount[5] = {};
};

}  // namespace Shapes
