/*
 * Draws a looping hint at a point: circles that fade in and out one after the other, and a hand
 * that moves up and down. show() adds the widget to the running scene and builds its children
 * there; createHand() needs no instance, so another overlay can use the hand alone.
 */
#include "overlays/PowerupTutorialMarkWidget.h"

#include "engine/Actions.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "ui/SpriteWithRatio.h"

namespace {

// The pulse runs outwards: each ring follows the one within. The waits fill up a common cycle.
constexpr struct {
    float sizePart;
    std::uint8_t opacity;
    // The three waits of a row add up to 0.4 s and its two fades take 0.8 s, so each ring repeats
    // after 1.2 s. A row with another sum would drift out of step.
    float before, shown, after;  // seconds of waiting
} rings[] = {{0.5f, 255, 0, 0.2f, 0.2f}, {0.75f, 200, 0.2f, 0.2f, 0}, {1, 150, 0.4f, 0, 0}};

// Up and down take 0.6 s each, which makes 1.2 s, the same as a ring's cycle.
constexpr float fadeTime = 0.4f, pointingTime = 0.6f;

}  // namespace

bool PowerupTutorialMarkWidget::init() {
    if (!Widget::init()) return false;
    setAnchor(0, 0);
    setContentSize(DeviceInfo::getInstance().visibleSize);
    return true;
}

void PowerupTutorialMarkWidget::show(Point point, float size) {
    Scenes::running()->addChild(this, 10000);
    for (const auto& row : rings) {
        Sprite* ring = Sprite::create("Misc/pulse_effect_circle.png");
        SpriteWithRatio::fitSpriteWidth(ring, row.sizePart * size);
        ring->setPosition(point);
        // Starts unseen, or the outer rings would show during their first wait.
        ring->setOpacity(0);
        addChild(ring);
        ring->run(Actions::repeatForever(
            Actions::sequence({Actions::delay(row.before), Actions::fadeTo(fadeTime, row.opacity),
                               Actions::delay(row.shown), Actions::fadeOut(fadeTime), Actions::delay(row.after)})));
    }
    addChild(createHand(point, size, pointingTime));
}

Sprite* PowerupTutorialMarkWidget::createHand(Point tip, float size, float seconds) {
    Sprite* hand = Sprite::create("PowerUps/powerup_tutorial_hand.png");
    SpriteWithRatio::fitSpriteWidth(hand, size);
    hand->setAnchor(0.5f, 0);
    hand->setPosition(tip);
    hand->run(Actions::repeatForever(
        Actions::sequence({Actions::moveTo(seconds, tip + Point(0, size)), Actions::moveTo(seconds, tip)})));
    return hand;
}
