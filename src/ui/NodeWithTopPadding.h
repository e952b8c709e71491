#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

// The root of a screen's content, which moves down to clear insets and banners at the top.
class NodeWithTopPadding : public Node {
public:
    static NodeWithTopPadding* create() { return make<NodeWithTopPadding>(); }
    bool init() override;

    void setInitialPosition(Point position);  // without padding
    void updateTopPadding(float padding);
    void fitBetweenBanners(float contentHeight);  // of a whole screen: it shrinks where they leave less
    using Node::update;
    void update();

private:
    float topPadding = 0;
    Point initialPosition;
};
