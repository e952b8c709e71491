/*
 * Draws equal bands with equal gaps, all measured by the area's width.
 */
#include "ui/Stripes.h"

#include "engine/DrawNode.h"

DrawNode* createStripes(Size area, Color color) {
    const float stripe = 0.06f * area.width, slant = 0.28f * area.width;
    DrawNode* stripes = DrawNode::create();
    // Starts one slant to the left, so that leaning bands also reach the upper left corner.
    for (float x = -slant; x < area.width + slant; x += 2 * stripe) {
        const Point corners[] = {{x, 0}, {x + stripe, 0}, {x + stripe + slant, area.height}, {x + slant, area.height}};
        stripes->drawPolygon(corners, color);
    }
    return stripes;
}
