#include "ui/NodeWithTopPadding.h"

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

void NodeWithTopPadding::update() {
    setPosition(initialPosition.x, initialPosition.y - topPadding);
}
