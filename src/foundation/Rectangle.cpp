/*
 * Derives the half sizes once in setSize, and the buffers, box and drawing all start from the
 * lower-left corner it stores. Size changes must therefore go through setSize, and the buffers be
 * calculated again afterwards.
 */
#include "foundation/Rectangle.h"

#include "foundation/UCGContext.h"

namespace Shapes {

void Rectangle::setSize(Size newSize) {
    size = newSize;
    halfSize = size * 0.5f;
    negativeHalfSize = {-halfSize.width, -halfSize.height};
}

void Rectangle::calculateOpenGLVertices() {
    if (shouldClearOpenGLVertices(8)) clearOpenGLVertices();
    setPreviousOpenGLVertexCount(8);
    const auto [x, y] = negativeHalfSize;
    const auto [w, h] = size;
    // The corners zigzag, left pair before right pair, as a triangle strip needs them.
    openGLVertices = {x, y, x, y + h, x + w, y, x + w, y + h};
    openGLTextureVertices = {0, 0, 0, 1, 1, 0, 1, 1};
}

// Rotation is left out, so a turned rectangle can reach beyond it.
Rect Rectangle::containingBox() const {
    return {position + negativeHalfSize, size};
}

void Rectangle::drawInContext(Utils::UCGContext* context, Point offset, Color fill) {
    Shape::drawInContext(context, offset, fill);
    Utils::UCGContextSaveGState(context);
    Utils::UCGContextTranslateCTM(context, offset.x + position.x, offset.y + position.y);
    Utils::UCGContextRotateCTM(context, rotation);
    Utils::UCGContextFillRect(context, {negativeHalfSize, size});
    Utils::UCGContextRestoreGState(context);
}

}  // namespace Shapes
