/*
 * An on/off switch made of two pictures, of which setOn shows one and hides the other. A tap goes
 * to OnButtonClicked, which plays the sound, flips the state through setOn and then tells the
 * delegate. Code that calls setOn directly reaches neither the sound nor the delegate.
 */
#include "ui/GDPRManagerPopupSwitch.h"

#include "engine/Sprite.h"
#include "foundation/InteractionsManager.h"
#include "services/SoundManager.h"
#include "ui/GDPRManagerPopupSwitchDelegate.h"
#include "ui/SpriteWithRatio.h"

bool GDPRManagerPopupSwitch::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    addChild(onSprite = Sprite::create("switch_on.png"));
    addChild(offSprite = Sprite::create("switch_off.png"));
    onClick = unlessIgnoring([this](Object* sender) { OnButtonClicked(sender); });
    // setOn dereferences both sprites, so they have to be created first.
    setOn(false);
    return true;
}

void GDPRManagerPopupSwitch::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    for (Sprite* sprite : {onSprite, offSprite}) SpriteWithRatio::fitSpriteInRect(sprite, bounds, true);
}

void GDPRManagerPopupSwitch::setOn(bool newOn) {
    on = newOn;
    onSprite->setVisible(on);
    offSprite->setVisible(!on);
}

void GDPRManagerPopupSwitch::OnButtonClicked(Object*) {
    // Here the field still holds the old state, so the sound gets the one being switched to: true
    // when going from off to on.
    SoundManager::sharedInstance().playSettings(!on);
    setOn(!on);
    // Comes last, so that the delegate reads the new state from isOn.
    if (delegate) delegate->GDPRManagerPopupSwitchDidUpdateSwitch(this);
}
