/*
 * Fills one item of a row of characters in two steps: prepareSprite readies the portrait, and
 * loadSprite then builds the coloured grounds and the portrait as children. Both use the same
 * theme, height and part, so the character and the frame must be set before either.
 */
#include "economy/SkinViewCharacterItem.h"

#include "engine/Sprite.h"
#include "engine/Texture.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/Portrait.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"

namespace {

constexpr Color shade{0, 0, 0, 0.08f};  // of every second one
constexpr float portraitPart = 0.8f;    // of the height
constexpr std::uint8_t lockedOpacity = 80;

}  // namespace

void SkinViewCharacterItem::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
}

void SkinViewCharacterItem::prepareSprite() const {
    preparePortrait(character->theme, height(), portraitPart);
}

void SkinViewCharacterItem::loadSprite() {
    const auto fill = [this](Color color) {
        BackgroundColorView* ground = BackgroundColorView::create();
        ground->color = color;
        ground->setFrame(invertedBounds);
        addChild(ground);
        return ground;
    };
    // Added first, so that the shade of an odd item and the portrait lie over it.
    selection = fill(ThemeManager::sharedInstance().goldColor);
    if (index % 2 == 1) fill(shade);
    portrait = createPortrait(character->theme, height(), portraitPart);
    portrait->setPosition(width() / 2, height() / 2);
    addChild(portrait);
    Texture::purgeUnused();  // the pictures that it was made from would fill the memory with the others'
    // Brings in a selection that was set while there was no ground to show it.
    setSelected(selected);
    update();
}

void SkinViewCharacterItem::setSelected(bool isSelected) {
    selected = isSelected;
    if (selection) selection->setVisible(selected);
}

void SkinViewCharacterItem::update() {
    // Without a portrait there is nothing to fade yet, and a character without a lock keeps its
    // opacity.
    if (portrait && character->lock) portrait->setOpacity(character->lock->unLocked() ? 255 : lockedOpacity);
}
