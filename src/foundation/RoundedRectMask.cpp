/*
 * Traces a rounded rectangle from four corner curves, starting and ending on the left side, and
 * uses the filled outline as the stencil of a clipping node.
 */
#include "foundation/RoundedRectMask.h"

#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "foundation/Geometry.h"

ClippingNode* Utils::createRoundedRectMaskNode(Size size, float radius, float /*ignored*/, int segments) {
    const float w = size.width, h = size.height, r = radius;
    // Puts them about 0.552 radii from each curve's ends, which comes close to a quarter circle.
    const float k = r * 0.44777155f;  // where the curves' control points lie
    const Point corners[4][4] = {
        {{0, r}, {0, k}, {k, 0}, {r, 0}},
        {{w - r, 0}, {w - k, 0}, {w, k}, {w, r}},
        {{w, h - r}, {w, h - k}, {w - k, h}, {w - r, h}},
        {{r, h}, {k, h}, {0, h - k}, {0, h - r}},
    };
    // The extra place holds the closing point: 8 segments need 33.
    std::vector<Point> outline(4 * segments + 1);
    int start = 0;
    for (const auto& [from, control1, control2, to] : corners) {
        appendCubicBezier(start, outline, from, control1, control2, to, segments);
        start += segments;
    }
    outline.back() = {0, r};

    DrawNode* stencil = DrawNode::create();
    stencil->drawPolygon(outline, {1, 1, 1, 1});
    return ClippingNode::create(stencil);
}
