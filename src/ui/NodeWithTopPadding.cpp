/*
 * Keeps a node's unpadded position and its top padding apart, and derives the real position from
 * both whenever either changes.
 */
#include "ui/NodeWithTopPadding.h"

#include "ui/ViewUtils.h"

bool NodeWithTopPadding::init() {
    setAnchor(0, 1);
    return Node::init();
}

void NodeWithTopPadding::setInitialPosition(Point position) {
    initialPosition = position;
    update();
}

void NodeWithTopPadding::updateTopPadding(float padding) {
    topPadding = padding;
    update();
}

void NodeWithTopPadding::fitBetweenBanners(float contentHeight) {
    const float top = ViewUtils::completeTopPadding(), room = height() - top - ViewUtils::completeBottomPadding();
    const float scale = contentHeight > room ? room / contentHeight : 1;
    setScale(scale);
    // The anchor is at the top left, so shrinking would pull the content to the left. With a scale
    // of 0.8 and a width of 300, x becomes 30 and centres it.
    setInitialPosition({(1 - scale) * width() / 2, height()});
    updateTopPadding(top);
}

void NodeWithTopPadding::update() {
    setPosition(initialPosition.x, initialPosition.y - topPadding);
}
