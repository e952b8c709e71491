/*
 * Derives an element's inner rectangles from its frame; invertedBounds starts at the element's
 * height because a frame's origin is its top edge.
 */
#include "foundation/FrameCompatible.h"

#include "engine/Node.h"

void FrameCompatible::setFrame(Rect newFrame) {
    frame = newFrame;
    bounds = {0, 0, frame.width, frame.height};
    invertedBounds = {0, frame.height, frame.width, frame.height};
    frameIsSet = true;
}

void placeInFrame(Node* node, Rect frame) {
    node->setAnchor(0, 1);
    node->setPosition(frame.origin());
    node->setContentSize(frame.size());
}
