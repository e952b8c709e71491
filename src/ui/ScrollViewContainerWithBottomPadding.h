#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

namespace engine {
class ScrollView;
class Widget;
}  // namespace engine

// A vertical list that can be scrolled clear of the banner below. The owner sets the content
// size, fills the inner container from its top and reports the height of what it put there.
class ScrollViewContainerWithBottomPadding : public Node {
public:
    static ScrollViewContainerWithBottomPadding* create() { return make<ScrollViewContainerWithBottomPadding>(); }
    bool init() override;

    void updateTopPadding(float padding);
    void updateBottomPadding(float padding);
    void updateContentHeight(float height);
    using Node::update;
    void update();

    UnownedPtr<ScrollView> scrollView = nullptr;
    UnownedPtr<Widget> innerContainer = nullptr;

private:
    float bottomPadding = 0, contentHeight = 0, topPadding = 0;
};
