#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

// Gives an element a frame: its top-left corner in the parent's space, and its size. Elements
// override setFrame to lay themselves out and call the base first.
class FrameCompatible {
public:
    virtual void setFrame(Rect frame);
    Rect getFrame() const { return frame; }
    Rect getBounds() const { return bounds; }
    Rect getInvertedBounds() const { return invertedBounds; }  // the frame of a child that fills the element

    int frameTag = 0;  // an index or a kind, for the owner
    bool frameIsSet = false;
    Rect frame, bounds, invertedBounds;

protected:
    ~FrameCompatible() = default;
};

// Anchors a node at its top-left corner and gives it a frame's place and size.
void placeInFrame(Node* node, Rect frame);
