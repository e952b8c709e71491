/*
 * Draws outlines and balls through one routine: both entry points pack their shape into a Body, an
 * outline with radius 0 or a radius without an outline. An empty outline draws nothing.
 */
#include "themes/TessikBodyTheme.h"

using namespace Utils;

void TessikBodyTheme::drawEnvelop(const VertexArray* outline, UCGContext* context, const Holes& holes, Point offset,
                                  float scale, Rect) const {
    if (!isEmpty(outline)) draw({outline, 0, holes, offset, scale}, context);
}

void TessikBodyTheme::drawBallInContext(UCGContext* context, Point center, float radius, float scale) const {
    draw({nullptr, radius, {}, center, scale}, context);
}

void TessikBodyTheme::draw(const Body& body, UCGContext* context) const {
    // The clip from clipToBody cuts the filled rectangle to the body's shape; restoring the state
    // keeps it from affecting later drawing.
    UCGContextSaveGState(context);
    const Rect bounds = clipToBody(body, context);
    UCGContextSetFillColorWithColor(context, ColorManager::UIColorWithAlpha(color(1), 0.5f));
    UCGContextFillRect(context, bounds);
    UCGContextSetStrokeColorWithColor(context, color(1));
    drawBorder(body, context, 0.7f * borderSize(body.scale));
    UCGContextRestoreGState(context);
}
