#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <vector>

namespace engine {
class DrawNode;
}

struct ShootPowerDot {
    Point position;  // from the muzzle, before turning
    float radius = 0;
    Color color;
};

// A row of growing dots from the muzzle: the longer, the harder the throw.
class ShootPowerIndicator {
public:
    void initWithOpengGLView(DrawNode* node, float dotSize, float length);
    void updateWithCenter(Point muzzle, float aimAngle, float newPower);
    void draw() const;  // the node is cleared by its owner

    float power = 0;  // 0 to 1
    std::vector<ShootPowerDot> dots;
    UnownedPtr<DrawNode> drawNode = nullptr;
    int visibleDots = 0;  // the last one drawn
    Point centre;
    float angle = 0;  // of the aim line, clockwise
};
