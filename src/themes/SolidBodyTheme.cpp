/*
 * Paints a body in layers: a fill clipped to its shape, the pattern, and the border on top.
 * Outlines and balls meet in draw, where a null outline with a radius means a ball. The pattern
 * may add pictures as children of the drawable, so the border gets a child context of its own,
 * created after them.
 */
#include "themes/SolidBodyTheme.h"

using namespace Utils;

void SolidBodyTheme::drawEnvelop(const VertexArray* outline, UCGContext* context, const Holes& holes, Point offset,
                                 float scale, Rect visible) const {
    if (!isEmpty(outline)) draw({outline, 0, holes, offset, scale}, context, visible);
}

void SolidBodyTheme::drawBallInContext(UCGContext* context, Point center, float radius, float scale) const {
    draw({nullptr, radius, {}, center, scale}, context, {center.x - radius, center.y - radius, 2 * radius, 2 * radius});
}

void SolidBodyTheme::draw(const Body& body, UCGContext* context, Rect visible) const {
    UCGContextSaveGState(context);
    const Canvas canvas{context, clipToBody(body, context), visible, body.scale};
    // Brickwork starts from the mortar's colour, and the bricks are then painted over it in the
    // fill colour, leaving the gaps.
    UCGContextSetFillColorWithColor(context, isBrickwork() ? patternShade() : color(0));
    UCGContextFillRect(context, canvas.bounds);
    drawPattern(canvas);

    // Above the pattern's pictures.
    UCGContext* border = UCGContext::createWithParent(context->getDrawable());
    const float width = borderSize(body.scale) * (borderStyle == BorderStyleThinBand ? 0.3f : 1);
    if (patternType != PatternTypePlain && hasOuterBorder) {
        UCGContextSetStrokeColorWithColor(border, isBrickwork() ? patternShade() : shadeOf(color(0)));
        // Wider than the band that follows, so a darker rim stays visible beside it: a width of 10
        // gives 14 here, 10 for the band and 2.5 for the inner line.
        drawBorder(body, border, 1.4f * width);
    }
    if (borderStyle == BorderStyleBand || borderStyle == BorderStyleThinBand) {
        UCGContextSetStrokeColorWithColor(border, color(1));
        drawBorder(body, border, width);
    } else if (borderStyle == BorderStyleDots) {
        const float dot = 1.2f * width;
        UCGContextSetFillColorWithColor(border, color(1));
        drawDots(body, border, dot, 1.4f * dot);
    }
    if (borderStyle >= BorderStyleBand && borderStyle <= BorderStyleDots && !hideInnerLine) {
        UCGContextSetStrokeColorWithColor(border, color(2));
        drawBorder(body, border, 0.25f * width);
    }
    UCGContextRestoreGState(context);
}

void SolidBodyTheme::drawPatternOfSize(Size tile, Rect area, const CellPainter& paint) {
    if (tile.width <= 0 || tile.height <= 0) return;
    // Rounded up, so the last cells may reach past the area: 100 with tiles of 32 makes 4 columns,
    // up to 128. Painters rely on the clip for the rest.
    const int columns = static_cast<int>(std::ceil(area.width / tile.width));
    const int rows = static_cast<int>(std::ceil(area.height / tile.height));
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            paint(column, row, {{area.x + column * tile.width, area.y + row * tile.height}, tile});
        }
    }
}
