/*
 * Shows either a round button or a panel with a row of emojis and a cross, and tells the delegate
 * which emoji was tapped. The row is a grid of square cells with sides as long as the bar is high:
 * setFrame() places the pictures in them, and cellAt() finds the cell of a touch by the same
 * measure. Whether the bar is open is kept in the settings, so it carries over to the next menu.
 */
#include "minigames/EmojiBar.h"

#include "engine/Sprite.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "minigames/EmojiBarDelegate.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/SpriteMaskedButtonWithBackground.h"

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float buttonPicture = 0.7f, emojiSide = 0.7f, crossSide = 0.5f, corner = 0.49f;  // of the height

}  // namespace

bool EmojiBar::init() {
    if (!Widget::init()) return false;
    onClick = unlessIgnoring([this](Object* sender) { tap(sender); });

    panel = BackgroundColorView::create();
    panel->color = white;
    addChild(panel);
    closeIcon = IconSprite::iconWithType(IconSprite::IconViewTypeThinCross);
    IconSprite::updateSpriteColor(black, closeIcon);
    panel->addChild(closeIcon);

    openButton = SpriteMaskedButtonWithBackground::create();
    openButton->setSprite("PVP/emoji_button_icon.png", buttonPicture);
    openButton->setBackgroundColors(white);
    openButton->clickCallback = [this](Object*) { openBar(); };
    addChild(openButton);
    // The bar starts closed without touching the setting, which updateForMenuOpen() still has to
    // read.
    panel->setVisible(false);
    return true;
}

void EmojiBar::addEmoji(const std::string& picture) {
    // The order of adding sets both the cell and the index that the delegate gets.
    emojis.push_back(Sprite::create(picture));
    panel->addChild(emojis.back());
}

void EmojiBar::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    const float side = height();
    // Half the side as the radius makes the square button a circle.
    openButton->cornerRadius = side / 2;
    openButton->setFrame({width() - side, side, side, side});
    panel->cornerRadius = corner * side;
    panel->setFrame(invertedBounds);

    // The centre of the first cell; each placed picture moves it on by one side.
    Point cell{side / 2, side / 2};
    const auto place = [&](Sprite* sprite, float part) {
        sprite->setContentSize({part * side, part * side});
        sprite->setPosition(cell);
        cell.x += side;
    };
    for (Sprite* emoji : emojis) place(emoji, emojiSide);
    // The cross comes last, so its cell number equals the number of emojis. tap() relies on this.
    place(closeIcon, crossSide);
}

void EmojiBar::updateForMenuOpen() {
    setOpen(SettingsManager::sharedInstance().emojiBarOpen);
}

// A closed bar lets touches beside its button through.
void EmojiBar::setOpen(bool open) {
    SettingsManager::sharedInstance().emojiBarOpen = open;
    panel->setVisible(open);
    openButton->setVisible(!open);
    setTouchEnabled(open);
}

int EmojiBar::cellAt(Point place) const {
    // In a bar 50 high, a touch 120 from the left falls into cell 2, the third one.
    return static_cast<int>(fromScreen(place).x / height());
}

// A swipe from one emoji to another sends neither.
void EmojiBar::onTouchEnded(Touch* touch, Event* event) {
    if (cellAt(touch->start) != cellAt(touch->position)) return onTouchCancelled(touch, event);
    Widget::onTouchEnded(touch, event);
}

void EmojiBar::tap(Object*) {
    const int index = cellAt(touchEndPosition);
    // With three emojis, cells 0 to 2 are sent and cell 3 is the cross. The panel to the right of
    // the cross closes the bar too.
    if (index >= static_cast<int>(emojis.size())) return setOpen(false);
    if (delegate) delegate->emojiBarSendEmoji(this, index);
}
