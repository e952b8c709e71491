#pragma once

#include "engine/DrawNode.h"
#include "foundation/ColorManager.h"
#include "foundation/RibbonTrail.h"
#include "minigames/MiniGamePictures.h"

// Flies on and bounces off the sides; it hits nothing.
class FlipBullet {
public:
    FlipBullet(Node* parent, float radius, const Utils::ColorManagerColor& color, Sprite* trailSprite);
    bool draw();  // a step; true when it bounces

    Point position, velocity;  // in points a frame
    float minX = 0, maxX = 0;

private:
    OnLayer<RibbonTrail> trail;
    OnLayer<DrawNode> dot;
};
