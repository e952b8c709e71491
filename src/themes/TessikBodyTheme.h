#pragma once

#include "themes/BodyTheme.h"

// A half-transparent body with a border, both in the second colour.
class TessikBodyTheme : public BodyTheme {
public:
    void drawEnvelop(const VertexArray* outline, Utils::UCGContext* context, const Holes& holes, Point offset,
                     float scale, Rect visible) const override;
    void drawBallInContext(Utils::UCGContext* context, Point center, float radius, float scale) const override;

private:
    void draw(const Body& body, Utils::UCGContext* context) const;
};
