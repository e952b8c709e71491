/*
 * Lays out a settings row with an icon on the left and a wrapped label beside it; createIcon must
 * come before the layout.
 */
#include "ui/ConnectItem.h"

#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"

namespace {

constexpr float textSize = 18, margin = 18;

}  // namespace

bool ConnectItem::init() {
    if (!SettingsItem::init()) return false;
    fontSize = pt(textSize);
    padding = pt(margin);
    return true;
}

float ConnectItem::layoutWithWidth(float width) {
    const float side = iconSide();
    // Three paddings: before the icon, between, and after the text. Width 300, padding 18 and side
    // 40 leave 206, from 76 to 282.
    Label* label = addLabel(width - 3 * padding - side);
    const float height = wrap(label, width);
    label->setAnchor(0, 0.5f);
    label->setPosition(side + 2 * padding, height / 2);
    sign->setContentSize({side, side});
    sign->setPosition(padding + side / 2, height / 2);
    return height;
}

void ConnectItem::createIcon(const std::string& picture) {
    addChild(sign = Sprite::create(picture), 1);
}
