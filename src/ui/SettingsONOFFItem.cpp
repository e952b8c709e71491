/*
 * Shows or hides an icon, created once in init, as the state changes.
 */
#include "ui/SettingsONOFFItem.h"

#include "engine/Sprite.h"

bool SettingsONOFFItem::init() {
    if (!SettingsItem::init()) return false;
    createIcon(IconSprite::IconViewTypeTick);
    return true;
}

void SettingsONOFFItem::setOn(bool newOn) {
    on = newOn;
    icon->setVisible(on);
}
