#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/Engine.h"

namespace engine {
class DrawNode;
}

// A ring of strokes that steps round while something is awaited.
class ActivityIndicatorNode : public Node {
public:
    static ActivityIndicatorNode* create() { return make<ActivityIndicatorNode>(); }
    bool init() override;

    void update(Color color, float size);  // a negative size gives the usual one
    void startAnimating();
    void stopAnimating();
    void update(float) override;

    bool hidesWhenStopped = true;
    int segmentCount = 12;  // for the next update

private:
    UnownedPtr<DrawNode> segments = nullptr;
    int frames = 0;
    float stepAngle = 0;  // in degrees
};
