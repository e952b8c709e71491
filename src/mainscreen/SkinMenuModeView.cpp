/*
 * Puts a portrait of the current character on the card, removing the earlier one first so that
 * repeated calls never stack them; size and place follow from the card's frame.
 */
#include "mainscreen/SkinMenuModeView.h"

#include "engine/Sprite.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"
#include "ui/Portrait.h"

namespace {

constexpr float portraitPart = 0.85f;  // of the card's height
constexpr float portraitX = 0.18f;     // of its width

}  // namespace

void SkinMenuModeView::updateKiller() {
    if (portrait) portrait->removeFromParent();
    portrait = createPortrait(ThemeManager::sharedInstance().currentCharacter, height(), portraitPart);
    portrait->setPosition(portraitX * width(), height() / 2);
    mask->getMaskedNode()->addChild(portrait);
}
