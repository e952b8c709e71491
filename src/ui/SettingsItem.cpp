/*
 * Lays out a row from its width: the text wraps within what the margins and the icon leave, and
 * its height then decides that of the row and the button. Title, text colour, alignment and icon
 * are read during the layout, so they have to be set before it.
 */
#include "ui/SettingsItem.h"

#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"
#include "ui/MaskedButtonWithBackground.h"

namespace {

constexpr float textSize = 15, margin = 16;
constexpr float iconPart = 1.2f;  // of the text's size

}  // namespace

bool SettingsItem::init() {
    if (!Node::init()) return false;
    fontSize = pt(textSize);
    padding = pt(margin);
    fontName = SettingsManager::sharedInstance().boldFontName;
    // Added first, so that the label, which only comes with the layout, lies over it.
    addChild(button = MaskedButtonWithBackground::create());
    return true;
}

float SettingsItem::layoutWithWidth(float width) {
    const float side = icon ? iconSide() : 0;
    // Each call adds another label, which is why a row is laid out only once. A width of 300 with
    // a padding of 16 and an icon of 18 leaves the text 300 - 32 - 18 = 250.
    Label* label = addLabel(width - 2 * padding - side);
    const float height = wrap(label, width);
    if (icon) {
        label->setAnchor(0, 0.5f);
        label->setPosition(padding, height / 2);
        icon->setContentSize({side, side});
        icon->setPosition(width - padding - side / 2, height / 2);
    } else {
        label->setPosition(width / 2, height / 2);
    }
    return height;
}

float SettingsItem::iconSide() const {
    return iconPart * fontSize;
}

Label* SettingsItem::addLabel(float width) {
    Label* label = ApplicationUtils::createLabel(title, fontName, fontSize, {width, 0}, alignment);
    label->setTextColor(byteColor(titleColor));
    addChild(label);
    return label;
}

float SettingsItem::wrap(const Label* label, float width) {
    const float height = label->height() + 2 * padding;
    setContentSize({width, height});
    button->setFrame({0, height, width, height});
    return height;
}

// Recolours an icon at once, while the label takes the colour when the layout creates it.
void SettingsItem::setTitleColor(Color color) {
    titleColor = color;
    if (icon) IconSprite::updateSpriteColor(color, icon);
}

void SettingsItem::setNormalColor(Color normal, Color pressed) {
    button->setBackgroundColors(normal, pressed);
}

void SettingsItem::addTarget(std::function<void(Object*)> action) {
    button->clickCallback = std::move(action);
}

void SettingsItem::createIcon(IconSprite::IconViewType type) {
    addChild(icon = IconSprite::iconWithType(type), 1);
}
