/*
 * Centres a text in a masked button and gives it the colour of the normal or pressed state. Text
 * and frame may come in either order, since both end in addLabel.
 */
#include "ui/TextMaskedButtonWithBackground.h"

#include "engine/Label.h"

void TextMaskedButtonWithBackground::setText(const std::string& text, const std::string& font, float size,
                                             float maxWidth) {
    if (label) label->removeFromParent();
    label = createLabel(text, font, size, maxWidth);
    addLabel();
}

void TextMaskedButtonWithBackground::addLabel() {
    // Without content the label waits, held by its own reference, until setFrame calls again.
    if (!label || !content()) return;
    centerInContent(label);
    updateBackgroundColor();
}

Size TextMaskedButtonWithBackground::requiredTextSize() const {
    // Needs an earlier setText, but no frame.
    return label->contentSize();
}

void TextMaskedButtonWithBackground::setFrame(Rect newFrame) {
    MaskedButtonWithBackground::setFrame(newFrame);
    addLabel();
}

void TextMaskedButtonWithBackground::setNormalState() {
    MaskedButtonWithBackground::setNormalState();
    // A state can be set before there is a text.
    if (label) label->setTextColor(byteColor(normalColor));
}

void TextMaskedButtonWithBackground::setSelectedState() {
    MaskedButtonWithBackground::setSelectedState();
    if (label) label->setTextColor(byteColor(pressedColor));
}
