/*
 * Holds what all shapes share: creation, placement, colour, buffers and the counters. The factory
 * hands out a shape already due for release, so a caller that keeps it must hold its own
 * reference. Copying takes placement and looks but leaves buffers, handles, parent and world as
 * they are.
 */
#include "foundation/Shape.h"

#include "foundation/Box2DWorld.h"
#include "foundation/UCGContext.h"

namespace Shapes {

Shape* Shape::create(ShapeType kind) {
    Shape* shape = new Shape(kind);
    if (!shape->init()) {
        // A failed init gives back the only reference, so nothing leaks.
        shape->release();
        return nullptr;
    }
    shape->releaseLater();
    return shape;
}

Shape::Shape(ShapeType kind) : shapeType(kind) {
    ++shapeTypeCount[kind];
}

Shape::Shape(const Shape& other) : Shape(other.shapeType) {
    // Named with its class because a derived part does not exist yet during construction.
    Shape::copyFrom(&other);
}

Shape::~Shape() {
    // Keeps the world from holding on to a destroyed shape.
    if (world) world->detachShape(this);
    --shapeCount;
    --shapeTypeCount[shapeType];
}

bool Shape::init() {
    if (!Box2DShape::init()) return false;
    scaleX = scaleY = 1;
    openGLVertices.clear();
    openGLTextureVertices.clear();
    openGLLineVertices.clear();
    previousOpenGLVertexCount = 0;
    sourceVertexArray = sourceVertexBuffer = 0;
    sourceTextureVertexArray = sourceTextureVertexBuffer = 0;
    vertexBuffer = 0;
    ++shapeCount;
    return true;
}

Shape* Shape::createCopy() const {
    Shape* copy = Shape::create(shapeType);
    copy->copyFrom(this);
    return copy;
}

void Shape::copyFrom(const Shape* other) {
    color = other->color;
    position = other->position;
    sharedWord = other->sharedWord;
    scaleX = other->scaleX;
    scaleY = other->scaleY;
    rotation = other->rotation;
    area = other->area;
    copiedWord = other->copiedWord;
}

void Shape::clearOpenGL() {
    clearOpenGLLineVertices();
    clearOpenGLVertices();
}

void Shape::clearOpenGLLineVertices() {
    openGLLineVertices.clear();
}

void Shape::clearOpenGLVertices() {
    // With the count at 0, the next calculation for a shape with vertices sizes its buffers
    // afresh.
    previousOpenGLVertexCount = 0;
    openGLVertices.clear();
    openGLTextureVertices.clear();
}

void Shape::copyBufferFromShape(const Shape* other) {
    sourceVertexBuffer = other->sourceVertexBuffer;
    sourceTextureVertexBuffer = other->sourceTextureVertexBuffer;
}

void Shape::drawInContext(Utils::UCGContext* context, Point, Color fill) {
    Utils::UCGContextSetFillColorWithColor(context,
                                           fill == Color{} ? Utils::ColorManager::colorForColorStruct(color) : fill);
}

}  // namespace Shapes
