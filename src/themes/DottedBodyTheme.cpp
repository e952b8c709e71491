/*
 * Strokes a thin border and sets dots along it, clipped to the body; the body itself gets no fill.
 * Outlines and balls share one path through draw, where a null outline marks a ball.
 */
#include "themes/DottedBodyTheme.h"

using namespace Utils;

void DottedBodyTheme::drawEnvelop(const VertexArray* outline, UCGContext* context, const Holes& holes, Point offset,
                                  float scale, Rect) const {
    if (!isEmpty(outline)) draw({outline, 0, holes, offset, scale}, context);
}

void DottedBodyTheme::drawBallInContext(UCGContext* context, Point center, float radius, float scale) const {
    draw({nullptr, radius, {}, center, scale}, context);
}

void DottedBodyTheme::draw(const Body& body, UCGContext* context) const {
    const float width = 0.25f * borderSize(body.scale);
    UCGContextSaveGState(context);
    clipToBody(body, context);
    UCGContextSetStrokeColorWithColor(context, color(1));
    drawBorder(body, context, width);
    UCGContextSetFillColorWithColor(context, color(2));
    // With a border size of 8 the last measure is 8 for an outline and 2.8 for a ball.
    drawDots(body, context, width, (body.outline ? 4 : 1.4f) * width);
    UCGContextRestoreGState(context);
}
