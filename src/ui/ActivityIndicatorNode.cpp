/*
 * Draws a ring of strokes that fade from one to the next and turns it by one stroke every few
 * frames. init builds the ring, so the other methods can count on segments; a later update with a
 * colour and size replaces it. The per-frame update does the turning between start and stop.
 */
#include "ui/ActivityIndicatorNode.h"

#include "engine/DrawNode.h"
#include "foundation/Geometry.h"
#include "foundation/ScreenManager.h"

#include <numbers>

namespace {

constexpr float usualSize = 30;
constexpr int framesPerStep = 4;

// Of the size
constexpr float innerRadius = 0.25f, outerRadius = 0.4f, strokeRadius = 0.04f;

}  // namespace

bool ActivityIndicatorNode::init() {
    setAnchor(0.5f, 0.5f);
    update({1, 1, 1, 1}, -1);
    return Node::init();
}

void ActivityIndicatorNode::update(Color color, float size) {
    if (size < 0) size = plainPt(usualSize);
    setContentSize({size, size});
    if (segments) segments->removeFromParent();
    segments = DrawNode::create();
    segments->setAnchor(0.5f, 0.5f);
    segments->setContentSize({size, size});
    segments->setPosition(size / 2, size / 2);
    addChild(segments);

    const Point center{size / 2, size / 2};
    for (int i = 0; i < segmentCount; ++i) {
        // With 12 strokes the opacity falls from 1 to 1/12. The count must not be zero.
        const float part = static_cast<float>(i) / static_cast<float>(segmentCount);
        const float angle = 2 * std::numbers::pi_v<float> * part;
        const Point direction{std::cos(angle), std::sin(angle)};
        segments->drawSegment(center + direction * (innerRadius * size), center + direction * (outerRadius * size),
                              strokeRadius * size, {color.r, color.g, color.b, 1 - part});
    }
    // Twelve strokes give 30 degrees, so that each step lands on the next stroke's place; a full
    // turn takes 48 frames.
    stepAngle = 360 / static_cast<float>(segmentCount);
}

void ActivityIndicatorNode::startAnimating() {
    segments->setVisible(true);
    frames = 0;
    startUpdate();
}

void ActivityIndicatorNode::stopAnimating() {
    segments->setVisible(!hidesWhenStopped);
    stopUpdate();
}

void ActivityIndicatorNode::update(float) {
    if (++frames < framesPerStep) return;
    frames = 0;
    segments->setRotation(segments->rotation() + stepAngle);
}
