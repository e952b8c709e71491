#pragma once

#include "engine/DrawNode.h"
#include "foundation/FrameCompatible.h"

// A filled shape of one colour. Whoever changes a field calls update() afterwards.
class BackgroundColorView : public DrawNode, public FrameCompatible {
public:
    static BackgroundColorView* create() { return make<BackgroundColorView>(); }
    void setFrame(Rect frame) override;
    using DrawNode::update;
    void update();

    float cornerRadius = 0;
    Color color;  // transparent at first
    bool isCircle = false;
};
