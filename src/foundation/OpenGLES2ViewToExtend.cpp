/*
 * Converts lengths by a level's scale: the scaled methods multiply by scaleFactor, the static ones
 * divide by the factor they are given.
 */
#include "foundation/OpenGLES2ViewToExtend.h"

#include "foundation/DeviceInfo.h"
#include "foundation/Geometry.h"

bool OpenGLES2ViewToExtend::init() {
    if (!Node::init()) return false;
    scaleFactor = 1;
    return true;
}

void OpenGLES2ViewToExtend::layout() {
    // Depends on scaleFactor, so a new scale needs another layout.
    frame = {{}, scaledSize(DeviceInfo::getInstance().visibleSize)};
    roundedFrame = Utils::roundRect(frame);
}

Rect OpenGLES2ViewToExtend::scaledRect(Rect rect) const {
    return {scaledPoint(rect.origin()), scaledSize(rect.size())};
}

Rect OpenGLES2ViewToExtend::rect(Rect rect, float factor) {
    return {rect.origin() / factor, rect.size() / factor};
}
