/*
 * Shows the strength of a throw as a row of dots along the aim line. The row is computed once,
 * lying flat from the origin; each update just stores muzzle, angle and power, and draw turns and
 * moves the dots into place.
 */
#include "play/ShootPowerIndicator.h"

#include "engine/DrawNode.h"
#include "foundation/Geometry.h"
#include "themes/ThemeManager.h"

namespace {

constexpr int dotCount = 30;
constexpr float smallestDot = 0.25f;  // x the dot size, which the last one nearly reaches

}  // namespace

void ShootPowerIndicator::initWithOpengGLView(DrawNode* node, float dotSize, float length) {
    drawNode = node;
    const Utils::GradientManager& gradient = ThemeManager::sharedInstance().shootPowerGradient;
    dots.clear();
    for (int i = 0; i < dotCount; ++i) {
        // t stops at 29/30, so the last dot sits just short of length, with 0.975 of dotSize as
        // its radius.
        const float t = static_cast<float>(i) / dotCount;
        const auto color = gradient.colorStructForStep(static_cast<int>(t * gradient.stepCount));
        dots.push_back({{t * length, 0},
                        (smallestDot + (1 - smallestDot) * t) * dotSize,
                        Utils::ColorManager::colorForColorStruct(color)});
    }
}

void ShootPowerIndicator::updateWithCenter(Point muzzle, float aimAngle, float newPower) {
    centre = muzzle;
    angle = aimAngle;
    power = newPower;
    visibleDots = static_cast<int>(dots.size() * power);
}

void ShootPowerIndicator::draw() const {
    // The bound is inclusive: power 0 still shows one dot, 0.5 shows 16, and at 1 the second test
    // stops at the last dot.
    for (int i = 0; i <= visibleDots && i < static_cast<int>(dots.size()); ++i) {
        const ShootPowerDot& dot = dots[i];
        drawNode->drawDot(centre + Utils::rotatePointAroundCenterRadians(dot.position, -angle), dot.radius, dot.color);
    }
}
