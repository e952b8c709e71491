/*
 * Turns touch events into onTouch phases and, after a release inside, a click; PictureButton sizes
 * itself to one sprite. Handlers are copied to locals before the call, so one may replace itself
 * while it runs.
 */
#include "engine/Widget.h"

#include "engine/Sprite.h"

namespace engine {

bool Widget::init() {
    setAnchor(0.5f, 0.5f);
    return Node::init();
}

bool Widget::isHit(Point screenPosition) const {
    const Transform placed = screenTransform();
    // A widget scaled to nothing has no inverse transform, so it can't be hit.
    return placed.determinant() != 0 && Rect({}, contentSize()).contains(placed.inverse() * screenPosition);
}

bool Widget::onTouchBegan(Touch*, Event*) {
    const auto told = onTouch;
    if (told) told(this, Phase::Began);
    return true;
}

void Widget::onTouchMoved(Touch*, Event*) {
    const auto told = onTouch;
    if (told) told(this, Phase::Moved);
}

void Widget::onTouchEnded(Touch* touch, Event* event) {
    touchEndPosition = touch->position;
    if (!isHit(touch->position)) return onTouchCancelled(touch, event);
    const ForwardRefPtr<Widget> kept = this;  // the click may remove and destroy it
    const auto told = onTouch;
    if (told) told(this, Phase::Ended);
    // Read after the Ended call, so that its handler can still change onClick or enabled.
    const auto clicked = onClick;
    if (clicked && enabled) clicked(this);
}

void Widget::onTouchCancelled(Touch* touch, Event*) {
    touchEndPosition = touch->position;
    const auto told = onTouch;
    if (told) told(this, Phase::Cancelled);
}

bool PictureButton::init(const std::string& picture) {
    if (!Widget::init()) return false;
    Sprite* sprite = Sprite::create(picture);
    setContentSize(sprite->contentSize());
    sprite->setPosition(width() / 2, height() / 2);
    addChild(sprite);
    setTouchEnabled(true);
    return true;
}

}  // namespace engine
