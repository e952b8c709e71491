/*
 * Keeps a text centred on a button that fades when pressed. Text, frame and colour may come in any
 * order, as each setter brings an existing label up to date.
 */
#include "ui/TextButtonWithHighlightedAlpha.h"

#include "engine/Label.h"

void TextButtonWithHighlightedAlpha::setText(const std::string& text, const std::string& font, float size,
                                             float maxWidth) {
    if (label) label->removeFromParent();
    label = createLabel(text, font, size, maxWidth);
    label->setTextColor(byteColor(color));
    addLabel();
    updateAlpha();
}

void TextButtonWithHighlightedAlpha::addLabel() {
    // setFrame comes here again with the same label, which must not be added twice.
    if (!label->parent()) addChild(label, 1);  // above the background, whenever that comes
    label->setPosition(bounds.center());
}

Size TextButtonWithHighlightedAlpha::requiredTextSize() const {
    // There must be a label by now; it isn't checked.
    return label->contentSize();
}

void TextButtonWithHighlightedAlpha::setFrame(Rect newFrame) {
    ButtonWithHighlightedAlpha::setFrame(newFrame);
    if (label) addLabel();
}

void TextButtonWithHighlightedAlpha::setColor(Color newColor) {
    ButtonWithHighlightedAlpha::setColor(newColor);
    // Reads the colour that the base class has just taken over.
    if (label) label->setTextColor(byteColor(color));
}
