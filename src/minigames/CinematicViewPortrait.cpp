/*
 * Lays out a player's card from the top down: square, name and, above a count of 0, the victories.
 * The sizes are parts of the square's side, so the card scales as a whole. The height is worked
 * out first, because the other places are measured from it.
 */
#include "minigames/CinematicViewPortrait.h"

#include "engine/Sprite.h"
#include "services/ApplicationUtils.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/MaskedView.h"
#include "ui/Portrait.h"

#include <algorithm>

namespace {

// Parts of the square's side
constexpr float corner = 0.2f, bust = 0.8f;
constexpr float gap = 0.03f, nameSize = 0.15f, nameRoom = 1.2f;
constexpr float countSize = 0.1f, countRow = 0.12f, countBelowName = 0.17f;
constexpr float tintOpacity = 0.8f;

}  // namespace

Node* CinematicViewPortrait::createSquare(float side) const {
    const Rect frame{0, side, side, side};
    MaskedView* mask = MaskedView::create();
    mask->round(frame, corner * side);
    Sprite* portrait =
        createPortrait(character, side, bust, Utils::ColorManager::colorForColorStruct(theme->backgroundColor));
    portrait->setFlippedX(mirrored);
    portrait->setPosition(side / 2, side / 2);
    mask->getMaskedNode()->addChild(portrait);
    // Added after the portrait, so it lies over it, and inside the mask, so it gets the same round
    // corners.
    if (tinted) {
        BackgroundColorView* tint = BackgroundColorView::create();
        tint->color = Utils::ColorManager::UIColorWithAlpha(tintColor, tintOpacity);
        tint->setFrame(frame);
        mask->getMaskedNode()->addChild(tint);
    }
    return mask;
}

void CinematicViewPortrait::readAhead(CharacterTheme* character, float side) {
    // Uses the same bust part as createSquare; the side should be the one later given to layout,
    // too.
    preparePortrait(character, side, bust);
}

void CinematicViewPortrait::layout(float side) {
    // For a side of 100 this is 118, or 130 with victories.
    const float height = (1 + gap + nameSize + (count > 0 ? countRow : 0)) * side;
    setContentSize({side, height});
    setAnchor(0, 1);

    Node* square = createSquare(side);
    square->setPosition(0, height);
    addChild(square);

    const float nameTop = height - (1 + gap) * side;
    Label* label = ApplicationUtils::createLabel(name, "sans-serif-black", nameSize * side);
    label->setTextColor(byteColor(textColor));
    // Shrinks a long name but enlarges none: for a side of 100, a label 160 wide is scaled by 120
    // / 160 = 0.75. The lower limit of 1 avoids a division by zero for an empty name.
    label->setScale(std::min(1.f, nameRoom * side / std::max(label->width(), 1.f)));
    label->setAnchor(0.5f, 1);
    label->setPosition(side / 2, nameTop);
    addChild(label);

    if (count < 1) return;
    ElementCountView* victories = ElementCountView::create();
    victories->setType(ElementViewTypeVictory);
    victories->setFont(ElementCountView::digitFont, countSize * side);
    victories->setTextColor(textColor);
    victories->setCountSimple(count);
    victories->update();
    victories->setFrame();
    victories->setAnchor(0.5f, 1);
    // For a side of 100 the name hangs from 27 and the victories from 10.
    victories->setPosition(side / 2, nameTop - countBelowName * side);
    addChild(victories);
}
