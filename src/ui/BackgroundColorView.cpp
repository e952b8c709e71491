/*
 * Redraws one shape from the current fields, clearing the old one first so that shapes don't pile
 * up.
 */
#include "ui/BackgroundColorView.h"

#include "ui/MaskedView.h"

void BackgroundColorView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    update();
}

void BackgroundColorView::update() {
    clear();
    // A circle ignores cornerRadius and the height.
    if (isCircle) {
        drawDisc(bounds.center(), bounds.width * 0.5f, 0, 32, 1, 1, color);
    } else if (cornerRadius > 0.1f) {
        drawPolygon(MaskedView::roundedPath(bounds, cornerRadius, CornersAll), color);
    } else {
        drawRect({}, {bounds.width, bounds.height}, color);
    }
}
