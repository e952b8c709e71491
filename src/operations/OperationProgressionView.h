#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"

class OperationDescriptor;

// One line on how the player stands in an operation: in the present run, or at their best.
class OperationProgressionView : public Node {
public:
    static OperationProgressionView* create() { return make<OperationProgressionView>(); }
    void layout(OperationDescriptor* operation, float height, bool best, bool background,
                float width);  // once; a width of 0 or less fits the content
};
