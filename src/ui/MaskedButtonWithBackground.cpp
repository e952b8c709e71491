/*
 * Draws a button's background through a MaskedView and refills it whenever its colours, frame or
 * pressed state change. The mask is made by the first setFrame(); until then colours are merely
 * stored. Content colours are kept here for subclasses to use.
 */
#include "ui/MaskedButtonWithBackground.h"

#include "ui/NodeUtils.h"

namespace {

constexpr int maskZ = -10;
constexpr std::uint8_t disabledOpacity = 85;

Color opaque(Color color) {
    // Drops the alpha, so even a fully transparent colour fills the background solidly.
    return {color.r, color.g, color.b, 1};
}

}  // namespace

bool MaskedButtonWithBackground::init() {
    if (!FramedButton::init()) return false;
    setBackgroundColors({0, 0, 0, 1});
    setColors({0, 0, 0, 1});
    return true;
}

void MaskedButtonWithBackground::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    if (!mask) addChild(mask = MaskedView::create(), maskZ);
    if (cornerRadius > 0.1f) {
        mask->round(invertedBounds, cornerRadius, cornerFlags);
    } else {
        mask->rect(invertedBounds);
    }
    // Cutting a new shape doesn't redraw the ground, so it has to be filled again.
    updateBackgroundColor();
}

void MaskedButtonWithBackground::setBackgroundColors(Color normal, Color pressed) {
    normalBackground = normal;
    pressedBackground = pressed;
    updateBackgroundColor();
}

void MaskedButtonWithBackground::setColors(Color normal, Color pressed) {
    normalColor = normal;
    pressedColor = pressed;
    updateBackgroundColor();
}

void MaskedButtonWithBackground::updateBackgroundColor() {
    if (!mask) return;
    if (isEnabled() && isHighlighted()) {
        setSelectedState();
    } else {
        setNormalState();
    }
    // Reaches the whole subtree, so content and border fade together with the background of a
    // disabled button.
    NodeUtils::setOpacity(this, isEnabled() ? 255 : disabledOpacity);
}

void MaskedButtonWithBackground::setNormalState() {
    mask->fill(opaque(normalBackground));
}

void MaskedButtonWithBackground::setSelectedState() {
    mask->fill(opaque(pressedBackground));
}

void MaskedButtonWithBackground::addBorder(float width, Color color) {
    // Needs the mask, and so an earlier setFrame().
    mask->addBorder(width, color);
    // Gives the new border the opacity of the present state.
    updateBackgroundColor();
}

void MaskedButtonWithBackground::centerInContent(Node* node) {
    if (!node->parent()) content()->addChild(node);
    node->setAnchor(0.5f, 0.5f);
    node->setPosition(bounds.center());
}
