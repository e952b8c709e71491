#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

// Base of the play views: a node with the scale of its level.
class OpenGLES2ViewToExtend : public Node {
public:
    bool init() override;
    void layout();  // frames the whole screen

    Rect scaledRect(Rect rect) const;
    Point scaledPoint(Point point) const { return point * scaleFactor; }
    Size scaledSize(Size size) const { return size * scaleFactor; }
    float scaledValue(float value) const { return value * scaleFactor; }
    float roundedScaledValue(float value) const { return std::round(value * scaleFactor); }

    // Divided by a factor.
    static Rect rect(Rect rect, float factor);
    static Point point(Point point, float factor) { return point / factor; }
    static Size size(Size size, float factor) { return size / factor; }

    float scaleFactor = 1;
    Rect frame, roundedFrame;
};
