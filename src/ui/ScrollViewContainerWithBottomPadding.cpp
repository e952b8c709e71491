/*
 * Keeps a scroll view and its inner container in step with two paddings and the content's height.
 * Each setter stores its value and works out everything anew from the node's current size, so that
 * size must be set first.
 */
#include "ui/ScrollViewContainerWithBottomPadding.h"

#include "engine/ScrollView.h"

#include <algorithm>

bool ScrollViewContainerWithBottomPadding::init() {
    if (!Node::init()) return false;
    setAnchor(0, 1);

    scrollView = ScrollView::create();
    scrollView->setAnchor(0, 1);
    scrollView->setDirection(ScrollView::Direction::Vertical);
    scrollView->setTouchEnabled(true);
    scrollView->setBounce(true);
    scrollView->setInertia(true);
    addChild(scrollView);

    innerContainer = Widget::create();
    innerContainer->setTouchEnabled(true);
    innerContainer->setAnchor(0, 1);
    scrollView->inner()->addChild(innerContainer);
    return true;
}

void ScrollViewContainerWithBottomPadding::updateTopPadding(float padding) {
    topPadding = padding;
    update();
}

void ScrollViewContainerWithBottomPadding::updateBottomPadding(float padding) {
    bottomPadding = padding;
    update();
}

void ScrollViewContainerWithBottomPadding::updateContentHeight(float height) {
    contentHeight = height;
    update();
}

void ScrollViewContainerWithBottomPadding::update() {
    const float visible = height() - topPadding;
    // At least the visible height, so that short content starts at the top. With 500 visible, 600
    // of content and 60 of bottom padding it is 660: the container reaches from 660 down to 60,
    // and the rest stays free.
    const float scrollable = std::max(visible, contentHeight + bottomPadding);
    scrollView->setContentSize({width(), visible});
    scrollView->setPosition(0, height());
    scrollView->setInnerSize({width(), scrollable});
    innerContainer->setContentSize({width(), contentHeight});
    innerContainer->setPosition(0, scrollable);
}
