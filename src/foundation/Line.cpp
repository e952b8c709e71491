/*
 * Gives a line's two ends as vertices and as a bounding box, whose width or height is 0 for an
 * upright or level line.
 */
#include "foundation/Line.h"

#include <algorithm>
#include <cmath>

namespace Shapes {

void Line::calculateOpenGLVertices() {
    clearOpenGLVertices();
    openGLVertices = {startPoint.x, startPoint.y, endPoint.x, endPoint.y};
}

Rect Line::containingBox() const {
    return {std::min(startPoint.x, endPoint.x), std::min(startPoint.y, endPoint.y), std::abs(endPoint.x - startPoint.x),
            std::abs(endPoint.y - startPoint.y)};
}

}  // namespace Shapes
